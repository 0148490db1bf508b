/*
 * Prepares an enemy for each of its lives. onCreated looks up its parts; onEnabled clears what the
 * last life left, through beginLife; init then fills in what belongs to one id and level. In the
 * arena the caller gives attack and health, elsewhere readNumbers works them out from the tables.
 * Mass, target and the signs of rank come after that, since mass and placard depend on the speed
 * found there.
 */
#include "game/battle/enemies/enemyCtrl.h"

#include "engine/animation/Animator.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/physics/Body.h"
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/BossManners.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerModeTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/enemies.h"
#include "game/core/names/errands.h"
#include "game/core/names/grades.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"

COMPONENT(enemyCtrl);

namespace {
constexpr float massOfSpeed = 25.0f;
constexpr float massOfRank = 50000.0f;  // elites and bosses push everybody aside
constexpr int marchersForPlacard = 5, placards = 3;

// Errands have no strength of their own: they grow with the player.
const StageTable* strengthOfStage() {
    const int stage = BaseGameCtrl::stage();
    // An errand borrows the row of the highest stage reached, and at least row 1, so that a new
    // player gets one too. The result can be null, and readNumbers then multiplies by 1.
    const int row = !errands::isErrand(stage) ? stage : std::max(SettingMng::Get(settings::highestStage), 1);
    return ExcelDB::Instance().StageTable(row);
}
}  // namespace

void enemyCtrl::onCreated() {
    // Remembers whether the object was made mirrored, because init sets the whole scale anew and
    // would otherwise turn it round.
    m_InitScaleXMinus = object().scale().x < 0.0f;
    animator = object().findInChildren<Animator>(true);
    manners = find<BossManners>();
    // Has to be set before paintPlacard, which works out the picture from it.
    InsId = object().id();
    placard = object().child("placard");
    if (placard) paintPlacard();
    m_BurnFactors.reserve(4);  // so that no battle stops for it later
    creatureCtrl::onCreated();
}

void enemyCtrl::onEnabled() {
    isAlight = false;
    creatureCtrl::onEnabled();
    beginLife();
    // Comes after beginLife, which puts the state back to None.
    SetAnimatorState(EnemyAnimatorState::Run);
}

bool enemyCtrl::isCommon() const { return m_EnemyGrade == grades::common; }
bool enemyCtrl::isBoss() const { return m_EnemyGrade == grades::boss; }

// Nothing of the last life may go on.
void enemyCtrl::beginLife() {
    m_State = EnemyAnimatorState::None;
    stand();
    isDraging = isKnockBacking = isAttackKoockbackActive = false;
    m_Chaofenging = m_ReachDragonLine = false;
    hasFrozen = m_PreStatus = actSpecialHalfHp = false;
    countDown(1e9f);
    statuses = {};
    m_LifeRate = deltaMoveSpeed = appearTime = m_SkillInterval = leastHealth = 0.0f;
    haste = weightOnKettle = 1.0f;
    lastFaceX = -10000.0f;
    m_SkillIndex = -1;
    skillsUsed = 0;
    m_BurnFactors.clear();
    m_PathPoints.clear();
}

void enemyCtrl::init(bool isInTeam1, int enemyId, int enemyLevel, const std::string& dropObjects, bool isEnd,
                     Object* pvpTarget, int pvpAtk, int pvpHp) {
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(enemyId);
    m_EnemyId = row ? enemyId : 0;
    // An unknown id ends here with m_EnemyId 0; layer, health, mass and target aren't touched.
    if (!row) return;
    const bool isArena = PoolMng::battle.is(Fight::Debate);
    object().setLayer(
        Layers::number(enemyId == enemies::jar ? layers::enemyStatic : layers::creatures(isInTeam1)));
    const float size = row->Scale * sizeToday();
    // Only x carries the sign, so a mirrored object of size 1.2 gets (-1.2, 1.2).
    object().setScale({m_InitScaleXMinus ? -size : size, size});
    inTeam1 = isInTeam1;
    m_EnemyLevel = enemyLevel;
    m_EnemyGrade = row->Grade;
    m_IsEnd = isEnd;
    m_DropObjects = dropObjects;
    m_Vision = row->Vision;
    offset = {0.0f, row->Height};
    if (isArena) {
        // Replaces the offset from the row's height, which was set just above for the other
        // fights.
        offset = layers::placeOf(object()) - position();
        moveSpeed = row->MoveSpeed;
        Atk = static_cast<float>(pvpAtk);
        maxHp = static_cast<float>(pvpHp);
    } else {
        // pvpAtk and pvpHp aren't used on this way, so a subclass that wants the caller's health
        // has to set it after init.
        readNumbers(*row);
    }
    // Stands after both branches, since maxHp is final only now. All of them start full.
    curHp = estimateHp = originMaxHp = maxHp;
    sturdiness = row->HpEdit;
    m_Mass = moveSpeed * massOfSpeed;
    // A common walker with speed 2 weighs 50; with grade 2 it would be 100050. What doesn't move
    // gets the weight of its grade too, as speed alone would give it none.
    if (moveSpeed <= 0.0f || !isCommon()) m_Mass += static_cast<float>(m_EnemyGrade) * massOfRank;
    mRig->setMass(m_Mass);
    // In the arena its opponent is the player of the other side, hence the negation.
    hero = isArena ? PoolMng::GetGameCtrl()->GetPlayerCtrl(!isInTeam1) : playerCtrl::Instance.get();
    m_Target = pvpTarget;
    checkTarget();
    showRank(*row);
}

