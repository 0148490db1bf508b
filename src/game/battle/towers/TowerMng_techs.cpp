/*
 * Keeps tech levels as settings and works out values, costs, conditions, power and refunds from
 * the tech tables. A row of TowerTechUpgradeTable holds the price of reaching its own level, so an
 * upgrade reads the row at level + 1, and a refund adds up rows up to the present level.
 * TechUpgrade asks for price, conditions and stones before it changes anything. ResetTechs and
 * ReturnTechs count what comes back before they lower the levels. All three end in
 * RefreshTowerAttr, so that attributes and power follow the new levels.
 */
#include <algorithm>

#include "engine/base/lists.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/materials.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/growth.h"
#include "game/core/names/techs.h"
#include "game/core/names/tips/towers.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

int TowerMng::GetTechLevel(int techId, int uid) { return SettingMng::Get(settings::techLevel(techId), uid); }

void TowerMng::SetTechLevel(int techId, int level) { SettingMng::Set(settings::techLevel(techId), level); }

bool TowerMng::AddTechLevel(int techId, int levels) {
    const int level = GetTechLevel(techId) + levels;
    // A level is stored only if the table has a row for it, so nobody climbs past the last one.
    if (!ExcelDB::Instance().TowerTechUpgradeTable(techId, level)) return false;
    SetTechLevel(techId, level);
    return true;
}

// A level that the table lacks falls back to the row of level 1. Null comes back for level 0 or
// less, and for a tech without a first row, so callers have to test for it.
const TowerTechUpgradeTable* TowerMng::techRow(int techId, int level) {
    if (level <= 0) return nullptr;
    ExcelDB& db = ExcelDB::Instance();
    const TowerTechUpgradeTable* const row = db.TowerTechUpgradeTable(techId, level);
    return row ? row : db.TowerTechUpgradeTable(techId, 1);
}

float TowerMng::GetTechValue(int techId, bool isValue1) {
    const TowerTechUpgradeTable* const row = techRow(techId, GetTechLevel(techId));
    if (!row) return 0.0f;
    return isValue1 ? row->Value1 : row->Value2;
}

int TowerMng::CalculateCostCoin(int techId) {
    const TowerTechUpgradeTable* const next =
        ExcelDB::Instance().TowerTechUpgradeTable(techId, GetTechLevel(techId) + 1);
    // 0 says that there is no further level, not that it is free; callers test for it before they
    // go on.
    return next ? next->UpgradeCostCoin : 0;
}

AttributeMap TowerMng::RefreshTechAttrValue() {
    constexpr std::pair<int, int> damages[] = {{techs::freshNettles, attributes::venomDamage},
                                               {techs::hotterOvens, attributes::fireDamage},
                                               {techs::darkerClouds, attributes::stormDamage},
                                               {techs::clearerIce, attributes::frostDamage},
                                               {techs::brighterLamps, attributes::arcaneDamage}};
    AttributeMap shares;
    // The table counts in percent: a value of 15 becomes 0.15. A tech still at level 0 gives 0, so
    // each attribute listed above gets its entry anyway.
    for (const auto& [tech, attribute] : damages) shares[attribute] = GetTechValue(tech) / 100.0f;
    return shares;
}

namespace {
// Adds what is missing of "id|level,..." to the list, and answers with the first of it.
template <class LevelOf, class NameOf>
int addMissing(std::string& list, std::string_view conditions, LevelOf levelOf, NameOf nameOf) {
    // Take "3|2,5|4" with 3 at level 2 and 5 at level 1: only 5 is added to the list and returned.
    // The list comes by reference, so a second call goes on after the first with a comma. The
    // answer 0 means that nothing was missing.
    int first = 0;
    for (const std::vector<double>& condition : numberRows(conditions, 2)) {
        const int id = static_cast<int>(condition[0]), level = static_cast<int>(condition[1]);
        if (levelOf(id) >= level) continue;
        if (first == 0) first = id;
        const std::string name = Util::GetRichText(nameOf(id), "#00FF48");
        if (!list.empty()) list += ", ";
        list += LocalLanguage::GetTipsFormat(tips::needsLevel, name, level);
    }
    return first;
}
}  // namespace

TowerMng::TechNeeds TowerMng::needsOf(int techId) {
    ExcelDB& db = ExcelDB::Instance();
    const TowerTechTable* const tech = db.TowerTechTable(techId);
    if (!tech) return {};
    TechNeeds needs;
    const auto techName = [&db](int id) {
        const TowerTechTable* const row = db.TowerTechTable(id);
        return row ? std::string(row->Name) : "";
    };
    const auto towerName = [&db](int id) {
        const TowerInfoTable* const row = db.TowerInfoTable(id);
        return row ? std::string(row->Name) : "";
    };
    std::string missing;
    // Both calls write into the same text, techs before towers. The lambdas keep the default uid,
    // which a plain function pointer would lose.
    needs.tech = addMissing(missing, tech->CondTech, [](int id) { return GetTechLevel(id); }, techName);
    needs.tower = addMissing(missing, tech->CondTower, [](int id) { return GetLevel(id); }, towerName);
    if (!missing.empty()) needs.words = LocalLanguage::GetTipsFormat(tips::needs, missing);
    return needs;
}

