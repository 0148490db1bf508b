#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Component.h"

class Button;
class Image;
class Template;
class Text;
struct Picture;

// A parcel that shakes, opens and gives out what is in it. What is epic or better makes it tremble first, and
// goes up in its own light. Whoever has seen it taps anywhere.
class ParcelOpening : public Component {
public:
    FIELDS(stage, cells, glories, box, leak, lights, hurry, thing, glory, thingName, thingWords)
    // kind: "brown", "gold", "velvet" or "jewel". rewards: one entry each, granted already. atOnce: without
    // the ceremony. `done` comes last, for the button that says thank you.
    void open(std::string_view kind, const std::vector<std::string>& rewards, bool atOnce,
              std::function<void()> done);
    void markBetter(std::size_t number);  // what the player would use now; gear and gems have it already
    bool holdsBetter() const { return isAnyBetter; }

private:
    void addThing(const std::string& reward, bool isBetter);
    void introduce(const std::string& reward);
    Routine show();
    Routine burst();
    Routine tremble(int quality);
    void throwOut(Object& one);
    void land(Object& one);
    void honour(Object& one, int quality);
    void showAtOnce();
    void showAll();

    const Picture* opened = nullptr;  // the box, empty
    std::function<void()> done;
    int landed = 0;
    bool isAnyBetter = false;

    Object* stage = nullptr;  // of the things and their light; a single one is shown larger
    Object* cells = nullptr;
    Object* glories = nullptr;  // below the cells
    Image* box = nullptr;
    Image* leak = nullptr;       // of light, behind the box: something good is in it
    std::vector<Image*> lights;  // that come out of it
    Button* hurry = nullptr;     // the whole screen
    const Template* thing = nullptr;
    const Template* glory = nullptr;
    Text* thingName = nullptr;  // of a single thing, and what there is to say about it
    Text* thingWords = nullptr;
};
