#pragma once
#include <array>
#include <string>
#include <vector>

// Mrs Plover's table: small packs for little money, laid anew each day or week. Some leave two things to the
// player's choice. Packs are rows of IapTable.
namespace discounts {

enum Page { Halves, Today, Week, Always };

std::vector<int> packsOn(Page page);
bool isBought(Page page, int pack);
int laidAnewAt(Page page);  // Unix seconds; 0: never
int onSaleFrom(int pack);   // one that has to rest after a purchase: until then

using Choice = std::array<std::string, 2>;  // reward entries
std::string poolOf(int pack, int place);    // to choose from; empty: there is no choice
void buy(int pack, const Choice& chosen);   // only with all that there is to choose

// ---- one pack a day and one a week for nothing, and once more for an advert ----
inline constexpr int freeTakes = 2;
std::string freeRewards(Page page);
int freeTakesLeft(Page page);
void takeFree(Page page);

// ---- all halves of a day, for seven days ----
bool isWeekOnSale();
int weekDaysLeft();         // of the one that is bought; 0: none is
bool isWeekFromTomorrow();  // if some halves of today were bought before it

}  // namespace discounts
