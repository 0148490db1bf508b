/*
 * Gathers what the tables of tasks, achievements and the seven days ask for into one map of deeds,
 * and holds the game against it twice. AreCounted notes the counts, does a little of everything
 * through strengthen, shop and fight, and expects each count to have risen.
 * AreWhereTheirButtonLeads adds the guided missions, follows showWayTo for each deed and looks for
 * a control within reach. The deeds come from the tables, so a new kind of row needs something
 * here that does it and a place where it is done.
 */
#include <map>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/trial/StageRun.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/taskTables.h"
#include "game/core/Config.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/errands.h"
#include "game/core/names/items.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/battles.h"
#include "game/core/names/stats/growth.h"
#include "game/core/names/stats/shop.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/life/endBattle.h"
#include "game/life/strengthen.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/offers/staminaShop.h"
#include "game/rules/offers/storeGoods.h"
#include "game/rules/tasks/achievements.h"
#include "game/rules/tasks/signIns.h"
#include "game/ui/Newcomer.h"
#include "game/ui/PanelTest.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/guide/wayTo.h"

// Whatever a task or an achievement asks for is counted while it is done, and its button leads there.
namespace {
struct Deed {
    int statistic, setting;  // one of them is 0
    // The order makes a deed the key of a map, so rows that ask for the same thing in different
    // amounts fall together.
    auto operator<=>(const Deed&) const = default;
    // A statistic is counted over its whole total, a setting is taken as it stands.
    int count() const { return statistic > 0 ? StatMng::Get(statistic, Total) : SettingMng::Get(setting); }
};

struct DeedsTest : PanelTest {
    DeedsTest() {
        Settings::put("phone.purchase", "accepted");
        Settings::put("phone.advertisement", "rewarded");
        Config::IsTestUnlockAll = true;
        // A whole number of days, so the clock stands at the very start of one. The product is
        // 1,728,000,000, which still fits into a 32-bit int.
        TimeMng::SetServerTime(20000 * 86400);
    }
    // The switch is static and would unlock everything for later tests as well.
    ~DeedsTest() override { Config::IsTestUnlockAll = false; }

    // All rows that ask for something, each deed with the words of one of them.
    static std::map<Deed, std::string> wanted() {
        std::map<Deed, std::string> all;
        for (const TaskRewardTable& task : ExcelDB::Instance().TaskRewardTable()) {
            // Rows with a StatId up to and including logins are left out, since nothing here logs
            // in.
            if (task.StatId > stats::logins) all[{task.StatId, 0}] = task.Des;
        }
        // The setting is looked up only where there is no statistic, which keeps one of the two at
        // 0. Of several rows with the same deed, the last gives the words.
        for (const AchievementTable& step : ExcelDB::Instance().AchievementTable())
            all[{step.StatId, step.StatId > 0 ? 0 : achievements::settingOf(step)}] = step.Des;
        for (const SevenDayServiceTable& task : ExcelDB::Instance().SevenDayServiceTable()) {
            // A row with neither number asks for nothing that could be counted.
            if (task.StatId + task.SetId > 0) all[{task.StatId, task.SetId}] = task.Des;
        }
        return all;
    }

    // Works on its own copy. A mission replaces the words of a task with the same deed, and one
    // without a successor is left out.
    static std::map<Deed, std::string> withMissions(std::map<Deed, std::string> all) {
        for (const GuidedTasksTable& mission : ExcelDB::Instance().GuidedTasksTable()) {
            if (mission.NextId > 0) all[{mission.StatId, mission.SetId}] = mission.Des;
        }
        return all;
    }

    // The kind has to be a name that BattleKind knows, because what find returns is used at once.
    void win(std::string_view kind) {
        BaseGameCtrl& battle = *enterBattle(*BattleKind::find(kind), 1);
        world.run(World::stepSeconds);  // or it has not begun
        battle.GameEnd(true);
    }
    void fight() {
        for (const int errand : {errands::gold, errands::patterns, errands::artifacts, errands::petFood})
            endBattle(errand, true);
        win("cross");
        win("night");
        // Defeats are counted apart from victories, so one battle has to end with false.
        endBattle(1, false);
        StageRun battle;
        battle.stage = 8;  // with elites
        battle.play();
    }
    void shop() {
        storeGoods::markSold(1);
        GameMng::IapBuy(offers::smallestPurse);
        GameMng::WatchAds({noOwner, staminaShop::takeForAdvert}, "", false, true);
        // Time for the purchase and the advert to come through before anything is counted.
        world.run(3.0f);
    }
};
}  // namespace

