/*
 * Writes the text of a dragon skill with its numbers, for one level or as a step from one level to
 * another. numbersOf picks three values in the order the description uses them, and whatItDoes
 * puts them into it. The short form compares a level with itself, so no change is marked.
 */
#include "game/ui/towers/dragonSkills.h"

#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/colours.h"

namespace {
// In the order of its text.
std::array<float, 3> numbersOf(const DragonSkillTable& level) {
    constexpr int whistle = 5;
    if (level.Id == whistle) return {level.Damage, level.MoveSpeed, level.Duration};
    // Those that he uses himself say how often.
    return {level.Cd > 0.0f ? level.Cd : level.Damage, level.Damage, 0.0f};
}
}  // namespace

std::string whatItDoes(const DragonSkillInfoTable& skill, int level) {
    return whatItDoes(skill, level, level);
}

std::string whatItDoes(const DragonSkillInfoTable& skill, int level, int next) {
    const DragonSkillTable* const row = ExcelDB::Instance().DragonSkillTable(skill.Id, level);
    const DragonSkillTable* const nextRow = ExcelDB::Instance().DragonSkillTable(skill.Id, next);
    if (!row) return "";
    // Without a row for the next level the present one stands in, so nothing differs and no arrow
    // appears.
    const std::array now = numbersOf(*row), then = numbersOf(nextRow ? *nextRow : *row);
    std::array<std::string, now.size()> told;
    for (std::size_t i = 0; i < told.size(); ++i) {
        told[i] = localNumbers::text(now[i]);
        // 10 and 12 give "10 > 12" with the 12 coloured; equal numbers are written once.
        if (now[i] != then[i])
            told[i] += "\u00A0>\u00A0" + Util::GetRichText(localNumbers::text(then[i]), colours::good);
    }
    return GString::Format(skill.Des, told[0], told[1], told[2]);
}

std::vector<const DragonSkillInfoTable*> skillsByLevel() {
    std::vector<const DragonSkillInfoTable*> rows;
    for (const DragonSkillInfoTable& row : ExcelDB::Instance().DragonSkillInfoTable()) rows.push_back(&row);
    // Rows with the same UnlockLevel may come in either order.
    std::ranges::sort(rows, {}, &DragonSkillInfoTable::UnlockLevel);
    return rows;
}
