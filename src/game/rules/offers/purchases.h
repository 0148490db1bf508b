#pragma once

struct OfferOrder;

// Buying for money. The phone's maker keeps what is paid until we say that the player has it, and the save
// tells which order was delivered last. So nothing is lost when the game ends in between, and nothing comes
// twice.
namespace purchases {

// One at a time: a second tap changes nothing.
void buy(const OfferOrder& order);

// Delivers what is paid, and lets go of it once the server has the save.
void settle();

}  // namespace purchases
