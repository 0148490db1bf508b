#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/object/Component.h"

// The named events for names that come from data, such as an animation's closing message. Code that knows its
// event takes it from names/events.h: fire(events::itemChanged, id), listen(events::itemChanged, ...).
class EventMng {
public:
    template <class... Payload>
    using Process = std::function<void(Payload...)>;

    static void Trigger(std::string_view name) { fire(Event<>{name}); }
    static void TriggerInt(std::string_view name, int value) { fire(Event<int>{name}, value); }
    static void TriggerFloat(std::string_view name, float value) { fire(Event<float>{name}, value); }
    static void TriggerString(std::string_view name, const std::string& value) {
        fire(Event<std::string>{name}, value);
    }
    static void TriggerCollider(std::string_view name, Collider* value) {
        fire(Event<Collider*>{name}, value);
    }

    // Until the owner is gone, or until it takes the last one back.
    static void Regist(Component& owner, std::string_view name, Process<> call) {
        add(owner, name, std::move(call));
    }
    static void RegistInt(Component& owner, std::string_view name, Process<int> call) {
        add(owner, name, std::move(call));
    }
    static void RegistFloat(Component& owner, std::string_view name, Process<float> call) {
        add(owner, name, std::move(call));
    }
    static void RegistString(Component& owner, std::string_view name, Process<std::string> call) {
        add(owner, name, std::move(call));
    }
    static void RegistCollider(Component& owner, std::string_view name, Process<Collider*> call) {
        add(owner, name, std::move(call));
    }
    static void UnRegist(Component& owner, std::string_view name) { remove<>(owner, name); }
    static void UnRegistInt(Component& owner, std::string_view name) { remove<int>(owner, name); }
    static void UnRegistFloat(Component& owner, std::string_view name) { remove<float>(owner, name); }
    static void UnRegistString(Component& owner, std::string_view name) { remove<std::string>(owner, name); }
    static void UnRegistCollider(Component& owner, std::string_view name) { remove<Collider*>(owner, name); }

private:
    template <class... Payload>
    static void add(Component& owner, std::string_view name, Process<Payload...> call) {
        eventBus().listen(owner, Event<Payload...>{name}, std::move(call));
    }
    template <class... Payload>
    static void remove(Component& owner, std::string_view name) {
        eventBus().stopListening(owner, Event<Payload...>{name});
    }
};
