#pragma once
#include <string>

// What a stage pays once for each of its difficulties, 0 to 2: things, and a gift for good.
namespace difficulties {

enum State { Closed, Open, Won, Paid };
State state(int stage, int difficulty);
std::string whatOpens(int stage, int difficulty);

std::string things(int difficulty);  // as rewards, see player/rewards.h
std::string giftEntry(int stage, int difficulty);
std::string gift(int stage, int difficulty);  // "Attack +28"
std::string name(int difficulty);
std::string title(int stage);  // "8. Clover Field"

// Marks and pays it in one go; nothing unless it has been won and not been paid.
void claim(int stage, int difficulty);

}  // namespace difficulties
