#include <array>
#include <utility>

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
#include "game/ui/battle/monsterFace.h"

// Ribbons that announce a huge wave or a boss, and that Kettle has lost half of his health or most of it.
// They wait below what lies over the battle.
class WaveWarnings : public Component {
public:
    FIELDS(news, alert, whoComes, comingFace, comingName, bossFrame)

private:
    void onCreated() override;
    void ShowAlert(bool isBoss);
    void showWhoComes();
    void watchKettle(float share);
    void swell(Object& warning);
    void flashFrame();

    CanvasGroup* news = nullptr;
    std::array<Object*, 3> alert{};  // a huge wave, a boss, Kettle
    Object* whoComes = nullptr;      // his name and face
    Image* comingFace = nullptr;
    Text* comingName = nullptr;
    Image* bossFrame = nullptr;  // around the whole screen
    std::size_t toldOfKettle = 0;
};
COMPONENT(WaveWarnings);

namespace {
constexpr float beatSeconds = 0.3f;  // a warning swells and shrinks
constexpr int beats = 5;
constexpr float swollen = 1.15f;
constexpr float paleFrame = 0.2f;

// Of Kettle's health, with what is announced below it.
constexpr std::array<std::pair<float, int>, 2> lowTides{
    {{0.5f, tips::dragonAtHalf}, {0.25f, tips::dragonAtQuarter}}};
}  // namespace

void WaveWarnings::onCreated() {
    listen(events::battleRuns, [this](bool runs) { news->setAlpha(runs ? 1.0f : 0.0f); });
    listen(events::waveAnnounced, [this](bool isBoss) { ShowAlert(isBoss); });
    if (PoolMng::battle.is(Fight::Debate)) return;  // nobody can help him there
    listen(events::dragonHealthChanged, [this](float share) { watchKettle(share); });
}

void WaveWarnings::ShowAlert(bool isBoss) {
    Object& warning = *alert[isBoss];
    swell(warning);
    if (!isBoss) {
        const int rush = GameCtrl::Instance ? GameCtrl::Instance->nextRush() : Crowd;
        return warning.findInChildren<Text>()->setText(LocalLanguage::GetTips(rush == Raid ? tips::raidComes
                                                                              : rush == Chase
                                                                                  ? tips::chaseComes
                                                                                  : tips::crowdComes));
    }
    showWhoComes();
    flashFrame();
    SoundManager::Instance().PlaySound(sounds::bossComes);
}

// Once each, also when he recovers in between.
void WaveWarnings::watchKettle(float share) {
    std::size_t reached = toldOfKettle;
    while (reached < lowTides.size() && share <= lowTides[reached].first) ++reached;
    const DragonCtrl* const kettle = BaseGameCtrl::m_DragonCtrl;
    if (std::exchange(toldOfKettle, reached) == reached || share <= 0.0f || !kettle || kettle->isEgg())
        return;
    Object& warning = *alert.back();
    warning.findInChildren<Text>(true)->setText(LocalLanguage::GetTips(lowTides[reached - 1].second));
    swell(warning);
    flashFrame();
}

// One at a time.
void WaveWarnings::swell(Object& warning) {
    for (Object* one : alert) {
        killTweens(*one);
        one->setActive(one == &warning);
    }
    warning.setScale(1.0f);
    tween(warning).scaleTo(swollen, beatSeconds).scaleTo(1.0f, beatSeconds).loop(beats).then([&warning] {
        warning.setActive(false);
    });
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
