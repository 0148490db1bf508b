/*
 * Sets up a hero of the arena from saved settings, the player's own under uid 0 or the opponent's
 * under his user id. Creation fixes that uid and the way she faces. InitFightSkills reads her
 * habits first, because the levels that her active skills reach depend on them, and then adds the
 * weapon's skill and the chosen one.
 */
#include "game/battle/arena/PvpPlayerCtrl.h"

#include <algorithm>

#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/settings/arena.h"
#include "game/core/names/settings/skins.h"
#include "game/player/SettingMng.h"

COMPONENT(PvpPlayerCtrl);

namespace {
constexpr int slotsForClothes = 3;

// What certain clothes put in the place of the last levels of a skill.
struct Worn {
    int first, last;
    int chosen;  // the skill that their owner has picked for it
    int step;
};
// Both ends belong to the range, and the step is added to the id: with 141 picked in some slot,
// skill 6 becomes 146; with 134, skill 118 becomes 139.
constexpr Worn ofClothes[]{{5, 7, 141, 140}, {117, 119, 134, 21}};

int withChosenClothes(int skillId, int uid) {
    for (const Worn& worn : ofClothes) {
        if (skillId < worn.first || skillId > worn.last) continue;
        for (int slot = 0; slot < slotsForClothes; ++slot) {
            if (SettingMng::Get(settings::skinSkill(slot), uid) == worn.chosen) return skillId + worn.step;
        }
    }
    return skillId;
}

bool carries(const std::vector<int>& habits, int attribute) {
    return std::ranges::any_of(habits, [attribute](int habit) {
        const PassiveSkillTable* const row = ExcelDB::Instance().PassiveSkillTable(habit);
        return row && row->AttrId == attribute;
    });
}

// Follows UpgradeSkill until it leads to no row, so the chain must have an end. An id without a
// row gives 0.
int lastHabit(int id) {
    const PassiveSkillTable* row = ExcelDB::Instance().PassiveSkillTable(id);
    while (const PassiveSkillTable* const next =
               row ? ExcelDB::Instance().PassiveSkillTable(row->UpgradeSkill) : nullptr)
        row = next;
    return row ? row->Id : 0;
}
}  // namespace

void PvpPlayerCtrl::onCreated() {
    uid = isOpponent ? PvpSceneCtrl::enemyUserInfo->Uid : 0;
    playerCtrl::onCreated();
    m_Direction = {0.0f, isOpponent ? -1.0f : 1.0f};
}

float PvpPlayerCtrl::GetAtk() const {
    // The shares are added before they multiply: attack 100 with 0.2 and 0.1 gives 130, not 132.
    return Attr(attributes::attack) * (1.0f + Attr(attributes::arenaAttack) + Attr(attributes::attackForNow));
}

int PvpPlayerCtrl::GetMaxSkill(int skillId, const std::vector<int>& habits) {
    if (skillChoices::isPassive(skillId)) return lastHabit(skillId);
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* row = tables.SkillTable(skillId);
    while (const SkillTable* const next = row ? tables.SkillTable(row->NextSkillId) : nullptr) {
        // The climb ends below the first level that asks for another skill or for an attribute
        // that no habit carries, whatever comes after it.
        if (next->NeedSkill > 0 || (next->NeedAttr > 0 && !carries(habits, next->NeedAttr))) break;
        row = next;
    }
    return row ? row->Id : 0;
}

// What makes no sense in another player's save has no row, and is left out.
void PvpPlayerCtrl::InitFightSkills() {
    PoolMng::GetGameCtrl()->side(InTeam1()).hero = this;
    std::vector<int> habits;
    for (int place = 0; place < 2; ++place) {
        // Habits need no others to rise, hence the empty list.
        const int habit = GetMaxSkill(SettingMng::Get(settings::arenaPassive(place), uid), {});
        if (skillChoices::isPassive(habit)) habits.push_back(habit);
    }
    for (const int habit : habits) AddPassiveSkill(habit);
    const int chosen = SettingMng::Get(settings::arenaSkill, uid);
    for (const int skill : {skillOf(heldWeapon()), skillChoices::isActive(chosen) ? chosen : 0}) {
        // Clothes come last, since their ranges are compared with the level that has been reached.
        const int best = withChosenClothes(GetMaxSkill(skill, habits), uid);
        if (best > 0) addSkill(best, false);
    }
}
