#pragma once
#include <string>

#include "engine/object/Component.h"

class AwardItemView;
class Button;
class Image;
class Text;
struct Picture;
struct SaveGemTable;

// What a gem is: the slot that it fits, what it does there, and the attack or health that it adds.
class GemFacts : public Component {
public:
    FIELDS(cell, words, attrIcon, textAttr, power, lock)

    void show(const SaveGemTable& gem, bool isOurs = true);
    void showUnknown(const SaveGemTable& gem);  // what it will do is not known yet
    void showPower(std::int64_t change);        // of all together, if it were set
    Object& picture() const;                    // of the gem

    static std::string nameOf(int quality);            // "Legendary gem"
    static void showTitle(Text& ribbon, int quality);  // the same in its colour
    static const Picture* attributeIcon(int attribute);

private:
    int seq = 0;
    AwardItemView* cell = nullptr;
    Text* words = nullptr;
    Image* attrIcon = nullptr;
    Text* textAttr = nullptr;
    Text* power = nullptr;
    Button* lock = nullptr;  // keeps it from being used up
};
