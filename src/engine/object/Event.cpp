/*
 * Keeps the listeners of an event name in a list that is replaced, not changed: add() and
 * removeLast() copy it, alter the copy and put that in the map. A fire() that is under way holds
 * the old list and walks on undisturbed.
 */
#include "engine/object/Event.h"

#include <algorithm>

#include "engine/object/Component.h"

void EventBus::add(std::string_view name, Listener listener) {
    const Listeners known = listenersOf(name);
    auto list =
        known ? std::make_shared<std::vector<Listener>>(*known) : std::make_shared<std::vector<Listener>>();
    // Listeners whose owners have ended are swept out when somebody joins; fire() merely skips
    // them.
    std::erase_if(*list, [](const Listener& old) { return !old.owner; });
    list->push_back(std::move(listener));
    lists.insert_or_assign(std::string(name), std::move(list));
}

void EventBus::removeLast(std::string_view name, const Component& owner, const char* kind) {
    const Listeners known = listenersOf(name);
    if (!known) return;
    auto list = std::make_shared<std::vector<Listener>>(*known);
    const auto last = std::find_if(list->rbegin(), list->rend(), [&owner, kind](const Listener& listener) {
        return listener.owner.get() == &owner && listener.kind == kind;
    });
    // A reverse iterator's base() lies one behind its element: for a match at index 1, last.base()
    // is index 2 and next(last).base() is 1.
    if (last != list->rend()) list->erase(std::next(last).base());
    lists.insert_or_assign(std::string(name), std::move(list));
}

EventBus::Listeners EventBus::listenersOf(std::string_view name) const {
    const auto found = lists.find(name);
    return found == lists.end() ? nullptr : found->second;
}
