#pragma once
#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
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
        std::shared_ptr<Listeners<Payload...>>& now = listenersOf(event);
        if (!now) now = std::make_shared<Listeners<Payload...>>();
        if (now.use_count() > 1)
            now = std::make_shared<Listeners<Payload...>>(*now);  // somebody walks the old list
        std::erase_if(*now, [](const auto& listener) { return !listener.owner; });
        now->push_back({&owner, std::move(call)});
    }

    // Takes back what this owner asked for last; the rest ends with the owner.
    template <class... Payload>
    void stopListening(const Component& owner, const Event<Payload...>& event) {
        const auto found = lists<Payload...>().find(event.name);
        if (found == lists<Payload...>().end()) return;
        auto left =
            std::make_shared<Listeners<Payload...>>(*found->second);  // somebody may walk the old list
        const auto last = std::find_if(left->rbegin(), left->rend(), [&owner](const auto& listener) {
            return listener.owner.get() == &owner;
        });
        if (last != left->rend()) left->erase(std::next(last).base());
        found->second = std::move(left);
    }

    template <class... Payload>
    void fire(const Event<Payload...>& event, std::type_identity_t<Payload>... payload) {
        const auto found = lists<Payload...>().find(event.name);
        if (found == lists<Payload...>().end()) return;
        const std::shared_ptr<Listeners<Payload...>> now = found->second;
        for (const auto& listener : *now) {
            if (listener.owner) listener.call(payload...);
        }
    }

private:
    template <class... Payload>
    struct Listener {
        Ref<Component> owner;
        std::function<void(Payload...)> call;
    };
    template <class... Payload>
    using Listeners = std::vector<Listener<Payload...>>;

    struct TextHash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };
    template <class... Payload>
    using Lists =
        std::unordered_map<std::string, std::shared_ptr<Listeners<Payload...>>, TextHash, std::equal_to<>>;

    // One map for each kind of payload, so that the same name may stand in several.
    template <class... Payload>
    Lists<Payload...>& lists() {
        static const char kind = 0;
        std::shared_ptr<void>& all = kinds[&kind];
        if (!all) all = std::make_shared<Lists<Payload...>>();
        return *static_cast<Lists<Payload...>*>(all.get());
    }
    template <class... Payload>
    std::shared_ptr<Listeners<Payload...>>& listenersOf(const Event<Payload...>& event) {
        return lists<Payload...>()[std::string(event.name)];
    }

    std::unordered_map<const void*, std::shared_ptr<void>> kinds;
};
