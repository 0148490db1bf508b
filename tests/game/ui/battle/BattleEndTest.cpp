/*
 * Ends battles by victory, defeat, revival and giving up, and checks what is paid, saved and shown
 * for it. Most tests begin with fight(), end the battle through GameEnd or ShowFailPanel, and call
 * open(), which waits for a panel and keeps it in shown for tap(). Many repeat an ending or an
 * answer, because late events, adverts and double taps must not pay twice. The last tests turn to
 * what follows a battle: the way to a page of the city, advice on how to grow, and the reason a
 * debate was won or lost.
 */
#include <algorithm>
#include <map>

#include "engine/base/lists.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/BattleTest.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/arena/sparring.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/RedDot.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/errands.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/events/revival.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/orbs.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/patterns.h"
#include "game/core/names/points.h"
#include "game/core/names/redDots/battles.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/pets.h"
#include "game/core/names/tips/skins.h"
#include "game/growth/Companion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/end/whatDecided.h"
#include "game/ui/guide/followWay.h"
#include "game/ui/guide/waysToGrow.h"

namespace {
class BattleEnd : public BattleTest {
protected:
    BattleEnd() {
        // Keeps the phone's answers short, so that one second of world time after a button is
        // ample.
        Settings::put("phone.answer_seconds", "0.1");
        // Stage 6 is thereby the next new one, which is why most fights here are about it.
        SettingMng::Set(settings::highestStage, 5);
        SettingMng::Set(settings::highestStageOrder, 5);
        // A fixed moment, exactly 1000 days in seconds, so that nothing hangs on the hour at which
        // the tests run.
        TimeMng::SetServerTime(1000 * 86400);
    }
    GameCtrl& fight(int stage) {
        GameCtrl& battle = beginEmpty(stage);
        battle.SetPlaying(true);  // it may begin with a choice
        return battle;
    }
    void open(std::string_view panel) {
        world.run(0.1f);
        shown = GameMng::GetPanel(panel);
        ASSERT_TRUE(shown) << panel;
    }
    void tap(const char* button) {
        // A failed ASSERT leaves only open(), not the test, which then goes on with shown empty.
        if (shown) shown->descendant(button)->find<Button>()->click();
    }
    static int gold() { return ItemMng::ItemCount(items::gold); }

    Ref<Object> shown;
};
}  // namespace

TEST_F(BattleEnd, PaysAVictoryOnceAndTogetherWithTheProgress) {
    GameCtrl& battle = fight(6);
    battle.AddItem(items::gold, 84);
    battle.AddItem(items::ink, 1);
    battle.GameEnd(true);
    EXPECT_EQ(SettingMng::Get(settings::highestStage), 6);
    EXPECT_EQ(SettingMng::GetStageReward(6, 2), 2);
    // Read before a panel has opened: GameEnd itself has to pay, in the same call that saves the
    // progress. The stage's own reward comes on top of the 84 gathered.
    const int paid = gold();
    EXPECT_GT(paid, 84);
    EXPECT_EQ(ItemMng::ItemCount(items::ink), 0) << "worth nothing outside";

    // Five more calls and events follow, before and after the victory panel opens. None may pay
    // again, and the loss among them must not bring up the defeat panel.
    battle.GameEnd(true);
    fire(events::resumeBattle);  // a choice that was still open
    battle.GameEnd(false);
    open(panels::victory);
    battle.GameEnd(true);
    fire(events::giveUpRevive);
    // Leaves time for a payment or panel that would come late.
    world.run(0.5f);
    EXPECT_EQ(gold(), paid);
    EXPECT_FALSE(GameMng::GetPanel(panels::defeat));
}

