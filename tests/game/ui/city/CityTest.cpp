/*
 * Plays the city's panels for a new player: the map of stages with its doors, and the pages that
 * open by themselves when somebody comes back from a battle. The first kind of test sets the
 * progress, opens a panel and taps its buttons. The second sets how the last battle ended, clears
 * Config::hasCheckPop, calls CityPopUps::begin, and then closes each page and calls CheckPopUp for
 * the next. Progress, the chosen fight and the clock are shared state, so they have to be set
 * before the page that reads them opens.
 */
#include <algorithm>
#include <array>

#include "engine/input/Input.h"
#include "engine/template/Scenes.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/Player.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/names/errands.h"
#include "game/core/names/events/city.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/panels/city.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/shop.h"
#include "game/core/panels/HandCtrl.h"
#include "game/core/panels/RewardTipCtrl.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/events/keptRewards.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/rules/parts/RecvLockState.h"
#include "game/rules/parts/RedDotReceiver.h"
#include "game/rules/stages.h"
#include "game/ui/Newcomer.h"
#include "game/ui/PanelTest.h"
#include "game/ui/city/BtnLevelCtrl.h"
#include "game/ui/city/CityPopUps.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/parts/offers/NormalBoxCtrl.h"

namespace {
// The city's panels as they are packed, for a new player.
class CityTest : public PanelTest {
protected:
    // One short step lets the panel build itself before the test looks at it. The result is null
    // when it did not open, and the tests assert on that.
    Object* open(std::string_view panel) {
        GameMng::ShowPanel(panel);
        world.run(0.04f);
        return GameMng::GetPanel(panel);
    }
};
}  // namespace

TEST_F(CityTest, ShowsAsMuchOfTheRoadAsThePlayerHasReached) {
    const struct {
        int won;
        const char *next, *lastSeen, *hidden;
        bool hasPageBefore;
    } cases[] = {
        {0, "lv1", "lv6", "lv901", false},
        {19, "lv19", "lv19", "lv20", false},  // an errand stands beside the road
        {20, "lv20", "lv902", "lv25", true},
        {328, "lv310", "lv310", "lv295", true},
    };
    for (const auto& [won, next, lastSeen, hidden, hasPageBefore] : cases) {
        // The number counts errands as well as stages, so it runs ahead of the names on the road:
        // after 19 the next one is only lv19, because one errand took a place, and after 328 it is
        // lv310. From 20 on there is an earlier page to turn back to.
        SettingMng::Set(settings::highestStageOrder, won);
        ASSERT_TRUE(open(panels::stageMap));
        EXPECT_TRUE(seen(lastSeen)) << won;
        EXPECT_FALSE(seen(hidden)) << won;
        EXPECT_TRUE(seen("hero")) << won;
        tap(next);
        world.run(0.04f);
        EXPECT_TRUE(GameMng::GetPanel(panels::stageInfo)) << won;
        EXPECT_EQ(seen("btn_PreMap") != nullptr, hasPageBefore) << won;
        GameMng::ClearPanels();
        world.run(0.04f);
    }
}

TEST_F(CityTest, LeadsFromAMissionToTheNextStage) {
    SettingMng::Set(settings::missionIndex, 591);  // stage 189
    SettingMng::Set(settings::highestStage, 168);
    // The order is looked up, because it is not the same number as the stage once errands lie
    // between.
    SettingMng::Set(settings::highestStageOrder, db.StageTable(168)->Order);
    ASSERT_TRUE(open(panels::stageMap));
    // Turning back a page takes stage 169 out of sight, so that the mission has a page to turn.
    // The mission asks for stage 189, which is far out of reach, and must lead to the next one
    // that can be played.
    tap("btn_PreMap");
    ASSERT_FALSE(seen("lv169"));
    tap("btn_Mission");
    world.run(0.04f);
    EXPECT_TRUE(seen("lv169"));
    EXPECT_TRUE(sceneRoot().findInChildren<HandCtrl>());
    EXPECT_TRUE(seen("TipText")) << "all that there is to say about it";
}

