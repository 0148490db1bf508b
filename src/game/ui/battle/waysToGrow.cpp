/*
 * Looks for things the player can raise or open right now and leads him to the city page where
 * that is done. Each finder first asks whether its feature is unlocked, then returns its first hit
 * as advice, icon and page event, or else an empty WayToGrow. waysToGrow() runs the finders in
 * order and keeps the results that have a page. showInCity() leaves a small object behind that
 * waits until the city reports a page and then fires the chosen event.
 */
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
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
WayToGrow betterGear() {
    if (!UnlockFuncMng::IsUnlockByGameStage(features::role)) return {};
    for (const int slot : {5, 1, 3, 2, 4, 6}) {  // boots first: everybody looks at them
        if (!EquipManager::canRaise(slot)) continue;
        // Slots count from 1 and the list from 0: slot 5 reads entry 4. A missing item row costs
        // only the icon, the advice still comes.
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
        // A ticket counts only if he owns one and its row exists; otherwise the next kind is
        // tried.
        const ItemTable* const row =
            ItemMng::ItemCount(ticket) > 0 ? ExcelDB::Instance().ItemTable(ticket) : nullptr;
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
        // The handler holds a reference to the event until the city reports, so page must outlive
        // the caller: a local event would be gone by then.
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
    // The order here is the order of the result. If only gear and dragon can grow, it holds those
    // two, gear first.
    for (const auto find : {&betterGear, &unopenedParcel, &tallerTower, &biggerDragon, &newTech}) {
        if (WayToGrow way = find(); way.page) all.push_back(std::move(way));
    }
    return all;
}

void showInCity(const Event<>& page) {
    Object::create("CityGuide", &keptRoot()).add<CityGuide>().leadTo(page);
}