TEST_F(BattleEnd, OpensWhatTheStageHasPromised) {
    constexpr int lighthouse = 6;
    const TowerInfoTable& tower = *ExcelDB::Instance().TowerInfoTable(lighthouse);
    // UnlockLevel is a place in the order of stages, not an id, while fight() below wants the id.
    const StageTable& stage = *GameMng::GetStageByOrder(tower.UnlockLevel);
    for (const bool isFirst : {true, false}) {
        // One place short of the stage, so that the first round is a first victory. That victory
        // moves the progress on, and the second round finds nothing new to announce.
        if (isFirst) SettingMng::Set(settings::highestStageOrder, stage.Order - 1);
        fight(stage.Id).GameEnd(true);
        open(panels::victory);
        EXPECT_EQ(shown->descendant("news")->isActive(), isFirst);
        EXPECT_EQ(TowerMng::GetLevel(lighthouse), tower.BaseLevel) << "and not only once somebody looks";
        // Otherwise the next open() could find the victory panel of this round.
        GameMng::RemoveAllPanel();
    }
}

// A newcomer sees but a few of them.
TEST_F(BattleEnd, ShowsAmongThePrizesWhatTheStagesPageHasPromised) {
    for (const int stage : {1, 2, 3, 4}) {
        // Just before the stage in question, so that each of the four is won for the first time.
        SettingMng::Set(settings::highestStageOrder, stage - 1);
        SettingMng::Set(settings::highestStage, stage - 1);
        fight(stage).GameEnd(true);
        open(panels::victory);
        std::string names;
        // The line break keeps the end of one text and the start of the next from forming a name
        // that nobody can read on the page.
        for (const Text* text : shown->descendant("prizes")->findAllInChildren<Text>())
            names += text->text() + "\n";
        for (const std::string_view reward : split(ExcelDB::Instance().StageTable(stage)->Reward3, ',')) {
            const ItemTable& item = *ExcelDB::Instance().ItemTable(rewards::itemOf(reward));
            EXPECT_NE(names.find(item.Name), names.npos) << stage << ": " << item.Name;
        }
        GameMng::RemoveAllPanel();
    }
}

TEST_F(BattleEnd, DoublesTheRewardOnceThoughTheAdvertEndsLate) {
    fight(6).GameEnd(true);
    open(panels::victory);
    const int paid = gold();
    tap("btnAds");
    tap("btnConfirm");
    // The panel goes before the advert has answered. The second half of the reward must not depend
    // on it: the gold doubles all the same, and the counter says that it happened once.
    destroyNow(shown);
    world.run(1.0f);
    EXPECT_EQ(gold(), 2 * paid);
    EXPECT_EQ(SettingMng::Get(settings::victoriesDoubled), 1);
}

TEST_F(BattleEnd, CountsPatternsOfAllKindsTogether) {
    fight(6).GameEnd(true);
    open(panels::victory);
    // Relies on the pattern items having consecutive ids from weaponPattern to bootPattern. The
    // page shows their sum as one number.
    int patterns = 0;
    for (int kind = items::weaponPattern; kind <= items::bootPattern; ++kind)
        patterns += ItemMng::ItemCount(kind);
    const auto shows = [this](int count) {
        // Compares the whole text, so that a 12 isn't found in 112.
        return std::ranges::any_of(
            shown->descendant("materials")->findAllInChildren<Text>(),
            [count](const Text* text) { return text->text() == std::to_string(count); });
    };
    EXPECT_TRUE(shows(patterns));
    tap("btnAds");
    world.run(1.0f);
    EXPECT_TRUE(shows(2 * patterns));
}

