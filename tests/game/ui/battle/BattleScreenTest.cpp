/*
 * Plays the battle screen as somebody with a thumb would, and checks what the battle then holds:
 * skills, tower plans, diamonds, ink and the speed of time. Most tests push a level or an event
 * into the running battle, let panel() run the world until the page has come, click its cards, and
 * read the result from battle, the hero or the item counts. Battle, hero, settings and items are
 * shared state, so what a battle must know at its start is set before it is begun. Steps within a
 * test build on each other and cannot be reordered freely.
 */
#include <set>

#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UiRect.h"
#include "game/battle/BattleTest.h"
#include "game/battle/cards/heldCards.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/BattlePet.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Config.h"
#include "game/core/names/badDays.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/items.h"
#include "game/core/names/orbs.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/progress.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/battle/SkillDisplayItemBase.h"
#include "game/ui/battle/SkillsDisplayItem.h"
#include "game/ui/battle/TowerDisplayItemCtrl.h"
#include "game/ui/battle/cardWords.h"
#include "game/ui/battle/skillLooks.h"

namespace {
// Gives each test an empty battle of stage 9 and the few helpers that most of them need. A test
// that wants other settings at the start of its battle has to write them and begin another one,
// because the constructor has already begun this one.
class BattleScreen : public BattleTest {
protected:
    BattleScreen() {
        KeyValueStore::instance().set("speed_nor", 0);
        // Nine is just below the ten that opens faster play, so a tap on the speed button changes
        // nothing unless a test raises this. It has to be set before the battle begins.
        SettingMng::Set(settings::highestStage, 9);
        SettingMng::Set(settings::highestStageOrder, 9);
        battle = &beginEmpty(9);
        // With no breath the next page follows the last at once, so tests can ask for it after the
        // half second in panel(). A longer breath puts a stretch of fighting between pages, which
        // LetsHerFightForAWhileBetweenTwoPages sets up for itself.
        battle->choices.breath = 0.0f;
        battle->choices.mostInPause = 2;  // as at night
    }
    // Returns null when no such panel is open, so the same call proves that one has come and that
    // one has gone. Each call lets half a second pass, which counts towards every delay a test
    // measures; where no time may pass, PanelMng::GetPanel is asked directly.
    Object* panel(std::string_view name) {
        world.run(0.5f);  // it has come, or gone
        return PanelMng::GetPanel(name);
    }
    // Clicks the button itself and sends no touch through Input, so nothing that guards against
    // stray thumbs is tried here. The named button has to exist below the object, for the result
    // of the search is used unchecked.
    static void tap(Object& in, const char* button) { in.descendant(button)->find<Button>()->click(); }
    // Works for the hero's cards and for those of towers, as both are found by their common base.
    // The pointers lead into the panel and are of use only as long as its cards exist, so tests
    // fetch them anew for each page.
    static std::vector<Button*> cards(Object& choice) {
        std::vector<Button*> all;
        for (SkillDisplayItemBase* card : choice.findAllInChildren<SkillDisplayItemBase>(true))
            all.push_back(&card->button());
        return all;
    }
    // Counts how often cards for towers were taken, not how many kinds there are: one card taken
    // twice and another taken once make 3. That is why the tests can expect exactly one more for
    // each choice, even when the same card comes again.
    int plans() const {
        int sum = 0;
        for (const auto& [card, times] : battle->side().dic_towerSkillTimes) sum += times;
        return sum;
    }

    // Tests that begin or load another battle assign it here again, so that the helpers and the
    // later steps speak to the new one.
    Ref<GameCtrl> battle;
};
}  // namespace

// Two of four cards, so often for the hero and then for towers.
TEST_F(BattleScreen, GoesOnOnceAllDraftsAreMade) {
    constexpr int times = 2;
    // The hero's cards can end in either of two lists, so the check at the end adds both together.
    // It asks only for growth, since a card may also raise a skill that is held already.
    const std::size_t before = playerCtrl::Instance->skillList.size();
    battle->draftSkills(times);
    // The hero's draft has to be finished before the one for towers is looked for. With times at
    // 2, each panel is confirmed twice, and after that it must have left by itself.
    for (const std::string_view draft :
         {panels::challengeSkillChoice.name, panels::challengeTowerSkillChoice.name}) {
        Object* const choice = panel(draft);
        ASSERT_TRUE(choice) << draft;
        for (int time = 0; time < times; ++time) {
            EXPECT_FALSE(BaseGameCtrl::isPlaying());
            for (Button* card : cards(*choice)) card->click();  // only two stay marked
            tap(*choice, "btnConfrim");
            world.run(0.6f);  // the next cards have been dealt
        }
        EXPECT_FALSE(panel(draft)) << draft;
    }
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_GT(playerCtrl::Instance->skillList.size() + playerCtrl::Instance->passiveSkillList.size(), before);
    // Two cards stay marked in each of the two rounds for towers, so 2 * 2 = 4 plans are held, and
    // the hero's rounds add none to them.
    EXPECT_EQ(plans(), 2 * times);
}

TEST_F(BattleScreen, KeepsWhatIsMarkedInAllDraftsAtOnce) {
    constexpr int times = 3;
    battle->draftSkills(times);
    // One tap here answers every round of both drafts. No card is clicked and the panel for towers
    // is not touched, so the cards must come with marks already set; three rounds of two give 6
    // plans.
    tap(*panel(panels::challengeSkillChoice), "btnKeepAll");
    world.run(1.5f);
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_EQ(plans(), 2 * times);
}

