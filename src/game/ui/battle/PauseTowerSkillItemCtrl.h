#pragma once
#include <utility>
#include <vector>

#include "engine/object/Component.h"

class Button;
class Image;
class Template;
class Text;

// A tower of this battle. A tap unfolds what has made it better.
class PauseTowerSkillItemCtrl : public Component {
public:
    FIELDS(btn, imgIcon, txtName, tranSign, lines, line)

    using Taken = std::vector<std::pair<int, int>>;  // cards, and how often each was taken
    void Init(int towerId, const Taken& cards);

private:
    void onCreated() override;

    Button* btn = nullptr;
    Image* imgIcon = nullptr;
    Text* txtName = nullptr;
    Object* tranSign = nullptr;  // an arrow
    Object* lines = nullptr;
    const Template* line = nullptr;
};
