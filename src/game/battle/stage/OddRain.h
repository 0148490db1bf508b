#pragma once
#include <string>

#include "engine/object/Component.h"

struct Picture;

// Once in a battle it may rain hats, teacups and the like. They come down on monsters' heads, and now and
// then something is in them.
class OddRain : public Component {
public:
    void init(std::string_view rain);  // StageTable.Rain: "140|top-hat", from that second on

private:
    Routine pour();
    void letFall();
    void land(Vec2 place) const;

    int begins = 0;
    std::string thing;
    const Picture* looks = nullptr;
};
