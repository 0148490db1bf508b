#include "engine/object/Object.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/player/TimeMng.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/Tabs.h"

// All battles that are not on the road, a page for each kind.
class ChallengeLevelCtrl : public Component {
public:
    FIELDS(togs, panels, ends)

private:
    enum Page { Difficulties, Errands, TowerMode };

    void onStarted() override;
    static Page firstPage();

    Tabs* togs = nullptr;
    std::vector<Object*> panels;
    Countdown* ends = nullptr;  // until new errands
};
COMPONENT(ChallengeLevelCtrl);

void ChallengeLevelCtrl::onStarted() {
    ends->until(TimeMng::NextDay());
    togs->open(firstPage());
    togs->turnPages(panels);
}

// Where the last battle was set out for.
ChallengeLevelCtrl::Page ChallengeLevelCtrl::firstPage() {
    const FightEntry from = std::exchange(*BaseGameCtrl::LastFightEntry, FightEntry::MainStage);
    return from == FightEntry::TowerMode    ? TowerMode
           : from == FightEntry::Difficulty ? Difficulties
                                            : Errands;
}
