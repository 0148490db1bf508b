#pragma once
#include <functional>

#include "game/configdb/PlayerValue.h"

// Offers that begin at certain moments and run for three hours. GameMng::GetGiftList() has their kinds.
namespace runningOffers {

enum Kind {
    GoldParcels,   // after a gold parcel
    JewelParcels,  // after a jewel parcel
    Rerolls,       // these two begin together, when a gem was given other ideas or material is missing
    Sweets,
    Defeat,  // after a defeat, until it was bought once
    DefeatAgain
};
inline constexpr int kinds = 6;

int offerOf(int kind);  // a row of IapTable
int startOf(int kind);  // the setting with its start
int endOf(int kind);    // Unix seconds
bool isRunning(int kind);

// One offer a day opens by itself. The others wait behind their doors.
bool mayOpenByItself();
void noteOpenedByItself();
// What has begun in the store or among gems opens later, as the player comes into the city.
inline PlayerValue<bool> isUnseen;
// What nobody has asked for comes after a breath without touches, so that it lies under no finger, and over
// nothing else that the player reads.
void afterABreath(std::function<void()> open);

}  // namespace runningOffers
