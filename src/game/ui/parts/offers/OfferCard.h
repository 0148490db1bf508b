#pragma once
#include <string>

#include "engine/object/Component.h"

class Countdown;
class Image;
class PriceButton;
class RewardRow;
class Text;
struct Picture;

// Something to buy: what it is, what is in it, until when.
class OfferCard : public Component {
public:
    FIELDS(ground, thing, title, ends, words, rewards, price)

    struct Facts {
        const Picture* picture = nullptr;
        std::string title, words;
        std::string rewards;  // see player/rewards.h
        int ends = 0;         // Unix seconds; 0: never
    };
    void show(const Facts& facts);
    PriceButton& button() const { return *price; }
    Image& behind() const { return *ground; }

private:
    Image* ground = nullptr;  // of the thing
    Image* thing = nullptr;
    Text* title = nullptr;
    Countdown* ends = nullptr;
    Text* words = nullptr;
    RewardRow* rewards = nullptr;
    PriceButton* price = nullptr;
};
