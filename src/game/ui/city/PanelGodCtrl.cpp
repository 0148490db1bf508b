/*
 * Gives testers a button to their panel and a small window that shows the game's time and the next
 * daily reset, and can shift both. The buttons change TimeMng and the settings directly, and
 * redraw then reads them back, as it also does once a second.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/settings/clock.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"

// The city's corner for testers: the way to their panel, and the clock. Players never see it.
class PanelGodCtrl : public Component {
public:
    FIELDS(btnCheat, btnClock, clock, btnClose, btnNextDay, btnReset, now, nextReset)

private:
    void onCreated() override;
    void show(bool isOpen);
    void redraw();

    Button* btnCheat = nullptr;
    Button* btnClock = nullptr;
    Object* clock = nullptr;
    Button* btnClose = nullptr;
    Button* btnNextDay = nullptr;
    Button* btnReset = nullptr;  // the game looks anew when day, week and month end
    Text* now = nullptr;
    Text* nextReset = nullptr;
};
COMPONENT(PanelGodCtrl);

void PanelGodCtrl::onCreated() {
    // Outside of testing the whole object is switched off, with all its buttons.
    object().setActive(Config::Testing);
    btnCheat->onClick([] { open(panels::debugCity); });
    btnClock->onClick([this] { show(!clock->isSelfActive()); });
    btnClose->onClick([this] { show(false); });
    btnNextDay->onClick([this] {
        // Adds up: three presses put the clock three days ahead. Nothing here takes it back.
        TimeMng::deltaSeconds += TimeMng::daySeconds;
        redraw();
    });
    btnReset->onClick([this] {
        for (const int time : {settings::nextDay, settings::nextWeek, settings::nextMonth})
            SettingMng::Set(time, 0);
        redraw();
    });
    every(1.0f, [this] { redraw(); });
}

void PanelGodCtrl::show(bool isOpen) {
    clock->setActive(isOpen);
    // Draws at once, or the window could open with texts that are up to a second old.
    redraw();
}

void PanelGodCtrl::redraw() {
    now->setText(TimeMng::TimeString());
    nextReset->setText(TimeMng::TimeString(SettingMng::Get(settings::nextDay)));
}