TEST_F(BattleScreen, GivesOneCardForEachLevelHoweverFastSomebodyTaps) {
    const int before = plans();
    // Two levels are owed at once, and each must bring a page of its own. The loop then looks for
    // before + 1 after the first page and before + 2 after the second.
    battle->choices.CrystalLevelUp(2, true);
    for (int level = 1; level <= 2; ++level) {
        Object* const choice = panel(panels::towerSkillChoice);
        ASSERT_TRUE(choice) << level;
        EXPECT_FALSE(BaseGameCtrl::isPlaying());
        // Clicks all cards of the page with no step of the world between them. Only the first
        // click may count; if the others did too, the sum would run ahead of the level.
        for (Button* card : cards(*choice)) card->click();
        EXPECT_EQ(plans(), before + level);
    }
    EXPECT_FALSE(panel(panels::towerSkillChoice));
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
}

TEST_F(BattleScreen, LetsHerFightForAWhileBetweenTwoPages) {
    constexpr float breath = 9.0f, speed = 2.0f;
    Choices& choices = battle->choices;
    choices.breath = breath;
    // One page for each pause means that play has to go on after every single one, even though
    // four are owed.
    choices.mostInPause = 1;
    battle->mTimesScale = speed;
    choices.LevelUp(2);
    choices.CrystalLevelUp(1, true);
    choices.showScroll(1, false);
    // The order in which the pages must come, which is not the order in which they were asked for:
    // the hero's second card waits until the tower's card and the scroll have had their turn.
    const std::string_view pages[] = {panels::skillChoice.name, panels::towerSkillChoice.name,
                                      panels::skillScroll.name, panels::skillChoice.name};
    for (const std::string_view name : pages) {
        Object* const page = panel(name);
        ASSERT_TRUE(page) << name;
        world.run(1.0f);
        // Clicks whatever the page has, because the scroll has to be closed as well and is not
        // answered by choosing one of a few cards.
        for (Button* button : page->findAllInChildren<Button>(true)) button->click();
        world.run(1.0f);
        ASSERT_TRUE(BaseGameCtrl::isPlaying()) << name;
        // Starts at 1 for the second that has already been run since the clicks. The loop adds
        // world steps, which do not grow with the battle's speed: a breath of 9 must last for more
        // than 8 of these seconds at double speed, while one counted in battle time would be over
        // after 4.5. After the last page nothing interrupts, and the loop ends at 18.
        float played = 1.0f;
        for (; BaseGameCtrl::isPlaying() && played < 2.0f * breath; played += World::stepSeconds)
            world.run(World::stepSeconds);
        EXPECT_GT(played, breath - 1.0f) << name << ": seconds count as the player feels them";
    }
}

TEST_F(BattleScreen, BringsTheCardOfANearlyReachedLevelAlongAndNoneForItLater) {
    playerCtrl& hero = *playerCtrl::Instance;
    const float level = static_cast<float>(ExcelDB::Instance().PlayerExpTable(hero.m_Level)->Exp);
    // An ASSERT inside a lambda leaves only the lambda, so the test itself goes on after a failure
    // here. The second that is run at the end gives the next page time to come.
    const auto choose = [this](std::string_view name) {
        Object* const choice = panel(name);
        ASSERT_TRUE(choice) << name;
        cards(*choice).front()->click();
        world.run(1.0f);
    };
    // Seven tenths of the level are reached, so no card is due yet. The tower's page that follows
    // must bring the hero's along, to spare a second interruption soon afterwards.
    hero.OwnExp(0.7f * level);
    battle->choices.CrystalLevelUp(1, true);
    choose(panels::towerSkillChoice);
    choose(panels::skillChoice);
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    // What is kept must also tell that the coming level has had its card. The lists are emptied
    // and then filled from kept alone, so the knowledge cannot come from anything left in memory.
    const std::vector<int> kept = battle->choices.left(false);
    battle->choices.chooseLater({}, {});  // as after a restart
    battle->choices.chooseLater(kept, {});
    // With 0.7 from before this makes 1.1 levels, enough to reach level 2. Its card was taken
    // early, so none may come now.
    hero.OwnExp(0.4f * level);
    EXPECT_EQ(hero.m_Level, 2);
    EXPECT_FALSE(panel(panels::skillChoice)) << "it has been chosen";
    // The row is read for level 2 by now, so this is enough for the level after it, whose card
    // nobody has had.
    hero.OwnExp(static_cast<float>(ExcelDB::Instance().PlayerExpTable(hero.m_Level)->Exp));
    EXPECT_TRUE(panel(panels::skillChoice)) << "the next one";
}

TEST_F(BattleScreen, LetsABossComeAndWrenFallBeforeAnyCards) {
    constexpr int boss = 1;
    // Fires an event, owes the hero a card and tells whether the page stayed away for the half
    // second in panel(). Whatever the answer, it then gives the page ten seconds to come and
    // closes it, so that each call starts with nothing owed.
    const auto waitsAfter = [this](const auto& happens) {
        happens();
        battle->choices.LevelUp(1);
        const bool isWaiting = !panel(panels::skillChoice);
        world.run(10.0f);
        cards(*panel(panels::skillChoice)).front()->click();
        world.run(1.0f);
        return isWaiting;
    };
    EXPECT_TRUE(waitsAfter([] { fire(events::waveAnnounced, true); }));
    EXPECT_TRUE(waitsAfter([] { fire(events::bossAppeared, boss, boss); }));
    // At 0.5 the boss holds no cards back, at 0.1 it does, and the same 0.1 a second time does
    // not. These lines depend on their order, because the second 0.1 is let through only on
    // account of the first.
    EXPECT_FALSE(waitsAfter([] { fire(events::bossHurt, boss, 0.5f); }));
    EXPECT_TRUE(waitsAfter([] { fire(events::bossHurt, boss, 0.1f); }));
    EXPECT_FALSE(waitsAfter([] { fire(events::bossHurt, boss, 0.1f); })) << "some stand for long";
    EXPECT_TRUE(waitsAfter([] { fire(events::bossDied, boss); }));
    EXPECT_TRUE(waitsAfter([] { fire(events::roleDied, 0); })) << "who was too much for Wren is read first";
}

