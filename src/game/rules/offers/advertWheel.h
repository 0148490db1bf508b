#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

class Random;

// The Cake Wheel: each advert turns it once, some times a day. Chests wait for whoever comes back all week.
namespace advertWheel {

inline constexpr int slices = 12;
inline constexpr int turnsOfDay = 5;
inline constexpr std::array chests{5, 15, 25, 35};  // turns of the week; after the last one the cake is eaten

std::string slice(int number);  // its reward, from 0 on
float chanceOf(int slice);      // of 1
std::string chest(int number);

int turns();       // of this week
int turnsLeft();   // of today
void beginWeek();  // chests that were earned and never opened are kept for the player
bool isReady(int chest);
void mark(int chest);  // it has been opened
bool isOpened(int chest);

// Counts a turn and grants its reward. None when there is no turn left.
struct Turn {
    int slice = 0;
    std::vector<std::string> things;  // as the player gets them, see player/rewards.h
};
std::optional<Turn> turn(Random& chance);

}  // namespace advertWheel
