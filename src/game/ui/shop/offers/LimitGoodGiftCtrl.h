#pragma once
#include <vector>

#include "engine/object/Component.h"

class Button;
class Countdown;
class Image;
class PriceButton;
class RewardRow;
class Text;

// The offers that run for three hours, one at a time. It closes with the last of them.
class LimitGoodGiftCtrl : public Component {
public:
    FIELDS(titleText, awardImg, words, ends, rewards, price, btnLeft, btnRight)

protected:
    virtual bool isShown(int) const { return true; }  // a kind that runs
    void onStarted() override;
    void turnTo(int kind);

private:
    void LoadData();
    void RefreshUI();
    void NextPage(int dir);

    std::vector<int> list;  // kinds, see runningOffers.h
    int curIndex = 0;
    Text* titleText = nullptr;
    Image* awardImg = nullptr;
    Text* words = nullptr;
    Countdown* ends = nullptr;
    RewardRow* rewards = nullptr;
    PriceButton* price = nullptr;
    Button* btnLeft = nullptr;
    Button* btnRight = nullptr;
};
