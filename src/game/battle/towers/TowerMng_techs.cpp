#include "engine/base/lists.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/LocalLanguage.h"
#include "game/core/Util.h"
#include "game/core/names/attributes.h"
#include "game/core/names/techs.h"
#include "game/core/names/tips.h"
#include "game/player/SettingMng.h"

int TowerMng::GetTechLevel(int techId, int uid) { return SettingMng::Get(settings::techLevel(techId), uid); }

void TowerMng::SetTechLevel(int techId, int level) { SettingMng::Set(settings::techLevel(techId), level); }

bool TowerMng::AddTechLevel(int techId, int levels) {
    const int level = GetTechLevel(techId) + levels;
    if (!ExcelDB::Instance().TowerTechUpgradeTable(techId, level)) return false;
    SetTechLevel(techId, level);
    return true;
}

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
    return next ? next->UpgradeCostCoin : 0;
}

AttributeMap TowerMng::RefreshTechAttrValue() {
    constexpr std::pair<int, int> damages[] = {{techs::freshNettles, attributes::venomDamage},
                                               {techs::hotterOvens, attributes::fireDamage},
                                               {techs::darkerClouds, attributes::stormDamage},
                                               {techs::clearerIce, attributes::frostDamage},
                                               {techs::brighterLamps, attributes::arcaneDamage}};
    AttributeMap shares;
    for (const auto& [tech, attribute] : damages) shares[attribute] = GetTechValue(tech) / 100.0f;
    return shares;
}

namespace {
// Adds what is missing of "id|level,..." to the list.
template <class LevelOf, class NameOf>
void addMissing(std::string& list, std::string_view conditions, LevelOf levelOf, NameOf nameOf) {
    for (const std::vector<double>& condition : numberRows(conditions, 2)) {
        const int id = static_cast<int>(condition[0]), level = static_cast<int>(condition[1]);
        if (levelOf(id) >= level) continue;
        const std::string name = Util::GetRichText(nameOf(id), "#00FF48");
        list += list.empty() ? LocalLanguage::GetTips(tips::needs) : ", ";
        list += LocalLanguage::GetTipsFormat(tips::needsLevel, name, level);
    }
}
}  // namespace

bool TowerMng::IsTechUnlock(int techId, bool showTip) {
    ExcelDB& db = ExcelDB::Instance();
    const TowerTechTable* const tech = db.TowerTechTable(techId);
    if (!tech) return false;
    std::string missing;
    const auto techName = [&db](int id) {
        const TowerTechTable* const row = db.TowerTechTable(id);
        return row ? std::string(row->Name) : "";
    };
    const auto towerName = [&db](int id) {
        const TowerInfoTable* const row = db.TowerInfoTable(id);
        return row ? std::string(row->Name) : "";
    };
    addMissing(missing, tech->CondTech, [](int id) { return GetTechLevel(id); }, techName);
    addMissing(missing, tech->CondTower, [](int id) { return GetLevel(id); }, towerName);
    if (showTip && !missing.empty()) Util::ShowTip(missing);
    return missing.empty();
}
