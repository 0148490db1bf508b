/*
 * Checks the promise that a good thing comes after a limited number of parcels, first as plain
 * arithmetic on strings, then through real purchases. The string tests hand in what was drawn and
 * how many parcels have passed without luck; the promise changes the string in place and returns
 * the new count, which has to be passed to the next call. The fixture tests buy with tickets or
 * diamonds and read the result from the save, and one holds the drop rates in the preview against
 * a large number of draws.
 */
#include <cmath>
#include <map>
#include <random>

#include "engine/ui/Text.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/draws.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/offers/parcels.h"
#include "game/rules/promises.h"
#include "game/ui/PanelTest.h"

namespace {
using promises::Luck;

// What has been drawn, as letters: g good, B best, and dots.
Luck luckOf(char thing) { return thing == 'B' ? Luck::Best : thing == 'g' ? Luck::Good : Luck::Plain; }
// Whatever is not Best becomes 'g', so a call with Plain would write a good thing.
void make(char& thing, Luck luck) { thing = luck == Luck::Best ? 'B' : 'g'; }
}  // namespace

TEST(PromisesTest, BringsWhatIsDueAtTheLatest) {
    // The period is 10, so after 5 idle parcels the thing is due at index 10 - 5 - 1 = 4, and the
    // five dots behind it give the new count of 5. A good one already drawn at index 7 is moved
    // forward to 4 and not doubled, while one at index 2 starts the count afresh and leaves 7. A
    // count beyond the period, such as 700, falls due at once.
    const struct {
        const char *why, *drawn;
        int waited;
        const char* shown;
        int waits;
    } cases[] = {
        {"the tenth is sure", ".", 9, "g", 0},
        {"it falls due among others", "..........", 5, "....g.....", 5},
        {"a later one comes first", ".......g..", 5, "....g.....", 5},
        {"an early one was enough", "..g.......", 5, "..g.......", 7},
        {"the last of ten", "..........", 0, ".........g", 0},
        {"a spoilt save", ".", 700, "g", 0},
    };
    for (const auto& [why, drawn, waited, shown, waits] : cases) {
        std::string things = drawn;
        EXPECT_EQ(promises::keep(
                      things, waited, 10, [](char thing) { return thing == 'g'; },
                      [](char& thing) { thing = 'g'; }),
                  waits)
            << why;
        EXPECT_EQ(things, shown) << why;
    }
}

TEST(PromisesTest, KeepsTwoAtOnce) {
    // The two counts run separately, and a best thing does not end the wait for a good one. With 3
    // and 45 waited, the good one is due at 10 - 3 - 1 = 6 and the best at 50 - 45 - 1 = 4. If
    // both fall on index 4, the best takes it and the good one moves to 5. With a single parcel
    // there is no next place, so the good count stays at 9 and is due in the next call.
    const struct {
        const char *why, *drawn;
        int good, best;
        const char* shown;
        int waitsForGood, waitsForBest;
    } cases[] = {
        {"each in its place", "..........", 3, 45, "....B.g...", 3, 5},
        {"both in the same place", "..........", 5, 45, "....Bg....", 4, 5},
        {"later ones come first", "......g.g.", 5, 0, "....g.g...", 3, 10},
        {"the best comes first, too", ".........B", 0, 45, "....B....g", 0, 5},
        {"one parcel holds one thing", ".", 9, 49, "B", 9, 0},
    };
    for (const auto& [why, drawn, good, best, shown, waitsForGood, waitsForBest] : cases) {
        std::string things = drawn;
        const promises::Waited waits = promises::keepBoth(things, {good, best}, {10, 50}, luckOf, make);
        EXPECT_EQ(things, shown) << why;
        EXPECT_EQ(waits.good, waitsForGood) << why;
        EXPECT_EQ(waits.best, waitsForBest) << why;
    }
}

