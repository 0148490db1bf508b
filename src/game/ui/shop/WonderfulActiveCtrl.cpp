#include "engine/ui/Button.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/Tabs.h"

// What goes on this week, a page each.
class WonderfulActiveCtrl : public Component {
public:
    FIELDS(togs, pages, btnHelp, ends)

private:
    void onStarted() override;
    void ActivePanel(int id);

    Tabs* togs = nullptr;
    std::vector<Object*> pages;
    Button* btnHelp = nullptr;
    Countdown* ends = nullptr;
};
COMPONENT(WonderfulActiveCtrl);

void WonderfulActiveCtrl::onStarted() {
    btnHelp->onClick([] { open(panels::advertWheelHelp); });
    togs->onOpen([this](int page) { ActivePanel(page); });
    redrawWithSave(*this, [this] {
        ends->until(SettingMng::Get(settings::wheelEnd), [] { GameMng::IsGuanYingActive(); });
    });
}

void WonderfulActiveCtrl::ActivePanel(int id) {
    for (int page = 0; page < static_cast<int>(pages.size()); ++page) pages[page]->setActive(page == id);
}
