#include <array>

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
#include "game/ui/battle/monsterFace.h"

// Ribbons that announce a huge wave or a boss. They wait below what lies over the battle.
class WaveWarnings : public Component {
public:
    FIELDS(news, alert, whoComes, comingFace, comingName, bossFrame)

private:
    void onCreated() override;
    void ShowAlert(bool isBoss);
    void showWhoComes();
    void flashFrame();

    CanvasGroup* news = nullptr;
    std::array<Object*, 2> alert{};  // a huge wave, a boss
    Object* whoComes = nullptr;      // his name and face
    Image* comingFace = nullptr;
    Text* comingName = nullptr;
    Image* bossFrame = nullptr;  // around the whole screen
};
COMPONENT(WaveWarnings);

namespace {
constexpr float beatSeconds = 0.3f;  // a warning swells and shrinks
constexpr int beats = 5;
constexpr float swollen = 1.15f;
constexpr float paleFrame = 0.2f;
}  // namespace

void WaveWarnings::onCreated() {
    listen(events::battleRuns, [this](bool runs) { news->setAlpha(runs ? 1.0f : 0.0f); });
    listen(events::waveAnnounced, [this](bool isBoss) { ShowAlert(isBoss); });
}

void WaveWarnings::ShowAlert(bool isBoss) {
    Object& warning = *alert[isBoss];
    for (Object* one : alert) {
        killTweens(*one);
        one->setActive(one == &warning);
    }
    warning.setScale(1.0f);
    tween(warning).scaleTo(swollen, beatSeconds).scaleTo(1.0f, beatSeconds).loop(beats).then([&warning] {
        warning.setActive(false);
    });
    if (!isBoss) {
        const bool isRaid = GameCtrl::Instance && GameCtrl::Instance->isRaidNext();
        return warning.findInChildren<Text>()->setText(
            LocalLanguage::GetTips(isRaid ? tips::raidComes : tips::crowdComes));
    }
    showWhoComes();
    flashFrame();
    SoundManager::Instance().PlaySound(sounds::bossComes);
}

// Nights keep him to themselves.
void WaveWarnings::showWhoComes() {
    const EnemyTable* const boss = GameCtrl::Instance ? GameCtrl::Instance->nextBoss() : nullptr;
    whoComes->setActive(boss);
    if (!boss) return;
    showFace(*comingFace, *boss);
    comingName->setText(boss->Name);
}

void WaveWarnings::flashFrame() {
    killTweens(bossFrame->object());
    bossFrame->object().setActive(true);
    bossFrame->setAlpha(1.0f);
    tween(*bossFrame).fadeTo(paleFrame, beatSeconds).fadeTo(1.0f, beatSeconds).loop(beats).then([this] {
        bossFrame->object().setActive(false);
    });
}
