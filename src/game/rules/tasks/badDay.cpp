/*
 * Draws the effects of the day, one consolation and two burdens, and keeps their ids in three
 * settings. The first setting also tells whether a draw has taken place, so ResetEffect() can be
 * called repeatedly without changing what was drawn.
 */
#include "game/rules/tasks/badDay.h"

#include <vector>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/settings/challenges.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int firstChest = 2;  // of SingleRewardTable

// Takes one out; 0 when none is left.
int takeAny(std::vector<int>& ids) {
    if (ids.empty()) return 0;
    const auto taken = ids.begin() + ItemMng::chance.below(static_cast<int>(ids.size()));
    const int id = *taken;
    // Without this the second burden could be the same as the first.
    ids.erase(taken);
    return id;
}
}  // namespace

void badDay::ResetEffect() {
    if (SettingMng::Get(settings::interestEffect(0)) > 0) return;
    std::vector<int> burdens, consolations;
    for (const ChallengeEffectTable& row : ExcelDB::Instance().ChallengeEffectTable())
        (row.Type == 1 ? burdens : consolations).push_back(row.Id);
    SettingMng::Set(settings::interestEffect(0), takeAny(consolations));
    SettingMng::Set(settings::interestEffect(1), takeAny(burdens));
    SettingMng::Set(settings::interestEffect(2), takeAny(burdens));
    ItemMng::uploadSoon();  // or who ends the game at once draws again
}

// Chests 0 to 2 are the rows 2 to 4.
std::string badDay::chest(int index) { return GameMng::SingleRewardItem(firstChest + index); }