TEST_F(CityTest, LeadsToAllThatItTellsOf) {
    for (const int item : {items::gold, items::techStone}) ItemMng::SetItem(item, 100'000, false);
    // Goes through the whole table, so that a feature added later is checked as well. Rows whose
    // index is not above 0 are left out.
    for (const UnlockFuncTable& feature : db.UnlockFuncTable()) {
        if (feature.Index > 0) EXPECT_TRUE(GuideMng::isWanted(feature.GuideId)) << "feature " << feature.Id;
    }
}

TEST_F(CityTest, FoldsAShelfWithTheBackKey) {
    // Far enough for both doors to be there, since the people's door needs more than the first
    // levels.
    SettingMng::Set(settings::highestStageOrder, 40);
    SettingMng::Set(settings::playerLevel, 8);
    ASSERT_TRUE(open(panels::stageMap));
    for (const char* button : {"btnPeople", "btnOffers"}) {
        tap(button);
        const Object* const shelf = seen(button)->parent()->child("shelf");
        ASSERT_TRUE(shelf->isActive()) << button;
        // The key has to fold the shelf and stop there. Were it passed on, the map would answer it
        // with a question of its own.
        Input::current().tapKey(Key::Back);
        world.run(0.2f);
        EXPECT_FALSE(shelf->isActive()) << button;
        EXPECT_FALSE(GameMng::GetPanel(panels::messageBox)) << button;
    }
}

TEST_F(CityTest, SlidesAllDoorsOutOfTheWayUntilAGuideNeedsOne) {
    SettingMng::Set(settings::highestStageOrder, 40);
    ASSERT_TRUE(open(panels::stageMap));
    world.run(1.1f);
    const Object* const door = seen("btnOffers");
    ASSERT_TRUE(door);
    // A door that has slid away still exists and can be found, so only its place on the canvas
    // tells whether it can be seen.
    const auto isInView = [door] {
        return Input::current().screen().canvas().contains(door->find<UiRect>()->centre());
    };
    tap("btnFold");
    world.run(0.5f);
    EXPECT_FALSE(isInView());
    fire(events::doorsUnfold);
    world.run(0.1f);
    EXPECT_TRUE(isInView());
}

TEST_F(CityTest, NamesTheMailWhileItIsTheOnlyDoorToPeople) {
    SettingMng::Set(settings::highestStageOrder, 3);
    // At level 1 the mail stands alone and is shown under its own name. At level 8 the door to
    // people takes its place, and the two may not be seen together.
    for (const int level : {1, 8}) {
        SettingMng::Set(settings::playerLevel, level);
        ASSERT_TRUE(open(panels::stageMap));
        EXPECT_EQ(seen("btnMail") != nullptr, level == 1);
        EXPECT_EQ(seen("btnPeople") != nullptr, level == 8);
    }
    GameMng::ClearPanels();
}

TEST_F(CityTest, PaysForAStageOnce) {
    ASSERT_TRUE(open(panels::stageMap));
    ItemMng::SetItem(items::stamina, 12, false);
    tap("lv1");
    world.run(0.04f);
    // Two taps with no step between them, as from an impatient thumb. There is stamina to spare
    // after the first, so a second payment would show in the count.
    tap("btnPlayerGame");
    tap("btnPlayerGame");
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), 12 - Config::PowerCost);
    EXPECT_EQ(BaseGameCtrl::stage(), 1);
}

TEST_F(CityTest, LetsNobodySetOutWithoutStamina) {
    ASSERT_TRUE(open(panels::stageMap));
    // One less than the price. Stage 7 is chosen beforehand only as a mark: if it is still there
    // afterwards, nobody has set out for stage 1.
    ItemMng::SetItem(items::stamina, Config::PowerCost - 1, false);
    chosenFight = Fight::at(7);
    tap("lv1");
    world.run(0.04f);
    tap("btnPlayerGame");
    world.run(0.1f);
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), Config::PowerCost - 1);
    EXPECT_EQ(BaseGameCtrl::stage(), 7);
}

