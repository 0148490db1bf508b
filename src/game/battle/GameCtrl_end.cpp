/*
 * Leads a battle from the fall of its enemies to the result and writes down what that means for
 * progress. Once a boss who ends the stage has died, deaths are followed by a look at who is left;
 * when nobody is, loot is fetched, the view glides to the boss and the win follows after his way
 * home, on the first stage by way of the hatching. The steps share the time, place and object of
 * the last boss, the flag that the end is near and the smallest number of enemies shown so far.
 * Victory and defeat are then booked differently for harder stages, errands and the road.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/object/World.h"
#include "engine/render/Camera.h"
#include "engine/ui/Joystick.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/stage/Settlement.h"
#include "game/battle/stage/prizes.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/EventRecord.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/enemies.h"
#include "game/core/names/errands.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/stats/battles.h"
#include "game/core/names/tips/story.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/offers/DailyLimitMng.h"
namespace {
constexpr double wayHomeSeconds = 1.8;

// Whoever walks about far from everybody by then keeps nobody waiting.
constexpr double straySeconds = 4.0;
constexpr float farFromKettle = 8.0f;

// Beginners who lose can try again at once.
constexpr int beginnerOrder = 3;
constexpr int littleStamina = 4;

template <class T>
void forget(std::vector<LifeRef<T>>& list, const T& one) {
    // Empty references go along with the one that is meant, so the list does not fill up with
    // them.
    std::erase_if(list, [&one](const LifeRef<T>& other) { return !other || other == &one; });
}

void countStageBattle() {
    StatMng::Record(stats::stageBattles, 1);
    // There may be no hero any more; then the skills noted for the last battle stay as they were.
    if (const playerCtrl* const hero = playerCtrl::Instance)
        SettingMng::Set(settings::skillsBuiltLast, skillChoices::typesBuilt(hero->skillList));
}

// None for stages that are no errand.
int errandStatistic(int stage) {
    switch (stage) {
        case errands::gold:
            return stats::goldRuns;
        case errands::patterns:
            return stats::patternRuns;
        case errands::artifacts:
            return stats::artifactRuns;
        case errands::petFood:
            return stats::petRuns;
    }
    // 0 means that there is nothing to record; countVictory tests for it. countDefeat asks just
    // for gold and patterns, which have a number.
    return 0;
}
}  // namespace

void GameCtrl::EnemyDie(enemyCtrl& enemy) {
    SoundManager::Instance().PlaySound(sounds::pop);
    if (!enemy.isCommon()) forget(spawnedSpecEnemylst, enemy);
    if (enemy.isBoss()) BossDie(enemy);
    // Comes after BossDie, which may have set the flag a moment ago, so the death of the last boss
    // is itself a reason to look.
    if (m_ReadyToEnd && !isEnding()) CheckFinish(&enemy.object());  // one sneeze may answer several at once
}

void GameCtrl::BossDie(enemyCtrl& enemy) {
    if (enemy.m_IsEnd) {
        m_ReadyToEnd = true;
        waves.stop();  // nobody joins him any more
    }
    // Noted for each boss and not just for the one who ends the stage. isStray and winSoon count
    // from this moment, so another boss falling starts their time again.
    lastBossFell = World::current().seconds();
    lastBoss = &enemy.object();
    lastBossPlace = enemy.position();
    forget(allBoss, enemy);
    fire(events::bossDied, enemy.InsId);
    // Taken after the lists have let go of him, and without waiting for the next regular record,
    // so a restart goes on from after his fall.
    if (isPlaying()) RecordGame();
}

bool GameCtrl::isStray(const enemyCtrl& enemy) const {
    const Vec2 place = enemy.position();
    // All three must hold: more than 4 seconds since the last boss fell, out of view, and more
    // than 8 from the dragon if there is one. With a boss fallen at second 100, nobody is a stray
    // before 104. As long as none has fallen, the huge negative start value makes the first
    // condition true.
    return World::current().seconds() > lastBossFell + straySeconds && !viewRect().contains(place) &&
           (!m_DragonCtrl || distance(place, m_DragonCtrl->position()) > farFromKettle);
}

std::vector<const enemyCtrl*> GameCtrl::whoIsLeft() const {
    std::vector<const enemyCtrl*> left;
    for (const Object* part : enemys->children()) {
        // Inactive children are passed over before they are asked for anything.
        const enemyCtrl* const enemy = part->isActive() ? part->find<enemyCtrl>() : nullptr;
        if (enemy && enemy->m_EnemyId != enemies::jar && !enemy->IsDead && enemy->isNeededToWin() &&
            !isStray(*enemy))
            left.push_back(enemy);
    }
    return left;
}

// The stage is won when who ends it is dead and nobody else stands in the way.
void GameCtrl::CheckFinish(Object* target) {
    const std::vector<const enemyCtrl*> left = whoIsLeft();
    int count = static_cast<int>(left.size());
    // The number shown never rises: if 3 were left, one strays off and comes back, it goes from 3
    // to 2 and stays there. A leftCount of 0 means nothing has been counted yet and sets no limit.
    if (leftCount > 0) count = std::min(count, leftCount);  // who strays back was counted before
    // Stores the new number and tells the screen only if it differs from the one before.
    if (std::exchange(leftCount, count) != count)
        fire(events::fewAreLeft, count, left.empty() ? 0 : left.front()->m_EnemyId);
    // Asks the list itself and not the lowered number, so someone who has strayed back still holds
    // up the win.
    if (!left.empty()) return;
    // Started before the glide, so that loot is gathered all the while.
    start(fetchLoot());
    // The last boss is looked at in preference to whoever died last, as long as his object is
    // still there. The win goes on when the glide is done.
    if (target) return FocusTo(lastBoss ? *lastBoss : *target, {this, [this] { winSoon(); }});
    // Without anybody to look at there is no FocusTo, so its WaitToEnd has to be called here, and
    // the clock is set to its usual speed before the win.
    WaitToEnd();
    World::current().setTimeScale(1.0f);
    winSoon();
}

// Nobody has to run for what lies about, or is still in the air, until the result is shown.
Routine GameCtrl::fetchLoot() {
    while (phase != Phase::Over) {
        DropObject::pickAll();
        co_await waitSeconds(0.25);
    }
}

// The first stage ends with what everybody has fought for.
bool GameCtrl::hatches() const { return stage() == 1 && isMainNotPassed && m_DragonCtrl; }

// Bosses who have been answered walk home, and nobody turns his back on them. What they held back flies to
// Wren.
void GameCtrl::winSoon() {
    // What is left of his 1.8 seconds: if he fell at 100.0 and it is 100.5 now, 1.3 remain. After
    // a long glide this is below zero, and the larger flight time, at least 0 on the first stage,
    // decides.
    const double left = lastBossFell + wayHomeSeconds - World::current().seconds();
    const float flight = hatches() ? 0.0f : throwPrizes(lastBossPlace);
    after(std::max(static_cast<float>(left), flight), [this] {
        // Asked again when the time is up, because hatch uses the dragon from its first lines on.
        if (!hatches()) return CheckWin();
        start(hatch());
    });
}

// Nobody looks at anything else meanwhile.
Routine GameCtrl::hatch() {
    // The waits below add up to 0.9 + 1.12 + 1.4 + 2.0 + 0.4 = 5.82 seconds from here to the
    // victory. A change to one of them shifts all that comes after it.
    constexpr float glideSeconds = 0.9f, untilTheShellBursts = 1.12f, untilHeHasLooked = 1.4f,
                    hisWords = 2.0f, backSeconds = 0.4f;
    constexpr float nearView = 3.5f, nearest = 3.0f;
    constexpr Vec2 middle{0.0f, 0.85f};    // of the newborn, who has the view to himself
    constexpr Vec2 behindHim{0.9f, 1.2f};  // where Wren sees him, and hides nothing
    const Vec2 nest = m_DragonCtrl->position();
    // Kept before the zoom changes it, because it is what the view goes back to at the end.
    const float usualView = Camera::main() ? Camera::main()->size() : nearView;
    PanelMng::HideHints();
    PanelMng::HideSpeech();
    RemoveDirection();
    const std::vector<Object*> shots = bullets->children();  // a copy: the list changes as they go
    for (Object* const shot : shots) PoolMng::Instance().Despawn(*shot);  // they would hang before his face
    fire(events::kettleHatches);
    m_DragonCtrl->showBars(false);
    if (joystick) joystick->setShown(false);
    if (Camera* const camera = Camera::main()) {
        // Lets go of whomever it follows, or following and gliding would both move the camera.
        camera->follow(nullptr);
        zoom.comeTo(nearView, glideSeconds);
        tween(*camera).moveTo(nest + middle, glideSeconds).ease(Ease::InOut);
    }
    if (playerCtrl* const hero = playerCtrl::Instance) {
        hero->lookOn(nest);
        tween(*hero).moveTo(nest + behindHim, glideSeconds).with().scaleTo(0.8f, glideSeconds);
    }
    co_await waitSeconds(glideSeconds);
    // Asked again, since the world has gone on during the wait.
    if (m_DragonCtrl) {
        m_DragonCtrl->SetTrigger("hatch");
        tween(*m_DragonCtrl).scaleTo(1.3f, untilTheShellBursts).ease(Ease::InOut);
    }
    // Lies among the bullets as well, so it may only be made after the shots have been cleared
    // away above.
    PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("hatching"), nest, 0.0f, bullets);
    co_await waitSeconds(untilTheShellBursts);
    SoundManager::Instance().PlaySound(sounds::parcelBursts);
    Moments::shakeView(0.12f, 0.35f);
    zoom.comeTo(nearest, 0.2f);
    co_await waitSeconds(untilHeHasLooked);
    constexpr Vec2 overHisHorn{0.85f, 1.45f};  // he is large now, and everybody looks at his face
    DragonSpeak(LocalLanguage::GetTips(tips::kettlesFirstWords), hisWords, overHisHorn);
    co_await waitSeconds(hisWords);
    zoom.comeTo(usualView, backSeconds);  // or giants would stand behind the victory
    co_await waitSeconds(backSeconds);
    CheckWin();
}

void GameCtrl::FocusTo(Object& target, OwnedCall<> done) {
    // Included here so that callers with a target need not do it themselves.
    WaitToEnd();
    glideTo(target, std::move(done));
}

bool GameCtrl::countsTries() { return stage() == errands::gold || stage() == errands::patterns; }

void GameCtrl::countVictory() {
    SettingMng::Set(settings::firstBattleDue, 0);
    StatMng::Record(stats::battlesWon, 1);
    // The distance from the gold errand picks the setting, 0 for gold itself. It is meant for the
    // stages that countsTries names, so the test must stay in front.
    if (countsTries()) SettingMng::Add(settings::resourceRuns(stage() - errands::gold), 1);
    if (PoolMng::battle.is(Fight::BadDay)) SettingMng::Add(settings::interestRuns, 1);
    const StageTable* const row = ExcelDB::Instance().StageTable(stage());
    if (diff() >= 0) {
        // Written only while nothing above 0 stands there, so winning again changes no state that
        // was reached before.
        if (SettingMng::GetStageState(stage(), diff()) <= 0) SettingMng::SetStageState(stage(), diff(), 1);
        // A harder stage ends here and leaves the progress on the road alone.
        return StatMng::Record(stats::difficultyBattles, 1);
    }
    if (!IsMainStage() || !row) {
        if (const int run = errandStatistic(stage())) StatMng::Record(run, 1);
        return;
    }
    countStageBattle();
    // Winning an earlier stage again counts as a battle but moves nothing below.
    if (SettingMng::Get(settings::highestStageOrder) >= row->Order) return;
    // Asked before the settings change and once more after them. Only a stage that makes the
    // difference opens the limit; asked later, both answers would be the same.
    const bool hadGifts = UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::DailyLimit);
    // A stage beside the road raises the order reached, but does not become the highest stage.
    if (!errands::isBesideRoad(stage())) SettingMng::Set(settings::highestStage, stage());
    SettingMng::Set(settings::highestStageOrder, row->Order);
    SettingMng::Set(settings::newStageOrder, row->Order + 1);
    TowerMng::beginAtBaseLevels();
    if (!hadGifts && UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::DailyLimit))
        DailyLimitMng::OpenLimit();
    // Still speaks although the order has just been raised, because isMainNotPassed was settled
    // when the battle was prepared.
    track("stage_complete");
}

void GameCtrl::track(std::string_view event, bool withTime) const {
    // Without a first try there is no row and nothing is sent, so callers need not check for it.
    const StageTable* const row = isMainNotPassed ? ExcelDB::Instance().StageTable(stage()) : nullptr;
    if (!row) return;
    const std::string order = std::to_string(row->Order);
    withTime ? EventRecord::TrackEvent(event, "order", order, "seconds", std::to_string(gameTimeInt))
             : EventRecord::TrackEvent(event, "order", order);
}

void GameCtrl::countDefeat() {
    track("stage_fail", true);
    StatMng::Record(stats::battlesLost, 1);
    if (diff() >= 0) return StatMng::Record(stats::difficultyBattles, 1);
    // Here a lost try is used up just as a won one is, in the setting and in the statistic;
    // countVictory does the same for a win.
    if (countsTries()) {  // the statistics of the other errands say how often they have been won today
        SettingMng::Add(settings::resourceRuns(stage() - errands::gold), 1);
        StatMng::Record(errandStatistic(stage()), 1);
    }
    if (!IsMainStage()) return;
    countStageBattle();
    // Both must hold: an order of at most 3 reached and at most 4 stamina left. Then it is set to
    // the full limit; with 5 left it stays 5.
    if (SettingMng::Get(settings::highestStageOrder) <= beginnerOrder &&
        ItemMng::ItemCount(items::stamina) <= littleStamina) {
        ItemMng::SetItem(items::stamina, ItemMng::GetTotalPowerLimit(), false);
    }
}
