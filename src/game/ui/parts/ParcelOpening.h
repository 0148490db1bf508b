#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Component.h"

class Image;
class Template;

// A parcel that shakes, opens and gives out what is in it. What is epic or better goes up in its own light.
class ParcelOpening : public Component {
public:
    FIELDS(cells, box, thing)
    // kind: "brown", "gold", "velvet" or "jewel". rewards: one entry each, granted already. atOnce: without
    // the ceremony. `done` comes last, for the button that says thank you.
    void open(std::string_view kind, const std::vector<std::string>& rewards, bool atOnce,
              std::function<void()> done);

private:
    void addThing(const std::string& reward);
    Routine show(std::string opened, std::function<void()> done);
    void throwOut(Object& one) const;
    static void light(Object& one);

    Object* cells = nullptr;
    Image* box = nullptr;
    const Template* thing = nullptr;
};
