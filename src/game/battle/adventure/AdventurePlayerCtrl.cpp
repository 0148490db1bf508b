#include "game/battle/hero/playerCtrl.h"

// The hero in the arena. He answers nobody: he has nothing but the weapon that circles around him.
class AdventurePlayerCtrl : public playerCtrl {
    void InitFightSkills() override {}
};
COMPONENT(AdventurePlayerCtrl);
