#pragma once
#include "engine/object/Component.h"

class Image;
class Text;

// One thing that is different on a bad day.
class challengeEffectCtrl : public Component {
public:
    FIELDS(icon, label, words)
    void init(int effectId);  // a row of ChallengeEffectTable; without one nothing is shown

private:
    Image* icon = nullptr;
    Text* label = nullptr;
    Text* words = nullptr;
};
