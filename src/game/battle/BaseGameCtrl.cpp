/*
 * Carries what battles share from start to end. onCreated() fills PoolMng::battle, through which
 * others find the fight, onStarted() brings up the screen and listens for pauses, and
 * onDestroyed() resets what outlives the scene. Play stands while holds has an entry: PauseGame()
 * adds one, and ResumeGame() removes it and starts play once none is left. advanceClock() moves
 * the game time on and tells of its seconds.
 */
#include "game/battle/BaseGameCtrl.h"

#include <limits>
#include <utility>

#include "engine/animation/Tween.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/render/Camera.h"
#include "game/battle/Moments.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Suspense.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/events/loading.h"
#include "game/core/names/tips/stages.h"
#include "game/growth/PlayerAttr.h"
#include "game/rules/GameMng.h"

// Nights are spent in Owl Hollow.
int BaseGameCtrl::region() {
    constexpr int owlHollow = 10;
    return PoolMng::battle.is(Fight::Night) ? owlHollow : std::max(GameMng::GetMapIdx(stage()), 1);
}

std::string BaseGameCtrl::placeOnRoad() {
    const StageTable* const row = ExcelDB::Instance().StageTable(stage());
    return row ? row->Preload : "";
}

std::string BaseGameCtrl::land() {
    // Only a stage has a place of its own. Without one, or without its row, the number of the
    // region serves as the name.
    const std::string place = PoolMng::battle.isStage() ? placeOnRoad() : "";
    return place.empty() ? std::to_string(region()) : place;
}

namespace {
constexpr float focusTimeScale = 0.2f;
constexpr float focusSeconds = 0.3f;  // of game time
}  // namespace

void BaseGameCtrl::onCreated() {
    // Takes the address of gameTime, so that clock can be read only as long as this component
    // lives.
    PoolMng::battle = {this, bullets, &gameTime, chosenFight};
    // Both begin alike but go on separately: what is drawn from one doesn't shift the other.
    PoolMng::battle.chance = PoolMng::battle.whim = nextChance;
    // The next start comes out of this one, so a first value settles a whole row of battles until
    // somebody sets it anew.
    nextChance = Random(nextChance.bits());
    layers::setMeetings();
}

void BaseGameCtrl::onStarted() {
    constexpr float betweenLooks = 0.3f;
    Moments::current().prepare();
    prepareLabels();
    // Draws from a copy, so that chance() itself doesn't move on.
    luck = Random(chance()).below(std::numeric_limits<int>::max());
    showScreen();
    object().add<Suspense>();
    every(betweenLooks, [this] { choices.showSkillPanelCheck(); });
    // Panels and the server hold play separately: when loading ends, an open panel still keeps the
    // battle still.
    listen(events::pauseBattle, [this] { PauseGame(Hold::Panel); });
    listen(events::resumeBattle, [this] { ResumeGame(Hold::Panel); });
    listen(events::loadingBegins, [this] { PauseGame(Hold::Server); });  // nobody can steer meanwhile
    listen(events::loadingEnds, [this] { ResumeGame(Hold::Server); });
}

// It may end while it is paused. What it has given to hero and towers ends with it.
void BaseGameCtrl::onDestroyed() {
    PlayerAttr::Instance().ClearAllTempAttr();
    TowerMng::ClearAllTowerTempAttr();
    PoolMng::Instance().EnemyLastShow.clear();
    // Physics and time scale belong to the world. Left as a pause has set them, they would stop
    // whatever comes next.
    Physics::current().setPlaying(true);
    World::current().setTimeScale(1.0f);
}

void BaseGameCtrl::SetPlaying(bool play) {
    PoolMng::battle.isPlaying = play;
    Physics::current().setPlaying(play);
    fire(events::battleRuns, play);
    // Stopping leaves the time scale alone: PauseGame() sets it to 0 itself, while WaitToEnd()
    // lets time run on.
    if (!play) return;
    // Starting directly overrules whoever still holds play, so no old entry can block a later
    // resume.
    holds.clear();
    World::current().setTimeScale(mTimesScale);
}

void BaseGameCtrl::PauseGame(Hold by) {
    if (isEnding()) return;
    // A set, not a count: two pauses by the same holder end with one resume.
    holds.insert(by);
    SetPlaying(false);
    World::current().setTimeScale(0.0f);
}

void BaseGameCtrl::ResumeGame(Hold by) {
    holds.erase(by);
    // If Panel and Server both hold play, the first to resume only takes out its own entry, and
    // the second starts play.
    if (isEnding() || !holds.empty()) return;
    SetPlaying(true);
    if (by == Hold::Question || by == Hold::Lesson) choices.noteOtherPage();
    choices.showSkillPanelCheck();
}

void BaseGameCtrl::holdBreath() { start(holdTime()); }

