#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/panels/people.h"
#include "game/player/TimeMng.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/Tabs.h"

// All battles that are not on the road, a page for each kind.
class ChallengeLevelCtrl : public Component {
public:
    FIELDS(togs, panels, ends, btnRanking)

private:
    enum Page { Difficulties, Errands, TowerMode };

    void onStarted() override;
    static Page firstPage();

    Tabs* togs = nullptr;
    std::vector<Object*> panels;
    Countdown* ends = nullptr;     // until new errands
    Button* btnRanking = nullptr;  // of worse days and nights
};
COMPONENT(ChallengeLevelCtrl);

void ChallengeLevelCtrl::onStarted() {
    const auto countDown = [this] { ends->until(TimeMng::NextDay()); };
    countDown();
    listen(events::dayChanged, countDown);
    togs->open(firstPage());
    togs->turnPages(panels, [this](int page) { btnRanking->object().setActive(page != Errands); });
    btnRanking->onClick([this] {
        open(panels::rankingOf, togs->current() == TowerMode ? boards::NightShift : boards::WorseDays);
    });
}

// Where the last battle was set out for.
ChallengeLevelCtrl::Page ChallengeLevelCtrl::firstPage() {
    const Fight::Kind from = std::exchange(*BaseGameCtrl::LastFightEntry, Fight::Road);
    return from == Fight::Night ? TowerMode : from == Fight::Harder ? Difficulties : Errands;
}
