#pragma once
#include "engine/object/Object.h"

// Marks the button that the phone's back key, or Escape, presses while its panel lies on top: the first one
// that is shown and switched on. A panel without one wants an answer. Without any panel it is the scene's,
// such as pause.
class BackKey : public Component {
public:
    static bool press(const Object& panel);  // whether there is one
};
