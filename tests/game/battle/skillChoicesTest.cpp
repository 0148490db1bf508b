/*
 * Calls the card drawing of skillChoices with made-up knowledge and offers, and checks which cards
 * come out and how often. A Known holds skill cards in its first list and habits in its second,
 * while an Offer says how far the player is and what earlier pages and battles have shown. Where
 * chance plays a part, a Random is built from a fixed number, so a run can be repeated. Such tests
 * either demand something of each seed or count a card over many seeds and compare the sums. Tests
 * about a whole battle note a page in the offer before they draw the next.
 */
#include "game/battle/cards/skillChoices.h"

#include <algorithm>
#include <map>
#include <ranges>

#include "BattleTest.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"

using namespace skillChoices;

namespace {
class skillChoicesTest : public BattleTest {
protected:
    // All that can be offered, since there are never so many.
    static std::vector<int> offered(const Known& known, bool withPassives = true) {
        // The seed doesn't matter here: 60 places are more than there are cards, so all that may
        // be offered comes out, and it is sorted below.
        Random chance(7);
        bool isAllOwned = false;
        std::vector<int> all =
            draw(known, {.count = 60, .progress = 999, .withPassives = withPassives}, chance, isAllOwned);
        // Tea fills the places for which no card is left, so it has to go before the rest is
        // judged. What remains is empty exactly when draw reports that all is owned.
        std::erase(all, tea);
        EXPECT_EQ(isAllOwned, all.empty());
        // adjacent_find sees equal cards only side by side, so the order is needed for the check,
        // and callers compare with ascending lists.
        std::sort(all.begin(), all.end());
        EXPECT_EQ(std::adjacent_find(all.begin(), all.end()), all.end()) << "twice the same";
        return all;
    }
};
bool has(const std::vector<int>& list, int skill) {
    return std::find(list.begin(), list.end(), skill) != list.end();
}
}  // namespace

// A card usually skips one: 1 leads to 3 and 3 to 5, while 2 is not offered after 1. Whoever holds
// 2 still gets 3. After 5 the next card, 6, waits for habit 1026, and the storm needs both 33 and
// 40.
TEST_F(skillChoicesTest, OffersTheNextLevelsOfWhatIsKnown) {
    const struct {
        const char* why;
        Known known;
        int skill;
        bool isOffered;
    } cases[] = {
        {"two stars more", {{1}, {}}, 3, true},
        {"not only one", {{1}, {}}, 2, false},
        {"the next card", {{3}, {}}, 5, true},
        {"whoever stands between", {{2}, {}}, 3, true},
        {"level 6 needs a habit", {{5}, {}}, 6, false},
        {"level 6 with that habit", {{5}, {1026}}, 6, true},
        {"a better habit", {{1}, {1026}}, 1028, true},
        {"the storm needs both clouds", {{33}, {}}, storm, false},
        {"the storm from both clouds", {{33, 40}, {}}, storm, true},
        {"no cloud beside the storm", {{storm}, {}}, 36, false},
    };
    for (const auto& [why, known, skill, isOffered] : cases)
        EXPECT_EQ(has(offered(known), skill), isOffered) << why;
}

// With the weapon alone, the card that belongs to this progress must be on the page for each of
// the 20 seeds. With a second skill in hand it has to be missing at least once, which is why the
// sum must stay below 20.
TEST_F(skillChoicesTest, ShowsWhatTheLastVictoryHasBroughtAmongTheFirstCards) {
    constexpr int paperBall = 22, itsPlace = 1, weapon = 1, dough = 43;
    bool isAllOwned = false;
    int later = 0;
    for (std::uint64_t luck = 0; luck < 20; ++luck) {
        Random chance(luck);
        const Offer offer{.progress = itsPlace, .withPassives = false, .withNews = true};
        EXPECT_TRUE(has(draw({{weapon}, {}}, offer, chance, isAllOwned), paperBall)) << luck;
        later += has(draw({{weapon, dough}, {}}, offer, chance, isAllOwned), paperBall);
    }
    EXPECT_LT(later, 20) << "afterwards it comes like all others";
}

