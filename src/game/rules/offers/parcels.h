#pragma once
#include <string>
#include <vector>

// Mrs Plover's parcels, with gear or jewels in them. Chance decides what it is, but nobody waits for
// something good for longer than it says beside them. Whoever opens some has paid, and has what was in them,
// in one go; the answers are entries of player/rewards.h, to be shown in this order, or nothing if it could
// not be.
namespace parcels {

enum Kind { Velvet = 1, Brown, Gold, Jewel };  // the numbers of tips::drawChances

// What one press opens, and what that takes.
struct Deal {
    int count = 1;
    int item = 0, price = 0;
};
// As many as there are tickets for, ten at most; without tickets one, for diamonds. Velvet ones singly.
Deal usualDeal(Kind kind);
Deal greatDeal(Kind kind);  // ten velvet or jewel ones for the price of nine
std::vector<std::string> buy(Kind kind, const Deal& deal);

// Brown and gold ones come for adverts, too: some each day.
constexpr bool comesWithAdverts(Kind kind) { return kind == Brown || kind == Gold; }
int advertsLeft(Kind kind);
std::vector<std::string> openForAdvert(Kind kind);

// The first gold one and the first jewel one are presents, and Mrs Plover knows what she packed.
bool isPresent(Kind kind);
std::vector<std::string> openPresent(Kind kind);

// The next good thing comes within so many parcels. `best`: the special gear in velvet ones.
struct Promise {
    int good = 0, best = 0;
};
Promise promise(Kind kind);
std::string promiseText(Kind kind);

int ticketOf(Kind kind);

}  // namespace parcels
