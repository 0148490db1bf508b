/*
 * Splits the pay by kind of stage: the two errands fill attic or petFood alone, other stages gold
 * and patterns.
 */
#include "game/rules/victoryPay.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/errands.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"

VictoryPay::VictoryPay(const StageTable& stage, const StageTable& scale) {
    if (stage.Id == errands::artifacts) {
        attic = stage.Gold * scale.ArtiReward;
    } else if (stage.Id == errands::petFood) {
        petFood = scale.PetReward;
    } else {
        gold = scale.GoldReward * static_cast<float>(stage.Gold);
        patterns = scale.DrawReward * static_cast<float>(stage.Print);
    }
}

const StageTable& VictoryPay::reached() {
    static const StageTable none;
    const Table<StageTable>& all = ExcelDB::Instance().StageTable();
    // Looks for stage 1 at least, so a player without a victory has a row too. The static default
    // row keeps the reference valid if none is found.
    const StageTable* const row = all.find(std::max(SettingMng::Get(settings::highestStage), 1));
    return row ? *row : none;
}
