/*
 * Keeps the hero's skills during a battle, from the draw of cards to the magazine of pencils. An
 * active skill lives twice, as an id in skillList and as a component on his object named after its
 * type, so addSkill() and RemoveSkill() change both. A passive one is just an id, and its effect
 * goes into an attribute or into the timer of pickByItself(). Draws are worked out by skillChoices
 * from both lists. UseBullet() empties the magazine and reload() fills it again.
 */
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/skills/SkillBase.h"
#include "game/battle/stage/DropObject.h"
#include "game/configdb/skillTables.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/errands.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/skills.h"
#include "game/core/names/stats/battles.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
constexpr int upgradeEffect = 197;
constexpr int habitsFromLevel = 4;

// Attributes.
constexpr int strongerHabits = 33;
constexpr int morePencils = 42;
constexpr int quickerSharpener = 43;

constexpr int pencilType = 13, boxOfPencils = 91;
constexpr int magazine = 5, largeMagazine = 10;

constexpr float fanDegrees = 60.0f, sightInFan = 10.0f;

// Type 13 gives "skill13". attachSkill() and detachSkill() must build the same name, or a skill
// could not be taken off again.
Name componentOf(int type) { return "skill" + std::to_string(type); }

// After the last type the first one comes again.
int firstOfType(int type) {
    const auto& all = ExcelDB::Instance().SkillTable();
    // The first row of the type in table order wins; a type without rows leads to skill 1.
    const auto found =
        std::find_if(all.begin(), all.end(), [type](const SkillTable& row) { return row.Type == type; });
    return found == all.end() ? 1 : found->Id;
}

// The element that hurts monsters most here; 0 for none.
int weaknessHere() {
    constexpr int elements = 6;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    int weakness = 0;
    // Starting from zero, just negative resistances count. With 0.2, -0.1, -0.3, -0.3 and nothing
    // lower after them, element 3 wins, as an equal value does not replace an earlier one.
    float least = 0.0f;
    for (int element = 1; battle && element <= elements; ++element) {
        const float resistance = battle->damageTypes.EnemyResistance(attributes::resisted(element));
        if (resistance < least) least = resistance, weakness = element;
    }
    return weakness;
}

// Habits are offered from level 4 on, but on errands at every level. Finds are left out on
// errands.
skillChoices::Offer offerFor(int level, int count) {
    const bool isErrand = errands::isErrand(BaseGameCtrl::stage());  // there, nobody loses letters or ink
    return {.count = count,
            .slots = playerCtrl::MaxSkillCount,
            .progress = SettingMng::Get(settings::highestStageOrder),
            .battle = StatMng::Get(stats::stageBattles, Total),
            .withPassives = isErrand || level >= habitsFromLevel,
            .withFinds = !isErrand,
            .weakness = weaknessHere(),
            .builtLast = SettingMng::Get(settings::skillsBuiltLast)};
}
}  // namespace

// ---- active ones ----

void playerCtrl::addSkill(int skillId, bool showEffect) {
    const SkillTable* const row = ExcelDB::Instance().SkillTable(skillId);
    if (!row) return Log::errorOnce("there is no skill " + std::to_string(skillId));
    if (isSkillExist(skillId)) return Log::info("Skill exist: " + std::to_string(skillId));
    // The old component of this type must go before the new one is attached, or he would carry two
    // of them.
    detachSkill(row->Type);
    if (skillId == skillChoices::storm) detachSkill(skillChoices::leftCloudType);
    // learn() works on the active list alone here; its result replaces skillList before init()
    // runs.
    skillChoices::Known known{skillList, {}};
    known.learn(skillId);
    skillList = known.active;
    if (SkillBase* const skill = attachSkill(row->Type)) skill->init(skillId);
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl())
        battle->damageTypes.UpdateSkillDamageType(skillId);
    if (row->Type == pencilType) enlargeMagazine(skillId);
    if (!showEffect) return;
    // An evolved skill is celebrated in place of the upgrade effect. A lone skill of level 1 shows
    // nothing, while a second skill or a level of 2 does.
    if (row->Level >= skillChoices::firstEvolved) return celebrate(*row);
    if (skillList.size() > 1 || row->Level > 1) showUpgrade();
}

// Null if what was made is no SkillBase; addSkill() then skips init().
SkillBase* playerCtrl::attachSkill(int type) {
    Component* const made = object().add(componentOf(type));
    return dynamic_cast<SkillBase*>(made);
}

void playerCtrl::detachSkill(int type) {
    const std::vector<Component*>& parts = object().components();
    const auto found =
        std::find_if(parts.begin(), parts.end(),
                     [name = componentOf(type)](const Component* part) { return part->type().name == name; });
    // Removal comes last, since it may change the list that the iterator points into. A type he
    // does not have is passed over.
    if (found != parts.end()) object().removeNow(**found);
}