TEST_F(BattleEnd, ConsolesByStageOrByTime) {
    const struct {
        const char* why;
        int stage, diff;
        float share;  // of the time
    } cases[] = {{"a main stage pays the same whenever it is lost", 6, -1, 0.0f},
                 {"a difficulty pays for holding out", 4, 0, 0.5f},
                 {"so does an errand", errands::gold, -1, 0.25f}};
    for (const auto& [why, stage, diff, share] : cases) {
        // Each round starts from nothing, so that gold() is what this loss alone has paid.
        ItemMng::SetItem(items::gold, 0, false);
        GameCtrl& battle = fight(stage);
        // A diff of -1 means a plain fight; 0 is already a difficulty. The fight is exchanged
        // after the battle has begun, in time for the pay.
        if (diff >= 0) PoolMng::battle.fight = Fight::harder(stage, diff);
        // Gold gathered in the battle is lost with it: the expected sum leaves these 5000 out.
        battle.AddItem(items::gold, 5000);
        // The whole time is the stage's own plus 60 seconds. Half of it pays 0.7 * 0.5 = 0.35 of
        // the full sum, a quarter 0.175, and the main stage pays 0.7 without regard to time.
        battle.gameTime = share * static_cast<float>(battle.stageTime + 60);
        battle.GotRewardFlag[0] = true;  // a chest with gold in it
        battle.ShowFailPanel();
        const StageTable& row = *ExcelDB::Instance().StageTable(stage);
        // What is paid by time takes its scale from stage 5, the highest one won; the lost main
        // stage uses its own row.
        const StageTable& scale = *ExcelDB::Instance().StageTable(share > 0.0f ? 5 : stage);
        const float full = scale.GoldReward * static_cast<float>(row.Gold);
        EXPECT_NEAR(gold(), 0.7f * full * (share > 0.0f ? share : 1.0f), 1.0f) << why;
    }
    EXPECT_EQ(SettingMng::GetStageReward(6, 0), 1) << "the chest waits on the stage's page";
    EXPECT_TRUE(RedDot::isOn(redDots::stageChest, 0)) << "and the map says so";
}

TEST_F(BattleEnd, PaysForNoLossThatCostsNothing) {
    const struct {
        const char* why;
        int stage, type;
        int tries;  // that it uses up
    } cases[] = {{"a part of the gold for a try", errands::gold, 0, 1},
                 {"nothing on an errand that keeps its try", errands::petFood, 0, 0},
                 {"nor on a bad day", 5, 1, 0}};
    for (const auto& [why, stage, type, tries] : cases) {
        for (const int item : {items::gold, items::experience}) ItemMng::SetItem(item, 0, false);
        // Compared with what was there before, because the rounds share these settings and the
        // first one uses up a try.
        const int saved = SettingMng::Get(settings::piggyBank),
                  triesBefore = SettingMng::Get(settings::resourceRuns(0));
        GameCtrl& battle = fight(stage);
        if (type == 1) PoolMng::battle.fight = Fight::badDay(stage);
        battle.gameTime = 60.0f;
        battle.ShowFailPanel();
        // A payment may show up in any of three places, and a loss that costs no try must leave
        // all of them alone.
        const bool isPaid = gold() + ItemMng::ItemCount(items::experience) > 0 ||
                            SettingMng::Get(settings::piggyBank) > saved;
        EXPECT_EQ(isPaid, tries > 0) << why;
        EXPECT_EQ(SettingMng::Get(settings::resourceRuns(0)) - triesBefore, tries) << why;
    }
}

TEST_F(BattleEnd, KeepsARevivalThoughTheNextCardIsStillOpen) {
    GameCtrl& battle = fight(6);
    battle.GameEnd(false);
    // One more choice is waiting, so the revival leads straight to a card. The fight has to be
    // saved before it is answered, or else being cut off at that card would lose the revival.
    battle.choices.skillUpgradeQuene = {Choices::oneLevel};
    fire(events::revive);
    open(panels::skillChoice);
    EXPECT_NE(CacheUserData::GameData(), "");
}

TEST_F(BattleEnd, AsksAgainWhoeverWasCutOffBeforeHeAnswered) {
    fight(6).GameEnd(false);
    open(panels::revive);
    // Begins the fight again from what was saved, as after a restart. The question isn't there at
    // first, but must return when the dragon falls again.
    load(Fight::at(6));
    EXPECT_FALSE(GameMng::GetPanel(panels::revive));
    world.run(6.0f);  // Kettle falls once more
    open(panels::revive);
    fire(events::revive);
    EXPECT_GT(BaseGameCtrl::m_DragonCtrl->curHp, 0.0f);
    // Loading has made a new battle, so it is reached through Instance and not through the one
    // that fight() returned.
    GameCtrl::Instance->GameEnd(false);
    fire(events::giveUpRevive);
    EXPECT_EQ(CacheUserData::GameData(), "") << "he has decided";
}