// Whatever chance does, and however many are opened at once.
TEST(PromisesTest, AreTrueForEverybody) {
    std::mt19937 chance{1};
    promises::Waited waited;
    int withoutGood = 0, withoutBest = 0, longestWithoutGood = 0, longestWithoutBest = 0;
    for (int press = 0; press < 200'000; ++press) {
        // Every third press opens ten, the others one, so waits run across presses of both sizes.
        std::string things(press % 3 == 0 ? 10 : 1, '.');
        for (char& thing : things) {
            // Of 1000 numbers, 0 and 1 are best and 2 to 11 are good; luck this rare leaves most
            // of the work to the promise.
            const unsigned drawn = chance() % 1000;
            if (drawn < 12) make(thing, drawn < 2 ? Luck::Best : Luck::Good);
        }
        waited = promises::keepBoth(things, waited, {10, 50}, luckOf, make);
        for (const char thing : things) {
            // A best thing ends this run too. When both are due on one parcel, the good one comes
            // a parcel later, and nine dots and a 'B' would otherwise count as ten.
            withoutGood = thing == '.' ? withoutGood + 1 : 0;
            withoutBest = thing == 'B' ? 0 : withoutBest + 1;
            longestWithoutGood = std::max(longestWithoutGood, withoutGood);
            longestWithoutBest = std::max(longestWithoutBest, withoutBest);
        }
    }
    // Equality checks both sides: a longer run breaks the promise, and a shorter one means that it
    // is kept earlier than it has to be.
    EXPECT_EQ(longestWithoutGood, 9);
    EXPECT_EQ(longestWithoutBest, 49);
}

namespace {
struct ParcelsTest : PanelTest {
    // A fixed seed gives the same draws in each run, which the statistical checks below rely on.
    ParcelsTest() { ItemMng::chance = Random(1); }
};
}  // namespace

TEST_F(ParcelsTest, TakeWhatTheyCostAndHoldAsManyThings) {
    // Tickets go first and are not mixed with diamonds: 23 gold tickets open ten and leave 13,
    // while 8 velvet tickets are too few for the great deal, which then takes 2700 diamonds.
    // Without tickets the usual deal opens one parcel, even where 600 diamonds would pay for two
    // at 250. Jewels take ten tickets apiece, so 35 open three and leave 5.
    const struct {
        const char* why;
        parcels::Kind kind;
        bool isGreat;
        int tickets, diamonds;
        int things, ticketsLeft, diamondsLeft;
    } cases[] = {
        {"ten at most", parcels::Gold, false, 23, 0, 10, 13, 0},
        {"all tickets", parcels::Brown, false, 10, 80, 10, 0, 80},
        {"no ticket", parcels::Gold, false, 0, 600, 1, 0, 350},
        {"too poor", parcels::Brown, false, 0, 79, 0, 0, 79},
        {"ten tickets each", parcels::Jewel, false, 35, 0, 3, 5, 0},
        {"too few of them", parcels::Jewel, false, 9, 500, 1, 9, 0},
        {"ten for nine", parcels::Jewel, true, 35, 4500, 10, 35, 0},
        {"ten for nine tickets", parcels::Velvet, true, 9, 2700, 10, 0, 2700},
        {"one of them", parcels::Velvet, false, 9, 2700, 1, 8, 2700},
        {"hardly any tickets", parcels::Velvet, true, 8, 2700, 10, 8, 0},
    };
    for (const auto& [why, kind, isGreat, tickets, diamonds, things, ticketsLeft, diamondsLeft] : cases) {
        db.ownSave().clear();
        ItemMng::SetItem(parcels::ticketOf(kind), tickets, false);
        ItemMng::SetItem(items::diamonds, diamonds, false);
        const parcels::Deal deal = isGreat ? parcels::greatDeal(kind) : parcels::usualDeal(kind);
        EXPECT_EQ(parcels::buy(kind, deal).size(), static_cast<std::size_t>(things)) << why;
        EXPECT_EQ(db.SaveEquipTable().size() + db.SaveGemTable().size(), static_cast<std::size_t>(things))
            << why;
        EXPECT_EQ(ItemMng::ItemCount(parcels::ticketOf(kind)), ticketsLeft) << why;
        EXPECT_EQ(ItemMng::ItemCount(items::diamonds), diamondsLeft) << why;
    }
}

