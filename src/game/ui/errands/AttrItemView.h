#pragma once
#include <string_view>

#include "engine/object/Component.h"

class Image;
class Text;

// A gift for good, such as attack. A tap says what it is.
class AttrItemView : public Component {
public:
    FIELDS(imgIcon, count)
    void Init(std::string_view attrStr);  // "9|row of ChallengeAttrTable|value"

private:
    Image* imgIcon = nullptr;
    Text* count = nullptr;
};