// Wren steers with a thumb that nobody lifts for a card: it takes none.
TEST_F(BattleScreen, HearsNoThumbThatStillSteersWhenCardsCome) {
    const auto cardAt = [this] { return cards(*panel(panels::towerSkillChoice))[1]->rect().centre(); };
    battle->choices.CrystalLevelUp(1, true);
    // The first page is opened only to learn where a card lies, since touches need a place and not
    // a button. It is the second card, so the click on the first one that closes this page is no
    // part of the test.
    const Vec2 place = cardAt();
    cards(*panel(panels::towerSkillChoice)).front()->click();
    world.run(1.0f);

    const int before = plans();
    Input& input = Input::current();
    // Press and release get a moment of their own, so that the world can see them as two events.
    // The time given is the wait before the tap.
    const auto tapAfter = [&](float seconds) {
        world.run(seconds);
        input.press(place);
        world.run(0.04f);
        input.release(place);
        world.run(0.04f);
    };
    // The thumb goes down before the page exists and is lifted above a card, which must not count
    // as a tap. A whole tap 0.1 seconds later is still too early; the next one comes more than two
    // seconds after the page was asked for, and takes exactly one card.
    input.press(place);
    world.run(0.1f);
    battle->choices.CrystalLevelUp(1, true);
    world.run(0.1f);
    input.release(place);
    tapAfter(0.1f);
    EXPECT_EQ(plans(), before);
    tapAfter(2.0f);
    EXPECT_EQ(plans(), before + 1) << "by now he has seen them";
}

TEST_F(BattleScreen, TakesATapInTheFrameThatBringsAPanel) {
    // The touch and the key follow without a step of the world between, so they meet the scroll in
    // the very frame in which it is made. It must still be there half a second later.
    battle->choices.showScroll(3, false);
    Input::current().press({});
    Input::current().release({});
    Input::current().tapKey(Key::Back);
    EXPECT_TRUE(panel(panels::skillScroll));
}

// For a moment after a choice the battle's own buttons can be tapped again.
TEST_F(BattleScreen, StandsBehindThePausePanelThoughAChoiceCloses) {
    battle->choices.LevelUp(1);
    Object* const choice = panel(panels::skillChoice);
    // The tower's card is owed while the hero's page is still open, so it is next in line at the
    // moment the pause button is tapped.
    battle->choices.CrystalLevelUp(1, true);
    cards(*choice).front()->click();
    tap(sceneRoot(), "btnPause");
    Object* const pause = panel(panels::pause);
    ASSERT_TRUE(pause);
    ASSERT_FALSE(PanelMng::GetPanel(panels::skillChoice));
    // Closing the choice would normally let the battle go on. Here the pause came in between, and
    // must keep both the time and the next page back until the player goes on.
    EXPECT_FALSE(BaseGameCtrl::isPlaying());
    EXPECT_FALSE(PanelMng::GetPanel(panels::towerSkillChoice)) << "the next one waits, too";
    tap(*pause, "btnGoOn");
    cards(*panel(panels::towerSkillChoice)).front()->click();
    EXPECT_FALSE(panel(panels::towerSkillChoice));
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
}

// Or he would be hit while he reads, by what he could not see coming.
TEST_F(BattleScreen, KeepsBlowsWaitingWhileSomebodyChooses) {
    bool hasLanded = false;
    // The blow would land after 0.3 seconds, and panel() runs 0.5, so without the pause it would
    // have landed before the first check. Once the choice is closed, its remaining time has to run
    // out as usual.
    warnings::CircleAlert2(0.3f, {}, 1.0f, [&hasLanded](Vec2) { hasLanded = true; });
    battle->choices.LevelUp(1);
    Object* const choice = panel(panels::skillChoice);
    ASSERT_TRUE(choice);
    EXPECT_FALSE(hasLanded);
    cards(*choice).front()->click();
    EXPECT_FALSE(panel(panels::skillChoice));
    world.run(0.3f);
    EXPECT_TRUE(hasLanded);
}

TEST_F(BattleScreen, SellsOtherCardsForMoreEachTimeAndAllThreeOnce) {
    // The sum holds two refreshes at 40 and 50, all three cards at 150, and 80 that are left for
    // the second panel. The checks follow it down: 320, 280, 230, 80.
    ItemMng::SetItem(items::diamonds, 40 + 50 + 150 + 80, false);
    battle->choices.LevelUp(1);
    Object* const choice = panel(panels::skillChoice);
    ASSERT_TRUE(choice);
    const auto offered = [choice] {
        std::set<int> skills;
        for (const SkillDisplayItemBase* card : choice->findAllInChildren<SkillDisplayItemBase>(true))
            skills.insert(card->skill());
        return skills;
    };
    std::set<int> seen = offered();
    tap(*choice, "btnRefreshDiam");
    EXPECT_EQ(offered(), seen) << "the first time it asks";
    tap(*panel(panels::spending), "btnConfirm");
    // merge takes over only the skills that are not in seen yet. Three old ones and three new ones
    // give 6, and a single card that came back would leave 5.
    seen.merge(offered());
    EXPECT_EQ(seen.size(), 6u) << "all three are others";
    tap(*choice, "btnRefreshDiam");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 150 + 80);
    EXPECT_EQ(battle->choices.refreshCount, 2);
    tap(*choice, "btnClaimAllDiam");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 150 + 80) << "so much never goes by a stray tap";
    Object* const question = panel(panels::spending);
    ASSERT_TRUE(question);
    // The second confirmation and the two taps after it come before the page has had time to
    // leave. None of them may be paid for: 230 - 150 leaves 80, and that has to stay.
    tap(*question, "btnConfirm");
    tap(*question, "btnConfirm");
    tap(*choice, "btnClaimAllDiam");
    tap(*choice, "btnRefreshDiam");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 80);

    battle->choices.CrystalLevelUp(1, true);
    // This name hides the fixture's plans() for the rest of the test.
    Object* const plans = panel(panels::towerSkillChoice);
    ASSERT_TRUE(plans);
    // Costs 40 of the 80 and asks nothing. The 40 that remain are too few for all three cards, so
    // the tap after it changes nothing.
    tap(*plans, "btnRefreshDiam");
    tap(*plans, "btnClaimAllDiam");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 40)
        << "a new panel begins at 40 again, and too few buy nothing";
    ItemMng::SetItem(items::diamonds, 60, false);
    // The second refresh of this panel costs 50 of 60, so it has to ask first. Only the
    // confirmation brings the count down to 10.
    tap(*plans, "btnRefreshDiam");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 60) << "nobody's last ones go without a question";
    tap(*panel(panels::spending), "btnConfirm");
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 10);
    EXPECT_TRUE(panel(panels::towerSkillChoice));
}