bool TowerMng::IsTechUnlock(int techId, bool showTip) {
    // needsOf answers an unknown tech with empty words, which would read as unlocked below, so the
    // table is asked first.
    if (!ExcelDB::Instance().TowerTechTable(techId)) return false;
    const std::string missing = needsOf(techId).words;
    if (showTip && !missing.empty()) Util::ShowTip(missing);
    return missing.empty();
}

bool TowerMng::TechUpgrade(int techId) {
    const int price = CalculateCostCoin(techId);
    if (price <= 0 || !IsTechUnlock(techId, true) || !ItemMng::CheckItem(items::techStone, price, true))
        return false;
    // A price above 0 has shown that the next row exists, so the level is not refused here. The
    // price had to be read earlier, since CalculateCostCoin now looks one level further.
    AddTechLevel(techId, 1);
    ItemMng::AddItem(items::techStone, -price, sources::techUpgrade, true);
    StatMng::Record(stats::techUpgrades, 1);
    RefreshTowerAttr();  // and with it all power
    return true;
}

int TowerMng::GetTechPower() {
    int power = 0;
    for (const TowerTechUpgradeTable& row : ExcelDB::Instance().TowerTechUpgradeTable()) {
        // Each level reached adds its own row: at level 3 the rows 1, 2 and 3 count, at level 0
        // none.
        if (row.Level <= GetTechLevel(row.Id)) power += row.Power;
    }
    return power;
}

// ---- a new beginning ----

namespace {
// Towers keep the ladders that they stand on.
int laddersInUse() {
    int highest = 0;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable())
        highest = std::max(highest, TowerMng::GetLevel(tower.Id));
    int level = TowerMng::GetTechLevel(techs::tallerLadders);
    while (level > 1 && TowerMng::techRow(techs::tallerLadders, level)->Value1 > static_cast<float>(highest))
        --level;
    return level;
}

// The refund and the new levels both go by this answer, so what is paid back matches what is given
// up.
int levelAfterReset(int tech) { return tech == techs::tallerLadders ? laddersInUse() : 0; }

int bricksOf(const Table<TowerTechUpgradeTable>& levels) {
    int bricks = 0;
    for (const TowerTechUpgradeTable& row : levels) {
        // A tech that falls from level 3 to 0 gives back the rows 1, 2 and 3; one that would fall
        // from 5 to 2 gives back 3, 4 and 5.
        const bool isGivenBack =
            row.Level <= TowerMng::GetTechLevel(row.Id) && row.Level > levelAfterReset(row.Id);
        if (isGivenBack) bricks += row.UpgradeCostCoin;
    }
    return bricks;
}
}  // namespace

std::string TowerMng::techResetPrice() {
    constexpr int freeOnes = 2, firstPrice = 20, lastPrice = 22;  // rows of SingleRewardTable
    const int done = SettingMng::Get(settings::techResets);
    // The first two resets have no price. With 2 done, 20 + 2 - 2 gives row 20, then come 21 and
    // 22, and min stays at 22 for all later ones.
    const SingleRewardTable* const row =
        done < freeOnes
            ? nullptr
            : ExcelDB::Instance().SingleRewardTable(std::min(firstPrice + done - freeOnes, lastPrice));
    return row ? std::string(row->Item) : "";
}

bool TowerMng::ResetTechs() {
    // Counted while the old levels still stand. If nothing would come back, the player is told so
    // and pays nothing.
    const int bricks = bricksOf(ExcelDB::Instance().TowerTechUpgradeTable());
    if (bricks <= 0) {
        Util::ShowTip(tips::techResetFailed);
        return false;
    }
    const std::string price = techResetPrice();
    // Payment comes before the first change, so if it fails all levels stay as they were.
    if (!price.empty() && !ItemMng::pay(price, sources::techReset)) return false;
    for (const TowerTechTable& tech : ExcelDB::Instance().TowerTechTable())
        SetTechLevel(tech.Id, levelAfterReset(tech.Id));
    ItemMng::AddItem(items::techStone, bricks, sources::techReturned, true);
    SettingMng::Add(settings::techResets, 1);
    Util::ShowTip(tips::techWasReset);
    RefreshTowerAttr();  // and with it all power
    return true;
}

int TowerMng::ReturnTechs() {
    // Once techRefunded is set, another call gives 0 and touches nothing.
    if (SettingMng::Get(settings::techRefunded) > 0) return 0;
    int bricks = 0;
    // The amounts come from a table of their own, and below even the ladders drop to 0, unlike in
    // ResetTechs. The sum is noted in a setting and returned, but no item is added here.
    for (const TowerTechReturnTable& row : ExcelDB::Instance().TowerTechReturnTable()) {
        if (row.Level <= GetTechLevel(row.Id)) bricks += row.UpgradeCostCoin;
    }
    for (const TowerTechTable& tech : ExcelDB::Instance().TowerTechTable()) SetTechLevel(tech.Id, 0);
    SettingMng::Set(settings::techRefunded, 1);
    SettingMng::Set(settings::techRefundAmount, bricks);
    RefreshTowerAttr();  // and with it all power
    return bricks;
}
