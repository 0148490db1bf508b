/*
 * Sums up the player's fighting power, keeps the total and shows what has changed. RefreshPower
 * stores the new total, remembers the one before and plans tellPower, which waits for a good
 * moment and hands the difference to ShowPower. powerChange uses the same sum to try something out
 * without touching the stored total. As 0 means not yet summed, the first sum is not announced.
 */
#include <algorithm>
#include <limits>

#include "engine/template/Template.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events/items.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/settings/skins.h"
#include "game/core/panels/orders.h"
#include "game/growth/PetMng.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/PowerTips.h"

std::int64_t GameMng::GetTotalPower() {
    if (TotalPower <= 0) RefreshPower();
    return TotalPower;
}

std::int64_t GameMng::sumPower() {
    // A negative value is no power to add, so it is worked out before it enters the sum.
    if (PlayerAttr::Power < 0) PlayerAttr::Instance().RefreshPlayerPower(false);
    // Widening the first term makes the whole sum run in 64 bits.
    std::int64_t total = std::int64_t{PlayerAttr::Power} + GetDressUpPower() + PetMng::GetPower();
    for (const Question<int()>* part : {&towerPower, &dragonPower, &techPower}) total += (*part)();
    return total;
}

std::int64_t GameMng::powerChange(const std::function<void()>& make, const std::function<void()>& undo) {
    const auto powerAfter = [](const std::function<void()>& change) {
        change();
        PlayerAttr::Instance().sumQuietly();
        return sumPower();
    };
    // The order matters: make is measured first, and undo must take back all of it. If the sums
    // are 1200 and then 1000, the answer is 200.
    const std::int64_t changed = powerAfter(make);
    return changed - powerAfter(undo);
}

void GameMng::RefreshPower() {
    const std::int64_t total = sumPower();
    const std::int64_t before = std::exchange(*TotalPower, total);
    if (before > 0) {
        // Only the first change sets the starting point. Going from 1000 to 1200 and then to 1150
        // within a frame is told once, as a gain of 150.
        if (powerToTell <= 0) {
            powerToTell = before;
            Instance().after(0.0f, tellPower);  // of all that changes it at once, only the sum counts
        }
        fire(events::fightPowerChanged);
    }
    // The setting holds an int, so larger totals are capped. It only rises here: a loss of power
    // leaves the highest value standing.
    const int kept = static_cast<int>(std::min<std::int64_t>(total, std::numeric_limits<int>::max()));
    if (SettingMng::Get(settings::fightPower) < kept) SettingMng::Set(settings::fightPower, kept);
}

void GameMng::tellPower() {
    constexpr float aWhile = 0.3f;
    // Nobody has seen yet what is in the parcel, and a victory speaks for itself.
    if (GetPanel(panels::drawEffect) || PoolMng::GetGameCtrl()) {
        // powerToTell stays set meanwhile, so later changes join this one and plan no second call.
        Instance().after(aWhile, tellPower);
        return;
    }
    // Emptied first, so that the next change plans a new call. A change that was taken back leaves
    // no difference and shows nothing.
    const std::int64_t before = std::exchange(*powerToTell, 0);
    if (before > 0 && TotalPower != before) ShowPower(before, TotalPower - before);
}

int GameMng::GetDressUpPower() {
    int power = 0;
    for (int skin = 1; skin <= 4; ++skin) {
        const int star = SettingMng::Get(settings::skinStar(skin));
        const SkinUpgradeTable* const row = ExcelDB::Instance().SkinUpgradeTable().find(skin, star);
        // A skin without a star adds nothing, even if the table has a row for star 0.
        if (star > 0 && row) power += row->Battle;
    }
    return power;
}

void GameMng::ShowPower(std::int64_t currentPower, std::int64_t addPower) {
    const Template* const source = AssetMng::LoadPrefab("PowerTips");
    if (!source) return;
    Object& canvas = GetCanvas(orders::popUp + 1);  // a guide that goes on shall not darken it
    PowerTips* tip = canvas.findInChildren<PowerTips>();
    // A loss opens no tip of its own, but one still on the screen is told of it and corrects its
    // numbers.
    if (!tip && addPower > 0) tip = source->create(&canvas).find<PowerTips>();
    if (tip) tip->Init(currentPower, addPower);
}
