#include <map>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/StageRun.h"
#include "game/core/Config.h"
#include "game/core/names/errands.h"
#include "game/core/names/offers.h"
#include "game/life/endBattle.h"
#include "game/life/strengthen.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/achievements.h"
#include "game/rules/signIns.h"
#include "game/rules/staminaShop.h"
#include "game/rules/storeGoods.h"
#include "game/ui/Newcomer.h"
#include "game/ui/PanelTest.h"
#include "game/ui/guide/wayTo.h"

// Whatever a task or an achievement asks for is counted while it is done, and its button leads there.
namespace {
struct Deed {
    int statistic, setting;  // one of them is 0
    auto operator<=>(const Deed&) const = default;
    int count() const { return statistic > 0 ? StatMng::Get(statistic, Total) : SettingMng::Get(setting); }
};

struct DeedsTest : PanelTest {
    DeedsTest() {
        Settings::put("phone.purchase", "accepted");
        Settings::put("phone.advertisement", "rewarded");
        Config::IsTestUnlockAll = true;
        TimeMng::SetServerTime(20000 * 86400);
    }
    ~DeedsTest() override { Config::IsTestUnlockAll = false; }

    // All rows that ask for something, each deed with the words of one of them.
    static std::map<Deed, std::string> wanted() {
        std::map<Deed, std::string> all;
        for (const TaskRewardTable& task : ExcelDB::Instance().TaskRewardTable()) {
            if (task.StatId > stats::logins) all[{task.StatId, 0}] = task.Des;
        }
        for (const AchievementTable& step : ExcelDB::Instance().AchievementTable())
            all[{step.StatId, step.StatId > 0 ? 0 : achievements::settingOf(step)}] = step.Des;
        for (const SevenDayServiceTable& task : ExcelDB::Instance().SevenDayServiceTable()) {
            if (task.StatId + task.SetId > 0) all[{task.StatId, task.SetId}] = task.Des;
        }
        return all;
    }

    void fight() {
        for (const int errand : {errands::gold, errands::patterns, errands::artifacts, errands::petFood})
            endBattle(errand, true);
        enterBattle(*BattleKind::find("cross"), 1)->CheckWin();
        enterBattle(*BattleKind::find("night"), 1)->CheckWin();
        endBattle(1, false);
        StageRun().play();
    }
    void shop() {
        storeGoods::markSold(1);
        GameMng::IapBuy(offers::smallestPurse);
        GameMng::WatchAds({noOwner, staminaShop::takeForAdvert}, "", false, true);
        world.run(3.0f);
    }
};
}  // namespace

TEST_F(DeedsTest, AreCounted) {
    std::map<Deed, int> before;
    for (const auto& [deed, words] : wanted()) before[deed] = deed.count();
    for (const ItemTable& item : db.ItemTable()) ItemMng::SetItem(item.Id, 100'000, false);
    TimeMng::beginPeriods();
    signIns::sign();
    strengthen();
    shop();
    fight();
    for (const auto& [deed, words] : wanted()) EXPECT_GT(deed.count(), before[deed]) << words;
}

TEST_F(DeedsTest, AreWhereTheirButtonLeads) {
    Newcomer player(world);
    SettingMng::Set(settings::highestStageOrder, 60);
    SettingMng::Set(settings::highestStage, 52);
    Config::hasCheckPop = true;  // nobody greets
    Scenes::load("MainCityScene");
    player.wait(1.0f);
    for (const auto& [deed, words] : wanted()) {
        showWayTo(deed.statistic, deed.setting);
        player.wait(1.0f);
        ADD_FAILURE() << words << " " << player.screen();
    }
}
