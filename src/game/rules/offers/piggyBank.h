#pragma once
#include <string_view>

struct IapTable;

namespace piggyBank {
int sizeOf(const IapTable& bank);     // how many diamonds fill it
void markSeen(const IapTable& bank);  // the next one is news again
bool isFull(const IapTable& bank);
std::string_view pictureOf(const IapTable& bank);
// Gives the player what fills it, and puts the next one in its place. What went in beyond that is gone.
// Only one that is full and bought opens.
bool open(const IapTable& bank);
}  // namespace piggyBank