TEST_F(CityTest, OpensTheStageThatWasLost) {
    for (const int reached : {settings::highestStage, settings::highestStageOrder})
        SettingMng::Set(reached, 6);
    ItemMng::SetItem(items::stamina, 20, false);
    // Stage 6 is the last that was won and 7 the one that was lost. Nothing is tapped on the map,
    // so the button below can only belong to the page that opened by itself.
    chosenFight = Fight::at(7);
    BaseGameCtrl::LastFightEntry = Fight::Road;
    GameMng::IsBackFromFail = true;
    Config::hasCheckPop = false;
    CityPopUps::begin();
    world.run(1.5f);
    tap("btnPlayerGame");
    EXPECT_EQ(ItemMng::ItemCount(items::stamina), 20 - Config::PowerCost);
}

TEST_F(CityTest, OffersABattleThatWasInterrupted) {
    for (const bool goesOn : {false, true}) {
        CacheUserData::UpdateGameData(R"({"stage":12,"diff":-1,"stageType":0})");
        // A mark again: it turns into 12 only when the stored battle is really taken up.
        chosenFight = Fight::at(1);
        CityPopUps::begin();
        world.run(1.0f);
        ASSERT_TRUE(GameMng::GetPanel(panels::messageBox));
        // The back key counts as going on, and only the cancel button gives the battle up and
        // empties the record.
        goesOn ? Input::current().tapKey(Key::Back) : tap("btnCancel");  // who only leaves loses nothing
        world.run(0.3f);
        EXPECT_EQ(BaseGameCtrl::stage(), goesOn ? 12 : 1);
        EXPECT_EQ(CacheUserData::GameData().empty(), !goesOn);
    }
    // Something that cannot be read must be passed over quietly, without a question about a battle
    // that cannot be continued.
    CacheUserData::UpdateGameData("a torn record");
    CityPopUps::begin();
    world.run(0.04f);
    EXPECT_FALSE(GameMng::GetPanel(panels::messageBox));
}

TEST_F(CityTest, PaysAChestAsItOpens) {
    // Each chest gets a counter of its own, which it holds by reference, so the counters have to
    // outlive the chests. Opening one is worth 50 gold.
    const auto make = [](int& claimed) {
        NormalBoxCtrl* const chest = Template::find("Assets/prefabs/UIPrefabs/NormalBox.prefab")
                                         ->create(&GameMng::GetCanvas(0))
                                         .find<NormalBoxCtrl>();
        chest->init(NormalBoxCtrl::Claimable, "2|50", [&claimed] { ++claimed; });
        return chest;
    };
    int first = 0, second = 0;
    NormalBoxCtrl* const left = make(first);
    NormalBoxCtrl* const opened = make(second);
    world.run(0.04f);
    left->find<Button>()->click();
    opened->find<Button>()->click();
    world.run(0.2f);
    // Hidden 0.2 seconds after the tap, while it is still opening. Neither chest may pay now, and
    // both must be ready to be tapped again.
    left->object().setActive(false);
    world.run(2.0f);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 0)
        << "the page was turned before one was open, and the other waited for it";

    opened->find<Button>()->click();
    world.run(2.0f);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 50);
    left->object().setActive(true);
    world.run(2.0f);
    left->find<Button>()->click();
    world.run(0.2f);
    // This time the chest is destroyed while it opens. Its reward must not arrive later without
    // it, so the gold stays at 50 and its counter at 0.
    destroyNow(&left->object());
    world.run(2.0f);
    EXPECT_EQ(ItemMng::ItemCount(items::gold), 50) << "left again";
    EXPECT_EQ(first, 0);
    EXPECT_EQ(second, 1);
}

TEST_F(CityTest, LocksADoorUntilThePlayerIsReadyForIt) {
    SettingMng::Set(settings::playerLevel, 5);
    ASSERT_TRUE(open(panels::mainCity));
    // Looks for the lock anew each time, because it is gone for good once it has sprung open.
    const auto lockOnClub = [] { return seen("btnPvp")->findInChildren<RecvLockState>(); };
    lockOnClub()->find<Button>()->click();
    world.run(0.04f);
    EXPECT_EQ(seen("TipText")->findInChildren<Text>()->text(), UnlockFuncMng::whatOpens(UnlockFuncIdx::Pvp));

    // Enough for the club. The lock may not vanish at once, so it is still there after one step
    // and has left after two seconds.
    SettingMng::Set(settings::playerLevel, 17);
    world.run(0.04f);
    EXPECT_TRUE(lockOnClub()) << "it springs open before his eyes";
    world.run(2.0f);
    EXPECT_FALSE(lockOnClub());
}

