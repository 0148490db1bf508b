#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/object/Living.h"

class Component;

// A named event and what it carries. Each stands once, in a list of its kind:
//     inline constexpr Event<int> itemChanged{"ItemChanged"};  // the item's id
template <class... Payload>
struct Event {
    std::string_view name;
};

// Calls listeners at once, in the order in which they came. Who comes or goes meanwhile counts from the next
// time. A listener that throws ends that dispatch, and the error reaches whoever fired.
class EventBus {
public:
    // Listens until the owner is gone.
    template <class... Payload>
    void listen(Component& owner, const Event<Payload...>& event, std::function<void(Payload...)> call) {
        add(event.name, {&owner, &kindOf<Payload...>, std::make_shared<decltype(call)>(std::move(call))});
    }

    // Takes back what this owner asked for last; the rest ends with the owner.
    template <class... Payload>
    void stopListening(const Component& owner, const Event<Payload...>& event) {
        removeLast(event.name, owner, &kindOf<Payload...>);
    }

    template <class... Payload>
    void fire(const Event<Payload...>& event, std::type_identity_t<Payload>... payload) {
        const Listeners now = listenersOf(event.name);
        if (!now) return;
        for (const Listener& listener : *now) {
            if (listener.kind != &kindOf<Payload...> || !listener.owner) continue;
            (*static_cast<const std::function<void(Payload...)>*>(listener.call.get()))(payload...);
        }
    }

private:
    // The same name may stand for several kinds of payload.
    template <class... Payload>
    static inline const char kindOf = 0;

    struct Listener {
        Ref<Component> owner;
        const char* kind;
        std::shared_ptr<const void> call;  // a std::function that takes this kind
    };
    using Listeners = std::shared_ptr<const std::vector<Listener>>;  // never changed: somebody may walk it

    struct TextHash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };

    void add(std::string_view name, Listener listener);
    void removeLast(std::string_view name, const Component& owner, const char* kind);
    Listeners listenersOf(std::string_view name) const;

    std::unordered_map<std::string, Listeners, TextHash, std::equal_to<>> lists;
};
