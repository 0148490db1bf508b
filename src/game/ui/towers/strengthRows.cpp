/*
 * Fills two rows, first attack and then health, each with its present value and the one that the
 * next level brings; when neither value changes, the second one is left empty.
 */
#include "game/ui/towers/strengthRows.h"

#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes.h"
#include "game/core/names/tips/towers.h"
#include "game/ui/parts/growth/AttrRow.h"

void showStrength(const std::array<AttrRow*, 2>& rows, int nextLevel, AttackAndHealth now,
                  AttackAndHealth next) {
    // Compared before rounding, so a gain too small to show in the text still counts as a next
    // level.
    const bool isHighest = now.attack == next.attack && now.health == next.health;
    const auto text = [](float value) { return Util::FormatPower(roundHalfEven(value)); };
    const auto name = [](int attribute) {
        const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
        return row ? std::string(row->Name) : "";
    };
    // Only this row names the next level, in place of the attribute; the health row keeps its
    // name.
    rows[0]->show(
        {Assets::get<Picture>("icons/sword"),
         isHighest ? name(attributes::attack) : LocalLanguage::GetTipsFormat(tips::attackAtLevel, nextLevel),
         text(now.attack), isHighest ? "" : text(next.attack)});
    rows[1]->show({Assets::get<Picture>("icons/heart"), name(attributes::health), text(now.health),
                   isHighest ? "" : text(next.health)});
}
