#pragma once
#include <array>
#include <string>

struct IapTable;

// What the player has chosen at the tap that buys an offer. It is kept with the payment.
struct OfferOrder {
    int offer = 0;
    int stage = 0;                      // whose pack it is
    std::array<std::string, 2> chosen;  // reward entries
};

// Marks in the save what the offer opens, starts or ends, and answers with the rewards that it holds.
std::string deliverOffer(const IapTable& offer, const OfferOrder& order);

// Gold in the measure of this player: the further he is, the more.
int goldByProgress(float amount);
// What a gold offer brings to him.
int goldInOffer(int offer);
// How many an offer of one kind of thing brings him. The first purse of its size holds twice as many.
int amountInOffer(int offer);
bool isDoubled(const IapTable& offer);
// The first of these offers that brings enough, else the last.
int smallestOffer(int first, int last, int needed);
