#pragma once
#include <string>

#include "engine/object/Component.h"

class Text;

// What the controllers of several scenes share.
class SceneBase : public Component {
public:
    // For those who report a fault: "104 V1.5.4_0". It stands in the lower left corner, or where the template
    // has a place for it.
    void ShowVersionTxt();
    // Its end: the number of the update that this build has taken.
    static std::string ShowVersionTxt2();

private:
    Text* mVersionTxtObj = nullptr;  // a part of our own
};
