#pragma once
#include "engine/object/Component.h"
#include "game/battle/Strike.h"

// A cloud that stays above the hero for some seconds, and strikes where he has just been.
class ThunderCloudCtrl final : public Component {
public:
    void Init(bool isOurs, Strike does) { start(follow(isOurs, does)); }

private:
    Routine follow(bool isOurs, Strike does);
};
