#pragma once
// What most sources of the game include, and what hardly ever changes: the compiler reads it once for all of
// them. Each still names what it uses.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <bitset>
#include <charconv>
#include <cmath>
#include <coroutine>
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/audio/SoundSource.h"
#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/object/Component.h"
#include "engine/object/World.h"
#include "engine/physics/Physics.h"
#include "engine/storage/JsonRecord.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Question.h"
