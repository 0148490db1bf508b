#pragma once
#include <string>
#include <vector>

// Pass It On: a row of gifts, each of which opens the next one. After two small ones something is for sale.
namespace relayGifts {

struct Step {
    enum Kind { Free, Advert, Offer };
    Kind kind;
    int id;  // a row of SingleRewardTable, or of IapTable
};

const std::vector<Step>& all();
std::string rewardOf(const Step& step);
bool isDone(const Step& step);
bool CheckGiftUnlock(const Step& step);  // it can be had now
void take(const Step& step);             // of those that are not for sale

}  // namespace relayGifts