TEST_F(BattleEnd, GivesOneAnswerToARevive) {
    GameCtrl& battle = fight(6);
    ItemMng::SetItem(items::revive, 3, false);
    int revived = 0;
    battle.listen(events::revive, [&revived] { ++revived; });
    battle.GameEnd(false);
    open(panels::revive);
    // Four answers in a row: an advert, the item twice, and leaving. The item works at once, so
    // one of three is spent, and neither the advert's late answer nor the rest may revive again or
    // end the battle.
    tap("btnAds");
    tap("btnNormal");
    tap("btnNormal");
    tap("btnBack");
    world.run(1.0f);
    EXPECT_EQ(revived, 1);
    EXPECT_EQ(ItemMng::ItemCount(items::revive), 2);
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_FALSE(GameMng::GetPanel(panels::defeat));
}

TEST_F(BattleEnd, RevivesWithAPackThatIsBoughtThere) {
    GameCtrl& battle = fight(6);
    battle.m_RebornCount = 11;  // the smallest pack holds ten
    battle.GameEnd(false);
    open(panels::revive);
    // News of a different purchase reaches the open panel and must not revive anybody. Only the
    // pack bought with the panel's own button does.
    fire(events::offerBought, offers::firstBookmarks);
    world.run(0.2f);
    EXPECT_FALSE(BaseGameCtrl::isPlaying()) << "another one";
    tap("btnBuy");
    world.run(1.0f);
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_FALSE(GameMng::GetPanel(panels::rewards)) << "would lie over the battle";
}

TEST_F(BattleEnd, LeadsToAPageOfTheCityOnceItIsThere) {
    // Hides the fixture's panel of the same name; here it counts events.
    int shown = 0;
    beginEmpty().listen(events::showRole, [&shown] { ++shown; });
    followInCity({"", nullptr, &events::showRole, nullptr});
    world.run(0.1f);
    EXPECT_EQ(shown, 0);
    // The page is asked for only when the city reports a change of page, not while the battle
    // lasts. The second report must not ask again.
    for (int i = 0; i < 2; ++i) {
        fire(events::pageChanged, 2);
        world.run(0.1f);
    }
    EXPECT_EQ(shown, 1);
}

