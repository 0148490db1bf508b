#pragma once
#include <string_view>

#include "engine/object/Component.h"

class AwardItemView;
class Image;

// A drawer of Lost Property: it shows what is in it, and once that has gone, it is pushed in.
class DrawerView : public Component {
public:
    FIELDS(shown, shut, lining, thing, frame)
    void show(std::string_view reward, bool isTaken);
    void choose(bool isChosen);  // the eye of whoever draws rests on it

private:
    Object* shown = nullptr;
    Object* shut = nullptr;
    Image* lining = nullptr;  // in the colour of the thing's quality
    AwardItemView* thing = nullptr;
    Object* frame = nullptr;
};
