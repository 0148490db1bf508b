#pragma once
#include <vector>

#include "engine/object/Object.h"

class DragonCtrl;
class enemyCtrl;
struct DragonSkillInfoTable;
struct DragonSkillTable;

// What the dragon does by himself, on his own object: dragonSkill1 to dragonSkill3. A skill has the level
// that it had when the battle began.
class DragonSkillBase : public Component {
public:
    virtual void init(int skillId, int ofUser);  // of rows that exist

protected:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;

    virtual bool act() { return true; }  // false: it tries again with the next step
    Name enemyLayerName() const;

    const DragonSkillInfoTable* infoTable = nullptr;
    const DragonSkillTable* table = nullptr;
    DragonCtrl* ctrl = nullptr;
    int uid = 0;

private:
    float cd = 0.0f;  // seconds until the next cast
};
