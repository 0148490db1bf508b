#pragma once
#include <array>
#include <functional>
#include <vector>

#include "engine/object/Component.h"

class Button;

// One card between two arrows: the next one slides in while the last one leaves.
class CardSlider : public Component {
public:
    FIELDS(cards, btnLeft, btnRight)
    using Fill = std::function<void(Object& card, int item)>;
    // The one that is seen stays, unless it is gone.
    void show(std::vector<int> items, Fill fill);
    void turnTo(int item);

private:
    void onCreated() override;
    int place() const;  // of the one that is seen
    void step(int by);
    void showArrows();

    std::vector<int> items;
    Fill fill;
    int shown = 0;

    std::array<Object*, 2> cards{};  // the first one is seen
    Button* btnLeft = nullptr;
    Button* btnRight = nullptr;
};
