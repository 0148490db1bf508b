#include "game/battle/dragon/DragonManager.h"

#include "game/battle/dragon/DragonAttr.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

int DragonManager::DragonUpgradeCost(int count) {
    const int level = SettingMng::Get(settings::dragonLevel);
    int cost = 0;
    for (int next = level + 1; next <= level + count; ++next) {
        const DragonUpgradeTable* const row = ExcelDB::Instance().DragonUpgradeTable(next);
        if (!row) return 0;
        cost += row->UpgradeCoin;
    }
    return cost;
}

bool DragonManager::DragonUpgrade(int count) {
    const int cost = DragonUpgradeCost(count);
    if (cost <= 0 || !ItemMng::CheckItem(items::gold, cost, true)) return false;
    SettingMng::Add(settings::dragonLevel, count);
    ItemMng::AddItem(items::gold, -cost, sources::dragonUpgrade, true);
    DragonAttr::Instance().RefreshAttr(Values::Base);
    DragonAttr::Instance().RefreshDragonPower(true);
    Util::ShowTip(tips::upgraded);
    return true;
}