TEST_F(CityTest, GoesFromAVictoryToTheNextStageWithOnePageBetweenAtMost) {
    // won is the stage just played and reached is how far the player had come. next is the stage
    // whose page must open in the end, with 0 for none, and pages is how many others may come
    // before it.
    const struct {
        const char* why;
        int won, reached, next, pages;
    } cases[] = {
        {"the map itself is new", 1, 0, 0, 0},
        {"the first gear comes", 1, 1, 2, 1},
        {"a new one", 3, 3, 4, 1},
        {"an old one again", 3, 12, 4, 1},
        {"the errand behind it is done", 6, 12, 7, 1},
        {"or not", 6, 6, 901, 1},
    };
    CacheUserData::UpdateStageSuggest(99);  // nothing is offered
    StatMng::Record(stats::offersBought, 1);
    for (const auto& [why, won, reached, next, pages] : cases) {
        SettingMng::Set(settings::highestStage, reached > 0 ? won : 0);
        SettingMng::Set(settings::highestStageOrder, reached);
        // Kept at 1 or more, since even somebody who has reached nothing has a first stage to
        // play.
        SettingMng::Set(settings::newStageOrder, std::max(next, 1));
        chosenFight = Fight::at(won);
        GameMng::IsBackFromSucc = true;
        Config::hasCheckPop = false;
        const auto isOpen = [] { return GameMng::GetPanel(panels::stageInfo); };
        int seen = 0;
        // begin is called once, and CheckPopUp after each page that was closed. Five turns are
        // more than the expected pages need, so a page too many is counted and does not end the
        // loop early.
        for (int turn = 0; turn < 5 && !isOpen(); ++turn) {
            turn == 0 ? CityPopUps::begin() : CityPopUps::CheckPopUp();
            world.run(1.0f);  // some come after a breath
            if (isOpen() || !GameMng::GetPanel("")) continue;
            ++seen;
            GameMng::ClearPanels();
            // The guide's page was closed from outside, so its flag is taken back by hand;
            // otherwise the next look would find a guide still running.
            GuideMng::IsGuiding = false;
            world.run(0.04f);
        }
        EXPECT_EQ(seen, pages) << why;
        ASSERT_EQ(isOpen() != nullptr, next > 0) << why;
        if (!isOpen()) continue;
        const std::string title = isOpen()->descendant("levelName")->find<Text>()->text();
        // The point after the name matters: without it stage 1 would also match a title that
        // begins with 10.
        EXPECT_TRUE(title.starts_with(stages::name(*ExcelDB::Instance().StageTable(next)) + "."))
            << why << title;
        GameMng::ClearPanels();
        world.run(0.04f);
    }
}

TEST_F(CityTest, TellsOnceHowTheStoryEnds) {
    const int last = db.StageTable(Config::StageCount)->Order;
    // Four looks in all: with the last stage still ahead there is nothing both times, and once it
    // is won the page comes the first time and not the second.
    for (const bool isOver : {false, true}) {
        SettingMng::Set(settings::highestStageOrder, isOver ? last : last - 1);
        SettingMng::Set(settings::newStageOrder, isOver ? last + 1 : last);
        for (const bool isTold : {isOver, false}) {
            Config::hasCheckPop = false;
            CityPopUps::CheckPopUp();
            world.run(0.1f);
            EXPECT_EQ(GameMng::GetPanel(panels::lastPage) != nullptr, isTold);
            GameMng::ClearPanels();
        }
    }
}

