/*
 * Runs a fight between the player's side and one that is made from another player's settings. The
 * opponent must be chosen before the scene starts, since dragon, towers and name are read through
 * his user id. onStarted readies dragons, towers, wave table and the strength of the monsters, and
 * then lets play begin. After that each physics step moves the clock and makes the groups that are
 * due, once for either side, while onSecond looks whether the waves have run out. Every end goes
 * through GameEnd, which acts once.
 */
#include "game/battle/arena/PvpSceneCtrl.h"

#include <algorithm>
#include <array>

#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/ui/Text.h"
#include "game/battle/arena/PvpCameraCtrl.h"
#include "game/battle/arena/PvpPlayerCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/land/Scenery.h"
#include "game/battle/layers.h"
#include "game/battle/stage/BattleMusic.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/panels/arena.h"
#include "game/core/names/settings/arena.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/sources/battles.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/ServerMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/grantRewards.h"

COMPONENT(PvpSceneCtrl);

namespace {
constexpr int towersOfSide = 3;
constexpr std::array usualTowers{1, 10, 4};  // of somebody who has chosen none
// From the middle of the field.
constexpr std::array TowerPositons_Team1{Vec2{-5.05f, -20.2f}, Vec2{0.0f, -18.0f}, Vec2{5.09f, -20.2f}};
constexpr std::array TowerPositons_Team2{Vec2{5.16f, 20.2f}, Vec2{0.0f, 17.95f}, Vec2{-5.05f, 20.2f}};

// Theirs stand so much lower: the bodies of both are equally far from the middle, not the feet.
constexpr float towerBody = 0.8f;
constexpr float court = 4.4f;  // to its edge, and a step

constexpr Vec2 half{14.3f, 27.27f};
// The corners with the smallest coordinates. Our half reaches up to -18.66 + 27.27 = 8.61 and
// theirs begins at 9.36, so a gap of 0.75 lies between them.
constexpr Vec2 ourCorner{-7.15f, -18.66f}, theirCorner{-7.15f, 9.36f};
constexpr float startStrip = 4.7f;  // to either side of the middle

constexpr int lengthForDragons = 615;                             // seconds: how slowly they come to the boil
constexpr float attackShare = 1.0f / 3.0f, healthFactor = 10.0f;  // of a monster, against the stronger hero
constexpr int secondsBetweenLinks = 5;
constexpr int hatched = 2;  // a stage on which the dragons are
}  // namespace

void PvpSceneCtrl::choose(const UserInfo& opponent, int place) {
    enemyUserInfo = opponent;
    rank = place;
}

// ---- set-up ----

void PvpSceneCtrl::onCreated() {
    // Both are set before the base class sets itself up, so that whatever runs there finds them.
    Instance = this;
    chosenFight = {Fight::Debate, hatched};
    BaseGameCtrl::onCreated();
}

void PvpSceneCtrl::onStarted() {
    BaseGameCtrl::onStarted();
    LastFightEntry = Fight::Debate;
    // One rectangle around both halves and the gap: 14.3 wide and 36.63 + 18.66 = 55.29 high.
    PoolMng::battle.viewRect = {ourCorner, theirCorner + half};
    object().add<BattleMusic>();
    damageTypes.InitTowerDamageType();
    damageTypes.InitDragonDamageType();
    for (const bool inTeam1 : {true, false}) {
        Side& own = side(inTeam1);
        // The scene must supply two dragons, ours first, each with a DragonCtrl: it is used at
        // once.
        own.dragon = dragon[inTeam1 ? 0 : 1]->find<DragonCtrl>();
        own.dragon->init(lengthForDragons, false, inTeam1 ? 0 : enemyUserInfo->Uid);
    }
    m_DragonCtrl = side().dragon;
    who[0]->setText(ServerMng::GetNickName());
    who[1]->setText(ServerMng::nameOf(enemyUserInfo));
    clearPlaces();
    InitBuildings();
    InitEnemys();
    // Until now onPhysicsStep returns at once, so no wave is asked for before the table is filled
    // and the strength is known.
    SetPlaying(true);
    // Every number but 0 is a win for the player.
    listen(events::battleEnds, [this](int winner) { GameEnd(winner != 0); });
}

// Nothing hides those who fight.
void PvpSceneCtrl::clearPlaces() const {
    Scenery* const scenery = m_Ground->findInChildren<Scenery>(true);
    for (const bool inTeam1 : {true, false}) {
        for (int slot = 0; scenery && slot < towersOfSide; ++slot)
            scenery->makeRoom(TowerGroundPosition(slot, inTeam1));
        if (const DragonCtrl* const dragon = GetDragonCtrl(inTeam1); scenery && dragon)
            scenery->makeRoom(dragon->position(), court);
    }
}

