#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/events/cards.h"

// The levels of the hero and of the towers in this battle, and how near the next ones are.
class LevelBars : public Component {
public:
    FIELDS(roleLvProgress, lvText, towerLvProgress, towerLvText)

private:
    void onCreated() override;
    void onStarted() override { redraw(); }
    void redraw();

    float experience = 0.0f, ink = 0.0f;  // shares of the next level
    Slider* roleLvProgress = nullptr;
    Text* lvText = nullptr;
    Slider* towerLvProgress = nullptr;
    Text* towerLvText = nullptr;
};
COMPONENT(LevelBars);

namespace {
// A level counts once its card has come. Until then its bar stays full, or empty where the card came first.
float barOf(int shownLevel, int level, float share) {
    return shownLevel < level ? 1.0f : shownLevel > level ? 0.0f : share;
}
}  // namespace

void LevelBars::onCreated() {
    if (PoolMng::battle.is(Fight::First)) return object().setActive(false);  // it raises none
    listen(events::heroExperienceChanged, [this](float share) {
        experience = share;
        redraw();
    });
    listen(events::heroLevelChanged, [this](int) { redraw(); });
    listen(events::inkGathered, [this](float share) {
        ink = share;
        redraw();
    });
    listen(events::skillPanelClosed, [this] { redraw(); });
}

void LevelBars::redraw() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!battle || !hero) return;
    const int level = battle->choices.GetShowLevel(), inkLevel = battle->choices.GetShowCrystalLevel();
    roleLvProgress->setValue(barOf(level, hero->m_Level, experience));
    lvText->setText(std::to_string(level));
    towerLvProgress->setValue(barOf(inkLevel, battle->m_CrystalLv, ink));
    towerLvText->setText(std::to_string(inkLevel - 1));
}
