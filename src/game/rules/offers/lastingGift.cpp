/*
 * Follows two linked table rows to an attribute and turns it into an icon, a name and a signed
 * amount to show.
 */
#include "game/rules/offers/lastingGift.h"

#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/icons.h"
#include "game/growth/AttributeFacts.h"

LastingGift::LastingGift(int row, int amount) {
    const ChallengeAttrTable* const kind = ExcelDB::Instance().ChallengeAttrTable(row);
    const AttrTable* const what = kind ? ExcelDB::Instance().AttrTable(kind->AttrId) : nullptr;
    // If either row is missing, the fields keep their defaults: attribute stays 0 and icon null.
    if (!what) return;
    attribute = what->Id;
    icon = AssetMng::LoadIcon(kind->Icon, icons::attribute);
    name = what->Name;
    value = "+" + Util::FormatNum(amount);
    if (AttributeFacts::of(attribute).isShare) value = localNumbers::percent(value);
}