TEST_F(CityTest, OpensNoStageAfterAnErrand) {
    for (const int setting : {settings::highestStage, settings::highestStageOrder, settings::newStageOrder})
        SettingMng::Set(setting, 5);
    chosenFight = Fight::at(errands::gold);
    BaseGameCtrl::LastFightEntry = Fight::Errand;
    GameMng::IsBackFromSucc = true;
    Config::hasCheckPop = false;
    CityPopUps::begin();
    // The entry is changed before the pages are closed, as it would be by then. From here on only
    // the battle itself can tell that it was an errand, and the next stage must stay shut.
    BaseGameCtrl::LastFightEntry = Fight::Road;  // the list of errands has opened
    for (int closed = 0; closed < 4; ++closed) {
        GameMng::ClearPanels();
        GuideMng::IsGuiding = false;
        CityPopUps::CheckPopUp();
        world.run(1.0f);
        EXPECT_FALSE(GameMng::GetPanel(panels::stageInfo)) << closed;
    }
}

TEST_F(CityTest, ReturnsToTheListOfErrandsAlsoAfterALesson) {
    constexpr int todaysTasks = 17;
    Newcomer player{world};
    SettingMng::Set(settings::highestStageOrder, 12);
    SettingMng::Set(settings::playerLevel, 5);
    Config::hasCheckPop = true;  // nobody greets
    BaseGameCtrl::LastFightEntry = Fight::Road;
    Scenes::load("MainCityScene");
    player.wait(1.0f);
    // The lesson is played to its end before the errand. What it leaves behind must not keep the
    // list from opening when the scene is loaded again.
    GuideMng::Instance().StartGuide(todaysTasks);
    ASSERT_TRUE(player.goOnUntil([] { return !GuideMng::IsGuiding; }, {"touch"})) << player.screen();
    BaseGameCtrl::LastFightEntry = Fight::Errand;
    Scenes::load("MainCityScene");
    player.wait(1.0f);
    EXPECT_TRUE(GameMng::GetPanel(panels::challenges)) << player.screen();
}

TEST_F(CityTest, KeepsAPageInSightForWhoTurnsBackAtOnce) {
    Config::hasCheckPop = true;
    BaseGameCtrl::LastFightEntry = Fight::Road;
    Scenes::load("MainCityScene");
    Newcomer{world}.wait(1.0f);
    // Leaves the map and turns back with no step between, so the first change of pages has no time
    // to finish. It must not go on fading the page that is wanted again.
    for (const char* tab : {"btnStore", "btnCombat"}) findControl(tab)->find<Button>()->click();
    const Object* const map = sceneRoot().descendant("Panel_Combat");
    ASSERT_TRUE(map && map->isActive());
    EXPECT_EQ(map->find<CanvasGroup>()->alpha(), 1.0f);
}

