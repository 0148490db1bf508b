#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

class Random;

// Lost Property: nine drawers in three rows, the best above, and on top a chest with what the player has
// wished for. Keys open one of them, and chance says which; the next one takes more keys. Once the chest was
// among them, everything can be filled again.
namespace treasureBoard {

inline constexpr int drawers = 9;      // places 0 to 8: four below, three, and two
inline constexpr int chest = drawers;  // the last place

std::string contents(int place);  // a reward; of the chest: what was wished for, nothing at first
bool isOpen(int place);
int placesLeft();
bool isBegun();
int price();  // keys for the next one
// How likely the next one comes from each row, from below, and at last from the chest; shares of 1.
std::array<float, 4> chances();

std::string wishes();                  // of which the chest can hold one
void wishFor(const std::string& one);  // only for one of those

// Pays, opens and grants in one go. None when keys are missing, as the player has been told, nothing is left,
// or no wish is known while the chest may come.
struct Find {
    int place = 0;
    std::vector<std::string> things;  // as the player gets them, see player/rewards.h
};
std::optional<Find> openNext(Random& chance);

bool canRefill();
void refill();

}  // namespace treasureBoard
