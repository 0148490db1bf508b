#pragma once
#include "game/core/Config.h"

// Stamina for those who don't wait until it has grown.
namespace staminaShop {

inline constexpr int forAdvert = Config::PowerCost, forDiamonds = 15;

int advertsLeft();     // today
int purchasesLeft();   // today
int price();           // in diamonds; it rises with each purchase of the day
void takeForAdvert();  // one that has been watched
void buy();            // pays and adds in one go; who cannot is told why

}  // namespace staminaShop