TEST_F(skillChoicesTest, EachOfTheFirstStagesBringsSomethingNewAndOffersOtherCards) {
    constexpr int weapon = 1, battles = 40;
    // A stage counts as bringing something if a skill, a habit or a tower has exactly this
    // progress as its UnlockLevel.
    const auto opens = [](int progress) {
        const auto isNew = [progress](const auto& row) { return row.UnlockLevel == progress; };
        ExcelDB& tables = ExcelDB::Instance();
        return std::ranges::any_of(tables.SkillTable(), isNew) ||
               std::ranges::any_of(tables.PassiveSkillTable(), isNew) ||
               std::ranges::any_of(tables.TowerInfoTable(), isNew);
    };
    bool isAllOwned = false;
    // Starts empty, so the comparison after stage 0 asks that at least one card is usual there.
    std::vector<int> before;
    for (int progress = 0; progress < 10; ++progress) {
        EXPECT_TRUE(opens(progress)) << "after stage " << progress;
        std::map<int, int> times;
        // The same 40 seeds serve each progress, so a difference between two stages comes from the
        // progress and not from luck.
        for (std::uint64_t luck = 0; luck < battles; ++luck) {
            Random chance(luck);
            const Offer offer{.progress = progress, .withPassives = false, .withNews = true};
            for (const int card : draw({{weapon}, {}}, offer, chance, isAllOwned)) ++times[card];
        }
        std::vector<int> usual;
        for (const auto& [card, count] : times) {
            // Usual means on more than a third of the pages: with 40 of them 13 are too few (39 >
            // 40 fails) and 14 are enough. The map hands the cards over in ascending order, so the
            // lists can be compared directly.
            if (3 * count > battles) usual.push_back(card);
        }
        EXPECT_NE(usual, before) << "after stage " << progress;
        before = usual;
    }
}

// Nothing but the battle number changes between the rounds, as all of them use seeds 0 to 39. That
// number alone must therefore shift which cards come often.
TEST_F(skillChoicesTest, OffersOtherCardsWhenTheFirstStageIsPlayedAgain) {
    constexpr int weapon = 1, battles = 8, luckOfEach = 40;
    bool isAllOwned = false;
    std::map<int, std::vector<int>> often;  // by battle
    for (int battle = 0; battle < battles; ++battle) {
        std::map<int, int> times;
        for (std::uint64_t luck = 0; luck < luckOfEach; ++luck) {
            Random chance(luck);
            const Offer offer{.battle = battle, .withPassives = false};
            for (const int card : draw({{weapon}, {}}, offer, chance, isAllOwned)) ++times[card];
        }
        for (const auto& [card, count] : times) {
            if (3 * count > luckOfEach) often[battle].push_back(card);
        }
        // Even a single battle number has to show at least six different cards over its 40 pages.
        EXPECT_GE(times.size(), 6U);
    }
    int others = 0;
    // Eight battles make seven neighbouring pairs. More than four of these must differ, so two
    // battles in a row may now and then favour the same cards.
    for (int battle = 1; battle < battles; ++battle) others += often[battle] != often[battle - 1];
    EXPECT_GT(others, battles / 2);
}

// Cards of skills that were raised in the last battle must come less than half as often as with a
// builtLast of 0. The list holds 5 and 10, later cards of the skills to which 3 and 8 belong.
TEST_F(skillChoicesTest, LetsWhatTheLastBattleWasFoughtWithRestAtFirst) {
    constexpr int weapon = 1, meteor = 8, battles = 200;
    const auto times = [](int builtLast, int card) {
        bool isAllOwned = false;
        int sum = 0;
        for (std::uint64_t luck = 0; luck < battles; ++luck) {
            Random chance(luck);
            const Offer offer{.progress = 20, .withPassives = false, .builtLast = builtLast};
            sum += has(draw({{weapon}, {}}, offer, chance, isAllOwned), card);
        }
        return sum;
    };
    const int last = typesBuilt({5, 10, 43});
    for (const int card : {weapon + 2, meteor}) EXPECT_LT(2 * times(last, card), times(0, card)) << card;
    // Card 43 was in the last battle too, but with its first star only, so its count may differ by
    // no more than 200 / 8 = 25 pages.
    EXPECT_NEAR(times(last, 43), times(0, 43), battles / 8) << "one star is hardly a way";
}

// What is known stays the same over the twelve pages, as if nothing were taken. No entry may then
// be counted more than six times.
TEST_F(skillChoicesTest, ShowsNoSkillOnMoreThanHalfOfAllPages) {
    constexpr int weapon = 1, dough = 43, pages = 12;
    bool isAllOwned = false;
    Random chance(1);
    Offer offer{.progress = 20};
    // The page is drawn with the offer as it stands and noted afterwards, so each draw knows all
    // pages before it. Without the note the pages would be independent of each other and the tally
    // would stay empty, which std::ranges::max does not allow.
    for (int page = 0; page < pages; ++page)
        offer.before.note(draw({{weapon, dough}, {}}, offer, chance, isAllOwned));
    EXPECT_LE(2 * std::ranges::max(offer.before.times | std::views::values), pages);
}

