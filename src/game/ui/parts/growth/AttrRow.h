#pragma once
#include <string>

#include "engine/object/Component.h"

class Image;
class Text;
struct Picture;

// What an upgrade changes: the value now, an arrow, and what comes next in green.
class AttrRow : public Component {
public:
    FIELDS(icon, label, now, arrow, next, gain)

    struct Facts {
        const Picture* icon = nullptr;
        std::string label;
        std::string now;        // empty: there is nothing to compare
        std::string next;       // empty: it is as high as it goes
        std::string gain{};     // "+96", if it is worth saying
        bool hasRisen = false;  // by more than one level, or else it is seen from what came next
        bool isWorse = false;   // what comes next
    };
    void show(const Facts& facts);

private:
    bool hasRoomForHint() const;

    Image* icon = nullptr;
    Text* label = nullptr;
    Text* now = nullptr;
    Object* arrow = nullptr;
    Text* next = nullptr;
    Text* gain = nullptr;
};
