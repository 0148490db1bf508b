#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Component.h"
#include "game/configdb/petTables.h"

class Button;
class Image;
class Text;
struct Picture;

// One lesson, a leaf of the beanstalk: learned, next or still to come.
class PetTalentItemCtrl : public Component {
public:
    FIELDS(root, stalk, branch, leaf, fruit, light, btnDesc, imgAttrIcon, imgUpgradeAttr, gain)
    void Init(const PastureUpgradeTable& row);
    void RefreshLevel(bool isNews);

private:
    void ShowAttrDesc();
    void hang();

    PastureUpgradeTable upgradeTab;
    Object* root = nullptr;  // below the first one
    Image* stalk = nullptr;
    Object* branch = nullptr;
    Image* leaf = nullptr;
    Object* fruit = nullptr;
    Object* light = nullptr;
    Button* btnDesc = nullptr;
    Image* imgAttrIcon = nullptr;
    Object* imgUpgradeAttr = nullptr;
    Text* gain = nullptr;
};

const Picture* lessonIcon(const PastureUpgradeTable& row);
// What "attribute|value,..." means, a sentence each.
std::vector<std::string> lessonTexts(std::string_view attributes);
