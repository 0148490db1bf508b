/*
 * Keeps title, help button and countdown in step with the open tab. The tabs call ActivePanel with
 * a page number; it shows that page alone and ends with showEnd, which is also given to
 * redrawWithSave so that the end can be set anew without a change of tab.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/tips.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/rechargeWeek.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/Tabs.h"

// What goes on this week, a page each: the Cake Wheel and Seven Polite Days.
class WonderfulActiveCtrl : public Component {
public:
    FIELDS(title, btnHelp, ends, togs, pages)

private:
    // These values count the tabs under togs and the entries of pages alike, so all three must
    // keep the same order.
    enum Page { Wheel, PoliteDays };

    void onStarted() override;
    void ActivePanel(int id);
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
    // With HideIap set, child 1 of the tabs is switched off and the wheel's tab stays.
    togs->object().child(PoliteDays)->setActive(!Config::HideIap);
    togs->onOpen([this](int page) { ActivePanel(page); });
    redrawWithSave(*this, &WonderfulActiveCtrl::showEnd);
}

void WonderfulActiveCtrl::ActivePanel(int id) {
    for (int page = 0; page < static_cast<int>(pages.size()); ++page) pages[page]->setActive(page == id);
    title->setText(LocalLanguage::GetTips(id == Wheel ? tips::advertWheel : tips::rechargeWeek));
    btnHelp->object().setActive(id == Wheel);
    showEnd();
}

void WonderfulActiveCtrl::showEnd() {
    // Each page has its own end, paired with its own call.
    if (togs->current() == Wheel)
        ends->until(SettingMng::Get(settings::wheelEnd), [] { GameMng::IsGuanYingActive(); });
    else
        ends->until(rechargeWeek::endsAt(), &rechargeWeek::renew);
}
