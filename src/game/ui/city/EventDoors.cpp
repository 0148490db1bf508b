#include "engine/ui/Button.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/tickets.h"
#include "game/player/ItemMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/events/treasureBoard.h"

// Beside the map: leads to what goes on for some days.
class EventDoors : public Component {
public:
    FIELDS(btnEvents, btnMizang)

private:
    void onStarted() override;
    void Refresh();

    Button* btnEvents = nullptr;
    Button* btnMizang = nullptr;
};
COMPONENT(EventDoors);

void EventDoors::onStarted() {
    btnEvents->onClick([] { open(panels::events); });
    btnMizang->onClick([] { open(panels::treasure); });
    Refresh();
    every(1.0f, [this] { Refresh(); });  // they begin and end with the clock
}

// Whoever finds a key sees at once what it is for, and can go on with what he has begun.
void EventDoors::Refresh() {
    GameMng::IsGuanYingActive();
    const bool isOpen = UnlockFuncMng::isOpen(UnlockFuncIdx::Event);
    const bool hidesTreasure = GameMng::IsMizangActive();
    const bool isKnown = ItemMng::ItemCount(items::treasureKey) > 0 || treasureBoard::isBegun();
    btnEvents->object().setActive(isOpen);
    btnMizang->object().setActive(hidesTreasure && (isOpen || isKnown));
}
