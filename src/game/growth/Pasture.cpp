/*
 * Lets pets dig for items while the player is away, and keeps how much each of them likes him.
 * Nothing runs in the background: a pet has a start time, and collectUntil works out the finds
 * since then, draws them and puts them into the shed, which is a set of counters in settings.
 * Whatever changes a pet's speed or place must therefore collect first, or past hours would be
 * counted at the new rate. Favour decides whether a pet digs, and when it is full also brings
 * boxes.
 */
#include "game/growth/Pasture.h"

#include <algorithm>
#include <array>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/petTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/PetMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/player/storedTimes.h"

namespace {
// From full favour to the first box, and from one box to the next.
constexpr int boxSeconds = 3 * TimeMng::daySeconds;
// Hours of room in the shed before lessons add to it, and how close to full it must be for the red
// dot.
constexpr int usualHours = 24, nearlyFull = 3;
constexpr int freePlaces = 2, firstFavour = 60;
constexpr int goldRow = 16;  // of PastureRandomTable: each hour brings it
constexpr int ground = 1, poorGround = 2, goodGround = 3, inBoxes = 4;  // PastureRandomTable::Type
constexpr int itemNumbers = 100;

int get(int setting) { return SettingMng::Get(setting); }

// A pet without a row gets one of zeros, so it brings nothing and gains no favour.
const PastureCollectTable& habitsOf(int pet) {
    static const PastureCollectTable none{};
    const PastureCollectTable* const row = ExcelDB::Instance().PastureCollectTable(pet);
    return row ? *row : none;
}

// A pet brings its own share of what it digs up, and never nothing.
int share(int pet, int count) { return roundUp(static_cast<float>(count * habitsOf(pet).Collect) * 0.01f); }

// Gold is worth less as prices climb: the table tells what the first stage's clerk is brought, and everybody
// gets as much more as his battles pay.
int worthOf(int item, int count) {
    const Table<StageTable>& stages = ExcelDB::Instance().StageTable();
    const StageTable* const reached = ExcelDB::Instance().StageTable(get(settings::highestStage));
    if (item != items::gold || !reached) return count;
    // If the first stage pays 10 and the highest one reached 15, 100 gold becomes 150. Other items
    // keep their count, and so does gold before any stage is reached.
    return roundUp(static_cast<float>(count) * reached->GoldReward / stages.begin()->GoldReward);
}

int goldOfHour() {
    // Without the row or its entries there is no hourly gold.
    const PastureRandomTable* const row = ExcelDB::Instance().PastureRandomTable(goldRow);
    const std::vector<rewards::Entry> entries = rewards::read(row ? std::string_view(row->Item) : "");
    return entries.empty() ? 0 : worthOf(items::gold, entries.front().number(1));
}

void putIntoShed(int item, int count) {
    // Item numbers from 1 to 99 have a counter; found looks through the same range, so anything
    // else would never be handed out.
    if (item > 0 && item < itemNumbers && count > 0) SettingMng::Add(settings::pastureFound(item), count);
}

bool hasStoredNothing() { return Pasture::found().empty(); }

// Whoever has lost what was in the shed does not keep a full one.
int hoursInShed() { return hasStoredNothing() ? 0 : get(settings::pastureCollected); }

// ---- one pet's work ----

// Not while it dislikes the player.
bool isAtWork(int pet) { return Pasture::favour(pet) > 0 && get(settings::petCollectStart(pet)) > 0; }

// Never more than the shed's hours, however long the player was away. It is negative when the pet
// began after until, and collectUntil makes no finds of that.
int secondsAtWork(int pet, int until = TimeMng::Now()) {
    const int most = Pasture::GetWareHouseColTime() * TimeMng::hourSeconds;
    return isAtWork(pet) ? std::min(until - get(settings::petCollectStart(pet)), most) : 0;
}

bool isStroked(int pet) { return SettingMng::GetFlag(settings::petFlags, settings::petFlag::stroked(pet)); }

// A lesson of 0.2 and a stroke bonus of 5 percent make a quarter, so a find takes about 2700
// seconds instead of 3600. At a full hundred percent this is 0, and callers must not divide by it.
int secondsForAFind(int pet) {
    float faster = PetAttr(pet).Attr(lessons::speed);
    if (isStroked(pet)) faster += Pasture::strokeBonus(pet) * 0.01f;
    return std::max(cutToZero((1.0f - faster) * static_cast<float>(TimeMng::hourSeconds)), 0);
}

int findsOf(int pet, int until = TimeMng::Now()) {
    const int pause = secondsForAFind(pet);
    return pause > 0 ? secondsAtWork(pet, until) / pause : 0;
}

// Goes through places in order and leaves out empty ones. It does not ask whether the pet is at
// work.
template <class Call>
void forEachDigger(Call call) {
    for (int place = 0; place < Pasture::places; ++place) {
        if (const int pet = Pasture::petAt(place); pet > 0) call(pet);
    }
}

// Each find takes an hour's room in the shed, also when it has come sooner.
int shortestPause() {
    // An hour when nobody digs.
    int shortest = TimeMng::hourSeconds;
    forEachDigger([&shortest](int pet) { shortest = std::min(shortest, secondsForAFind(pet)); });
    return shortest;
}

void startAnew(int pet, int at = TimeMng::Now()) { SettingMng::Set(settings::petCollectStart(pet), at); }

// ---- luck ----

// Whoever knows where the good ground is leaves the poor one alone.
int drawGround(const PetAttr& pet) {
    // Half of the finds come from ordinary ground. The rest is poor ground, or with the lesson is
    // split again, which makes three quarters ordinary and one quarter good.
    if (ItemMng::chance.below(2) == 0) return ground;
    if (pet.Attr(lessons::goodGround) == 0.0f) return poorGround;
    return ItemMng::chance.below(2) == 0 ? ground : goodGround;
}

// What the pet has learned to find comes more often, a little at the cost of all the rest.
int weightFor(const PetAttr& pet, const PastureRandomTable& row) {
    // Goes by the first item of the row. A lesson of 0.5 turns a weight of 40 into 60, and the sum
    // in draw grows with it.
    const std::vector<rewards::Entry> entries = rewards::read(row.Item);
    const int item = entries.empty() ? 0 : entries.front().number(0);
    const float more = item == items::gemDrawTicket ? pet.Attr(lessons::jewelTickets)
                       : item == items::petFood     ? pet.Attr(lessons::biscuits)
                                                    : 0.0f;
    return more == 0.0f ? row.Weight : roundUp((more + 1.0f) * static_cast<float>(row.Weight));
}

template <class Weight>
std::string draw(int type, Weight weightOf) {
    // The weights are worked out once and kept, so that the sum and the walk below use the same
    // ones.
    std::vector<std::pair<int, const PastureRandomTable*>> rows;  // with their weights
    int sum = 0;
    for (const PastureRandomTable& row : ExcelDB::Instance().PastureRandomTable()) {
        if (row.Type != type || row.Weight <= 0) continue;
        rows.emplace_back(weightOf(row), &row);
        sum += rows.back().first;
    }
    int drawn = ItemMng::chance.below(sum);
    for (const auto& [weight, row] : rows) {
        drawn -= weight;
        if (drawn < 0) return row->Item;
    }
    // Reached when no row of this type has a weight.
    return "";
}

std::string GetColResByWeight(const PetAttr& pet) {
    return draw(drawGround(pet), [&pet](const PastureRandomTable& row) { return weightFor(pet, row); });
}

void dig(int pet, int times) {
    const PetAttr attributes(pet);
    for (int i = 0; i < times; ++i) {
        const std::string find = GetColResByWeight(attributes);
        // Each find is a draw of its own. Gold is first raised to the player's stage and then cut
        // to the pet's share.
        for (const rewards::Entry& entry : rewards::read(find))
            putIntoShed(entry.number(0), share(pet, worthOf(entry.number(0), entry.number(1))));
    }
    // The steady gold for the finds is added in one sum, so it is rounded up once at the end and
    // not for each find.
    putIntoShed(items::gold, share(pet, times * goldOfHour()));
}

void collectUntil(int time) {
    // Read before anybody digs, because digging fills the shed. The pets work side by side, so
    // each may use the whole room.
    const int stored = hoursInShed(), room = Pasture::GetWareHouseColTime() - stored;
    int most = 0;
    forEachDigger([&](int pet) {
        const int finds = findsOf(pet, time);
        // A pet that rests, or has found more than fits, begins anew now, and the time beyond the
        // room is lost. With no finds yet, a working pet's start is left alone as long as there is
        // room.
        if (!isAtWork(pet) || finds > room || room <= 0) {
            startAnew(pet, time);
        } else if (finds > 0) {  // it goes on with what it has begun
            // With 2700 seconds for a find and 6000 worked, 2 finds use 5400, and the new start
            // lies 600 seconds back. Otherwise frequent looking would cost the player time.
            startAnew(pet, time - (secondsAtWork(pet, time) - finds * secondsForAFind(pet)));
        }
        const int brought = std::clamp(finds, 0, std::max(room, 0));
        dig(pet, brought);
        most = std::max(most, brought);
    });
    // The shed fills by the most diligent pet, not by the sum: finds of 5 and 3 take 5 hours.
    if (most > 0) SettingMng::Set(settings::pastureCollected, stored + most);
}
}  // namespace

