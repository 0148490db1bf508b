#pragma once
#include <string>

// The Thank-You Shelf: eight presents, each for a sum that was spent since the event began. Once all are
// taken the shelf is filled again. Sums are whole dollars.
namespace thankYouShelf {

inline constexpr int presents = 8;  // counted from 1

int GetLeichongMoney(int present);
int wholeSum();  // for all eight
int spent();     // since the event began
int spentOnThis();
int toNext();  // what is missing for the next present

std::string presentAt(int present);
bool isTaken(int present);
bool isReady(int present);
int firstReady();  // 0 for none
// Marked; the caller hands it out. Nothing if it is not ready.
std::string take(int present);

void markSeen();
void end();  // the event is over: what is ready is kept for the player

}  // namespace thankYouShelf