TEST_F(BattleScreen, GivesAllCardsForAnAdvertWithEachTenthLevelThatIsShown) {
    playerCtrl::Instance->m_Level = 11;
    // The hero is at level 11 and two levels are owed, so the pages stand for levels 10 and 11, in
    // this order. Only the first may offer all cards for an advert, although the hero's own level
    // is past ten on both.
    battle->choices.LevelUp(2);
    for (const bool isTenth : {true, false}) {
        Object* const choice = panel(panels::skillChoice);
        ASSERT_TRUE(choice);
        EXPECT_EQ(choice->descendant("btnClaimAllAd")->isActive(), isTenth);
        cards(*choice).front()->click();
    }
}

TEST_F(BattleScreen, OffersCardsThatWerePaidForAgainWhenTheGameHasEnded) {
    // Keeps the ids in the order of the cards, so the check after loading also notices when the
    // same cards come back in other places.
    const auto offered = [this](std::string_view name) {
        std::vector<int> all;
        if (Object* const choice = panel(name))
            for (const SkillDisplayItemBase* card : choice->findAllInChildren<SkillDisplayItemBase>(true))
                all.push_back(card->skill());
        return all;
    };
    for (const std::string_view name : {panels::skillChoice.name, panels::towerSkillChoice.name}) {
        ItemMng::SetItem(items::diamonds, 400, false);
        // Each round gets its own battle, because the test counts on the first refresh asking for
        // confirmation both times.
        battle = &beginEmpty(9);
        battle->choices.breath = 0.0f;
        name == panels::skillChoice.name ? battle->choices.LevelUp(1)
                                         : battle->choices.CrystalLevelUp(1, true);
        ASSERT_TRUE(panel(name)) << name;
        tap(*panel(name), "btnRefreshDiam");
        tap(*panel(panels::spending), "btnConfirm");
        const std::vector<int> paid = offered(name);
        // Loads the battle again instead of beginning one. The cards that were paid for must be on
        // the page at once, without a level being reached or a diamond being spent again.
        battle = &load(Fight::at(9), 2);
        EXPECT_EQ(offered(name), paid) << name;
    }
}

TEST_F(BattleScreen, SharesOutAllDamageWithTheDragonsToo) {
    // Both records are emptied first, so that only the three amounts below are counted. They add
    // up to 100, and so each share reads the same as its amount.
    playerCtrl::Instance->typeDamage = {};
    playerCtrl::Instance->RecordDamage(
        ExcelDB::Instance().SkillTable(playerCtrl::Instance->skillList[0])->Type, 50.0);
    battle->statistics = {};
    battle->statistics.RecordTowerDamage(damageSources::dragon, 20.0);
    battle->statistics.RecordTowerDamage(damageSources::tower(1), 30.0);
    open(panels::statistics);
    std::vector<std::string> shares;
    // Picks the shares by their last character, in the order in which the panel holds them. The
    // dragon's 20% stands after the towers and is no part of their 30%.
    for (const Text* text : panel(panels::statistics)->findAllInChildren<Text>())
        if (text->text().ends_with('%')) shares.push_back(text->text());
    EXPECT_EQ(shares, (std::vector<std::string>{"Skills, 50%", "50%", "Towers, 30%", "30%", "20%"}))
        << "the largest first";
}

TEST_F(BattleScreen, CallsNoSkillNewThatWasChosen) {
    SettingMng::Set(settings::highestStageOrder, 2);
    for (const SkillTable& skill : ExcelDB::Instance().SkillTable()) {
        // Stage order 2 has been reached, so skills that unlock at 1 or 2 must count as seen once
        // they are taken. Those that unlock at 3 must not, even though one was just taken.
        if (skill.UnlockLevel < 1 || skill.UnlockLevel > 3) continue;
        battle->choices.DoAddSkill(skill.Id);
        EXPECT_EQ(SettingMng::Get(settings::skillTipSeen(skill.Type)) > 0, skill.UnlockLevel < 3) << skill.Id;
    }
}