// ---- who digs ----

bool Pasture::isOpen(int place) { return place < freePlaces || SettingMng::GetIapCount(offerFor(place)) > 0; }

// The first place that must be bought belongs to crown 1.
int Pasture::offerFor(int place) { return offers::crown(place - freePlaces + 1); }

int Pasture::petAt(int place) { return get(settings::pasturePet(place)); }

// Looks in open places only and gives -1 if there is none. Called with nobody, it finds the first
// free place.
int Pasture::CheckCanReqIndex(int pet) {
    for (int place = 0; place < places; ++place) {
        if (isOpen(place) && petAt(place) == pet) return place;
    }
    return -1;
}

bool Pasture::RequirePet(int pet) {
    const int place = CheckCanReqIndex(nobody);
    // Needs a known time, a free place, a pet that is not yet digging and at least one star.
    if (TimeMng::Now() <= 0 || place < 0 || CheckCanReqIndex(pet) >= 0 || get(settings::petStar(pet)) <= 0)
        return false;
    // Before the pet moves in, since its lessons may add hours to the shed and would change what
    // the others are credited with.
    CheckCollectRes();
    SettingMng::Set(settings::pasturePet(place), pet);
    startAnew(pet);
    // Only the first time, so taking a pet out and back does not restore favour it has lost.
    if (!SettingMng::GetFlag(settings::petFlags, settings::petFlag::placedBefore(pet))) {
        SettingMng::SetFlag(settings::petFlags, settings::petFlag::placedBefore(pet), true);
        SettingMng::Set(settings::petFavour(pet), firstFavour);
        // As if stroked yesterday: it can be today, and has not been forgotten for days.
        SettingMng::Set(settings::petStroke(pet), TimeMng::Now() - TimeMng::daySeconds);
    }
    ItemMng::uploadSoon();  // a night's work begins here
    return true;
}

