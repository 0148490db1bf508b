/*
 * Draws the progress of a night battle: a mark for each wave, and a bar for the ink gathered
 * towards the next plan. Nothing is stored here; showWave() and showInk() read the running battle
 * whenever they are called. Both run on start and on every battleSecond, and the ink also follows
 * its own events so that it need not wait for the next second.
 */
#include <algorithm>

#include "engine/template/Theme.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/tips/battle.h"

// What a night shift shows instead of a clock.
class NightWaves : public Component {
public:
    FIELDS(marks, waveText, inkBar, inkWords, inkText, ink, full)

private:
    void onStarted() override;
    // Only the alpha is set per frame, while showInk() decides whether the bar is active at all;
    // neither undoes the other.
    void onFrame(float) override;
    void showWave();
    void showInk();

    std::vector<Image*> marks;  // of all waves, in their order
    Text* waveText = nullptr;
    CanvasGroup* inkBar = nullptr;
    Text* inkWords = nullptr;
    Text* inkText = nullptr;
    Slider* ink = nullptr;   // until the next plan
    Object* full = nullptr;  // glows while that waits for a boss
};
COMPONENT(NightWaves);

namespace {
constexpr float faint = 0.35f;
constexpr float swollen = 1.35f;  // the one that is on
constexpr int wavesToBoss = 5;

// A disc is green once its wave has passed, a crown fades.
Color colourOf(int markedWave, int wave) {
    // In wave 7 the crown of wave 5 is faint, disc 6 is "leaf", disc 7 "honey", disc 8 faint, and
    // the crown of wave 10 still has its full colour.
    const bool isCrown = markedWave % wavesToBoss == 0, isPast = markedWave < wave;
    if (isCrown) return Color().withAlpha(isPast ? faint : 1.0f);
    if (markedWave > wave) return Color().withAlpha(faint);
    return *Theme::color(isPast ? "leaf" : "honey");
}
}  // namespace

void NightWaves::onStarted() {
    listen(events::battleSecond, [this](int) {
        showWave();
        showInk();
    });
    listen(events::inkGathered, [this](float) { showInk(); });
    listen(events::skillPanelClosed, [this] { showInk(); });
    showWave();
    showInk();
}

// Pages have their buttons and notes at the foot, too.
void NightWaves::onFrame(float) { inkBar->setAlpha(BaseGameCtrl::isPlaying() ? 1.0f : 0.0f); }

void NightWaves::showWave() {
    const TowerModeGameCtrl* const battle = TowerModeGameCtrl::Instance;
    // Without a battle the marks and the text stay as they were.
    if (!battle) return;
    const int wave = battle->wave();
    for (int i = 0; i < static_cast<int>(marks.size()); ++i) {
        Image& mark = *marks[i];
        // Marks count from 0 and waves from 1, hence the i + 1 here and in the scale.
        mark.setColor(colourOf(i + 1, wave));
        mark.object().setScale(i + 1 == wave ? swollen : 1.0f);
    }
    waveText->setText(LocalLanguage::GetTipsFormat(tips::waveOfNight, wave, NightSchedule::waves));
}

void NightWaves::showInk() {
    const TowerModeGameCtrl* const battle = TowerModeGameCtrl::Instance;
    if (!battle) return inkBar->object().setActive(false);
    const auto [gathered, needed] = battle->inkForPage();
    // One waiting entry of Choices::oneLevel is enough to count as full.
    const bool isFull = std::ranges::count(battle->choices.towerSkillUpgradeQuene, Choices::oneLevel) > 0;
    // A full bar stays visible even when no more ink is needed, as long as tower skills can be
    // upgraded.
    inkBar->object().setActive((needed > 0 || isFull) && battle->choices.CanUpgradeTowerSkill());
    full->setActive(isFull);
    inkWords->setText(LocalLanguage::GetTips(isFull ? tips::inkWaitsForBoss : tips::inkForPlan));
    inkText->object().setActive(!isFull);
    // Guards the division below. The slider then keeps its last value.
    if (needed <= 0) return;
    inkText->setText(std::to_string(gathered) + "/" + std::to_string(needed));
    // 30 of 120 gathered sets the slider to 0.25.
    ink->setValue(static_cast<float>(gathered) / static_cast<float>(needed));
}