namespace {
using Towers = std::array<int, towersOfSide>;

bool isIn(const Towers& team, int tower) { return std::ranges::count(team, tower) > 0; }

// None stands there twice: its cards would count twice, too.
Towers chosenBy(int uid) {
    Towers team{};
    for (int slot = 0; slot < towersOfSide; ++slot) {
        const int tower = SettingMng::Get(settings::arenaTower(slot), uid);
        // An unknown tower or a second one of a kind leaves its place at 0: 4, 4, 10 becomes 4, 0,
        // 10.
        if (ExcelDB::Instance().TowerInfoTable(tower) && !isIn(team, tower)) team[slot] = tower;
    }
    return team;
}

// Where another player has none, or what nobody can build.
void addUsualOnes(Towers& team) {
    for (int slot = 0; slot < towersOfSide; ++slot) {
        // Begins with the usual tower of the same place and goes round: 10, 0, 0 becomes 10, 4, 1.
        // It comes to an end because the other two places can hold at most two of the three usual
        // ones.
        for (int other = slot; team[slot] == 0; other = (other + 1) % towersOfSide)
            if (!isIn(team, usualTowers[other])) team[slot] = usualTowers[other];
    }
}
}  // namespace

void PvpSceneCtrl::InitBuildings() {
    for (const bool inTeam1 : {true, false}) {
        side(inTeam1).GroundCount = towersOfSide;
        Towers team = chosenBy(inTeam1 ? 0 : enemyUserInfo->Uid);
        // Empty places of the player himself stay empty; only the other side is filled up.
        if (!inTeam1) addUsualOnes(team);
        for (int slot = 0; slot < towersOfSide; ++slot) {
            if (team[slot] == 0) continue;
            BuildTower(inTeam1, slot, team[slot]);
            // The skills are given only if a tower really stands in that place after building.
            const Ref<Object>* const built = side(inTeam1).buildTowers.find(slot);
            if (built && *built)
                (*built)->find<TowerCtrl>()->TowerAddSkillMuti(TowerMng::GetSkillsOfTower(team[slot]));
        }
    }
}

void PvpSceneCtrl::InitEnemys() {
    for (const BattleTable& row : ExcelDB::Instance().BattleTable()) {
        // Its number stands where a stage has the monsters' level: both say how strong they are.
        waves.stageTable.push_back({.Id = row.Id,
                                    .Time = row.Time,
                                    .EnemyId = row.EnemyId,
                                    .EnemyLevel = row.Id,
                                    .EnemyCount = row.EnemyCount,
                                    .Duration = row.Duration,
                                    .End = row.End});
        // Comes from the row that is marked as the end; if several are, the later one in the table
        // counts.
        if (row.End > 0) stageSeconds = row.Time;
    }
    // The stronger hero sets the measure for both sides, so that neither gets easier monsters. A
    // missing hero counts as 0.
    float strongest = 0.0f;
    for (const bool inTeam1 : {true, false}) {
        const PvpPlayerCtrl* const hero = dynamic_cast<PvpPlayerCtrl*>(GetPlayerCtrl(inTeam1));
        if (hero) strongest = std::max(strongest, hero->GetAtk());
    }
    SetBaseEnemey(strongest);
}

// An attack of 90 gives monsters a base of 30 attack and 900 health, which the factors of wave and
// monster then multiply.
void PvpSceneCtrl::SetBaseEnemey(float atk) {
    baseEnemyAtk = roundHalfEven(atk * attackShare);
    stageHealth = baseEnemyHp = roundHalfEven(atk * healthFactor);
}

// The index runs from 0 to 2. Their middle tower stands 17.95 - 0.8 = 17.15 above the middle of
// the arena, ours 18 below it.
Vec2 PvpSceneCtrl::TowerGroundPosition(int index, bool inTeam1) const {
    const auto& places = inTeam1 ? TowerPositons_Team1 : TowerPositons_Team2;
    const float lower = inTeam1 ? 0.0f : towerBody;
    return places[static_cast<std::size_t>(index)] + Vec2{0.0f, layers::arenaMiddle - lower};
}

// The margin is taken off at every edge: with 1, our half goes from -6.15 to 6.15 across and from
// -17.66 to 7.61 upwards.
Rect PvpSceneCtrl::fieldOf(bool inTeam1, float margin) const {
    const Vec2 corner = inTeam1 ? ourCorner : theirCorner, inside{margin, margin};
    return {corner + inside, corner + half - inside};
}

// ---- the fight ----

void PvpSceneCtrl::onPhysicsStep(float seconds) {
    if (!isPlaying()) return;
    advanceClock(seconds);
    // The list is kept between steps and emptied here, or the groups of the last step would be
    // made again.
    due.clear();
    waves.takeDue(gameTime, due);
    for (const EnemyGroup& group : due) MakeEnemys(group);
}

