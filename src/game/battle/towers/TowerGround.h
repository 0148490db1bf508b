#pragma once
#include "engine/object/Object.h"
#include "engine/render/Sprite.h"

// A place where a tower may stand.
class TowerGround : public Component {
public:
    FIELDS(forbidImage, sketch, glow)
    int TowerIndex = 0;
    void init(int towerIndex) { TowerIndex = towerIndex; }
    void forbid() { forbidImage->setActive(true); }    // shows that none may
    void beckon(bool isOn) { glow->setActive(isOn); }  // Wren may draw one here
    void showSketch(int towerId);                      // of one that may stand here
    void hideSketch();

private:
    Object* forbidImage = nullptr;
    Sprite* sketch = nullptr;
    Object* glow = nullptr;
};