void Pasture::UnRequirePet(int pet) {
    const int place = CheckCanReqIndex(pet);
    if (place < 0 || TimeMng::Now() <= 0) return;
    // Must come before the place is emptied, as the pet would no longer be visited. A find it has
    // only begun is lost.
    CheckCollectRes();
    SettingMng::Set(settings::pasturePet(place), 0);
    ItemMng::uploadSoon();
}

// ---- what they find ----

void Pasture::CheckCollectRes() {
    if (TimeMng::Now() > 0) collectUntil(TimeMng::Now());
}

// Whoever was stroked has dug faster until midnight, also when nobody has looked since.
void Pasture::endDay() {
    int midnight = 0;
    forEachDigger([&midnight](int pet) {
        if (isStroked(pet)) midnight = TimeMng::NextDay(get(settings::petStroke(pet)));
    });
    // Stroked at 20:00 and opened at 10:00, a pet gets four hours at the faster pace. The flags go
    // only afterwards, and the last call counts the other ten hours at the usual pace.
    if (midnight > 0) collectUntil(std::min(midnight, TimeMng::Now()));
    for (const PastureCollectTable& pet : ExcelDB::Instance().PastureCollectTable())
        SettingMng::SetFlag(settings::petFlags, settings::petFlag::stroked(pet.Id), false);
    CheckCollectRes();
}

void Pasture::findOne(int pet) {
    // Needs an empty shed, and leaves the pet's start time and the hours collected as they are.
    if (hasStoredNothing()) dig(pet, 1);
}

OrderedMap<int, int> Pasture::found() {
    OrderedMap<int, int> all;
    for (int item = 1; item < itemNumbers; ++item) {
        if (const int count = get(settings::pastureFound(item)); count > 0) all[item] = count;
    }
    return all;
}

std::string Pasture::ReceiveCollectRes() {
    // Brings in the latest finds before the counters are read and cleared. After that they exist
    // only in the returned text, which the caller has to grant.
    CheckCollectRes();
    const OrderedMap<int, int> all = found();
    for (const auto& [item, count] : all) SettingMng::Set(settings::pastureFound(item), 0);
    SettingMng::Set(settings::pastureCollected, 0);
    return rewards::text(all);
}

int Pasture::GetWareHouseColTime() {
    int more = 0;
    forEachDigger([&more](int pet) {
        // The first pet with this lesson counts and others add nothing: with 4 and then 6 the shed
        // holds 28 hours.
        if (more == 0) more = cutToZero(PetAttr(pet).Attr(lessons::hours));
    });
    return usualHours + more;
}

int Pasture::secondsCollected() {
    int longest = 0;
    forEachDigger([&longest](int pet) { longest = std::max(longest, secondsAtWork(pet)); });
    // Stored hours are turned into time at the fastest pet's pace, the same measure secondsToFill
    // uses, so the two can be compared as progress.
    return std::min(hoursInShed() * shortestPause() + longest, secondsToFill());
}