void PvpSceneCtrl::onSecond() {
    if (gameTimeInt % secondsBetweenLinks == 0 && ServerMng::Uid > 0 && rank > 0)
        ServerMng::Instance().RequestPvpLink(rank);
    // Monsters of team 1 walk at the other dragon. With a last wave at 300 seconds the first look
    // is at 301, so that this wave is not missed; if none of them walks then, the player has lost.
    if (stageSeconds > 0 && gameTimeInt > stageSeconds && monstersOf(true) == 0) GameEnd(false);
}

int PvpSceneCtrl::monstersOf(bool inTeam1) const {
    return static_cast<int>(std::ranges::count_if(enemys->children(), [inTeam1](const Object* part) {
        // Children that are switched off do not count as walking.
        const enemyCtrl* const enemy = part->isActive() ? part->find<enemyCtrl>() : nullptr;
        return enemy && enemy->inTeam1 == inTeam1;
    }));
}

// The same for both, at the same place.
void PvpSceneCtrl::MakeEnemys(const EnemyGroup& group) {
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(group.enemyId);
    const Template* const asset = row ? AssetMng::LoadMonsterAsset(row->Image) : nullptr;
    // Without a row or a picture the whole group is left out, on both sides alike.
    if (!asset) return;
    for (int i = 0; i < group.count; ++i) {
        // Drawn once for each pair, outside the inner loop, or the two sides would get different
        // places.
        const float x = chance().between(-startStrip, startStrip);
        for (const bool inTeam1 : {true, false}) MakeOneEnemy(*asset, x, group, inTeam1);
    }
}

void PvpSceneCtrl::MakeOneEnemy(const Template& asset, float x, const EnemyGroup& group, bool inTeam1) {
    const EnemyTable& row = *ExcelDB::Instance().EnemyTable(group.enemyId);
    // The level is the id of the wave's own row, as InitEnemys has written it, so the row is there
    // to be read.
    const BattleTable& wave = *ExcelDB::Instance().BattleTable(group.level);
    Object* const made = PoolMng::Instance().Spawn(&asset, {x, layers::arenaMiddle}, 0.0f, enemys);
    enemyCtrl* const enemy = made ? made->find<enemyCtrl>() : nullptr;
    DragonCtrl* const target = GetDragonCtrl(!inTeam1);
    if (!enemy || !target) return;
    // With a base of 30, a wave factor of 1.5 and a monster factor of 2 the attack is 90. Health
    // is raised to 1 at least, even where rounding or a missing hero gives 0.
    const int atk = roundHalfEven(row.AtkEdit * (wave.Attack * static_cast<float>(baseEnemyAtk)));
    const int hp = roundHalfEven(row.HpEdit * (wave.Hp * static_cast<float>(baseEnemyHp)));
    enemy->init(inTeam1, group.enemyId, 1, "", group.isEnd, &target->object(), atk, std::max(hp, 1));
    const Vec2 begin{x, layers::arenaMiddle};  // for its body
    // Keeps the distance between its position and the place that layers tells: if that place lies
    // 0.5 above, the position ends 0.5 below begin, and the place itself on it.
    enemy->setPosition(begin + enemy->position() - layers::placeOf(*made));
}

void PvpSceneCtrl::EnemyDie(enemyCtrl&) { SoundManager::Instance().PlaySound(sounds::pop); }

// ---- the end ----

void PvpSceneCtrl::FocusTo(Object& target, OwnedCall<> done) {
    WaitToEnd();
    // Otherwise the camera's own movement and the glide would both pull at the view.
    if (PvpCameraCtrl* const view = PvpCameraCtrl::Instance) view->stay();
    glideTo(target, std::move(done));
}

// Both dragons may fall together, and who gives up may do so late: the first word counts.
void PvpSceneCtrl::GameEnd(bool win) {
    if (phase == Phase::Over) return;
    // Set before anything else happens, so that a second call that comes out of the steps below
    // returns at once.
    phase = Phase::Over;
    isWon = win;
    // Without that row the fight still ends, only with no rewards.
    if (const BattlebaseTable* const rules = ExcelDB::Instance().BattlebaseTable(1))
        rewardItemList = grantRewards(win ? rules->Winreward : rules->Losereward, sources::arenaCoupon);
    SetPlaying(false);
    // The result is shown at normal speed, whatever the fight ran at.
    World::current().setTimeScale(1.0f);
    PoolMng::Instance().ClearAll();
    fire(events::battleOver, win);
    ItemMng::uploadSoon();
    open(panels::arenaResult, win);
}
