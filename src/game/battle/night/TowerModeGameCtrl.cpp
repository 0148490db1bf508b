/*
 * Runs a night from its first tower to victory or defeat. onStarted draws the schedule, lays a
 * night that was left over it and, if no tower has been chosen yet, starts the opening. From then
 * on each physics step moves the clock, brings the monsters that are due and lets those that are
 * near be hit, while onSecond records the night and announces bosses. Every beaten monster adds
 * ink in EnemyDie; when m_WaveKilledCnt reaches the size of wave m_CrystalLv, earnTower raises
 * that level. The night is won when nobody is still to come and enemys has no children.
 */
#include "game/battle/night/TowerModeGameCtrl.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/base/runDown.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/template/Template.h"
#include "game/battle/CheatSwitches.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/night/TMJsonRecord.h"
#include "game/battle/stage/BattleMusic.h"
#include "game/battle/towers/TowerGround.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/petTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/LoadScene.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/grades.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/stats/battles.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

COMPONENT(TowerModeGameCtrl);

namespace {
constexpr int recordSeconds = 10;
constexpr float hintSeconds = 3.0f, hintMoves = 2.0f;  // it comes and goes in that
constexpr float lookAroundSeconds = 1.0f;
constexpr float besideTheView = 0.1f, aboveTheView = 5.0f;  // where monsters come from
constexpr Vec2 besideKettle{-3.0f, 0.5f};                   // where the pet watches

// Nobody is hit above this y. Towers soon reach as far as the view does: whoever fell there was hardly seen.
constexpr float near = 5.0f;

// What elites and bosses leave: so many plans, and now and then the greater number.
struct Plans {
    float usual;  // chance
    int few, many;
};
// On average an elite brings 0.8 * 1 + 0.2 * 3 = 1.4 plans, a boss 0.9 * 3 + 0.1 * 5 = 3.2.
constexpr Plans ofElite{0.8f, 1, 3}, ofBoss{0.9f, 3, 5};
}  // namespace

void TowerModeGameCtrl::onCreated() {
    Instance = this;
    chosenFight = Fight::night(stage());
    BaseGameCtrl::onCreated();
    m_DragonCtrl = dragon;
    choices.breath = 5.0f;  // a full bar of ink is soon answered
    choices.nearly = 0.0f;  // the next wave's card comes with each: so a night is held up half as often
    choices.mostInPause = 2;
    choices.pagesWait = true;
}

void TowerModeGameCtrl::onStarted() {
    LastFightEntry = Fight::Night;
    BaseGameCtrl::onStarted();
    if (Camera* const camera = Camera::main()) camera->follow(&dragon->object());
    PoolMng::battle.viewRect = Util::ViewRect(0.0f);
    object().add<BattleMusic>();
    SetPlaying(true);
    if (const TMStageTable* const row = ExcelDB::Instance().TMStageTable(stage())) prepareNight(*row);
    // Comes after prepareNight, which draws a new schedule and sets up the grounds and the dragon:
    // done earlier, what LoadGame restores would be overwritten.
    const std::optional<TMJsonRecord> left = recordOfThisNight();
    if (left) {
        Log::info("重连游戏: " + CacheUserData::TMGameData());
        LoadGame(*left);
    }
    bringPet();
    InitGameAttr(left.has_value());
    listenForTheEnd();
    // A night that is taken up again was counted when it first began.
    if (!left) track("tower_mode_start");
    const bool hasBegun = !side().dic_towerSkillTimes.empty() || !choices.towerSkillUpgradeQuene.empty();
    if (!hasBegun) start(begin());  // also for somebody who has left before his first tower
}

void TowerModeGameCtrl::prepareNight(const TMStageTable& row) {
    damageTypes.InitEnemyResistance(row.EnemyResistance);
    // Has to come before the dragon's init, which takes the length of the night that is added up
    // here.
    schedule.CreateSpawnEnemy(row, chance());
    stageTime = roundHalfEven(schedule.stageTime);
    openGrounds();
    damageTypes.InitTowerDamageType();
    damageTypes.InitDragonDamageType();
    dragon->init(stageTime, false, 0);
}