Routine BaseGameCtrl::holdTime() {
    constexpr float slowly = 0.25f, seconds = 0.12f;  // of game time, so that a battle can be played again
    if (!isPlaying()) co_return;                      // it stands already: somebody chooses a card
    World::current().setTimeScale(slowly);
    // At a quarter of the speed this takes 0.48 real seconds.
    co_await waitSeconds(seconds);
    // Asked again, since a pause may have come meanwhile, and its 0 must not be overwritten.
    if (isPlaying()) World::current().setTimeScale(mTimesScale);
}

void BaseGameCtrl::WaitToEnd() {
    SetPlaying(false);
    phase = Phase::Ending;
}

void BaseGameCtrl::FocusTo(Object&, OwnedCall<> done) {
    WaitToEnd();
    // The plain version moves no camera and calls done at once; only time goes back to its usual
    // speed.
    World::current().setTimeScale(1.0f);
    done();
}

void BaseGameCtrl::glideTo(Object& target, OwnedCall<> done) {
    Camera* const camera = Camera::main();
    // Still calls done, or whoever waits for the end would wait for good.
    if (!camera) return done();
    // Otherwise following would pull against the tween.
    camera->follow(nullptr);
    // The glide of 0.3 game seconds lasts 1.5 real ones at this speed.
    World::current().setTimeScale(focusTimeScale);
    const auto goOn = [done = std::move(done)] {
        World::current().setTimeScale(1.0f);
        done();
    };
    tween(*camera).moveTo(target.position(), focusSeconds).then({this, goOn});
}

// They end with the scene: until then somebody may still look for them.
void BaseGameCtrl::RemoveObjs() {
    for (Object* part : object().children()) {
        if (part->name() != "ground") part->setActive(false);
    }
}

DragonCtrl* BaseGameCtrl::GetDragonCtrl(bool inTeam1) const {
    return PoolMng::battle.is(Fight::Debate) ? side(inTeam1).dragon : m_DragonCtrl;
}

playerCtrl* BaseGameCtrl::GetPlayerCtrl(bool inTeam1) const {
    return PoolMng::battle.is(Fight::Debate) ? side(inTeam1).hero : playerCtrl::Instance;
}

enemyCtrl* BaseGameCtrl::CreateOneEnemy(Vec2 position, int enemyId, int enemyLevel,
                                        const std::string& dropObjects, bool isEnd, int hp) {
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(enemyId);
    Object* const made =
        row ? PoolMng::Instance().Spawn(AssetMng::LoadMonsterAsset(row->Image), position, 0.0f, enemys)
            : nullptr;
    // A missing row, a failed spawn or a template without enemyCtrl all lead to null, which
    // callers have to expect.
    enemyCtrl* const enemy = made ? made->find<enemyCtrl>() : nullptr;
    if (!enemy) return nullptr;
    enemy->init(false, enemyId, enemyLevel, dropObjects, isEnd, nullptr, 0, hp);
    return enemy;
}

bool BaseGameCtrl::isKeepingUp() const {
    constexpr float slowFrame = 0.05f;  // seconds
    constexpr int fewEnemies = 2;       // with them it is not the monsters' fault
    // With frames of 0.08 seconds and 40 monsters this is false, with 2 monsters it stays true.
    return World::current().realFrameSeconds() < slowFrame || enemys->childCount() <= fewEnemies;
}

void BaseGameCtrl::advanceClock(float seconds) {
    gameTime += seconds;
    // A stageTime of 0 gives no progress to tell, and must not be divided by.
    if (stageTime > 0) fire(events::battleProgress, gameTime / static_cast<float>(stageTime));
    const int now = roundDown(gameTime);
    // From 4.98 to 5.03 the whole second changes and is told. A step from 4.9 to 7.1 tells only of
    // 7.
    if (std::exchange(gameTimeInt, now) == now) return;
    fire(events::battleSecond, now);
    onSecond();
}

bool BaseGameCtrl::takeDue(std::vector<int>& seconds, int now) {
    // Looks at the front alone, so the list must be sorted. With 30 and 31 both due at 32, it
    // takes two calls to get them.
    if (seconds.empty() || now < seconds.front()) return false;
    seconds.erase(seconds.begin());
    return true;
}

// The side makes no difference here: both have the whole view.
Rect BaseGameCtrl::fieldOf(bool, float margin) const { return Util::ViewRect(margin); }

void BaseGameCtrl::BossHpChange(int insId, float rate) { fire(events::bossHurt, insId, rate); }

std::vector<int> BaseGameCtrl::scrollSkills(int count) {
    // The hero must exist by now, as nothing here checks for him.
    return playerCtrl::Instance->getScrollSkills(count);
}

std::string BaseGameCtrl::GetStageName() const {
    return LocalLanguage::GetTipsFormat(tips::stageName, stage());
}
