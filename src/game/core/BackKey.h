#pragma once
#include "engine/object/Object.h"

// Marks the button that the phone's back key, or Escape, presses while its panel lies on top: the first one
// that is shown. A panel without one wants an answer.
class BackKey : public Component {
public:
    static void press(const Object& panel);
};
