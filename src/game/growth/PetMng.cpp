#include "game/growth/PetMng.h"

#include "game/core/RedDot.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

std::string_view PetMng::GetCostItem(int level, int type) {
    for (const PastureUpgradeTable& row : ExcelDB::Instance().PastureUpgradeTable()) {
        if (row.Type == type && row.Lvl == level) return row.Consume;
    }
    return {};
}

RED_DOT(redDots::petTalent, int type) {
    const auto canRise = [](int one) {
        return ItemMng::canPay(PetMng::GetCostItem(SettingMng::Get(settings::petTalent(one)) + 1, one));
    };
    return type > 0 ? canRise(type) : canRise(1) || canRise(2);
}