// The last ones are for those whose jewels make room: each tower has its place then.
void TowerModeGameCtrl::openGrounds() {
    constexpr int usual = 6;
    const int all = static_cast<int>(grounds.size());
    // With 8 grounds, moreGrounds() of 1 opens 7 and of 5 opens all 8. A value of -2 still opens
    // 6, and ForbidGround then gets 2 of them to close.
    side().GroundCount = std::min(usual + std::max(moreGrounds(), 0), all);
    for (int ground = 0; ground < all; ++ground) {
        // Those that stay switched off are set up too, so each ground knows its index.
        grounds[ground]->find<TowerGround>()->init(ground);
        grounds[ground]->setActive(ground < side().GroundCount);
    }
    if (moreGrounds() < 0) ForbidGround(-moreGrounds());
}

// It stays beside the dragon, and lends nobody a skill.
void TowerModeGameCtrl::bringPet() {
    const int pet = SettingMng::Get(settings::battlePet);
    const PetTable* const row = ExcelDB::Instance().PetTable(pet);
    const Template* const figure = row ? AssetMng::LoadMonsterAsset(row->Prefab) : nullptr;
    if (!figure) return;
    choices.RefreshAutoState(pet, false);
    Object& made = figure->create(&object());
    made.setPosition(dragon->position() + besideKettle);
    // The negative x mirrors the figure.
    made.setScale({-row->Scale, row->Scale});
    if (Animator* const animator = made.findInChildren<Animator>()) animator->trigger("ready");
}

// The first tower comes at once: nobody could hold a wave without one.
Routine TowerModeGameCtrl::begin() {
    const auto explain = [](int tip) { PanelMng::ShowHint(LocalLanguage::GetTips(tip), hintSeconds); };
    const bool isFirstNight = stage() == 1;
    if (isFirstNight) explain(tips::towerModeHint1);
    // On the first night this is 3 + 2 = 5 seconds, so the first hint has come and gone before the
    // tower is offered. Other nights wait 1.
    co_await waitSeconds(isFirstNight ? hintSeconds + hintMoves : lookAroundSeconds);
    choices.CrystalLevelUp(1, true);
    if (!isFirstNight) co_return;
    for (const int tip : {tips::towerModeHint2, tips::towerModeHint3}) {
        // A hint runs out by itself, so it waits until the night is running and is not spent while
        // play is held up.
        co_await waitUntil([] { return isPlaying(); });
        explain(tip);
        co_await waitSeconds(hintSeconds);
    }
}

Vec2 TowerModeGameCtrl::TowerGroundPosition(int index, bool) const {
    // An index outside the grounds gives the zero vector instead of reading past the end.
    return index >= 0 && index < static_cast<int>(grounds.size()) ? grounds[index]->position() : Vec2{};
}

std::string TowerModeGameCtrl::GetStageName() const {
    return LocalLanguage::GetTipsFormat(tips::night, stage());
}

// ---- clock and waves ----

void TowerModeGameCtrl::onPhysicsStep(float seconds) {
    if (!isPlaying()) return;
    // Counts children, not the living: a beaten monster delays the victory until its object has
    // left enemys.
    if (schedule.SpawnEnemyList.empty() && enemys->childCount() == 0) return GameEnd(true);
    PoolMng::battle.viewRect = Util::ViewRect(0.0f);
    runDown(seconds, DragonOverTimes);
    // Cleared in each step, so several bosses that come in one step are announced once, and one
    // that comes later is announced again.
    isBossShown = false;
    // While isKeepingUp() is false the clock gets 0 seconds, but the rest of the step still runs.
    advanceClock(isKeepingUp() ? seconds : 0.0f);
    spawnDue();
    welcomeWhoIsNear();
}

void TowerModeGameCtrl::onSecond() {
    if (gameTimeInt % recordSeconds == 0) RecordGame();
    if (takeDue(schedule.m_BossTime, gameTimeInt)) fire(events::waveAnnounced, true);
    bringLastPlans();
}