TEST_F(BattleEnd, AdvisesOnlyWhatIsOpenAndPaidFor) {
    // Names the best advice by the address of the event that its page listens to, or null when
    // there is none. The steps below build on each other, so their order matters.
    const auto page = [] {
        const std::vector<WayToGrow> all = waysToGrow();
        return all.empty() ? nullptr : all.front().page;
    };
    const auto isAdvised = [](int words) {
        return std::ranges::any_of(waysToGrow(), [words](const WayToGrow& way) {
            return way.advice.ends_with(": " + LocalLanguage::GetTips(words));
        });
    };
    EXPECT_EQ(page(), nullptr) << "no money";
    ItemMng::SetItem(items::gold, 100'000, false);
    EXPECT_EQ(page(), &events::showBuildings);
    SettingMng::Set(settings::highestStageOrder, 1);
    EXPECT_EQ(page(), nullptr) << "towers and dragon are closed";
    ExcelDB::Instance().SaveEquipTable().Insert({7, 1, 1, 0});
    EXPECT_EQ(page(), &events::showRole) << "it lies in the bag";
    // With the piece worn, the bag has nothing left to suggest.
    for (const int slot : {1, 5}) ExcelDB::Instance().SaveRole1Table().Insert({slot, 7});
    EXPECT_EQ(page(), nullptr) << "no patterns";
    SettingMng::Set(settings::petStar(1), 1);
    EXPECT_EQ(page(), nullptr) << "pets don't fight yet";
    SettingMng::Set(settings::highestStageOrder, 300);
    EXPECT_TRUE(isAdvised(tips::bringAlong)) << "she stays at home";
    Companion::pet(1).choose(true);
    EXPECT_FALSE(isAdvised(tips::bringAlong));
    ItemMng::SetItem(items::skinToken(1), 10, false);
    EXPECT_TRUE(isAdvised(tips::haveSewn));
    // Takes the tokens away again, so that the skin doesn't compete with the dragon for the first
    // place.
    ItemMng::SetItem(items::skinToken(1), 0, false);
    SettingMng::Set(settings::dragonLevel, 1);
    ItemMng::SetItem(items::bootPattern, 100, false);
    const std::vector<WayToGrow> all = waysToGrow();
    EXPECT_EQ(all.front().advice,
              LocalLanguage::GetTipsFormat(tips::dragonCanGrow, 1 + DragonManager::levelsInReach()))
        << "helps most";
    EXPECT_NE(all.front().gain, "");
    // The best comes first, which is what page() and the check of front() rely on.
    EXPECT_TRUE(std::ranges::is_sorted(all, std::greater(), &WayToGrow::worth));
    // Adds up prices per item over the whole selection. With 100,000 gold, two ways at 60,000 each
    // can be paid singly but not together, and such a pair must not be offered.
    std::map<int, int> spent;
    for (const WayToGrow& way : payableTogether(all)) {
        for (const auto& [item, count] : way.price) spent[item] += count;
    }
    for (const auto& [item, count] : spent) EXPECT_LE(count, ItemMng::ItemCount(item)) << "for all of them";
}

TEST_F(BattleEnd, SaysWhatDecidedADebate) {
    // One debate is altered step by step, and each new fact has to outweigh the reason found
    // before it. The percentages say how much more the winner's side had.
    sparring::choose();
    Scenes::load("PvpScene");
    while (!PvpSceneCtrl::Instance) world.run(World::stepSeconds);
    world.run(World::stepSeconds);
    PvpSceneCtrl& debate = *PvpSceneCtrl::Instance;
    const auto isSaid = [&debate](int tip, const std::string& percent = "") {
        return whatDecided(debate) == LocalLanguage::GetTipsFormat(tip, percent);
    };
    EXPECT_EQ(whatDecided(debate), "") << "he has left it";
    debate.gameTime = static_cast<float>(debate.stageSeconds + 1);
    EXPECT_TRUE(isSaid(tips::clockDecided));
    DragonCtrl& ours = *debate.GetDragonCtrl(true);
    ours.curHp = 0.0f;
    EXPECT_TRUE(isSaid(tips::littleDecided));
    // The other dragon now has twice the health of ours, which is 100 percent more.
    ours.maxHp = debate.GetDragonCtrl(false)->maxHp / 2.0f;
    EXPECT_TRUE(isSaid(tips::healthDecided, "100"));
    debate.GetPlayerCtrl(true)->typeDamage[1] = 1000.0;
    // 1500 against 1000 is only 50 percent more, less than the 100 for health. At 2500 it is 150
    // percent, and the hero becomes the reason.
    debate.GetPlayerCtrl(false)->typeDamage[1] = 1500.0;
    EXPECT_TRUE(isSaid(tips::healthDecided, "100")) << "still counts for more";
    debate.GetPlayerCtrl(false)->typeDamage[1] = 2500.0;
    EXPECT_TRUE(isSaid(tips::heroDecided, "150"));
    // Our towers have done nothing, so there is no share to reckon, and the tip goes without a
    // number. Once ours reach 1000, 4000 against it makes 300 percent more.
    debate.opponents.RecordTowerDamage(damageSources::tower(1), 4000.0);
    EXPECT_TRUE(isSaid(tips::noTowersDecided));
    debate.statistics.RecordTowerDamage(damageSources::tower(2), 1000.0);
    EXPECT_TRUE(isSaid(tips::towersDecided, "300"));
    // Now the other dragon has fallen and we have won. The larger damage of their hero and towers
    // can't explain that, so only health remains: half of theirs times six is three times as much,
    // or 200 percent more.
    std::swap(ours.curHp, debate.GetDragonCtrl(false)->curHp);
    ours.maxHp *= 6.0f;
    EXPECT_TRUE(isSaid(tips::healthWon, "200"));
}
