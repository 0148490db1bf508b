/*
 * Fills gallery layouts with fixed samples, so that the interface parts can be looked at in many
 * states side by side. Each gallery class is a component whose fields point at the parts of its
 * layout, and its start hands them made-up prices, times and rows. Where a stock of items matters,
 * own writes it into the local item table before the parts are shown. The tour stops at the end
 * open the galleries by name, and one of them also presses a button.
 */
#include <array>

#include "engine/object/Object.h"
#include "engine/object/World.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/sources.h"
#include "game/core/parts/FigureStand.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/Tour.h"
#include "game/core/tour/gallery.h"
#include "game/core/tour/marks.h"
#include "game/player/TimeMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/ChestTrack.h"
#include "game/ui/parts/ClaimRow.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PlayerRow.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/growth/AttrRow.h"
#include "game/ui/parts/growth/UpgradeDialog.h"
#include "game/ui/parts/moves.h"
#include "game/ui/parts/offers/OfferCard.h"
#include "game/ui/parts/offers/ParcelOpening.h"

namespace {
// The short one is 5 hours, 12 minutes and 40 seconds, so that hours, minutes and seconds are all
// different from zero; the long one is three days.
constexpr int shortWhile = 18'760, longWhile = 3 * 86'400;  // seconds

const Picture* icon(const char* name) { return Assets::get<Picture>("icons/" + std::string(name)); }

// Six chests, at 20, 40 and so on to 120, of which the first two carry the flag. With 65 as the
// figure, the chest at 60 is passed without being flagged, and those from 80 on are still ahead.
void showChests(ChestTrack& track) {
    std::vector<ChestTrack::Chest> chests;
    for (int at = 20; at <= 120; at += 20) chests.push_back({at, "", at <= 40});
    track.show(65, chests, [](int) {});
}

// Writes straight into the local save table; no request goes to the server.
void own(int item, int count) { ExcelDB::Instance().SaveItemTable().Insert({item, count}); }
}  // namespace

// All that can be pressed or read off, each part in its states.
class PartsGallery : public Component {
public:
    FIELDS(deals, prices, clocks, changes, claims)

private:
    void onCreated() override {
        // These stocks decide how the prices in showPrices come out: 10 tickets are covered by 23,
        // and 80 diamonds by 100, but 950 are not.
        own(items::diamonds, 100), own(items::goldDrawTicket, 23), own(items::gold, 54);
    }
    void onStarted() override;
    void showPrices();
    void showRows();

    // showPrices and showRows use written-out indexes up to the last place of these arrays, so a
    // smaller size needs fewer calls there as well.
    std::array<PriceButton*, 3> deals{};
    std::array<PriceButton*, 7> prices{};
    std::array<Countdown*, 2> clocks{};
    std::array<AttrRow*, 3> changes{};
    std::array<ClaimRow*, 3> claims{};
};
COMPONENT(PartsGallery);

void PartsGallery::onStarted() {
    showPrices();
    showRows();
    // Both clocks get the same end, so a difference between them comes from the layout and not
    // from the time.
    for (Countdown* clock : clocks) clock->until(TimeMng::Now() + shortWhile);
}

void PartsGallery::showPrices() {
    deals[0]->offer(Price::free());
    deals[1]->offer(Price::things(items::goldDrawTicket, 10));
    deals[2]->closeUntil(TimeMng::Now() + shortWhile);
    prices[0]->offer(Price::free());
    // One price within the 100 diamonds in stock and, next, one far above them.
    prices[1]->offer(Price::things(items::diamonds, 80));
    prices[2]->offer(Price::things(items::diamonds, 950));
    prices[3]->offer(Price::money(offers::monthCard));
    prices[4]->limit(0);
    prices[5]->offer(Price::advert());
    prices[6]->closeUntil(TimeMng::Now() + shortWhile);
}

void PartsGallery::showRows() {
    // The rows get finished texts and nothing is reckoned here: 1,584 less 1,488 is the +96
    // written beside them. The second row leaves out the difference, and the third has a single
    // value and no next one.
    changes[0]->show({icon("sword"), "Attack at level 13", "1,488", "1,584", "+96"});
    changes[1]->show({icon("heart"), "Health", "640", "700", ""});
    changes[2]->show({icon("stamina"), "Speed", "+40%", "", ""});
    // One claim for each state: finished and waiting, 6 of 15 on the way, and already taken. The
    // last is given no callback.
    claims[0]->show({"Open a parcel. Shaking is allowed.", 1, 1, "1|1|15", ClaimRow::Ready}, [] {});
    claims[1]->show({"Spend 15 energy.", 6, 15, "1|1|15", ClaimRow::GoingOn}, [] {});
    claims[2]->show({"Come to work.", 1, 1, "1|1|10", ClaimRow::Done});
}

