#include "game/ui/towers/dragonSkills.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/core/GString.h"

std::string whatItDoes(const DragonSkillInfoTable& skill, int level) {
    constexpr int whistle = 5;
    const DragonSkillTable* const row = ExcelDB::Instance().DragonSkillTable(skill.Id, level);
    if (!row) return "";
    if (skill.Id == whistle) return GString::Format(skill.Des, row->Damage, row->MoveSpeed, row->Duration);
    // Those that he uses himself say how often.
    return row->Cd > 0.0f ? GString::Format(skill.Des, row->Cd, row->Damage)
                          : GString::Format(skill.Des, row->Damage, row->Damage);
}

std::vector<const DragonSkillInfoTable*> skillsByLevel() {
    std::vector<const DragonSkillInfoTable*> rows;
    for (const DragonSkillInfoTable& row : ExcelDB::Instance().DragonSkillInfoTable()) rows.push_back(&row);
    std::ranges::sort(rows, {}, &DragonSkillInfoTable::UnlockLevel);
    return rows;
}
