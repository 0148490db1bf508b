#pragma once
#include <string>
#include <vector>

#include "engine/object/Component.h"

class Image;
class Text;
struct TowerFigures;

// Something that a tower has, named as antiques name what they give.
class TowerValueView : public Component {
public:
    FIELDS(icon, label, value)

    struct Facts {
        int entry;  // a row of ArtifactEntryTable
        std::string value;
        bool isRaised;  // by antiques, gems or techs
        float merit;    // the more, the better
    };
    void show(const Facts& facts);

private:
    Image* icon = nullptr;
    Text* label = nullptr;
    Text* value = nullptr;
};

// All that there is to say about a tower, attack and health first.
std::vector<TowerValueView::Facts> factsOf(const TowerFigures& figures);