TEST_F(DeedsTest, AreCounted) {
    std::map<Deed, int> before;
    // Noted before beginPeriods, so that whatever a new day counts by itself is a rise, too.
    for (const auto& [deed, words] : wanted()) before[deed] = deed.count();
    for (const ItemTable& item : db.ItemTable()) ItemMng::SetItem(item.Id, 200, false);
    // These come after the loop above, which would set them back to 200.
    for (const auto& [item, many] :
         {std::pair{items::gold, 1'000'000}, {items::diamonds, 3000}, {items::gemDrawTicket, 2000}})
        ItemMng::SetItem(item, many, false);
    TimeMng::beginPeriods();
    signIns::sign();
    strengthen();
    shop();
    fight();
    // Only a rise is asked for, not the amount that a row demands.
    for (const auto& [deed, words] : wanted()) EXPECT_GT(deed.count(), before[deed]) << words;
}

// What the player touches there.
TEST_F(DeedsTest, AreWhereTheirButtonLeads) {
    constexpr const char *road = "lv61", *gear = "slot1", *fusion = "EquipItem", *parcels = "btnGoldParcel";
    const std::map<Deed, const char*> places{
        {{0, settings::playerLevel}, road},
        {{0, settings::highestStage}, road},
        {{0, settings::highestEquipLevel}, gear},
        {{0, settings::lowestWornLevel}, gear},
        {{0, settings::lowestWornQuality}, gear},
        {{0, settings::equipGuided}, gear},
        {{0, settings::highestTowerLevel}, "btnUpgrade"},
        {{0, settings::dragonLevel}, "btnUpGrade"},
        {{0, settings::towerModeStage}, "btnEnter"},
        {{0, settings::petTalent(2)}, "btnUpgrade"},
        {{stats::daysPlayed, 0}, road},
        {{stats::staminaSpent, 0}, road},
        {{stats::staminaRefills, 0}, "btnBuyForDiam"},
        {{stats::advertsWatched, 0}, "btnBuyForAdvertising"},
        {{stats::goldSpent, 0}, gear},
        {{stats::diamondsSpent, 0}, parcels},
        {{stats::inkGathered, 0}, road},
        {{stats::offerCents, 0}, "price"},
        {{stats::varietyPurchases, 0}, "price"},
        {{stats::draws, 0}, parcels},
        {{stats::gemDraws, 0}, "btnJewelParcel"},
        {{stats::equipStrengthened, 0}, gear},
        {{stats::equipMerged, 0}, fusion},
        {{stats::equipGained(2), 0}, fusion},
        {{stats::equipGained(3), 0}, fusion},
        {{stats::equipGained(4), 0}, fusion},
        {{stats::artifactsGained(2), 0}, "btnAtticSale"},
        {{stats::techUpgrades, 0}, "tech1"},
        {{stats::towerUpgrades, 0}, "btnUpgrade"},
        {{stats::gemsMerged, 0}, "btnMerge"},
        {{stats::commonKills, 0}, road},
        {{stats::eliteKills, 0}, road},
        {{stats::bossKills, 0}, road},
        {{stats::battlesLost, 0}, road},
        {{stats::battlesWon, 0}, road},
        {{stats::difficultyBattles, 0}, "difficulty"},
        {{stats::goldRuns, 0}, "btnPettyCash"},
        {{stats::patternRuns, 0}, "btnLostPlans"},
        {{stats::artifactRuns, 0}, "btnAtticSale"},
        {{stats::petRuns, 0}, "btnFeedingTime"},
        {{stats::signIns, 0}, "btnSign"},
    };
    Newcomer player(world);
    SettingMng::Set(settings::highestStageOrder, 60);
    SettingMng::Set(settings::highestStage, 52);
    Config::hasCheckPop = true;  // nobody greets
    // The ways to EquipItem and btnMerge need something to merge: three equal pieces, and as many
    // equal gems as one merge takes. They are there before the city loads.
    for (int i = 0; i < 3; ++i) EquipManager::AddEquip(EquipManager::CreateEquip(1, 1), 0);
    for (int i = 0; i < GemMng::mergeCount; ++i) GemMng::AddGem(GemMng::CreateGem(1, 0, 1), 0);
    Scenes::load("MainCityScene");
    player.wait(1.0f);
    for (const auto& [deed, words] : withMissions(wanted())) {
        // Nobody goes back to the city in between, so each way starts from wherever the last one
        // ended.
        showWayTo(deed.statistic, deed.setting);
        player.wait(0.5f);
        // A deed without a place in the map makes at throw, and the test fails instead of passing
        // it over.
        const char* const control = places.at(deed);
        EXPECT_TRUE(player.reachable(control)) << words << " " << control << "\n" << player.screen();
    }
    for (const auto& [item, shelf] :
         {std::pair(items::gold, "Panel_Store/gold"), std::pair(items::diamonds, "Panel_Store/diamonds")}) {
        // Without this detour the shelf might be in view already, and the way to it would prove
        // nothing.
        showWayTo(stats::draws);  // another shelf
        player.wait(0.5f);
        showWayToMore(item);
        player.wait(0.5f);
        EXPECT_TRUE(isFree(*findControl(shelf))) << player.screen();
    }
}
