#pragma once
#include "game/core/Config.h"

// Stamina for those who don't wait until it has grown.
namespace staminaShop {

inline constexpr int forAdvert = Config::PowerCost, forDiamonds = 15;
inline constexpr int firstPrice = 100;

int advertsLeft();         // today
int purchasesLeft();       // today
int price(int later = 0);  // in diamonds, after so many more purchases; it rises with each one of the day
void takeForAdvert();      // one that has been watched
void buy();                // pays and adds in one go; who cannot is told why

}  // namespace staminaShop
