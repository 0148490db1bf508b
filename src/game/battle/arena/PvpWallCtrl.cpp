#include "game/battle/LivingObject.h"

// Stands between the halves of the arena: shots end at it.
class PvpWallCtrl : public LivingObject {
    void onCreated() override { IsWall = true; }
};
COMPONENT(PvpWallCtrl);