void enemyCtrl::readNumbers(const EnemyTable& row) {
    ExcelDB& tables = ExcelDB::Instance();
    const EnemyLevelTable* const level = tables.EnemyLevelTable(m_EnemyLevel);
    // A missing level row counts as 1. Level health 100 with a HpEdit of 1.5 makes 150 here, and a
    // stage factor of 3 makes it 450.
    const float hp = (level ? level->Hp : 1.0f) * row.HpEdit,
                attack = (level ? level->Attack : 1.0f) * row.AtkEdit;
    specialShieldCount = 0;
    // Night fights have their own stage table and walking speed. They return before sufferToday
    // and before the row's skills are read.
    if (PoolMng::battle.is(Fight::Night)) {
        const TMStageTable* const stage = tables.TMStageTable(BaseGameCtrl::stage());
        moveSpeed = row.TDmoveSpeed;
        Atk = attack * static_cast<float>(stage ? stage->LevelEnemyAtk : 1);
        maxHp = std::max(hp * static_cast<float>(stage ? stage->LevelEnemyHp : 1), 1.0f);
        // Elites and bosses get a second factor, on top of the health that was already raised to
        // at least 1.
        if (stage && row.Grade != grades::common)
            maxHp *= row.Grade == grades::boss ? stage->BossHp : stage->EliteHp;
        return;
    }
    const StageTable* const stage = strengthOfStage();
    moveSpeed = row.MoveSpeed;
    Atk = attack * static_cast<float>(stage ? stage->LevelEnemyAtk : 1);
    maxHp = std::max(hp * static_cast<float>(stage ? stage->LevelEnemyHp : 1), 1.0f);
    sufferToday();
    // An empty cell leaves m_skills as it is. Otherwise the list is cleared first, so that an
    // enemy used again doesn't collect its skills twice.
    if (row.Skill.empty()) return;
    m_skills.clear();
    // "52|53" becomes 52 and 53. A part that is no number becomes 0 and keeps its place, so the
    // order of the others holds.
    forEachPart(row.Skill, '|',
                [this](std::string_view id) { m_skills.push_back(parseInt(id).value_or(0)); });
}

void enemyCtrl::paintPlacard() const {
    // Only ids divisible by 5 are shown, so the division counts the bearers and the remainder
    // takes them in turn: 30, 35 and 40 get pictures 1, 2 and 3.
    const std::string number = std::to_string(InsId / marchersForPlacard % placards + 1);
    placard->find<Sprite>()->setPicture(Assets::get<Picture>("figures/monsters/placard-" + number));
}

// Some of the crowd hold up what they want, if they have feet to march on.
void enemyCtrl::showRank(const EnemyTable& row) {
    if (placard) {
        const Object* const boot = object().child("boot-left");
        // Set to false as well as to true, so that an enemy used again with another grade or
        // without speed puts its placard down.
        placard->setActive(row.Grade == grades::common && moveSpeed > 0.0f && boot && boot->isSelfActive() &&
                           InsId % marchersForPlacard == 0);
    }
    // Only grade 2 gets the circle at its feet; all others are done here.
    if (row.Grade != 2) return;
    footCircle = PoolMng::Instance().Spawn(AssetMng::LoadMonsterAsset("jingyingguanghuan"), position(), 0.0f,
                                           PoolMng::battle.bullets);
    if (footCircle) footCircle->setScale(row.FootScale * row.Scale);
}