TEST_F(BattleScreen, CardsSayWhatWillBeDifferent) {
    // 113 to 117 are levels of one skill, so 115 speaks of more snowballs only when 113 is held.
    // Without it the card has to say the same as the first one.
    constexpr int snowball = 113, moreSnowballs = 115, snowDay = 118, strongTea = 1001, winterCoat = 1021;
    EXPECT_EQ(cardWords::ofSkill(moreSnowballs), cardWords::ofSkill(snowball)) << "she has none yet";
    const std::tuple<const char*, int, const char*> cases[] = {
        {"all that it does", snowball, "Bursts into cold that slows."},
        {"how many more", moreSnowballs, "2 snowballs instead of 1."},
        {"a new form", snowDay, "The cold freezes monsters."},
        {"a number that one feels", strongTea, "All skills hit 16% harder."},
        {"more than with the first star", strongTea + 2, "All skills hit 28% harder."},
        {"a share of each hit", winterCoat, "Hits hurt Wren 10% less."},
    };
    for (const auto& [what, card, words] : cases) {
        EXPECT_EQ(cardWords::ofSkill(card), words) << what;
        // Takes the card after its words were read, so each case builds on those above it. Card
        // 1003 is read while 1001 is held, and its 28% stands against the 16% from before.
        battle->choices.DoAddSkill(card);
    }
}

TEST_F(BattleScreen, TellsOfNewFormsAndGildsNoOtherCards) {
    constexpr int fullPin = 47, barrel = 48, goodBoots = 1006, moreSnowballs = 115, fullSnowball = 117,
                  winterCoat = 1021;
    battle->choices.LevelUp(1);
    auto* const card = panel(panels::skillChoice)->findInChildren<SkillsDisplayItem>();
    // Fills one and the same card again for each skill, so no further pages are needed. It checks
    // the gilding on the way, which belongs to barrel alone, and returns whether the omen is
    // shown.
    const auto tells = [card](int skill) {
        card->init(skill, false, false);
        EXPECT_EQ(card->object().child("golden")->isSelfActive(), skill == barrel) << skill;
        return card->object().child("omen")->isSelfActive();
    };
    EXPECT_FALSE(tells(goodBoots)) << "nobody waits for it";
    // From here on goodBoots completes a pair, so its card has to tell of the new form. For
    // fullSnowball the other half is winterCoat, and its card stays silent until that is held. The
    // calls add up, so their order is part of the test.
    playerCtrl::Instance->addSkill(fullPin);
    EXPECT_TRUE(tells(goodBoots)) << "the last that was missing";
    EXPECT_TRUE(tells(barrel));
    EXPECT_FALSE(tells(fullSnowball)) << "its habit is missing";
    playerCtrl::Instance->AddPassiveSkill(winterCoat);
    EXPECT_TRUE(tells(fullSnowball));
    EXPECT_FALSE(tells(moreSnowballs)) << "two stars are missing";
}

TEST_F(BattleScreen, CallsNewOnlyWhatWasNeverHeld) {
    constexpr int snowball = 113, goodBoots = 1006, hardNib = 12;
    EXPECT_FALSE(heldCards::hasSkill(snowball) || heldCards::hasSkill(goodBoots) ||
                 heldCards::hasPlan(hardNib));
    for (const int skill : {snowball, goodBoots}) battle->choices.DoAddSkill(skill);
    battle->choices.DoAddTowerSkill(hardNib);
    // A skill counts as held in all its levels, while a plan counts only under its own id: 115 is
    // known once 113 was taken, but 13 is still new after 12.
    EXPECT_TRUE(heldCards::hasSkill(snowball + 2) && heldCards::hasSkill(goodBoots + 4)) << "in other levels";
    EXPECT_TRUE(heldCards::hasPlan(hardNib));
    EXPECT_FALSE(heldCards::hasPlan(hardNib + 1) || heldCards::hasSkill(snowball - 14));
}

TEST_F(BattleScreen, SellsNoOtherCardsWhereOnlyTheSameThreeAreLeft) {
    SettingMng::Set(settings::highestStageOrder, 0);  // three towers are open
    // Exactly the price of all three cards, so the button for them is not hidden for want of
    // diamonds.
    ItemMng::AddItem(items::diamonds, 150, 0, false);
    battle->choices.CrystalLevelUp(1, true);
    Object* const plans = panel(panels::towerSkillChoice);
    ASSERT_TRUE(plans);
    ASSERT_EQ(battle->choices.openTowerSkills().size(), 3U);
    for (const char* button : {"btnRefreshAd", "btnRefreshDiam"})
        EXPECT_FALSE(plans->descendant(button)->isActive()) << button;
    EXPECT_TRUE(plans->descendant("btnClaimAllDiam")->isActive());
    // Nothing tells the open panel about this change. The one diamond that follows is there only
    // to make it look again, and the button leaves because of the ground, since there are now more
    // diamonds than before.
    battle->side().GroundCount = 2;
    ItemMng::AddItem(items::diamonds, 1, 0, false);  // it looks again
    world.run(0.1f);
    EXPECT_FALSE(plans->descendant("btnClaimAllDiam")->isActive())
        << "there is no ground for the third tower";
}

TEST_F(BattleScreen, PausesAndGoesOnWithTheBackKey) {
    // Makes sure that no pause is open before the key is pressed, and gives the battle half a
    // second to settle.
    ASSERT_FALSE(panel(panels::pause));
    Input::current().tapKey(Key::Back);
    ASSERT_TRUE(panel(panels::pause));
    EXPECT_EQ(World::current().timeScale(), 0.0f);
    // Time stands still by now, and the key has to be heard all the same, or nobody could leave
    // the pause with it.
    Input::current().tapKey(Key::Back);
    EXPECT_FALSE(panel(panels::pause));
    EXPECT_EQ(World::current().timeScale(), 1.0f);
}

TEST_F(BattleScreen, PausesWhenTheGameIsPutAside) {
    // Tells all components that the game was left and at once that it is back. Coming back must
    // not undo the pause.
    for (const bool isPaused : {true, false})
        world.tell("onPaused", [isPaused](Component& component) { component.onPaused(isPaused); });
    EXPECT_TRUE(panel(panels::pause)) << "he finds it as he has left it";
    EXPECT_EQ(World::current().timeScale(), 0.0f);
}

