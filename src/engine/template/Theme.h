#pragma once
#include <optional>
#include <string_view>

#include "engine/base/Color.h"
#include "engine/storage/Element.h"

// The look of the game by name, from "Assets/theme.xml": its colours, and for each kind of control the
// attributes and parts that a style stands for. See Template.h.
namespace Theme {
// A colour of the theme, or one that is written out.
std::optional<Color> color(std::string_view name);
// None for unknown ones. Without a name: what holds for all controls of that tag.
const Element* style(std::string_view tag, std::string_view name);
// Reads the file again when it is next asked.
void forget();
}  // namespace Theme
