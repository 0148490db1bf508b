#include "game/ui/battle/waysToGrow.h"

#include "engine/object/Object.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/events.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
bool has(int item, int count) { return ItemMng::ItemCount(item) >= count; }

// What is worn there must let the slot rise.
bool canRaiseSlot(int slot) {
    ExcelDB& db = ExcelDB::Instance();
    const SaveRole1Table* const place = db.SaveRole1Table(slot);
    const SaveEquipTable* const worn = place ? db.SaveEquipTable(place->Value) : nullptr;
    const EquipQualityTable* const quality = worn ? db.EquipQualityTable(worn->Quality) : nullptr;
    const int level = SettingMng::Get(settings::equipSlotLevel(slot));
    const EquipLevelUpTable* const next = db.EquipLevelUpTable(level + 1);
    return quality && next && level < quality->MaxLevel && has(items::gold, next->Gold) &&
           has(Config::EquipLevelItem.at(slot - 1), next->Print);
}

WayToGrow betterGear() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::role)) return {};
    for (const int slot : {5, 1, 3, 2, 4, 6}) {  // boots first: everybody looks at them
        if (!canRaiseSlot(slot)) continue;
        const ItemTable* const pattern = ExcelDB::Instance().ItemTable(Config::EquipLevelItem.at(slot - 1));
        return {LocalLanguage::GetTipsFormat(tips::slotCanGrow, LocalLanguage::GetTips(tips::slotName(slot))),
                pattern ? AssetMng::LoadIcon(pattern->Icon, icons::item) : nullptr, &events::showRole};
    }
    return {};
}

WayToGrow tallerTower() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::towers)) return {};
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (TowerMng::CanUpgradeTower(tower))
            return {LocalLanguage::GetTipsFormat(tips::towerCanGrow, tower.Name),
                    AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(tower), icons::smallTower),
                    &events::showBuildings};
    }
    return {};
}

WayToGrow biggerDragon() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::dragon) || !DragonManager::CanUpgradeDragon())
        return {};
    return {LocalLanguage::GetTips(tips::dragonCanGrow), AssetMng::LoadIcon("gold", icons::item),
            &events::showBuildings};
}

WayToGrow newTech() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::towerTech)) return {};
    for (const TowerTechTable& tech : ExcelDB::Instance().TowerTechTable()) {
        if (TowerMng::CanUpgradeTowerTech(tech.Id))
            return {LocalLanguage::GetTips(tips::techCanGrow), AssetMng::LoadIcon(tech.Icon, icons::tech),
                    &events::showBuildings};
    }
    return {};
}

WayToGrow unopenedParcel() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::store)) return {};
    for (const int ticket : {items::goldDrawTicket, items::normalDrawTicket}) {
        const ItemTable* const row = has(ticket, 1) ? ExcelDB::Instance().ItemTable(ticket) : nullptr;
        if (row)
            return {LocalLanguage::GetTips(tips::parcelWaits), AssetMng::LoadIcon(row->Icon, icons::item),
                    &events::showStore};
    }
    return {};
}

// The city opens on its map; from there it goes on.
class CityGuide : public Component {
public:
    void leadTo(const Event<>& page) {
        listen(events::pageChanged, [this, &page](int) {
            after(0.0f, [this, &page] {
                destroy(&object());
                fire(page);
            });
        });
    }
};
}  // namespace

std::vector<WayToGrow> waysToGrow() {
    std::vector<WayToGrow> all;
    for (const auto find : {&betterGear, &unopenedParcel, &tallerTower, &biggerDragon, &newTech}) {
        if (WayToGrow way = find(); way.page) all.push_back(std::move(way));
    }
    return all;
}

void showInCity(const Event<>& page) {
    Object::create("CityGuide", &keptRoot()).add<CityGuide>().leadTo(page);
}
