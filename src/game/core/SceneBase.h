#pragma once
#include <string>

#include "engine/object/Component.h"

class Text;

// What the controllers of several scenes share.
class SceneBase : public Component {
public:
    // In the lower left corner, for those who report a fault: "104 V1.5.4_0". Sets it anew when it is there.
    void ShowVersionTxt();
    // Its end: the number of the update that this build has taken.
    static std::string ShowVersionTxt2();

private:
    Text* mVersionTxtObj = nullptr;  // a part of our own
};
