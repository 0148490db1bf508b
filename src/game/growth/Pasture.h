#pragma once
#include <string>

#include "engine/base/OrderedMap.h"

// The Back Garden. Up to five pets dig there, also while the player is away: each finds something every hour
// as long as it likes him at all. The shed holds what a day brings; when it is full, they rest.
class Pasture {
public:
    // ---- who digs ----
    static constexpr int places = 5;
    static bool isOpen(int place);   // the first two; each of the others comes with a crown
    static int offerFor(int place);  // the crown that opens it
    static int petAt(int place);     // 0: nobody
    static int placeOf(int pet);     // -1: it is not here
    // Both only while the time is known: they count what has been found so far.
    static bool RequirePet(int pet);  // digs from now on; false when every open place is taken
    static void UnRequirePet(int pet);

    // ---- what they find ----
    // Puts into the shed what they have found since the last time.
    static void CheckCollectRes();
    static void findOne(int pet);  // at once, for somebody who sees the garden for the first time
    static OrderedMap<int, int> found();
    // Empties the shed. What was in it has to be granted at once.
    static std::string ReceiveCollectRes();
    static int GetWareHouseColTime();  // hours that the shed holds
    static int secondsCollected();
    static int goldPerHour();
    static int goldPerHour(int pet);  // also of one that doesn't dig yet
    static bool CanHasPetColRes();    // it is nearly full

    // ---- how they like the player ----
    static constexpr int fullFavour = 100;
    static int favour(int pet);
    static bool canStroke(int pet);  // once a day
    // Its favour grows. One that is full of it digs faster today.
    static void StrokePet(int pet);
    static float strokeBonus(int pet);  // percent
    static bool hasBox(int pet);        // a happy pet brings one every three days
    static bool isBoxDue(int pet);      // and leaves it there, even if it cools
    // Takes the box. What was in it has to be granted at once.
    static std::string ReceiveThreeBox(int pet);
};
