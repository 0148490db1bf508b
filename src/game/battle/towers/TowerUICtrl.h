#pragma once
#include <array>

#include "engine/object/Object.h"

class Image;
class Text;

// Floats over a tower: what it has left and when it fires again, or how its repair goes on.
class TowerUICtrl : public Component {
public:
    FIELDS(objs, hpBar, actionBar, fixingBar, lvText, indexText)

    // The parts stand at their own heights over the tower's foot.
    void standOver(Vec2 foot, float height);
    void SetState(bool isRepairing, bool canUpgrade);
    void SetIndex(int index);  // of its ground
    void SetLevel(int level);  // how many cards have improved it
    void hideLevel();

    // ---- shares from 0 to 1; whatever is none counts as 0 ----
    void RefreshHp(float rate);
    void RefreshRepair(float rate);
    void RefreshCd(float rate);

private:
    enum { Standing, Repaired, Better };
    std::array<Object*, 3> objs{};
    Image* hpBar = nullptr;
    Image* actionBar = nullptr;
    Image* fixingBar = nullptr;
    Text* lvText = nullptr;
    Text* indexText = nullptr;
};
