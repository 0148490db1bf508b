/*
 * Works out what a finished battle pays and grants it. payVictory and payDefeat tell the kinds of
 * battle apart and collect rewards through AddItem on top of what the battle has gathered;
 * grantGathered then hands these over, and show sorts them into the list for the panels. Equipment
 * and a stage's drops skip the collecting and are granted at once. grantGathered has to run after
 * the last AddItem and only once, since it does not empty what it reads.
 */
#include "game/battle/stage/Settlement.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerModeTables.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/boxes.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/points.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/tickets.h"
#include "game/growth/PlayerAttr.h"
#include "game/net/SdkMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureKeys.h"
#include "game/rules/offers/piggyBank.h"
#include "game/rules/tasks/badDay.h"
#include "game/rules/victoryPay.h"

namespace {
constexpr float consolation = 0.7f;                       // of what a victory pays
constexpr float secondsAfterStage = 60.0f;                // holding out until then would earn all of that
constexpr int nightShiftWon = 500, nightShiftLost = 100;  // experience
constexpr int guideGold = 1000, guidePatterns = 5;

int sourceOf(const GameCtrl& main) {
    if (main.IsMainStage()) return sources::stage;
    if (PoolMng::battle.is(Fight::Errand)) return sources::resourceRun;
    return PoolMng::battle.is(Fight::BadDay) ? sources::badDay : sources::difficulty;
}

int qualityOf(const std::string& reward) {
    constexpr int highest = 9;  // above all items: gear, pets and the like
    const ItemTable* const item = ExcelDB::Instance().ItemTable(rewards::itemOf(reward));
    return item ? item->Quality : highest;
}

VictoryPay payOf(const GameCtrl& main, const StageTable& stage) {
    // A main stage is paid by its own row, other battles by what VictoryPay::reached() answers.
    return {stage, main.IsMainStage() ? stage : VictoryPay::reached()};
}

float goldBonus() { return 1.0f + PlayerAttr::Instance().Attr(attributes::goldOfBattles); }

// What costs neither pluck nor a try could be lost again and again.
bool paysWhenLost(const GameCtrl& main) {
    return main.IsMainStage() || GameCtrl::diff() >= 0 || GameCtrl::countsTries();
}
}  // namespace

void Settlement::payVictory() {
    const GameCtrl* const main = GameCtrl::Instance;
    if (!main) {
        AddItem(items::experience, nightShiftWon);
        // Adds to the gathered items, so it has to come before they are granted.
        CheckStageReward();
        grantGathered(sources::towerModeVictory);
    } else if (PoolMng::battle.is(Fight::First)) {
        AddItem(items::gold, guideGold);
        AddItem(items::patternBox, guidePatterns);
        grantGathered(sources::towerMode);
    } else if (const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage())) {
        win(*main, *stage);
        fillPiggyBank(1.0f);
    }
    SdkMng::Instance().ReqServerUploadData(false);  // at once: the game may be killed on the panel
}

void Settlement::win(const GameCtrl& main, const StageTable& stage) {
    const VictoryPay pay = payOf(main, stage);
    // A stage that pays attic rewards or pet food leaves the gathered gold out of the sum below.
    const bool paysGold = pay.attic + pay.petFood == 0;
    // Read before the chests are opened, so their gold stays out of the sum that the bonus
    // multiplies.
    const float gathered = paysGold ? static_cast<float>(battle.GetItem(items::gold)) : 0.0f;
    AddItem(items::artifactReward, static_cast<float>(pay.attic));
    AddItem(items::petFood, static_cast<float>(pay.petFood));
    AddItem(items::experience, static_cast<float>(stage.Exp));
    CheckItems(stage.Items);
    CheckStageReward();
    // Rounded down after the bonus: 100 paid and 55 gathered with a bonus of 1.1 make 170.5, so
    // 170 are added.
    AddItem(items::gold, std::floor((pay.gold + gathered) * goldBonus()));
    AddItem(items::patternBox, std::floor(pay.patterns));
    grantGathered(sourceOf(main));
}

