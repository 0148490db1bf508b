/*
 * Turns a stage's row and the player's progress into what the city shows about it: chest rewards,
 * pay, minutes to hold out and unlocked features. The functions keep no state of their own;
 * hasReachedRegion alone looks at the last fight and the settings.
 */
#include "game/ui/city/stageFacts.h"

#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/Util.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/stageNews.h"
#include "game/rules/stages.h"
#include "game/rules/victoryPay.h"

// Chests count from 0; any number but 0 and 1 yields the third reward, that of victoryChest.
const std::string& stageFacts::rewardOf(const StageTable& stage, int chest) {
    return chest == 0 ? stage.Reward1 : chest == 1 ? stage.Reward2 : stage.Reward3;
}

std::string stageFacts::payOf(const StageTable& stage) {
    const VictoryPay pay(stage, stage);
    const std::string gold = rewards::text(items::gold, static_cast<int>(pay.gold));
    const std::string patterns = rewards::text(items::patternBox, static_cast<int>(pay.patterns));
    // Amounts are cut to whole numbers, so 2.7 patterns read as 2. Below 1 they would read as 0
    // and are left out, comma included.
    return pay.patterns < 1.0f ? gold : gold + "," + patterns;
}

// The chests stand at one and two thirds of the duration. With 450 seconds, chest 0 is at 150, or
// 2.5 minutes, which rounds to the even 2; chest 1 is at 300, or 5 minutes.
int stageFacts::minutesFor(const StageTable& stage, int chest) {
    return roundHalfEven((chest + 1) * (stage.LevelDuration / 3) / 60.0);
}

std::string stageFacts::unlocksOf(const StageTable& stage) {
    std::string all;
    for (const StageNews& one : newsOf(stage)) {
        if (!all.empty()) all += ", ";
        all += one.name;
    }
    constexpr const char* paleGold = "#FFE9A8";
    // Nothing stays truly empty, without colour tags around it, so callers can test for it.
    return all.empty() ? all : Util::GetRichText(all, paleGold);
}

// Comparing the orders rules out a stage that was won again later, as its order lies below the
// highest. Next > 0 rules out the end of the road, after which no region begins.
bool stageFacts::hasReachedRegion() {
    const StageTable* const won = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    return GameMng::IsBackFromSucc && BaseGameCtrl::LastFightEntry == Fight::Road && won && won->Next > 0 &&
           won->Order == SettingMng::Get(settings::highestStageOrder) && stages::isLastOfRegion(*won);
}