// Takes a type, not an id: the id is looked up in skillList while it is still there. For pencils
// it also turns off the direction that enlargeMagazine() turned on.
void playerCtrl::RemoveSkill(int type) {
    detachSkill(type);
    std::erase(skillList, SkillIdOfType(type));
    if (type == pencilType) setDirection(false);
}

void playerCtrl::showUpgrade() {
    // While the flag is set, further upgrades spawn no second effect.
    if (std::exchange(isShowingUpgradeEffect, true)) return;
    PoolMng::Instance().SpawnSkill(upgradeEffect, {}, 0.0f, &object());
}

void playerCtrl::celebrate(const SkillTable& evolved) {
    Moments::current().skillEvolves(object());
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->ShowNews(evolved.Name, getTopPos());
}

// ---- passive ones ----

void playerCtrl::AddPassiveSkill(int skillId) {
    const PassiveSkillTable* const row = ExcelDB::Instance().PassiveSkillTable(skillId);
    if (!row) return Log::errorOnce("there is no passive skill " + std::to_string(skillId));
    if (isSkillExist(skillId)) return Log::info("PassiveSkill exist: " + std::to_string(skillId));
    skillChoices::Known known{{}, passiveSkillList};
    known.learn(skillId);
    passiveSkillList = known.passive;
    // This habit changes no attribute but sets the timer of pickByItself(). Without the picture
    // the period is not set here, as pickByItself() uses the picture unchecked once there is a
    // period.
    if (row->AttrId == attributes::letterReach) {
        if (!autoExpImage) return;
        autoGetExpCDMax = secondsToTidy(*row);
        // A better habit never lengthens a wait that is running: with a new period of 80 seconds,
        // 85 left become 80 and 35 stay 35. The first time, the full period begins.
        autoGetExpCD = autoGetExpCD > 0.0f ? std::min(autoGetExpCD, autoGetExpCDMax) : autoGetExpCDMax;
        return autoExpImage->object().setActive(true);
    }
    // A value of 0.1 with strongerHabits at 0.5 adds 0.15.
    AddBattleAttr(BattleGift::Habit, row->AttrId, row->Value * (1.0f + InitAttr[strongerHabits]),
                  skillId > skills::lastOfShare);
}

// Value 3 gives 70 seconds. From 10 on the result is zero or less, which pickByItself() takes as
// no habit.
float playerCtrl::secondsToTidy(const PassiveSkillTable& habit) { return 100.0f - 10.0f * habit.Value; }

void playerCtrl::pickByItself(float seconds) {
    if (autoGetExpCDMax <= 0.0f) return;
    autoGetExpCD -= seconds;
    // The picture fills as the wait runs down: 20 of 80 seconds left give 0.75.
    autoExpImage->setFillAmount((autoGetExpCDMax - autoGetExpCD) / autoGetExpCDMax);
    if (autoGetExpCD > 0.0f) return;
    DropObject::pickAll();
    autoGetExpCD = autoGetExpCDMax;
}

// ---- for testers ----

void playerCtrl::RemoveAllSkills() {
    while (!skillList.empty()) RemoveSkill(ExcelDB::Instance().SkillTable(skillList.front())->Type);
}

// An active skill replaces all other active ones and is remembered in CurentSkillId, from which
// AddNextSkill() and UpgradeSkill() go on. A passive one is added to what he has and leaves
// CurentSkillId alone.
void playerCtrl::addTestSkill(int skillId) {
    if (skillChoices::isPassive(skillId)) return AddPassiveSkill(skillId);
    RemoveAllSkills();
    addSkill(CurentSkillId = skillId);
}

void playerCtrl::AddNextSkill() {
    const SkillTable* const last = ExcelDB::Instance().SkillTable(CurentSkillId);
    addTestSkill(firstOfType(last ? last->Type + 1 : 1));
}

void playerCtrl::UpgradeSkill() {
    const SkillTable* const last = ExcelDB::Instance().SkillTable(CurentSkillId);
    const SkillTable* const next = ExcelDB::Instance().SkillTable(CurentSkillId + 1);
    // The next id counts as the next level as long as it has the same type; after the last level
    // the type starts again from its first row.
    if (last) addTestSkill(next && next->Type == last->Type ? next->Id : firstOfType(last->Type));
}

// ---- choices ----

bool playerCtrl::isSkillExist(int skillId) const {
    return skillChoices::Known{skillList, passiveSkillList}.has(skillId);
}
// Damage 1.5 with attack 20 and attackForNow 0.1 gives 33.
float playerCtrl::damageOf(const SkillTable& skill) const {
    return skill.Damage * Attr(attributes::attack) * (1.0f + Attr(attributes::attackForNow));
}