// With the last towers no further page would come until the night is over: plans no longer wait for one.
void TowerModeGameCtrl::bringLastPlans() {
    constexpr float secondsToGather = 8.0f;
    // Nothing is left to wait for once the next page would belong to wave 21. That is from level
    // 20 on, or from 19 if a card has already come early. The exchange lets the change happen
    // once, though this is asked every second.
    const int next = m_CrystalLv + (choices.hasComeEarly(true) ? 2 : 1);
    if (next <= NightSchedule::waves || !std::exchange(choices.pagesWait, false)) return;
    choices.breath = secondsToGather;
}

void TowerModeGameCtrl::spawnDue() {
    std::vector<TMSpawnEnemy>& coming = schedule.SpawnEnemyList;
    // Relies on the list being in order of time: everybody before the first later one is due. The
    // loop holds iterators into it, so nothing called from there may add to the list or remove
    // from it.
    const auto firstLater =
        std::ranges::find_if(coming, [this](const TMSpawnEnemy& one) { return one.SpwanTime > gameTime; });
    for (auto one = coming.begin(); one != firstLater; ++one) {
        // In a view from x 0 to 9 with its top at y 16, they appear between x 0.1 and 8.9 and
        // between y 16 and 21, so they walk in from above.
        const Vec2 place{chance().between(viewRect().min.x + besideTheView, viewRect().max.x - besideTheView),
                         chance().between(viewRect().max.y, viewRect().max.y + aboveTheView)};
        MakeOneEnemy(place, one->EnemyId, one->EnemyLevel);
    }
    coming.erase(coming.begin(), firstLater);
}

// Once and for all: whoever is pushed back stays in reach.
void TowerModeGameCtrl::welcomeWhoIsNear() {
    for (Object* enemy : enemys->children()) {
        if (enemy->position().y <= near) enemy->setLayer(Layers::number(layers::enemys));
    }
}

enemyCtrl* TowerModeGameCtrl::MakeOneEnemy(Vec2 position, int enemyId, int enemyLevel, float hp) {
    enemyCtrl* const enemy = CreateOneEnemy(position, enemyId, enemyLevel, "", false, 0);
    if (!enemy) return nullptr;
    // This layer is in none of the pairs that meet. welcomeWhoIsNear moves the monster to enemys
    // as soon as its y is 5 or less.
    enemy->object().setLayer(Layers::number(layers::enemysAfar));
    fire(events::enemyAppeared, enemy->find<Collider>());
    // The order of the two tests matters: the flag is touched only for a boss, so a common monster
    // cannot use up the announcement.
    if (enemy->isBoss() && !std::exchange(isBossShown, true))
        fire(events::bossAppeared, enemy->InsId, enemyId);
    if (hp > 0.0f) goOnWith(*enemy, hp);
    // Elites and bosses are recorded at once instead of at the next tenth second.
    if (!enemy->isCommon()) RecordGame();
    return enemy;
}

// ---- what a beaten monster brings ----

void TowerModeGameCtrl::EnemyDie(enemyCtrl& enemy) {
    SoundManager::Instance().PlaySound(sounds::pop);
    const bool goesOn = isAnybodyLeft();  // else nobody needs another tower
    const auto plansOf = [](const Plans& plans) {
        return chance().unit() < plans.usual ? plans.few : plans.many;
    };
    if (enemy.m_EnemyGrade == grades::elite && goesOn) start(follow(plansOf(ofElite)));
    if (enemy.isBoss()) {
        fire(events::bossDied, enemy.InsId);
        if (isPlaying()) RecordGame();
        if (goesOn) choices.showScroll(plansOf(ofBoss), true);
    }
    // Every grade counts here, because waveEnemyCount holds elites and bosses too.
    ++m_WaveKilledCnt;
    const int needed = neededForTower();
    // A size of 0 means there is no such wave, and then no tower is earned. Only a common
    // monster's death lets the player choose, and only while others are left.
    if (needed > 0 && m_WaveKilledCnt >= needed) earnTower(goesOn && enemy.isCommon());
    // Told after earnTower, so the bar shows what is left over for the next tower and not a full
    // one.
    fire(events::inkGathered, inkShare());
}

