#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/stats/shop.h"
#include "game/player/firstHour.h"
#include "game/ui/guide/GuideMissionMng.h"
#include "game/ui/guide/GuideMng.h"

// Mrs Plover's store: shelf below shelf. Each looks after itself.
class StorePanelCtrl : public Component {
public:
    FIELDS(roll, luggage, variety, crowns, diamonds, gold, btnReport)

private:
    void onStarted() override;
    void onEnabled() override { start(showWhatIsAskedFor()); }
    Routine showWhatIsAskedFor();

    ScrollView* roll = nullptr;
    Object* luggage = nullptr;
    UiRect* variety = nullptr;
    Object* crowns = nullptr;
    Object* diamonds = nullptr;
    UiRect* gold = nullptr;
    Button* btnReport = nullptr;
};
COMPONENT(StorePanelCtrl);

void StorePanelCtrl::onStarted() {
    btnReport->onClick([] { open(panels::report); });
    for (Object* const forMoney : {luggage, crowns, diamonds}) {
        if (!mayAskForMoney()) forMoney->setActive(false);
    }
}

// A mission may want something from the shelf of the day, which lies further down. So does what is given
// away, for which the store has called him.
Routine StorePanelCtrl::showWhatIsAskedFor() {
    co_await nextFrame();  // the shelves have their heights
    const GuidedTasksTable* const mission = GuideMissionMng::GetNowIdx();
    const bool isAsked = mission && mission->StatId == stats::varietyPurchases;
    const bool hasTickets =
        RedDot::isOn(redDots::goldDrawTicket, 0) || RedDot::isOn(redDots::normalDrawTicket, 0);
    if (isAsked && !GuideMissionMng::HasCompledMission()) {
        roll->showPart(*variety);
    } else if (!hasTickets && !GuideMng::IsGuiding) {
        if (RedDot::isOn(redDots::storePresent, 1)) {
            roll->showPart(*variety);
        } else if (RedDot::isOn(redDots::storePresent, 2)) {
            roll->showPart(*gold);
        }
    }
}