TEST_F(CityTest, TellsOfAPresentThatHasBecomeDueMeanwhile) {
    TimeMng::SetServerTime(1'000'000'000);
    SettingMng::Set(settings::onlineGiftSince, TimeMng::Now());
    SettingMng::Set(settings::highestStageOrder, 1);
    Object* const map = open(panels::stageMap);
    tap("btnPresents");
    const Object& dot =
        *sceneRoot().descendant("btnOnlineBox")->findInChildren<RedDotReceiver>()->object().child("dot");
    world.run(1.1f);
    EXPECT_FALSE(dot.isActive());
    // The map is hidden while the clock moves on by 70 seconds, so the dot cannot have counted
    // them itself. It has to look at the time again when it returns.
    map->setActive(false);
    world.run(0.1f);
    TimeMng::deltaSeconds = 70;
    map->setActive(true);
    world.run(2.1f);
    EXPECT_TRUE(dot.isActive());
    tap("btnOnlineBox");
    world.run(0.1f);
    EXPECT_FALSE(dot.isActive()) << "it was taken";
    // The shift is shared by whoever reads the clock, so it is taken back before another test
    // runs.
    TimeMng::deltaSeconds = 0;
}

TEST_F(CityTest, OpensOneOfferADayByItselfAndKeepsTheOthersBehindTheirDoors) {
    // Noon of day 20000 in seconds, 1,728,043,200, which with the days added below still fits into
    // an int. The middle of a day keeps the small shifts clear of midnight.
    constexpr int noon = 20000 * 86400 + 43200;
    SettingMng::Set(settings::stageGuide, 15);  // none comes first
    SettingMng::Set(settings::highestStageOrder, 12);
    SettingMng::Set(settings::newStageOrder, 13);
    SettingMng::Set(settings::highestStage, 11);
    SettingMng::Set(settings::nextSignIn, noon + 2 * 86400);
    StatMng::Record(stats::offersBought, 1);  // no welcome gifts
    BaseGameCtrl::LastFightEntry = Fight::Road;
    const struct {
        const char* why;
        int time;
        bool opens;
    } cases[] = {{"something else has opened today", noon - 600, false},
                 {"the next day", noon + 86400, true},
                 {"and never again", noon + 2 * 86400, false}};
    // Midnight after the first case. At 10 minutes before noon the offer has to wait, a day later
    // it may open, and another day later it has had its turn.
    SettingMng::Set(settings::nextOfferByItself, noon + 43200);
    for (const auto& [why, time, opens] : cases) {
        TimeMng::SetServerTime(time);
        SettingMng::Set(settings::dailyGiftsShown, time);
        SettingMng::Set(settings::failureOffer, 0);
        GameMng::IsBackFromFail = true;
        Config::hasCheckPop = false;
        CityPopUps::begin();
        world.run(0.04f);
        const bool hasOpened = GameMng::GetPanel(panels::defeatOffer);
        // Many looks, each after the last page was closed, because the offer may not come late
        // either, when the player is already doing something else.
        for (int looks = 0; looks < 20; ++looks) {
            GameMng::ClearPanels();
            CityPopUps::CheckPopUp();
            world.run(0.04f);
            EXPECT_FALSE(GameMng::GetPanel(panels::guideTip)) << "no time for news";
            EXPECT_FALSE(GameMng::GetPanel(panels::defeatOffer)) << why << ": he has begun something";
        }
        GameMng::ClearPanels();
        world.run(0.04f);
        EXPECT_EQ(hasOpened, opens) << why;
        // Its time runs from the defeat even when it did not open by itself, for it still waits
        // behind its door. The setting was cleared above, so the value can only come from this
        // round.
        EXPECT_NEAR(SettingMng::Get(settings::failureOffer), time, 2) << why << ": it runs all the same";
    }
}

TEST_F(CityTest, OpensAnOfferADayWhereARegionHasEndedAndNoneAtTheStart) {
    constexpr int day = 86400, noon = 20000 * day + day / 2, last = 38;
    SettingMng::Set(settings::stageGuide, 99);
    SettingMng::Set(settings::highestStageOrder, db.StageTable(last)->Order);
    SettingMng::Set(settings::newStageOrder, db.StageTable(last)->Order + 1);
    SettingMng::Set(settings::highestStage, last);
    SettingMng::Set(settings::piggyBank, 1'000'000);
    SettingMng::Set(settings::nextSignIn, noon + 9 * day);
    // Half an hour before the first case, which therefore falls into the first hour. The cases
    // after it are at least 90 minutes in.
    SettingMng::Set(settings::firstEntry, noon - 1800);
    SettingMng::Set(settings::dailyGiftsShown, noon - day);
    const std::array all{panels::dailyGifts.name, panels::stageAdvice.name, panels::piggyBank.name};
    const struct {
        const char* why;
        int time;
        bool hasWon;
        std::string_view opens;
    } cases[] = {{"his first hour", noon, true, ""},
                 {"the start of the game", noon + 3600, false, ""},
                 {"what the boss has left", noon + 3600, true, panels::stageAdvice.name},
                 {"something has opened today", noon + 7200, true, ""},
                 {"the next day", noon + day, true, panels::piggyBank.name},
                 {"one more", noon + 2 * day, true, panels::dailyGifts.name},
                 {"he knows all of them", noon + 3 * day, true, ""}};
    for (const auto& [why, time, hasWon, opens] : cases) {
        // Takes the save across a restart: what is only remembered while the game runs is dropped,
        // and what was stored goes on. Each case therefore knows which offers the earlier ones
        // have opened, and their order matters.
        const PlayerSave save = ExcelDB::ownSave();
        Player::leave();
        ExcelDB::ownSave() = save;
        TimeMng::SetServerTime(time);
        DailyLimitMng::CheckReset(time);  // the clock does it
        BaseGameCtrl::LastFightEntry = Fight::Road;
        chosenFight = Fight::at(last);
        GameMng::IsBackFromSucc = hasWon;
        Config::hasCheckPop = false;
        std::string seen;
        CityPopUps::begin();
        for (int looks = 0; looks < 4; ++looks) {
            world.run(1.0f);
            // Names are joined together, so two offers in one round, or one that opened twice,
            // would not match the single name that is expected.
            for (const std::string_view offer : all) seen += GameMng::GetPanel(offer) ? offer : "";
            GameMng::ClearPanels();
            GuideMng::IsGuiding = false;
            CityPopUps::CheckPopUp();
        }
        EXPECT_EQ(seen, opens) << why;
    }
}

TEST_F(CityTest, GreetsWhoeverStartsTheGameWithOnePresentAtMost) {
    // Set far ahead, so that no guide opens a page in place of the present.
    for (const int guides : {settings::stageGuide, settings::levelGuide}) SettingMng::Set(guides, 99);
    SettingMng::Set(settings::highestStageOrder, 50);
    SettingMng::Set(settings::newStageOrder, 51);
    keptRewards::keep("1|2|50");
    Config::hasCheckPop = false;
    CityPopUps::begin();
    world.run(0.2f);
    EXPECT_FALSE(GameMng::GetPanel("")) << "the map comes first";
    world.run(1.5f);
    EXPECT_TRUE(GameMng::GetPanel(panels::rewards));
    // Only the first present may come by itself. The five looks that follow would find a second
    // one, even if it waited for the first to be closed.
    for (int looks = 0; looks < 5; ++looks) {
        GameMng::ClearPanels();
        CityPopUps::CheckPopUp();
        world.run(1.0f);
        EXPECT_FALSE(GameMng::GetPanel("")) << "signing in waits behind its door";
    }
}

TEST_F(CityTest, KeepsOffersFromWhoeverHasComeBackToAList) {
    SettingMng::Set(settings::stageGuide, 15);
    SettingMng::Set(settings::highestStageOrder, 40);
    SettingMng::Set(settings::newStageOrder, 40);
    TimeMng::SetServerTime(20000 * 86400 + 43200);
    SettingMng::Set(settings::nextSignIn, TimeMng::NextDay());
    // The list is open before the pages are checked, as it is for somebody who has just come back
    // to it from an errand. A victory would otherwise be a good moment for an offer.
    open(panels::challenges);
    BaseGameCtrl::LastFightEntry = Fight::Errand;
    GameMng::IsBackFromSucc = true;
    Config::hasCheckPop = false;
    const auto offers = [] {
        int open = 0;
        for (const std::string_view offer : {panels::dailyGifts.name, panels::firstRecharge.name})
            open += GameMng::GetPanel(offer) != nullptr;
        return open;
    };
    for (int looks = 0; looks < 4; ++looks) {
        CityPopUps::CheckPopUp();
        world.run(0.1f);
        EXPECT_EQ(offers(), 0) << looks;
        GameMng::ClearPanels();
        GuideMng::IsGuiding = false;
    }
}

TEST_F(CityTest, TellsHowGoodThatIsWhichOthersHaveFound) {
    const struct {
        int source, kind;
        const char *reward, *quality;
    } cases[] = {{sources::limitedDraw, 2, "5|4", ">Epic<"},
                 {sources::equipMerge, 2, "5|6", ">Epic+2<"},
                 {sources::equipMerge, 2, "5|14", ">Divine<"},
                 {sources::gemMerge, 4, "1|5", ">Mythic<"}};
    // The second number of the reward decides the name: for gear 4 is Epic, 6 is Epic+2 and 14 is
    // Divine. The brackets belong to the marks around the word, so that Epic alone is not found in
    // Epic+2.
    for (const auto& [source, kind, reward, quality] : cases) {
        const std::string line = RewardTipCtrl::GetTip(source, kind, reward, "Ana");
        EXPECT_NE(line.find(quality), line.npos) << line;
    }
}
