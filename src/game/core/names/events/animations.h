#pragma once
#include <string>

#include "engine/object/Event.h"

namespace events {

// Marks in animations. Each carries the name of the animated object.
inline constexpr Event<std::string> mark1{"Event1"};
inline constexpr Event<std::string> mark2{"Event2"};
inline constexpr Event<std::string> mark3{"Event3"};
inline constexpr Event<std::string> mark4{"Event4"};

}  // namespace events