TEST_F(BattleScreen, AsksWhetherALentPetMayComeAlong) {
    for (const bool isWanted : {false, true}) {
        battle = &beginEmpty(9);
        const Ref<BattlePet> pet = findInScene<BattlePet>();
        ASSERT_TRUE(pet);
        // The question comes when the hero reaches the pet, so he is put right on it.
        playerCtrl::Instance->setPosition(pet->position());
        Object* const question = panel(panels::petTrial);
        ASSERT_TRUE(question);
        EXPECT_FALSE(BaseGameCtrl::isPlaying());
        isWanted ? tap(*question, "btnTry") : Input::current().tapKey(Key::Back);
        EXPECT_FALSE(panel(panels::petTrial));
        EXPECT_TRUE(BaseGameCtrl::isPlaying());
        // The reference reads as null once the pet has been taken away, which is how a refusal is
        // seen.
        EXPECT_EQ(pet != nullptr, isWanted);
        EXPECT_EQ(battle->choices.Skip_TowerSkill, isWanted) << "it picks the plans";
    }
    tap(sceneRoot(), "btnPause");
    // Relies on this toggle being the last one in the pause panel; another one placed after it
    // would be switched instead. The pet of the second round is still there, so the setting is on
    // before this.
    panel(panels::pause)->findAllInChildren<Toggle>().back()->setOn(false);
    EXPECT_FALSE(battle->choices.Skip_TowerSkill) << "unless the player wants to";
}

TEST_F(BattleScreen, OpensFasterPlayAfterStageTen) {
    const auto speedAfterTap = [] {
        tap(sceneRoot(), "btnSpeedUp");
        return World::current().timeScale();
    };
    // The speed goes 1, 1, 2, stays 2 in the next battle, and falls to 1 with the next tap. The
    // tap after that, whose result is not read, sets it to 2 again, so that the last check finds a
    // fast game to slow down.
    EXPECT_EQ(speedAfterTap(), 1.0f);
    SettingMng::Set(settings::highestStage, 10);
    EXPECT_EQ(speedAfterTap(), 2.0f);
    beginEmpty(9);
    EXPECT_EQ(World::current().timeScale(), 2.0f) << "kept for the next battle";
    EXPECT_EQ(speedAfterTap(), 1.0f);
    speedAfterTap();
    SettingMng::Set(settings::highestStage, 0);
    beginEmpty(1);
    EXPECT_EQ(World::current().timeScale(), 1.0f) << "somebody new on this device could not slow down";
}

// The clock, the gold and who is left share the top of the screen with them.
TEST_F(BattleScreen, MakesRoomForTheBarsOfBosses) {
    constexpr int first = 1, second = 2, row = 1;
    const auto isSeen = [](const char* part) { return sceneRoot().descendant(part)->isActive(); };
    const struct {
        const char* after;
        std::function<void()> happens;
        bool isClockSeen, isGoldSeen, isLeftSeen;
    } steps[] = {
        {"a boss comes", [] { fire(events::bossAppeared, first, row); }, false, false, false},
        {"another one", [] { fire(events::bossAppeared, second, row); }, false, false, false},
        {"one of them falls", [] { fire(events::bossDied, first); }, false, false, false},
        {"so does the other", [] { fire(events::bossDied, second); }, true, true, false},
        {"the last one comes", [] { fire(events::bossAppeared, first, row); }, false, false, false},
        {"at the end of the road", [] { fire(events::battleProgress, 1.0f); }, false, false, false},
        {"a few are left beside him", [] { fire(events::fewAreLeft, 3, row); }, false, false, false},
        {"he falls", [] { fire(events::bossDied, first); }, false, true, false},
        {"a few are left", [] { fire(events::fewAreLeft, 2, row); }, false, true, true},
    };
    // No time is run between an event and its checks, so the bars have to change at once and not
    // after a fade.
    for (const auto& step : steps) {
        step.happens();
        EXPECT_EQ(isSeen("clock"), step.isClockSeen) << step.after;
        EXPECT_EQ(isSeen("goldCount"), step.isGoldSeen) << step.after;
        EXPECT_EQ(isSeen("left"), step.isLeftSeen) << step.after;
    }
}

TEST_F(BattleScreen, BringsTheHeroBackAfterTenSecondsOfPlay) {
    playerCtrl* const hero = playerCtrl::Instance;
    hero->addHp(-hero->maxHp * 2.0f);
    ASSERT_FALSE(hero->object().isActive());
    // Leaves 1.5 seconds of the wait. The five seconds that follow without play would be more than
    // enough, so the hero may stay away only because they do not count; the 2.5 seconds of play
    // after that bring him back.
    world.run(Config::RoleRecoverTime - 1.5f);
    battle->SetPlaying(false);
    world.run(5.0f);
    EXPECT_FALSE(hero->object().isActive()) << "a choice is open";
    battle->SetPlaying(true);
    world.run(2.5f);
    EXPECT_TRUE(hero->object().isActive());
    EXPECT_EQ(hero->curHp, hero->maxHp);
}

TEST_F(BattleScreen, TellsWhoeverWaitsOnAGroundHowMuchInkIsMissing) {
    battle->AddTowerSkill(1, true, 0);
    // The message names what is missing and not the price: 8 are there and 52 are told, so the
    // tower would cost 60.
    battle->AddItem(items::ink, 8.0f);
    playerCtrl::Instance->setPosition(battle->TowerGroundPosition(1));
    world.run(1.8f);
    const auto tells = [](const Text* text) { return text->text().starts_with("52 more ink"); };
    EXPECT_TRUE(std::ranges::any_of(sceneRoot().findAllInChildren<Text>(), tells));
}