// What was gathered in a lost battle is lost, too.
void Settlement::payDefeat() {
    // Must come first: later it would wipe out the consolation as well.
    battle.TempItems.clear();
    const GameCtrl* const main = GameCtrl::Instance;
    if (!main) {
        AddItem(items::experience, nightShiftLost);
        grantGathered(sources::towerMode);
        fillPiggyBank(0.5f);
    } else if (const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
               stage && paysWhenLost(*main)) {
        lose(*main, *stage);
        fillPiggyBank(0.5f);
    }
    SdkMng::Instance().ReqServerUploadData(false);
}

void Settlement::lose(const GameCtrl& main, const StageTable& stage) {
    const VictoryPay pay = payOf(main, stage);
    float share = consolation;
    // Off the main stages the share grows with the time held out. Losing after 300 seconds of a
    // stage of 540 gives 0.7 * 300 / (540 + 60) = 0.35. A main stage pays the full 0.7 however
    // early it is lost.
    if (!main.IsMainStage())
        share *= battle.gameTime / (static_cast<float>(main.stageTime) + secondsAfterStage);
    AddItem(items::gold, std::floor(share * pay.gold * goldBonus()));
    AddItem(items::patternBox, std::floor(share * pay.patterns));
    // Experience is not cut by the share: a defeat gives as much as the stage's victory.
    AddItem(items::experience, static_cast<float>(stage.Exp));
    if (main.IsMainStage() && !errands::isBesideRoad(stage.Id))  // an errand has but one, for the victory
        keepChests(stage, main.GotRewardFlag);
    grantGathered(sourceOf(main));
}

void Settlement::AddItem(std::string_view reward) {
    for (const auto& [id, count] : ItemMng::GetSureItem(reward)) AddItem(id, static_cast<float>(count));
    // This second pass is for equipment alone, which is granted and shown here without being
    // gathered.
    for (const rewards::Entry& entry : rewards::read(reward)) {
        if (entry.kind != rewards::Equip) continue;
        for (const std::string& piece : ItemMng::grantEquip(entry, sources::chest)) show(piece);
    }
}

void Settlement::AddItem(int id, float count) {
    // Callers may pass a zero for what a battle does not pay; it adds no entry.
    if (count > 0.0f) battle.AddItem(id, count);
}

// What he has held out for waits on the stage's page: here it would make a defeat pay more than a victory.
void Settlement::keepChests(const StageTable& stage, const bool (&isEarned)[2]) {
    for (int i = 0; i < 2; ++i) {
        // A chest's state is 0 when untouched, 1 when earned and waiting, 2 when taken. Only 0 may
        // become 1 here, or a chest that was taken could be opened again. The third chest has no
        // flag, as only a victory opens it.
        if (isEarned[i] && SettingMng::GetStageReward(stage.Id, i) == 0)
            SettingMng::SetStageReward(stage.Id, i, 1);
    }
}

void Settlement::openChests(const StageTable& stage) {
    const std::string_view rewards[] = {stage.Reward1, stage.Reward2, stage.Reward3};
    for (int i = 2; i >= 0; --i) {
        // A chest that waits with state 1 from an earlier defeat is paid here too; only 2 is
        // passed over.
        if (SettingMng::GetStageReward(stage.Id, i) > 1) continue;
        SettingMng::SetStageReward(stage.Id, i, 2);
        AddItem(rewards[i]);
    }
}

