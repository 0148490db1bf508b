#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/panels/PanelMng.h"

// What lies over every battle. Each part looks after itself; here is which of them a battle has, and the
// pause.
class PlayingGameCtrl : public Component {
public:
    FIELDS(btnPause, btnCheat, alone, duel, night)

private:
    void onCreated() override;
    void onStarted() override;
    void onPaused(bool isPaused) override;
    void BtnPauseClick();

    Button* btnPause = nullptr;
    Button* btnCheat = nullptr;
    Object* alone = nullptr;  // what only one side needs, and only two
    Object* duel = nullptr;
    Object* night = nullptr;  // without a hero, and with waves instead of a clock
};
COMPONENT(PlayingGameCtrl);

namespace {
// The screen is made with the battle, so that it hears all that the battle tells.
[[maybe_unused]] const bool isShown = [] {
    BaseGameCtrl::showScreen = [] {
        if (const Template* const screen = Assets::get<Template>("prefabs/UIPanel/BattleScreen"))
            screen->create();
    };
    return true;
}();
}  // namespace

void PlayingGameCtrl::onCreated() {
    btnPause->onClick([this] { BtnPauseClick(); });
    btnCheat->onClick([] { open(panels::debugBattle); });
    listen(events::kettleHatches, [this] { object().setActive(false); });
}

void PlayingGameCtrl::onStarted() {
    const bool isNight = PoolMng::battle.is(Fight::Night), isDebate = PoolMng::battle.is(Fight::Debate);
    alone->setActive(!isNight && !isDebate);
    duel->setActive(isDebate);
    night->setActive(isNight);
    btnCheat->object().setActive(Config::Testing);
}

void PlayingGameCtrl::BtnPauseClick() {
    if (PoolMng::battle.is(Fight::Debate)) {  // the other side does not wait
        return PanelMng::AskToEnd(LocalLanguage::GetTips(tips::leaveBattle),
                                  LocalLanguage::GetTips(tips::leave),
                                  {this, [] { fire(events::battleEnds, 0); }});
    }
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle || battle->isEnding()) return;  // its result is about to be shown
    battle->PauseGame();
    open(panels::pause);
}

// Nobody can steer a game that is out of sight.
void PlayingGameCtrl::onPaused(bool isPaused) {
    if (isPaused && BaseGameCtrl::isPlaying() && !PoolMng::battle.is(Fight::Debate)) BtnPauseClick();
}