TEST_F(BattleScreen, PointsAtKettleFromTheEdgeAndNotFromWren) {
    const Object* const marker = sceneRoot().descendant("marker");
    // Walks twelve steps away from the dragon, from 10 to 15.5. While he is in sight the marker
    // may be hidden, which passes the check too; at the last step it has to be shown. Near the
    // middle of the screen it would seem to mean Wren.
    for (float down = 10.0f; down < 16.0f; down += 0.5f) {  // at first all of him is seen, then his feet
        playerCtrl::Instance->setPosition(BaseGameCtrl::m_DragonCtrl->position() - Vec2{0.0f, down});
        world.run(1.0f);
        const bool isOnWren = marker->isActive() && marker->position().length() < 200.0f;
        EXPECT_FALSE(isOnWren) << down;
    }
    EXPECT_TRUE(marker->isActive());
}

TEST_F(BattleScreen, ShowsTheWholeNightAgainOnceATowerIsChosen) {
    // Cleared so that the loop below waits for the controller of the new scene and does not stop
    // at one from before.
    TowerModeGameCtrl::Instance = nullptr;
    chosenFight = Fight::at(1);
    Scenes::load("TowerModeScene");
    while (!TowerModeGameCtrl::Instance) world.run(World::stepSeconds);
    world.run(World::stepSeconds);
    const Vec2 usual = Camera::main()->position();
    TowerModeGameCtrl::Instance->choices.CrystalLevelUp(1, true);
    Object* const choice = panel(panels::towerSkillChoice);
    ASSERT_TRUE(choice);
    EXPECT_GT(distance(Camera::main()->position(), usual), 1.0f) << "it looks where the tower will stand";
    // One page serves both waves, so the pointer from before the loop stays in use. A new panel
    // for the second wave would leave it behind.
    for (int wave = 1; wave <= 2; ++wave) {
        ASSERT_TRUE(panel(panels::towerSkillChoice)) << "a page brings the cards of two waves";
        cards(*choice).front()->click();
        world.run(2.0f);
    }
    EXPECT_LT(distance(Camera::main()->position(), usual), 0.1f);
    TowerModeGameCtrl::Instance->choices.breath = 0.0f;
    // A single card does not open a page here, even without a breath. The second one does.
    TowerModeGameCtrl::Instance->choices.CrystalLevelUp(1, true);
    EXPECT_FALSE(panel(panels::towerSkillChoice)) << "it waits for the next wave's";
    TowerModeGameCtrl::Instance->choices.CrystalLevelUp(1, true);
    EXPECT_TRUE(panel(panels::towerSkillChoice)) << "a full bar of ink is answered";
}

TEST_F(BattleScreen, TellsWhatCardsForTowersDoAfterSoManyTimes) {
    TowerSkillTable card;
    card.Des = "{0} quills, {1}% of the force";
    // Each pair between commas fills one place, and only its second number is printed: 2 and 12.5.
    // Taken three times they become 6 and 37.5, so the numbers are multiplied and the words stay
    // as they are.
    card.Attr = "49|2,1|12.5";
    EXPECT_EQ(skillLooks::towerEffect(card), "2 quills, 12.5% of the force");
    EXPECT_EQ(skillLooks::towerEffect(card, 3), "6 quills, 37.5% of the force");
    card.Attr = "";
    EXPECT_EQ(skillLooks::towerEffect(card), "{0} quills, {1}% of the force") << "nothing to fill in";
}

TEST_F(BattleScreen, OffersTowersWhereWrenStandsUntilSheLeavesOrHasOne) {
    constexpr int ground = 2;
    // Searches again at each call, because the cards come and go with the place where the hero
    // stands.
    const auto offered = [&] { return sceneRoot().findAllInChildren<TowerDisplayItemCtrl>(); };
    battle->m_CrystalLv = 20;
    battle->AddItem(items::ink, 100.0f);
    playerCtrl::Instance->setPosition(battle->TowerGroundPosition(ground));
    world.run(2.0f);
    ASSERT_FALSE(offered().empty());
    playerCtrl::Instance->setPosition({50.0f, 50.0f});
    world.run(2.0f);
    EXPECT_TRUE(offered().empty());
    playerCtrl::Instance->setPosition(battle->TowerGroundPosition(ground));
    world.run(2.0f);
    ASSERT_FALSE(offered().empty());
    const Vec2 card = offered().front()->find<UiRect>()->centre();
    const Vec2 before = playerCtrl::Instance->position(), aside{80.0f, 0.0f};
    Input::current().press(card);
    world.run(0.1f);
    Input::current().move(card + aside);
    world.run(0.1f);
    EXPECT_GT(playerCtrl::Instance->position().x, before.x) << "a thumb that comes down there can steer";
    // The thumb returns to the card before it is lifted. Only the way in between tells this from a
    // tap, so comparing the first and the last place would not be enough.
    Input::current().move(card);
    Input::current().release(card);
    world.run(0.1f);
    EXPECT_FALSE(battle->side().towerIds.contains(ground)) << "and draws nothing";
    // Steering has led the hero away from the ground, so he is put back before the next cards are
    // awaited.
    playerCtrl::Instance->setPosition(battle->TowerGroundPosition(ground));
    world.run(2.0f);
    // Builds the very tower that was offered first, so the list has to change under the player.
    // The tap below goes to the same place and must draw the one that stands there now.
    battle->AddTowerSkill(battle->GetAvailableTowerList(ground).front(), true);  // a plan has brought it
    world.run(2.0f);
    Input::current().press(card);
    world.run(0.1f);
    Input::current().release(card);
    world.run(2.0f);
    EXPECT_TRUE(battle->side().towerIds.contains(ground)) << "another one is offered in its place";
    EXPECT_TRUE(offered().empty());
}

