#include "game/ui/guide/followWay.h"

#include <algorithm>

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/items.h"
#include "game/core/names/panels/arena.h"
#include "game/core/names/panels/stages.h"
#include "game/core/panels/PanelMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/runningOffers.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/guide/waysToGrow.h"

namespace {
// Where a lost battle can be tried again.
struct NextTry {
    std::string_view tab;  // of the menu below, which leads to its page
    std::function<void()> open;
};

NextTry nextTry() {
    const Fight::Kind from = BaseGameCtrl::LastFightEntry;
    if (from == Fight::Road)
        return {"btnCombat", [stage = BaseGameCtrl::stage()] { open(panels::stageInfo, stage); }};
    if (from == Fight::Debate) return {"btnMainCity", [] { open(panels::arena); }};
    return {"btnMainCity", [from] {
                BaseGameCtrl::LastFightEntry = from;  // the list opens where he has set out
                open(panels::challenges);
            }};
}

// Stays beside the player in the city: points at what helps, then at the way to his next try.
class Escort : public Component {
public:
    bool points() const { return isPointing && uses == 0; }
    void lead(std::string_view button, NextTry next) {
        goal = std::move(next);
        isPointing = !button.empty();
        if (isPointing) start(point(std::string(button)));
        if (goal.open) listen(events::pageChanged, [this](int) { arrive(); });
    }

private:
    // Again and again, while he looks around there.
    Routine point(std::string button) {
        constexpr float untilNext = 5.0f;
        Ref<Object> known;
        while (uses == 0) {
            co_await nextFrame();  // the page may still be on its way
            Object* const found = findControl(button);
            if (!found || !bringIntoView(*found)) continue;
            if (!known) watchGrowth();
            if (known != found) found->find<Button>()->alsoOnClick({this, [this] { start(leadBack()); }});
            known = found;
            PanelMng::ShowHand(*found->find<UiRect>());
            co_await waitRealSeconds(untilNext);
        }
    }

    // Another button beside that one may help as well.
    void watchGrowth() {
        listen(events::fightPowerChanged, [this, before = GameMng::GetTotalPower()] {
            if (uses > 0 || GameMng::GetTotalPower() <= before) return;
            fire(events::removeMapPointer);
            start(leadBack());
        });
    }

    // Whoever closes a panel that he was led to is done there. On a page he may go on, and is shown the way
    // once he pauses.
    Routine leadBack() {
        constexpr float pause = 1.5f;
        const int use = ++uses;
        Object* const tab = goal.open ? findControl(goal.tab) : nullptr;  // stays as long as the city
        if (!tab) co_return;
        const bool isPanel = !isFree(*tab);
        if (!isPanel) co_await waitRealSeconds(pause);
        while (use == uses && !isFree(*tab)) co_await nextFrame();
        if (use != uses) co_return;
        isPanel ? tab->find<Button>()->click() : PanelMng::ShowHand(*tab->find<UiRect>());
    }

    void arrive() {
        const Object* const tab = findControl(goal.tab);
        if (!tab || !isLeftOut(*tab)) return;  // another page
        runningOffers::afterABreath(std::move(goal.open));
        destroy(&object());
    }

    NextTry goal;
    bool isPointing = false;
    int uses = 0;
};

void lead(const WayToGrow& way, NextTry next) {
    PanelMng::RemoveAllPanel();
    GuideMng::IsGuiding = true;  // no lesson about something else begins there
    fire(*way.page);
    GuideMng::IsGuiding = false;
    constexpr float untilThere = 0.1f;  // a page that nobody has seen yet has to be made
    if (way.openThere) GameMng::Instance().after(untilThere, way.openThere);
    Object::create("Escort", &sceneRoot()).add<Escort>().lead(way.button, std::move(next));
}

// The city opens on its map; from there it goes on.
class CityGuide : public Component {
public:
    void leadTo(WayToGrow way, NextTry next) {
        listen(events::pageChanged, [this, way = std::move(way), next = std::move(next)](int) {
            after(0.0f, [this, way, next] {
                destroy(&object());
                lead(way, next);
            });
        });
    }
};
}  // namespace

void follow(const WayToGrow& way) { lead(way, {}); }

void followInCity(const WayToGrow& way) {
    Object::create("CityGuide", &keptRoot()).add<CityGuide>().leadTo(way, nextTry());
    BaseGameCtrl::LastFightEntry = Fight::Road;  // else a list would open above that page ...
    GameMng::IsBackFromSucc = false;             // ... and after an earlier victory the next stage
}

bool isLedInCity() { return keptRoot().findInChildren<CityGuide>(); }

bool isHandOut() { return std::ranges::any_of(sceneRoot().findAllInChildren<Escort>(), &Escort::points); }
