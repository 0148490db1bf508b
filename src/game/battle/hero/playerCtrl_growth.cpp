/*
 * Keeps what the hero gains in a battle, and puts it back from a record. InitAttr holds copies of
 * what Attr answers, so a change has to reach its source first and then go through RefreshAttr,
 * which renews the copy and whatever hangs on it. Kills and gifts both take that path to his
 * attributes. Experience is turned into levels, which are announced and passed on to the battle's
 * choices in one go.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/lists.h"
#include "game/battle/CheatSwitches.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/Config.h"
#include "game/core/SoundManager.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/badDays.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/sounds/growth.h"
#include "game/growth/PlayerAttr.h"

namespace {
constexpr int killsForMore = 100, mostSteps = 100;  // one percent of attack each

int neededExperience(int level) {
    const PlayerExpTable* const row = ExcelDB::Instance().PlayerExpTable(level);
    return row ? row->Exp : 0;  // none: the highest level
}
}  // namespace

// ---- attributes ----

void playerCtrl::readAttributes() {
    for (const AttrTable& row : ExcelDB::Instance().AttrTable()) InitAttr.set(row.Id, Attr(row.Id));
    refreshMaxHp();
}

void playerCtrl::refreshMaxHp() {
    // 1000 health with a rate of 0.2 make 1200. curHp is left alone, so whoever wants it to follow
    // must set it.
    maxHp = InitAttr[attributes::health] * (1.0f + InitAttr[attributes::healthRate]);
}

void playerCtrl::RefreshAttr(int attribute) {
    InitAttr.set(attribute, Attr(attribute));
    if (attribute == attributes::health || attribute == attributes::healthRate) refreshMaxHp();
    if (attribute == attributes::attack) fire(events::heroAttackChanged);
}

void playerCtrl::AddBattleAttr(BattleGift gift, int attribute, float value, bool onlyValue) {
    // The gift has to be stored before the refresh, or the copy in InitAttr would be read without
    // it.
    PlayerAttr::Instance().SetTempAttr(gift, attribute, value, uid, onlyValue);
    RefreshAttr(attribute);
}

// ---- kills and damage ----

void playerCtrl::RecordDamage(int type, double damage) { typeDamage[type] += std::abs(damage); }

void playerCtrl::AddEnemyKill(int kills) {
    constexpr int most = killsForMore * mostSteps;
    const int steps = m_EnemyKillAdd / killsForMore;
    // Clamping the new kills first keeps the sum small whatever comes in, and a negative number
    // counts as none. At 10000 kills the counter stops, which is 100 steps.
    m_EnemyKillAdd = std::min(m_EnemyKillAdd + std::clamp(kills, 0, most), most);
    // Attributes are read anew only when a full hundred is passed: from 250 kills, 60 more make
    // 310, the step goes from 2 to 3 and the rate becomes 0.03.
    if (m_EnemyKillAdd / killsForMore == steps) return;
    // heroInBattle hands this rate on, so it must be set before the attack is refreshed.
    m_EnemyKillAddAtkRate = 0.01f * static_cast<float>(m_EnemyKillAdd / killsForMore);
    RefreshAttr(attributes::attack);
}

// ---- levels ----

void playerCtrl::OwnExp(float exp) {
    if (CheatSwitches::isOn(CheatSwitches::roleNoExp)) return;
    if (GameCtrl::Instance && GameCtrl::Instance->isNearlyWon()) return;  // no card would come with a level
    exp *= 1.0f - 0.01f * static_cast<float>(GameCtrl::feelSpecialEffect(badDays::poorLight));
    // The two losses multiply: 20 percent for the day and 10 for the difficulty leave 72 of 100.
    if (GameCtrl::diff() > 0) exp *= 1.0f - 0.01f * static_cast<float>(Config::LevelDiffValue[1]);
    m_Exp += exp;
    int gained = 0;
    // One gain may be worth several levels. If level 1 needs 10 and level 2 needs 20, then 35
    // bring two levels and leave 5. m_Level itself changes only after the loop, so the next need
    // is asked for with gained added. A need of 0 ends it at the highest level, where experience
    // just piles up.
    for (int need = neededExperience(m_Level); need > 0 && m_Exp >= static_cast<float>(need);
         need = neededExperience(m_Level + gained)) {
        m_Exp -= static_cast<float>(need);
        ++gained;
    }
    if (gained > 0) {
        m_Level += gained;
        fire(events::heroLevelChanged, m_Level);
        if (GameCtrl* const battle = GameCtrl::Instance) battle->choices.LevelUp(gained);
        SoundManager::Instance().PlaySound(sounds::levelUp);
    }
    showExperience();
}

float playerCtrl::experienceShare() const {
    const int need = neededExperience(m_Level);
    // At the highest level the bar is shown full.
    return need > 0 ? m_Exp / static_cast<float>(need) : 1.0f;
}

void playerCtrl::showExperience() const { fire(events::heroExperienceChanged, experienceShare()); }

// ---- back from a record ----

void playerCtrl::ReloadData(int hp, int level, int exp, const std::vector<int>& skills,
                            const std::vector<int>& passiveSkills, const std::string& typeDamageStr) {
    // Ends only when RemoveSkill has taken the last id out of skillList; the kind is looked up by
    // id, so the ids in the list need a row in the table.
    while (!skillList.empty())
        RemoveSkill(ExcelDB::Instance().SkillTable(skillList.back())->Type);  // what every battle begins with
    m_Level = std::max(level, 1);
    m_Exp = static_cast<float>(std::max(exp, 0));
    fire(events::heroLevelChanged, m_Level);
    showExperience();
    for (const int skill : passiveSkills) {
        // Ids of 0 or less are empty places in the record.
        if (skill > 0) AddPassiveSkill(skill);
    }
    for (const int skill : skills) {
        if (skill > 0) addSkill(skill, false);
    }
    typeDamage.clear();
    for (const std::vector<double>& entry : numberRows(typeDamageStr, 2))
        typeDamage[static_cast<int>(entry[0])] = entry[1];
    // Comes after the skills, as these may have changed maxHp. A record with 0 health brings him
    // back with 1, not dead.
    curHp = std::clamp(static_cast<float>(hp), 1.0f, maxHp);
    showHealth();
}