TEST_F(BattleScreen, OffersABrokenTowerAnewAndNothingWhileSomebodyChooses) {
    constexpr int ground = 2, tower = 1;
    battle->m_CrystalLv = 20;
    // The strip and the button on it must both repair the tower, so each gets a round. The tower
    // still stands on its ground in the second round, and is therefore not built again.
    for (const char* button : {"upgradeItem", "btnUpgrade"}) {
        battle->AddItem(items::ink, 100.0f);
        world.run(20.0f);  // the ink has dried
        if (!battle->side().towerIds.contains(ground)) battle->AddTowerSkill(tower, true, ground);
        // Far more than any tower can hold, so it breaks with one blow. A broken tower keeps its
        // ground, which is why no new towers may be offered there.
        battle->side().GetTower(tower)->addHp(-1e9f);
        playerCtrl::Instance->setPosition(battle->TowerGroundPosition(ground));
        world.run(6.0f);  // cards wait until she has chosen, but not for ever
        EXPECT_TRUE(sceneRoot().findAllInChildren<TowerDisplayItemCtrl>().empty());
        ASSERT_TRUE(sceneRoot().descendant(button)->isActive()) << button;
        const CanvasGroup& strip = *sceneRoot().descendant("upgradeItem")->findInParents<CanvasGroup>();
        battle->choices.LevelUp(1);
        Object* const choice = panel(panels::skillChoice);
        ASSERT_TRUE(choice);
        EXPECT_EQ(strip.alpha(), 0.0f) << "it would shine through";
        cards(*choice).front()->click();
        world.run(1.0f);
        EXPECT_EQ(strip.alpha(), 1.0f);
        tap(sceneRoot(), button);
        EXPECT_GT(battle->side().GetTower(tower)->curHp, 0.0f) << button;
        world.run(2.0f);
        EXPECT_FALSE(sceneRoot().descendant("upgradeItem")->isActive()) << "it has left";
    }
}

TEST_F(BattleScreen, TellsWhatABadDayIsLikeAndKeepsItsSigns) {
    // The old battle has to go before the effects are written, so that there is only the new one,
    // which reads them at its start.
    destroyNow(&battle->object());  // with its own day
    int place = 0;
    for (const int effect : {badDays::heavyNibs, badDays::soreSpot, badDays::poorLight})
        SettingMng::Set(settings::interestEffect(place++), effect);
    battle = &beginEmpty(Fight::badDay(9));
    const auto shown = [](std::string_view part) {
        return std::ranges::count_if(
            sceneRoot().descendant("today")->children(),
            [part](const Object* child) { return child->name() == part && child->isActive(); });
    };
    // The times add up: after 4 seconds the three effects stand there as lines, and after 9 only
    // their signs are left.
    for (const auto& [seconds, lines, signs] : {std::tuple(4.0f, 3, 0), {5.0f, 0, 3}}) {
        world.run(seconds);
        EXPECT_EQ(shown("lines"), lines);
        EXPECT_EQ(shown("signs"), signs);
    }
}

TEST_F(BattleScreen, ShowsOnTheFirstStageWhereCardsComeFrom) {
    SettingMng::Set(settings::highestStageOrder, 0);
    battle = &begin(1);
    // Without waves nobody comes to disturb the lesson, and whatever the hero finds was laid out
    // by the guide.
    battle->waves = {};
    ASSERT_TRUE(battle->newGuideMode);
    // Asks for the goal again every second, because it moves or is replaced by another. There may
    // be none for a moment, and then the hero stays where he is. After 20 seconds it gives up, so
    // a missing card fails the test and does not hang it.
    const auto chooseAfterWalkingTo = [&](std::string_view choice, const auto& place) {
        for (int second = 0; second < 20 && !PanelMng::GetPanel(choice); ++second) {
            if (const Component* const goal = place()) playerCtrl::Instance->setPosition(goal->position());
            world.run(1.0f);
        }
        Object* const offered = panel(choice);
        ASSERT_TRUE(offered) << choice;
        cards(*offered).front()->click();
        world.run(1.0f);
    };
    // The letterbox is kept among the enemies and is known by its id. Null means that it has been
    // broken, and from then on the first walk leads to what fell out of it.
    const auto letterbox = [&]() -> const Component* {
        const auto all = battle->enemys->findAllInChildren<enemyCtrl>();
        const auto found = std::ranges::find(all, enemies::jar, &enemyCtrl::m_EnemyId);
        return found == all.end() ? nullptr : *found;
    };
    ASSERT_TRUE(letterbox());
    const auto pickup = [&]() -> const Component* { return battle->drops->findInChildren<DropObject>(); };
    chooseAfterWalkingTo(panels::towerSkillChoice, [&] { return letterbox() ? letterbox() : pickup(); });
    EXPECT_TRUE(battle->newGuideMode);
    chooseAfterWalkingTo(panels::skillChoice, pickup);
    EXPECT_FALSE(battle->newGuideMode);
    const auto canDraw = [this] {
        return battle->GroundToDrawOn(playerCtrl::Instance->position()) != BaseGameCtrl::noGround;
    };
    // Collects whatever lies there until a tower can be afforded where the hero stands. Both have
    // to come true together, since the check asks for a ground at his own position.
    for (int second = 0; second < 20 && !canDraw(); ++second) {
        if (const Component* const inkpot = pickup()) playerCtrl::Instance->setPosition(inkpot->position());
        world.run(1.0f);
    }
    EXPECT_TRUE(canDraw()) << "ink for a tower lies where he can draw one";
    EXPECT_FALSE(beginEmpty(2).newGuideMode);
}
