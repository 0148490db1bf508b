/*
 * Works out how many sweeps a player may still take, charges stamina for a batch, and hands out
 * what that many victories would have brought. sweep() checks, charges, counts and rewards in that
 * order; its reward text is the sum of sureRewards() and whatever is drawn on top. The counter it
 * raises is the one offer() reads to tell free sweeps from those that take an advert.
 */
#include "game/rules/tasks/sweeps.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tickets.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureKeys.h"

namespace {
constexpr int freeSweeps = 3, sweepsWithAdvert = 3;  // a day, for whoever has no card

// Leaves out zero and negative amounts, so that no empty entry gets into the map.
void add(OrderedMap<int, int>& all, int item, int count) {
    if (count > 0) all[item] += count;
}
}  // namespace

sweeps::Offer sweeps::offer() {
    if (GameMng::IsMonthCardValid()) return {ItemMng::ItemCount(items::stamina) / Config::PowerCost};
    const int today = SettingMng::Get(settings::stageSweeps);
    if (today < freeSweeps) return {freeSweeps - today};
    // Past the free ones they go singly: after 4 today, left is 3 + 3 - 4 = 2, so most is 1 and
    // adverts is 2. After 6 both are 0.
    const int left = std::max(freeSweeps + sweepsWithAdvert - today, 0);
    return {std::min(left, 1), left};
}

bool sweeps::sweep(int stage, int times) {
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    const int stamina = times * Config::PowerCost;
    if (!row || times <= 0 || !ItemMng::CheckItem(items::stamina, stamina, true)) return false;
    ItemMng::AddItem(items::stamina, -stamina, sources::stage, true);
    SettingMng::Add(settings::stageSweeps, times);
    GameMng::ShowRewardPanel(GetRewardString(*row, times, ItemMng::chance), sources::stage);
    return true;
}

OrderedMap<int, int> sweeps::sureRewards(const StageTable& stage, int times) {
    const auto victories = static_cast<float>(times);
    const float goldBonus = 1.0f + PlayerAttr::Instance().Attr(attributes::goldOfBattles);
    OrderedMap<int, int> all;
    // Rounded once, after all factors: at 1.5 a victory, 3 victories pay 4, not 3.
    add(all, items::gold,
        roundDown(stage.GoldReward * static_cast<float>(stage.Gold) * goldBonus * victories));
    add(all, items::patternBox, roundDown(stage.DrawReward * static_cast<float>(stage.Print) * victories));
    add(all, items::experience, stage.Exp * times);
    return all;
}

std::string sweeps::GetRewardString(const StageTable& stage, int times, Random& chance) {
    OrderedMap<int, int> all = sureRewards(stage, times);
    add(all, items::treasureKey, findTreasureKeys(times, chance));
    for (const rewards::Entry& entry : rewards::read(stage.Items)) {
        // A missing or unreadable count becomes 0. The count is multiplied before the draw, so 0.4
        // over 5 victories goes in as 2.0 in a single call.
        const float count = entry.fields.size() > 1 ? parseFloat(entry.fields[1]).value_or(0.0f) : 0.0f;
        add(all, entry.number(0), rewards::drawPart(count * static_cast<float>(times), chance));
    }
    return rewards::text(all);
}
