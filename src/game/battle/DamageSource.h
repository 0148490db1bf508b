#pragma once
#include "game/battle/LivingObject.h"
#include "game/battle/Strike.h"

class playerCtrl;
struct SkillTable;

// Whatever hurts by touch. Shots fly and hurt each whom they meet; zones are DamageAreas.
class DamageSource : public Component {
public:
    // Sets it up and puts it on the layer of its side.
    void arm(bool isOurs, const Strike& does);
    void spareBuildings(bool isOn) { sparesBuildings = isOn; }  // towers and the dragon

protected:
    // Somebody who lives has come into it.
    virtual void touch(LivingObject& victim) { strike.hit(victim); }
    virtual void touchWall() {}

    void onTriggerEnter(Collider& other) override { meet(other); }
    bool meet(const Collider& other);  // false: nobody was hurt

    Rect field() const;  // in which it turns back at the sides
    // The hero may walk faster than it flies to that side, and it would be left behind.
    void keepInField();
    playerCtrl* hero() const;  // of its side
    float heroAttr(int attribute) const;
    float damageOf(const SkillTable& skill) const;

    Strike strike;
    bool inTeam1 = true;
    bool sparesBuildings = false;  // in the arena those of the other side stand in its way, too
};