int Pasture::secondsToFill() { return GetWareHouseColTime() * shortestPause(); }

// Leaves out pets without favour, since they do not dig.
int Pasture::goldPerHour() {
    int sum = 0;
    forEachDigger([&sum](int pet) {
        if (favour(pet) > 0) sum += goldPerHour(pet);
    });
    return sum;
}

int Pasture::goldPerHour(int pet) {
    const int pause = secondsForAFind(pet);
    // Multiplies before it divides, to lose less to whole numbers: 30 gold at 2700 seconds a find
    // makes 40 an hour.
    return pause > 0 ? share(pet, goldOfHour()) * TimeMng::hourSeconds / pause : 0;
}

bool Pasture::CanHasPetColRes() {
    int most = 0;
    forEachDigger([&most](int pet) { most = std::max(most, findsOf(pet)); });
    // Counts finds not yet collected, without collecting them. With 24 hours of room it is true
    // from 22 on.
    return hoursInShed() + most > GetWareHouseColTime() - nearlyFull;
}

RED_DOT(redDots::pastureFull) { return Pasture::CanHasPetColRes(); }

// ---- how they like the player ----

int Pasture::favour(int pet) { return get(settings::petFavour(pet)); }

bool Pasture::canStroke(int pet) {
    const int last = get(settings::petStroke(pet)), now = TimeMng::Now();
    // Goes by the calendar day, not by 24 hours: stroked late in the evening, a pet can be stroked
    // again after midnight.
    return now > 0 && (last == 0 || now >= TimeMng::NextDay(last));
}

void Pasture::StrokePet(int pet) {
    if (!canStroke(pet)) return;
    CheckCollectRes();  // so far it has dug as it liked the player until now
    const int before = favour(pet), most = habitsOf(pet).Maxfeeling;
    // With full favour a stroke makes the pet dig faster for the day. The stroke that fills favour
    // does not do so yet, but starts the clock for the first box.
    if (before >= fullFavour) {
        SettingMng::SetFlag(settings::petFlags, settings::petFlag::stroked(pet), true);
    } else {
        const int after = std::clamp(before + habitsOf(pet).Feeling, 0, most);
        SettingMng::Set(settings::petFavour(pet), after);
        if (after == most) SettingMng::Set(settings::petBoxTime(pet), TimeMng::Now() + boxSeconds);
    }
    SettingMng::Set(settings::petStroke(pet), TimeMng::Now());
    ItemMng::uploadSoon();
}

// In percent, which secondsForAFind turns into a fraction.
float Pasture::strokeBonus(int pet) {
    return PetAttr(pet).Attr(lessons::strokePercent) + static_cast<float>(habitsOf(pet).Efficiency);
}

bool Pasture::hasBox(int pet) { return favour(pet) == habitsOf(pet).Maxfeeling && isBoxDue(pet); }

bool Pasture::isBoxDue(int pet) {
    const int due = storedTimes::get(settings::petBoxTime(pet));
    // The lesson is a part of the three days: 0.5 brings the box a day and a half sooner. A due
    // time of 0 means that no box is on its way.
    const int sooner = roundUp(PetAttr(pet).Attr(lessons::boxSpeed) * static_cast<float>(boxSeconds));
    return due > 0 && TimeMng::Now() >= due - sooner;
}

// One placed pet that can be stroked or has a box is enough.
RED_DOT(redDots::petWaits) {
    bool isAnyWaiting = false;
    forEachDigger(
        [&](int pet) { isAnyWaiting = isAnyWaiting || Pasture::canStroke(pet) || Pasture::hasBox(pet); });
    return isAnyWaiting;
}

std::string Pasture::ReceiveThreeBox(int pet) {
    if (!isBoxDue(pet)) return "";
    // Counts from now and not from when the box was due, so boxes do not pile up for a player who
    // comes late.
    SettingMng::Set(settings::petBoxTime(pet), TimeMng::Now() + boxSeconds);
    const float more = PetAttr(pet).Attr(lessons::boxContents) + 1.0f;
    OrderedMap<int, int> all;
    for (const auto& [item, count] :
         ItemMng::GetSureItem(draw(inBoxes, [](const PastureRandomTable& row) { return row.Weight; }))) {
        const bool isTag = item == items::petToken(1);  // each pet brings its own
        // Extra contents are rounded up for each item: 3 with a lesson of 0.5 gives 5.
        all[isTag ? items::petToken(pet) : item] = roundUp(more * static_cast<float>(count));
    }
    return rewards::text(all);
}
