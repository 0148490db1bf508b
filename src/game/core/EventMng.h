#pragma once
#include <string_view>

#include "engine/object/Component.h"

// The bus for names that come from data, such as an animation's closing message. Code that knows its event
// takes it from names/events/: fire(events::itemChanged, id), listen(events::itemChanged, ...).
class EventMng {
public:
    static void Trigger(std::string_view name) { fire(Event<>{name}); }
};