int playerCtrl::SkillIdOfType(int type) const { return skillChoices::Known{skillList, {}}.ofType(type); }

// A card may come before its level.
int playerCtrl::levelOfCards() const {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    return std::max(m_Level, battle ? battle->choices.GetShowLevel() : 0);
}

std::vector<int> playerCtrl::getRandomSkills(int count) {
    skillChoices::Offer offer = offerFor(levelOfCards(), count);
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    offer.withNews = battle && battle->choices.refreshCount == 0;  // else he wants others
    if (battle) offer.before = battle->choices.pages;
    const std::vector<int> cards =
        skillChoices::draw({skillList, passiveSkillList}, offer, BaseGameCtrl::chance(), allSkillOwned);
    // Noted after the draw, so that the draw is given the pages as they were before these cards.
    if (battle) battle->choices.pages.note(cards);
    return cards;
}

std::vector<int> playerCtrl::openSkills() const {
    return skillChoices::all({skillList, passiveSkillList}, offerFor(levelOfCards(), 0));
}

std::vector<int> playerCtrl::getScrollSkills(int count) const {
    return skillChoices::drawUpgrades({skillList, passiveSkillList}, count, BaseGameCtrl::chance());
}

bool playerCtrl::IsRemainCountEnough(const std::vector<int>& skills) const {
    return skillChoices::hasRoomFor({skillList, passiveSkillList}, skills, MaxSkillCount);
}

// ---- the magazine ----

void playerCtrl::enlargeMagazine(int skillId) {
    setDirection(true);
    // The lower limit of one step keeps the load time above zero, for reload() divides by it.
    m_MaxLoadTime =
        std::max(Config::LoadTime - std::max(InitAttr[quickerSharpener], 0.0f), World::stepSeconds);
    // Just whole pencils count: the box with 2.7 more holds 10 + 2 = 12.
    m_MaxBulletCount = (skillId == boxOfPencils ? largeMagazine : magazine) +
                       roundDown(std::max(InitAttr[morePencils], 0.0f));
    // Raised to at least the maximum here and cut down to it by UseBullet(0), the magazine ends up
    // exactly full.
    m_BulletCount = std::max(m_BulletCount, m_MaxBulletCount);
    UseBullet(0);
}

// A count of 0 takes nothing but brings the shown bullets in line with the number, and starts
// loading if none is left.
void playerCtrl::UseBullet(int count) {
    m_BulletCount = std::min(m_BulletCount - count, m_MaxBulletCount);
    for (int i = 0; bulletLayout && i < bulletLayout->childCount(); ++i)
        bulletLayout->child(i)->setActive(i < m_BulletCount);
    // A load that is already running is not started afresh.
    if (m_BulletCount > 0 || isReloading()) return;
    m_BulletCD = m_MaxLoadTime;
    bulletSlider->object().setActive(true);
}

void playerCtrl::reload(float seconds) {
    if (!isReloading()) return;
    m_BulletCD -= seconds;
    bulletSlider->setValue((m_MaxLoadTime - m_BulletCD) / m_MaxLoadTime);
    // Asked again because this step may have ended the load; until then the magazine stays as it
    // is.
    if (isReloading()) return;
    bulletSlider->object().setActive(false);
    m_BulletCount = m_MaxBulletCount;
    UseBullet(0);
}

// ---- whom he faces ----

enemyCtrl* playerCtrl::NearestEnemyOfFan(Name layerName, int rayCount) const {
    // In a debate no rays are cast and his direction does not matter: the nearest within
    // sightInFan is taken.
    if (PoolMng::battle.is(Fight::Debate))
        return findNearest<enemyCtrl>(layers::placeOf(object()), sightInFan, layerName);
    const Vec2 centre = getCenterPos();
    const float middle = degrees(std::atan2(m_Direction.y, m_Direction.x));
    enemyCtrl* nearest = nullptr;
    for (int i = 0; i < rayCount; ++i) {
        // Five rays stand 15 degrees apart, from -30 to 30 around his direction. A single ray goes
        // straight ahead, which also avoids dividing by zero.
        const float turn =
            rayCount > 1
                ? fanDegrees / static_cast<float>(rayCount - 1) * static_cast<float>(i) - fanDegrees / 2.0f
                : 0.0f;
        const Collider* const hit =
            Physics::current().castRay(centre, centre + direction(middle + turn) * sightInFan, layerName);
        enemyCtrl* const enemy = hit ? hit->findOwner<enemyCtrl>() : nullptr;
        // Measured to the enemy's position, not to the point where the ray hit; of two equally
        // near the earlier ray's stays.
        if (enemy &&
            (!nearest || distance(centre, enemy->position()) < distance(centre, nearest->position())))
            nearest = enemy;
    }
    return nearest;
}
