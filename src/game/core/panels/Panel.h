#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/object/Object.h"
#include "engine/object/OwnedCall.h"

// A panel by the name of its template in assets/prefabs/UIPanel/, and what it is told as it opens. Each
// stands once, in a list of names/panels/:
//     inline constexpr Panel<int> pet{"Panel_PetInfo"};  // the pet's id
template <class... Facts>
struct Panel {
    std::string_view name;
    int order = 999;         // of its canvas; others are named in orders.h
    bool hidesLast = false;  // the panel below is switched off until this one closes
    bool isSilent = false;

    constexpr operator std::string_view() const { return name; }
    // For a caller that would hide it otherwise.
    constexpr Panel at(int otherOrder) const { return {name, otherOrder, hidesLast, isSilent}; }
};

// A panel that has been asked for.
struct PanelRequest {
    std::string name;
    int order;
    bool hidesLast = false, isSilent = false;
    OwnedCall<Object&> opened{};  // sets it up before it starts
    OwnedCall<> failed{};
    bool isStacked = true;
    Ref<Object> scene = &sceneRoot();
};
void askFor(PanelRequest request);
void reportUntold(const Object& panel);  // nobody has taken its facts, though it is built

// How facts reach a controller, which may stand in a room above. False when it is not there.
template <class... Facts>
auto& tellerOf(std::string_view panel) {
    static std::unordered_map<std::string_view, std::function<bool(Object&, const Facts&...)>> all;
    return all[panel];
}

// In the source of a panel's controller: the method that takes what the panel is told.
//     PANEL(panels::pet, &PanelPetInfoCtrl::Init);
#define PANEL(panel, method) PANEL_AT(__COUNTER__, panel, method)
#define PANEL_AT(place, panel, method) PANEL_NAMED(place, panel, method)
#define PANEL_NAMED(place, panel, method) static const bool isTold##place = tellsPanel(panel, method)

template <class... Facts, class Controller, class... Taken>
bool tellsPanel(const Panel<Facts...>& panel, void (Controller::*method)(Taken...)) {
    tellerOf<Facts...>(panel) = [method](Object& opened, const Facts&... facts) {
        Controller* const controller = opened.find<Controller>();
        if (controller) (controller->*method)(facts...);
        return controller != nullptr;
    };
    return true;
}

// For whoever must go on when there is no such panel: openOr({this, [this] { ... }}, panels::pet, 3).
template <class... Facts>
void openOr(OwnedCall<> otherwise, const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
    const auto tell = [name = panel.name, ... facts = std::move(facts)](Object& opened) {
        const auto& teller = tellerOf<Facts...>(name);
        const bool isTold = teller && teller(opened, facts...);
        if (!isTold && sizeof...(Facts) > 0) reportUntold(opened);
    };
    askFor({std::string(panel.name),
            panel.order,
            panel.hidesLast,
            panel.isSilent,
            {noOwner, tell},
            std::move(otherwise)});
}

// Opens a panel with the next frame, in the order of the calls, and tells its controller what it is about:
// open(panels::pet, 3). As long as the panel is still to come, its note says so.
template <class... Facts>
void open(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
    openOr({}, panel, std::move(facts)...);
}
