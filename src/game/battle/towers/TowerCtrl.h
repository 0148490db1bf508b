#pragma once
#include <functional>
#include <vector>

#include "game/battle/CollideObject.h"

// A tower: what it can take, how it breaks and is repaired. It fires through the behaviour of its type, TowerSkill1
// to TowerSkill10.
class TowerCtrl : public CollideObject {
public:
    FIELDS_AFTER(CollideObject, subObject1)

    int m_TowerId = 0;  // its type
    int m_TowerIndex = 0;  // its ground

    void init(bool isInTeam1, int towerId, int towerIndex, int initHp);
    void TowerAddSkill(int skillId);
    void TowerAddSkillMuti(const std::vector<int>& skillIds);
    void SetSiblingIndex(int index);  // of its bars

    // ---- over-drives; `ended` is called once ----
    void OverTower(std::function<void()> ended);
    void GemOver(std::function<void()> ended);
    void GemRecyleLastEffectOver();

private:
    Object* subObject1 = nullptr;  // its aura
};