// Nobody chooses from what elites leave, and many of them come: so the towers follow it at once, and the
// night goes on. Only a boss is worth a page.
Routine TowerModeGameCtrl::follow(int plans) {
    constexpr float secondsBetween = 0.5f;
    constexpr Color learned{0.75f, 1.0f, 0.45f};
    // All cards are drawn before the first pause; what is learned between two of them no longer
    // changes the rest.
    for (const int card : choices.getRandomTowerSkills(plans, false, plans)) {
        choices.DoAddTowerSkill(card);
        if (card != skillChoices::tea) ++plansFollowed;
        ShowLabel("+ " + Choices::GetTowerSkillName(card), dragon->getCenterPos(), learned);
        co_await waitSeconds(secondsBetween);
    }
}

bool TowerModeGameCtrl::isAnybodyLeft() const {
    // Unlike the victory test in onPhysicsStep, this passes over the dead who still lie there, so
    // the last kill is known as such at once.
    return !schedule.SpawnEnemyList.empty() ||
           std::ranges::any_of(enemys->children(), [](const Object* part) {
               const enemyCtrl* const enemy = part->find<enemyCtrl>();
               return enemy && !enemy->IsDead;
           });
}

int TowerModeGameCtrl::sizeOf(int wave) const {
    // Waves count from 1. Outside the list the size is 0, so callers may ask for the wave after
    // the last one.
    const bool isThere = wave > 0 && wave <= static_cast<int>(schedule.waveEnemyCount.size());
    return isThere ? schedule.waveEnemyCount[static_cast<std::size_t>(wave - 1)] : 0;
}
// The level picks the wave, not the clock: somebody slow still fills the ink of an earlier wave
// while later ones arrive.
int TowerModeGameCtrl::neededForTower() const { return sizeOf(m_CrystalLv); }

float TowerModeGameCtrl::inkShare() const {
    const int needed = neededForTower();
    // With no wave left to fill the bar stays full, which also avoids dividing by 0.
    return needed > 0 ? static_cast<float>(m_WaveKilledCnt) / static_cast<float>(needed) : 1.0f;
}

TowerModeGameCtrl::Ink TowerModeGameCtrl::inkForPage() const {
    const int now = neededForTower();
    // A page spans two waves. With sizes 10, 12 and 14, level 2 and 5 kills, a card that came
    // early gives 5 of 12 + 14 = 26. Otherwise the wave before is added to both numbers: 15 of 22.
    // An odd level without an early card shows its own wave alone.
    if (choices.hasComeEarly(true)) return {m_WaveKilledCnt, now + sizeOf(m_CrystalLv + 1)};
    const int before = m_CrystalLv % 2 == 0 ? sizeOf(m_CrystalLv - 1) : 0;
    return {m_WaveKilledCnt + before, now + before};
}

void TowerModeGameCtrl::earnTower(bool mayChoose) {
    // Must come before the level rises, since neededForTower reads it. Subtracting instead of
    // setting 0 keeps surplus kills: 12 of 10 leave 2 for the next tower.
    m_WaveKilledCnt -= neededForTower();
    ++m_CrystalLv;
    track("tower_mode_progress");
    // With this switch on, the level and the ink still move on, but no tower is handed out.
    if (!CheatSwitches::isOn(CheatSwitches::roleNoExp)) choices.CrystalLevelUp(1, mayChoose);
    SoundManager::Instance().PlaySound(sounds::levelUp);
}

// ---- the end ----

void TowerModeGameCtrl::countVictory() {
    track("tower_mode_complete");
    // Keeps the highest night won: winning night 3 again after night 7 leaves 7.
    if (SettingMng::Get(settings::towerModeStage) < stage())
        SettingMng::Set(settings::towerModeStage, stage());
}

void TowerModeGameCtrl::countDefeat() {
    StatMng::Record(stats::battlesLost, 1);
    StatMng::Record(stats::stageBattles, 1);
    track("tower_mode_fail");
}

void TowerModeGameCtrl::track(std::string_view event) const {
    // The events of a night share this form, with its number and the whole seconds played, so that
    // start, progress and end can be compared.
    EventRecord::TrackEvent(event, "order", std::to_string(stage()), "seconds", std::to_string(gameTimeInt));
}
