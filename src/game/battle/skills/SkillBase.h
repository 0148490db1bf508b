#pragma once
#include "game/configdb/ExcelDB.h"
#include "engine/object/Object.h"

class playerCtrl;

// A skill of the hero, on his own object: skill1 to skill21, by SkillTable's Type. It casts by itself.
class SkillBase : public Component {
public:
    const SkillTable* table = nullptr;

    virtual void init(int skillId);
    virtual void act() {}
};
