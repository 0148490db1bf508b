/*
 * Runs a panel of two pages that share one title, one help button and one countdown. A turned page
 * goes through ActivePanel, which sets the words and the button and then has showEnd aim the
 * countdown. showEnd is also registered with redrawWithSave by itself, because the ends come from
 * outside the panel while the title depends on the page alone.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/tips/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/firstHour.h"
#include "game/player/redrawWithSave.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/rechargeWeek.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/Tabs.h"

// What goes on this week, a page each: the Cake Wheel and Seven Polite Days.
class WonderfulActiveCtrl : public Component {
public:
    FIELDS(title, btnHelp, ends, togs, pages)

private:
    // These values serve as tab numbers and as child indices under togs, so their order has to
    // match the tabs.
    enum Page { Wheel, PoliteDays };

    void onStarted() override;
    void ActivePanel(int page);
    void showEnd();

    Text* title = nullptr;
    Button* btnHelp = nullptr;
    Countdown* ends = nullptr;
    Tabs* togs = nullptr;
    std::vector<Object*> pages;
};
COMPONENT(WonderfulActiveCtrl);

void WonderfulActiveCtrl::onStarted() {
    btnHelp->onClick([] { open(panels::advertWheelHelp); });
    // Asked once, when the panel starts; a later change of the answer does not bring the tab back.
    togs->object().child(PoliteDays)->setActive(mayAskForMoney());
    togs->turnPages(pages, [this](int page) { ActivePanel(page); });
    redrawWithSave(*this, &WonderfulActiveCtrl::showEnd);
}

void WonderfulActiveCtrl::ActivePanel(int page) {
    title->setText(LocalLanguage::GetTips(page == Wheel ? tips::advertWheel : tips::rechargeWeek));
    btnHelp->object().setActive(page == Wheel);
    showEnd();
}

void WonderfulActiveCtrl::showEnd() {
    if (togs->current() == Wheel)
        ends->until(storedTimes::get(settings::wheelEnd), [] { GameMng::IsGuanYingActive(); });
    else
        ends->until(rechargeWeek::endsAt(), &rechargeWeek::renew);
}
