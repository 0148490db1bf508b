#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "game/core/names/panels.h"
#include "game/player/TimeMng.h"
#include "game/rules/firstWeek.h"
#include "game/rules/newcomerPresents.h"

// Beside the map, for newcomers: leads to the tasks and the presents of their first days.
class FirstWeekDoors : public Component {
public:
    FIELDS(btnSevenDays, btnPresents)

private:
    void onStarted() override;
    void Refresh();

    Button* btnSevenDays = nullptr;
    Button* btnPresents = nullptr;
};
COMPONENT(FirstWeekDoors);

void FirstWeekDoors::onStarted() {
    btnSevenDays->onClick([] { open(panels::sevenDays); });
    btnPresents->onClick([] { open(panels::welcome); });
    Refresh();
    every(1.0f, [this] { Refresh(); });  // they go with the clock
}

void FirstWeekDoors::Refresh() {
    if (TimeMng::Now() <= 0) return;  // nobody knows yet which day it is
    firstWeek::markMissed();
    btnSevenDays->object().setActive(firstWeek::isShown());
    btnPresents->object().setActive(newcomerPresents::isShown());
}