TEST_F(skillChoicesTest, HardlyOffersASkillAgainThatWasLeftLyingTwice) {
    constexpr int weapon = 1, battles = 100, pages = 6, often = 3;
    bool isAllOwned = false;
    int tiresome = 0;
    for (std::uint64_t luck = 0; luck < battles; ++luck) {
        Random chance(luck);
        Offer offer{.progress = 2, .battle = static_cast<int>(luck)};
        for (int page = 0; page < pages; ++page)
            offer.before.note(draw({{weapon}, {}}, offer, chance, isAllOwned));
        // The skill in hand may come again and again so that it can be raised. Its entry is
        // removed, and only what was left lying is judged.
        offer.before.times.erase(weapon);
        // One skill shown three times on six pages makes the whole battle tiresome. Fewer than 10
        // of the 100 battles may be so.
        tiresome += std::ranges::max(offer.before.times | std::views::values) >= often;
    }
    EXPECT_LT(tiresome, battles / 10);
}

// At progress 0, card 5 is held back while the second skill is still at 8, and comes once that has
// reached 10. At progress 3 it comes even beside 8. All 60 places are asked for, so a missing card
// is no accident.
TEST_F(skillChoicesTest, LetsNewcomersRaiseASecondSkillBeforeTheFirstGetsFar) {
    constexpr int quills = 3, moreQuills = 5, meteor = 8, meteors = 10;
    const auto isOffered = [](int second, int progress) {
        Random chance(1);
        bool isAllOwned = false;
        return has(draw({{quills, second}, {}}, {.count = 60, .progress = progress}, chance, isAllOwned),
                   moreQuills);
    };
    EXPECT_FALSE(isOffered(meteor, 0));
    EXPECT_TRUE(isOffered(meteors, 0));
    EXPECT_TRUE(isOffered(meteor, 3)) << "they know by now";
}

// While 1 or 3 is held, other skills begin with one star. With 5, after which only a card that
// needs a habit follows, or with 7, they begin with three.
TEST_F(skillChoicesTest, BeginsANewSkillWithMoreStarsOnceOneHasItsLast) {
    for (const auto [known, stars] : {std::pair{1, 1}, {3, 1}, {5, 3}, {7, 3}}) {
        for (const int card : all({{known}, {}}, {.progress = 20, .withPassives = false})) {
            const SkillTable& skill = *ExcelDB::Instance().SkillTable(card);
            // Cards of type 1 are passed over, and the level of all others must match.
            if (skill.Type > 1) EXPECT_EQ(skill.Level, stars) << known;
        }
    }
}

TEST_F(skillChoicesTest, EachCardOfASkillChangesWhatIsSeen) {
    for (const SkillTable& row : ExcelDB::Instance().SkillTable()) {
        const SkillTable* const before = ExcelDB::Instance().SkillTable(row.PreSkillId);
        // Rows without a predecessor are skipped, and so are those whose predecessor names another
        // card as its next, since they are no plain step. The null test has to come first because
        // the row is read right after it. Evolved levels are left out as well.
        if (!before || before->NextSkillId != row.Id || row.Level >= firstEvolved) continue;
        // More damage alone would not do: a step must bring more bullets, a larger scale or more
        // penetration.
        EXPECT_TRUE(row.BulletCount > before->BulletCount || row.Scale > before->Scale ||
                    row.Penetrate > before->Penetrate)
            << row.Id;
    }
}

TEST_F(skillChoicesTest, AlwaysLetsHerGoOnWithASkillThatSheHas) {
    constexpr int weapon = 1, dough = 43;
    bool isAllOwned = false;
    for (std::uint64_t luck = 0; luck < 20; ++luck) {
        Random chance(luck);
        const std::vector<int> cards = draw({{weapon, dough}, {}}, {.progress = 999}, chance, isAllOwned);
        // The next cards of the two skills are 3 and 45. One of them on the page is enough.
        EXPECT_TRUE(has(cards, weapon + 2) || has(cards, dough + 2)) << luck;
    }
}

