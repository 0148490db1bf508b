#pragma once
#include <string>

#include "engine/base/OrderedMap.h"

// What pets learn in the garden: attributes that nobody else has. Shares, but for the hours and the percent.
namespace lessons {
inline constexpr int speed = 166, boxContents = 167, hours = 168, jewelTickets = 169, goodGround = 170,
                     biscuits = 171;
inline constexpr int strokePercent = 172, boxSpeed = 173;
constexpr bool isLesson(int attribute) { return attribute >= speed && attribute <= boxSpeed; }
}  // namespace lessons

// The Back Garden. Up to five pets dig there, also while the player is away: each finds something every hour
// as long as it likes him at all. The shed holds what a day brings; when it is full, they rest.
namespace Pasture {
// ---- who digs ----
inline constexpr int places = 5;
bool isOpen(int place);   // the first two; each of the others comes with a crown
int offerFor(int place);  // the crown that opens it
inline constexpr int nobody = 0;
int petAt(int place);
int CheckCanReqIndex(int pet);  // its place, or the first free one for nobody; -1: there is none
// Both only while the time is known: they count what has been found so far.
bool RequirePet(int pet);  // digs from now on; false when every open place is taken
void UnRequirePet(int pet);

// ---- what they find ----
// Puts into the shed what they have found since the last time.
void CheckCollectRes();
void endDay();          // what pets have dug so far, and no more bonus for stroking
void findOne(int pet);  // at once, for somebody who sees the garden for the first time
OrderedMap<int, int> found();
// Empties the shed. What was in it has to be granted at once.
std::string ReceiveCollectRes();
int GetWareHouseColTime();  // hours that the shed holds
int secondsCollected();
int secondsToFill();  // what it takes with the fastest pet that digs
int goldPerHour();
int goldPerHour(int pet);  // also of one that doesn't dig yet
bool CanHasPetColRes();    // it is nearly full

// ---- how they like the player ----
inline constexpr int fullFavour = 100;
int favour(int pet);
bool canStroke(int pet);  // once a day
// Its favour grows. One that is full of it digs faster today.
void StrokePet(int pet);
float strokeBonus(int pet);  // percent
bool hasBox(int pet);        // a happy pet brings one every three days
bool isBoxDue(int pet);      // and leaves it there, even if it cools
// Takes the box. What was in it has to be granted at once.
std::string ReceiveThreeBox(int pet);
}  // namespace Pasture
