/*
 * Works out where the player stands with a stage's difficulties and what they pay, from the tables
 * and the settings. Nothing is kept here, so every call gives the present state. Only claim
 * writes: it marks the reward as paid, has the attributes refreshed and then shows what was won.
 */
#include "game/ui/errands/difficulties.h"

#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/stages.h"
#include "game/core/panels/orders.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/lastingGift.h"
#include "game/rules/stages.h"

namespace {
// Difficulties 0 to 2 take the rows 5 to 7.
constexpr int firstReward = 5;  // of SingleRewardTable
// As stored by SettingMng::SetStageState; anything below won counts as not won yet.
constexpr int won = 1, paid = 2;
}  // namespace

difficulties::State difficulties::state(int stage, int difficulty) {
    // WatchMode lifts the lock only; what has been won or paid is still read below.
    if (!Config::WatchMode && !SettingMng::IsStageUnlock(stage, difficulty)) return Closed;
    const int reached = SettingMng::GetStageState(stage, difficulty);
    return reached >= paid ? Paid : reached == won ? Won : Open;
}

std::string difficulties::whatOpens(int stage, int difficulty) {
    // The easiest depends on the stage, a harder one on the one before it: for difficulty 2 the
    // tip names difficulty 1.
    return difficulty == 0 ? LocalLanguage::GetTipsFormat(tips::stageNeeded, stage)
                           : LocalLanguage::GetTipsFormat(tips::difficultyNeeded, name(difficulty - 1));
}

std::string difficulties::things(int difficulty) {
    return GameMng::SingleRewardItem(firstReward + difficulty);
}

std::string difficulties::giftEntry(int stage, int difficulty) {
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    if (!row) return "";
    const std::string* const gifts[]{&row->ChallengeReward1, &row->ChallengeReward2, &row->ChallengeReward3};
    // The index is not checked, so difficulty must be 0 to 2.
    return *gifts[difficulty];
}

std::string difficulties::gift(int stage, int difficulty) {
    std::string text;
    for (const std::vector<double>& entry : numberRows(giftEntry(stage, difficulty), 3)) {
        // An entry needs at least three numbers. The second and third make the gift; the first is
        // not read here.
        const LastingGift gift(static_cast<int>(entry[1]), static_cast<int>(entry[2]));
        // Skipped before the comma is added, so an entry without an attribute leaves no gap in the
        // text.
        if (gift.attribute == 0) continue;
        if (!text.empty()) text += ", ";
        text += gift.words();
    }
    return text;
}

std::string difficulties::name(int difficulty) {
    return LocalLanguage::GetTips(tips::difficulty(difficulty));
}

std::string difficulties::title(int stage) {
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    return row ? stages::name(*row) + ". " + std::string(row->Name) : "";
}

void difficulties::claim(int stage, int difficulty) {
    // A second call finds Paid and ends here, so nothing is paid twice.
    if (state(stage, difficulty) != Won) return;
    // Marked before RefreshAttr, so that the refresh can already count the gift.
    SettingMng::SetStageState(stage, difficulty, paid);
    PlayerAttr::Instance().RefreshAttr();
    // The gift counts already: it comes first, and the title names it.
    GameMng::ShowRewardPanel(giftEntry(stage, difficulty) + "," + things(difficulty), sources::difficulty, {},
                             orders::popUp, gift(stage, difficulty));
}
