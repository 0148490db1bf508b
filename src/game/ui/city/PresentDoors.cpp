#include <array>

#include "engine/ui/Button.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/panels/tasks.h"
#include "game/net/OnlineGiftMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/tasks/firstWeek.h"
#include "game/rules/tasks/newcomerPresents.h"
#include "game/ui/city/doorShelf.h"

namespace {
struct PresentDoor {
    const Panel<>& panel;
    bool (*isOpen)();
};

// In the order of prefabs/firstWeek/Doors.
constexpr std::array<PresentDoor, 3> presentDoors{{
    {panels::welcome, newcomerPresents::isShown},
    {panels::sevenDays, firstWeek::isShown},
    {panels::signIn, [] { return UnlockFuncMng::isOpen(UnlockFuncIdx::SignIn); }},
}};
}  // namespace

// Beside the map: all presents for coming and for staying, in one place.
class PresentDoors : public Component {
public:
    FIELDS(btnPresents, shelf, doors, chest)

private:
    void onCreated() override;
    void onStarted() override;
    void Refresh();

    Button* btnPresents = nullptr;
    Button* shelf = nullptr;
    std::array<Button*, presentDoors.size()> doors{};
    Object* chest = nullptr;  // fills while the player stays, and opens where it stands
};
COMPONENT(PresentDoors);

void PresentDoors::onCreated() {
    hangDoors(*btnPresents, *shelf, doors,
              [](std::size_t i) -> const Panel<>& { return presentDoors[i].panel; });
}

void PresentDoors::onStarted() {
    Refresh();
    every(1.0f, [this] { Refresh(); });  // they go with the clock
}

void PresentDoors::Refresh() {
    if (TimeMng::Now() <= 0) return;  // nobody knows yet which day it is
    firstWeek::markMissed();
    bool isAny = OnlineGiftMng::isShowBox();
    chest->setActive(isAny);
    for (std::size_t i = 0; i < doors.size(); ++i) {
        const bool isOpen = presentDoors[i].isOpen();
        doors[i]->object().parent()->setActive(isOpen);
        isAny = isAny || isOpen;
    }
    btnPresents->object().setActive(isAny && UnlockFuncMng::isOpen(UnlockFuncIdx::presents));
    if (!btnPresents->object().isSelfActive()) shelf->object().setActive(false);
}