TEST_F(skillChoicesTest, OffersSkillsAsLongAsThereAreAnyAndNothingTwice) {
    constexpr int strongTea = 1001, stoutHeart = 1061, winterCoat = 1021;
    const struct {
        const char* why;
        Known known;
        int leastSkills;
    } cases[] = {
        {"a new weapon", {{1}, {}}, 2},
        {"half of all", {{3, 9, 16}, {strongTea, winterCoat}}, 2},
        {"only levels are left, of which two only hit harder", {{1, 8, 15, 22, 43, 50}, {}}, 1},
    };
    // In the third case six skills fill all slots, so new ones can't make up the number and one
    // skill card per page is enough.
    bool isAllOwned = false;
    for (const auto& [why, known, leastSkills] : cases) {
        for (std::uint64_t luck = 0; luck < 50; ++luck) {
            Random chance(luck);
            const std::vector<int> cards = draw(known, {.progress = 999}, chance, isAllOwned);
            EXPECT_GE(std::ranges::count_if(cards, isActive), leastSkills) << why;
            EXPECT_FALSE(has(cards, stoutHeart) && has(cards, winterCoat)) << "both let her bear more";
        }
    }
}

TEST_F(skillChoicesTest, BringsWhatHelpsMoreOftenThanChanceWould) {
    constexpr int frost = 5, snowball = 113, swiftQuills = 1026, tailWind = 1016;
    const auto times = [](const Known& known, int weakness, int card) {
        bool isAllOwned = false;
        int sum = 0;
        for (std::uint64_t luck = 0; luck < 300; ++luck) {
            Random chance(luck);
            sum += has(draw(known, {.progress = 999, .weakness = weakness}, chance, isAllOwned), card);
        }
        return sum;
    };
    // The multiplication comes before the division, so little is lost by rounding: 21 pages
    // without a weakness ask for more than 63 / 2 = 31 with it.
    EXPECT_GT(times({{1}, {}}, frost, snowball), times({{1}, {}}, 0, snowball) * 3 / 2);
    const Known shootsQuills{{3, 8}, {}};
    // Habit 1026 is the one that card 6 waits for, and card 3 is on the way there. It must
    // therefore come more than twice as often as a habit without such a tie.
    EXPECT_GT(times(shootsQuills, 0, swiftQuills), times(shootsQuills, 0, tailWind) * 2) << "they ask for it";
}

TEST_F(skillChoicesTest, OffersNothingForInkWhereNoneFallsUnlessASkillAsksForIt) {
    constexpr int blottingPaper = 1051, noInkNeeded = 1, needsIt = 15;
    for (const int skill : {noInkNeeded, needsIt}) {
        // Uses the whole list instead of a drawn page, so one look decides whether the card can
        // come at all.
        const std::vector<int> found = all({{skill}, {}}, {.progress = 999, .withFinds = false});
        EXPECT_EQ(has(found, blottingPaper), skill == needsIt);
        EXPECT_TRUE(has(all({{skill}, {}}, {.progress = 999}), blottingPaper));
    }
}

// Six skills leave just their own next cards, 1 to 3, 8 to 10 and so on. With the last card of all
// six nothing remains, and offered checks on the way that this is reported as all owned.
TEST_F(skillChoicesTest, OffersNothingNewWhenAllSlotsAreTaken) {
    const Known full{{1, 8, 15, 22, 43, 50}, {}};
    EXPECT_EQ(offered(full, false), (std::vector<int>{3, 10, 17, 24, 45, 52}));
    EXPECT_EQ(offered({{7, 14, 21, 28, 49, 56}, {}}, false), std::vector<int>());
}

TEST_F(skillChoicesTest, RaisesOneSkillSeveralTimesWithOneScrollOnlyIfThereIsNoOther) {
    Random chance(1);
    for (int time = 0; time < 20; ++time)
        EXPECT_TRUE(isActive(drawUpgrades({{1}, {1036}}, 1, chance).front())) << "a page is a prize";
    // Each raised card counts as known for the next draw: 2 leads to 3 and 3 to 5. Then 6 lacks
    // its habit, and tea fills the other three places. The order is part of the result, so it is
    // not sorted.
    EXPECT_EQ(drawUpgrades({{2}, {}}, 5, chance), (std::vector<int>{3, 5, tea, tea, tea}));
    for (int time = 0; time < 20; ++time) {
        std::vector<int> raised = drawUpgrades({{2, 8}, {1036}}, 3, chance);
        std::ranges::sort(raised);
        // Three draws for three things that can be raised give each one step, instead of 3 and 5
        // for the same skill. Chance decides the order, hence the sorting.
        EXPECT_EQ(raised, (std::vector<int>{3, 10, 1038}));
    }
}

TEST_F(skillChoicesTest, CountsTheSlotsThatAllOfThemNeed) {
    const Known known{{1, 8, 15, 22, 43}, {}};
    EXPECT_TRUE(hasRoomFor(known, {2, 50, 1001}, 6));
    EXPECT_FALSE(hasRoomFor(known, {57, 50, 1001}, 6));
}
