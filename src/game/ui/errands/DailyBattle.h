#pragma once
#include <functional>
#include <string_view>

#include "engine/object/Component.h"

class PriceButton;
class Text;

// A battle that may be won three times a day: the first time for nothing, then for an advert.
class DailyBattle : public Component {
public:
    FIELDS(textCount, btn, closed)

protected:
    // `advert` is how that is called.
    void offer(int feature, int wonToday, std::string_view advert, std::function<void()> setOut);

private:
    void offerAdvert(std::string_view advert, std::function<void()> setOut);

    Text* textCount = nullptr;  // how often it can still be won, or what opens it
    PriceButton* btn = nullptr;
    Object* closed = nullptr;  // in the button's place
};