TEST_F(ParcelsTest, FillEachPlaceOnWrenBeforeTheyRepeatOne) {
    db.ownSave().clear();
    ItemMng::SetItem(items::goldDrawTicket, EquipManager::slots, false);
    // The loop ends because each purchase uses up a ticket.
    while (ItemMng::ItemCount(items::goldDrawTicket) > 0)
        parcels::buy(parcels::Gold, {1, items::goldDrawTicket, 1});
    for (int slot = 1; slot <= EquipManager::slots; ++slot)
        EXPECT_EQ(EquipManager::GetEquipList(slot, EquipManager::ByQuality, true, false).size(), 1u) << slot;
}

TEST_F(ParcelsTest, HoldGoodThingsAsOftenAsThePreviewSays) {
    constexpr int draws = 100'000;
    for (const parcels::Kind kind : {parcels::Velvet, parcels::Brown, parcels::Gold}) {
        std::map<std::pair<int, bool>, int, std::greater<>> drawn;  // the best first, as it says
        for (const SaveEquipTable& piece :
             EquipManager::GetRandomEquip(draws, kind == parcels::Brown, kind == parcels::Velvet))
            ++drawn[{piece.Quality, EquipManager::isSpecial(*db.EquipTable(piece.EquipId))}];
        open(panels::limitedDrawPreview, kind);
        world.run(0.1f);
        // The map runs from the highest quality down, and the rates are expected in the same
        // order, so one iterator can walk along with the texts.
        auto tier = drawn.begin();
        for (const Text* const text :
             GameMng::GetPanel(panels::limitedDrawPreview)->findAllInChildren<Text>()) {
            if (text->object().name() != "txtDropRate") continue;
            ASSERT_NE(tier, drawn.end()) << kind;
            const std::string said = text->text();
            // Skips what stands before the first digit, and stod stops after the number, so a text
            // ending in "12.5%" becomes 0.125. A text without a digit would throw.
            const double share = std::stod(said.substr(said.find_first_of("0123456789"))) / 100.0;
            // Allows four standard deviations: for a share of 0.1 in 100'000 draws that is about
            // 0.0038.
            EXPECT_NEAR(double(tier->second) / draws, share, 4.0 * std::sqrt(share * (1.0 - share) / draws))
                << said;
            ++tier;
        }
        EXPECT_EQ(tier, drawn.end()) << kind;
        GameMng::ClearPanels();
        world.run(0.1f);
    }
}

// The promise takes nothing away: what is better than promised stays.
TEST_F(ParcelsTest, HoldWhatStandsBesideThem) {
    constexpr int draws = 4'000;
    for (const auto& [kind, good] : {std::pair(parcels::Brown, 2), {parcels::Gold, 4}, {parcels::Jewel, 2}}) {
        int waits = 0, longest = 0;
        for (int i = 0; i < draws; ++i) {
            ItemMng::SetItem(parcels::ticketOf(kind), 10, false);
            for (const std::string& thing : parcels::buy(kind, {1, parcels::ticketOf(kind), 1})) {
                const int quality = rewards::read(thing).front().number(1);
                // Better than good also ends the wait, so the check agrees with a promise of "at
                // least this quality".
                waits = quality >= good ? 0 : waits + 1;
                longest = std::max(longest, waits);
            }
            db.SaveEquipTable().clear();
            db.SaveGemTable().clear();
        }
        // Nine idle parcels and luck with the tenth; 4'000 draws are enough for the full wait to
        // occur.
        EXPECT_EQ(longest, 9) << kind;
    }
}

TEST_F(ParcelsTest, GiveANewcomerTheFirstGoldOneOnce) {
    db.SaveEquipTable().clear();
    EXPECT_EQ(parcels::openPresent(parcels::Gold), std::vector<std::string>{"2|1|2"});
    EXPECT_TRUE(parcels::openPresent(parcels::Gold).empty());
    EXPECT_EQ(db.SaveEquipTable().size(), 1u);
}