void Settlement::CheckStageReward() {
    const GameCtrl* const main = GameCtrl::Instance;
    const int number = BaseGameCtrl::stage();
    if (!main) {
        if (const TMStageTable* const row = ExcelDB::Instance().TMStageTable(number)) AddItem(row->Reward1);
    } else if (PoolMng::battle.is(Fight::BadDay)) {
        // These chests keep their states in settings of their own, with the same meaning of 2.
        for (int i = 2; i >= 0; --i) {
            if (SettingMng::Get(settings::interestChest(i)) > 1) continue;
            SettingMng::Set(settings::interestChest(i), 2);
            AddItem(badDay::chest(i));
        }
    } else if (const StageTable* const row =
                   main->IsMainStage() ? ExcelDB::Instance().StageTable(number) : nullptr) {
        openChests(*row);
    }
    // Outside the branches, so battles without chests can bring keys as well. A count of 0 adds
    // nothing.
    AddItem(items::treasureKey, static_cast<float>(findTreasureKeys(1, BaseGameCtrl::chance())));
}

int Settlement::CheckItems(std::string_view itemText) {
    int sum = 0;
    for (const rewards::Entry& entry : rewards::read(itemText)) {
        if (entry.fields.size() < 2) continue;
        // The fraction is settled by a draw, which may come out as 0; then nothing is granted and
        // the sum stays as it is.
        const int count =
            rewards::drawPart(parseFloat(entry.fields[1]).value_or(0.0f), BaseGameCtrl::chance());
        grant(entry.number(0), count, sources::chest);
        sum += count;
    }
    // Fired once after all the drops rather than for each, and not at all when none came.
    if (sum > 0) fire(events::equipBagChanged);
    return sum;
}

void Settlement::fillPiggyBank(float share) {
    const IapTable* const bank = GameMng::currentPiggyBank();
    if (bank && piggyBank::isFull(*bank)) return;  // nobody needs to hear of it again
    const float whole = static_cast<float>(GameMng::GetActiveCunqianguanAddCount());
    // Rounded up, so half of 5 saves 3 and a small amount does not vanish in a defeat. With a full
    // bank this is not reached and savedDiamonds stays untouched.
    battle.savedDiamonds = static_cast<int>(std::ceil(whole * share));
    if (battle.savedDiamonds > 0) SettingMng::Add(settings::piggyBank, battle.savedDiamonds);
}

void Settlement::grant(int id, int count, int source) {
    if (count <= 0) return;
    for (const std::string& entry : ItemMng::CheckChangeItem(id, count, source, true)) show(entry);
}

// The best first. The same item from two sources is shown as one.
void Settlement::show(const std::string& entry) {
    // For "1|5|20" countAt is 4 and item becomes "1|5|". The bar at its end matters: without it
    // item 5 would also match "1|50|3". Entries of other kinds keep their whole text, which the
    // search below never merges.
    const std::size_t countAt = entry.rfind('|') + 1;
    const std::string item = entry.starts_with("1|") ? entry.substr(0, countAt) : entry;
    std::vector<std::string>& list = battle.rewardItemList;
    const auto same = std::find_if(list.begin(), list.end(), [&](const std::string& shown) {
        return item != entry && shown.starts_with(item);
    });
    if (same == list.end()) {
        // The list runs from high to low quality, and upper_bound puts a new entry behind those of
        // equal quality. The search relies on that order, so entries should enter the list only
        // this way.
        list.insert(std::ranges::upper_bound(list, qualityOf(entry), std::greater{}, qualityOf), entry);
        return;
    }
    // countAt fits both texts, as they share the same beginning: "1|5|20" and "1|5|30" become
    // "1|5|50", which keeps its place.
    const auto count = [countAt](const std::string& one) {
        return parseInt(one.substr(countAt)).value_or(0);
    };
    *same = item + std::to_string(count(*same) + count(entry));
}

// Some things, such as ink, are worth nothing outside.
void Settlement::grantGathered(int source) {
    for (const auto& [id, count] : battle.TempItems) {
        const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
        // The cast drops fractions, so 2.7 gathered gives 2, and 0.7 gives 0, which grant ignores.
        // Items without a row in the table are left out.
        if (item && item->CanReward > 0) grant(id, static_cast<int>(count), source);
    }
}
