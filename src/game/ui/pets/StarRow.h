#pragma once
#include <array>

#include "engine/object/Component.h"

class Image;

// Five stars, as many of them golden as somebody has.
class StarRow : public Component {
public:
    FIELDS(stars)
    void show(int count);
    void celebrate(int count);  // the last of them is new

private:
    std::array<Image*, 5> stars{};
};