// What cells say about the things in them, and the larger parts.
class CellsGallery : public Component {
public:
    FIELDS(cells, rewards, track, card, players, stand)

private:
    void onStarted() override;
    void showCells();

    std::array<AwardItemView*, 12> cells{};
    RewardRow* rewards = nullptr;
    ChestTrack* track = nullptr;
    OfferCard* card = nullptr;
    std::array<PlayerRow*, 2> players{};
    FigureStand* stand = nullptr;
};
COMPONENT(CellsGallery);

// Cells come from showCells; the larger parts are filled here, one call each.
void CellsGallery::onStarted() {
    showCells();
    rewards->show("1|1|120,1|2|40000,1|3|5,2|1|5,1|4|3,1|12|12");
    showChests(*track);
    card->show({icon("bag"), "Get Well Soon", "Boots, gloves and a hat.", "2|1|4,2|2|4,2|3|4",
                TimeMng::Now() + longWhile});
    card->button().offer(Price::money(offers::monthCard));
    players[0]->show({1, AssetMng::LoadHead(2), "Marigold Finch", 31, 61'900, false});
    players[1]->show({44, AssetMng::LoadHead(1), "Wren", 24, 48'210, true});
    stand->show("Zhujue/zhujueqietu2", 70.0f);
}

void CellsGallery::showCells() {
    // Equipment in the first six cells, with both arguments running from 1 to 6.
    for (int i = 0; i < 6; ++i) cells[i]->InitEquipItem(i + 1, i + 1);
    // The place in this array is the index of the cell that gets the mark.
    constexpr std::array upperRow{Mark::Better, Mark::Better, Mark::Fresh,
                                  Mark::Chosen, Mark::Ticked, Mark::Closed};
    for (std::size_t i = 0; i < upperRow.size(); ++i) {
        // Cell 1 shows its owner's picture instead of a mark. Its entry in upperRow is there to
        // keep the later ones at their indexes.
        if (i != 1) showMark(cells[i]->object(), upperRow[i]);
    }
    showOwner(cells[1]->object(), icon("hero"));
    cells[6]->InitGemItem(2, 4, 1);
    cells[7]->InitArtiItem(1, 5);
    cells[8]->InitPetItem(3);
    showStars(cells[8]->object(), 3);
    // A pet that is missing, with no stars, against the one before it that has three.
    cells[9]->InitPetItem(5);
    cells[9]->SetMissing();
    showStars(cells[9]->object(), 0);
    // The last two cells differ in their marks, one ready to be taken and one taken.
    cells[10]->InitAwardItem(items::diamonds, 20);
    showMark(cells[10]->object(), Mark::Ready);
    cells[11]->InitAwardItem(items::gold, 5'000);
    showMark(cells[11]->object(), Mark::Taken);
}

// ---- the layouts ----

class ListGallery : public Component {
public:
    FIELDS(ends, track, tasks)

private:
    void onStarted() override;

    Countdown* ends = nullptr;
    ChestTrack* track = nullptr;
    MyScrollView* tasks = nullptr;
};
COMPONENT(ListGallery);

void ListGallery::onStarted() {
    ends->until(TimeMng::Now() + shortWhile);
    showChests(*track);
    // The order of these three steps matters, because each overwrites the front of the one before.
    // What remains is 3 Ready, then 2 GoingOn, then 295 Done. So many rows also let the list be
    // tried at length.
    std::vector<ClaimRow::State> states(300, ClaimRow::Done);
    std::fill_n(states.begin(), 5, ClaimRow::GoingOn);
    std::fill_n(states.begin(), 3, ClaimRow::Ready);
    tasks->SetParam(std::move(states), [](Object& cell, ClaimRow::State state) {
        // Rows that are going on stand at 6 of 15, and the others at 15 of 15.
        const ClaimRow::Facts facts{"Open a parcel. Shaking is allowed.", state == ClaimRow::GoingOn ? 6 : 15,
                                    15, "1|1|15", state};
        // The callback holds a reference to the cell, so it must not outlive it. It plays the
        // claim from the cell's "reward" and leaves the row's state as it is.
        cell.find<ClaimRow>()->show(
            facts, [&cell] { moves::claim(*cell.descendant("reward"), "1|1|15", sources::spent); });
    });
}

// A figure on its stand with three players from the middle of a ranking.
class RoomGallery : public Component {
public:
    FIELDS(stand, players)

private:
    void onStarted() override {
        stand->show("Zhujue/pifu02", 115.0f);
        const char* const names[]{"Tuesday Club", "Barnaby of Long Grass", "Complaint 12"};
        // The figures move with i: places 38, 41 and 44, heads 5 to 7, the fourth value 26, 25 and
        // 24, and scores 50,340, 47,800 and 45,260.
        for (int i = 0; i < 3; ++i)
            players[i]->show(
                {38 + 3 * i, AssetMng::LoadHead(5 + i), names[i], 26 - i, 50'340 - 2'540 * i, false});
    }

    FigureStand* stand = nullptr;
    std::array<PlayerRow*, 3> players{};
};
COMPONENT(RoomGallery);

class OfferGallery : public Component {
public:
    FIELDS(words, ends, rewards, price)

private:
    void onStarted() override {
        words->setText("Boots, gloves and a hat.");
        ends->until(TimeMng::Now() + shortWhile);
        rewards->show("2|1|4,2|2|4,2|3|4,1|1|120,1|2|20000");
        price->offer(Price::money(offers::monthCard));
    }

    Text* words = nullptr;
    Countdown* ends = nullptr;
    RewardRow* rewards = nullptr;
    PriceButton* price = nullptr;
};
COMPONENT(OfferGallery);

class ThingGallery : public Component {
public:
    FIELDS(dialog)

private:
    void onStarted() override {
        // The gold is in the table before the dialog is shown, so that it is found there from the
        // first look on.
        own(items::gold, 125'400);
        // The dialog takes a function that builds its facts, not the facts themselves, so it can
        // ask for them again.
        dialog->show(
            [] {
                return UpgradeDialog::Facts{"Quill Bow",
                                            "Office property. Please return.",
                                            icon("bow"),
                                            5,
                                            "+12",
                                            {{icon("sword"), "Attack at level 13", "1,488", "1,584", "+96"},
                                             {icon("heart"), "Health", "640", "700", ""}},
                                            "1|2|42000,1|1|180"};
            },
            0, [] {});
    }

    UpgradeDialog* dialog = nullptr;
};
COMPONENT(ThingGallery);

class ParcelGallery : public Component {
public:
    FIELDS(parcel, thanks)

private:
    void onStarted() override {
        std::vector<std::string> things;
        // Every entry gets "2|" in front, so "3|2" becomes "2|3|2".
        for (const char* thing : {"3|2", "5|3", "2|2", "4|4", "1|2", "6|3", "3|1", "5|2", "1|5", "2|1"})
            things.push_back("2|" + std::string(thing));
        // The object in thanks is switched on by the callback that the opening is given, not by
        // this gallery's start.
        parcel->open("gold", things, false, [this] { thanks->setActive(true); });
    }

    ParcelOpening* parcel = nullptr;
    Object* thanks = nullptr;
};
COMPONENT(ParcelGallery);

TOUR_STOP("gallery-parts", 27) { openGallery("Parts"); }
TOUR_STOP("gallery-cells", 28) { openGallery("Cells"); }
TOUR_STOP("gallery-list", 28) { openGallery("LayoutList"); }
TOUR_STOP("gallery-list-claims", 28, 0.35f) {
    openGallery("LayoutList");
    // The world has to run a little before the click, so that the list has time to start and build
    // the rows in which btnTake is looked for.
    World::current().run(0.3f);
    sceneRoot().descendant("btnTake")->find<Button>()->click();
}
TOUR_STOP("gallery-thing", 28) { openGallery("LayoutThing"); }
TOUR_STOP("gallery-room", 28) { openGallery("LayoutRoom"); }
TOUR_STOP("gallery-offer", 28) { openGallery("LayoutOffer"); }
TOUR_STOP("gallery-reveal", 28, 5.0f) { openGallery("LayoutReveal"); }
