#pragma once
#include <array>
#include <string_view>
#include <vector>

#include "engine/object/Component.h"

class Image;

// What gives a skill its new form, in pictures: bright is what she has.
class CardRecipe : public Component {
public:
    FIELDS(plus, refSkillImage, refFlagImage, form)

    struct Needed {
        int skill = 0;  // or a habit
        bool isThere = true;
        bool isLastStep = false;  // nothing but the card is missing
        std::string_view mark = "theme/tick-large";
    };
    struct Recipe {
        std::vector<Needed> needed{};  // beside the card
        int form = 0;                  // 0: more than one
        bool isDone = false;           // the card is the new form
        bool isCompleted() const;      // by the card
    };
    void show(const Recipe& recipe);

private:
    Object* plus = nullptr;
    std::array<Image*, 4> refSkillImage{}, refFlagImage{};
    Image* form = nullptr;
};
