#pragma once
#include "game/battle/hero/playerCtrl.h"

// A hero of the Debate Club. She stands beside her dragon and answers by herself, with what her owner has
// chosen for it.
class PvpPlayerCtrl : public playerCtrl {
public:
    FIELDS_AFTER(playerCtrl, isOpponent)

    float GetAtk() const;

    // The highest level of that skill which the habits reach; habits reach their last one.
    static int GetMaxSkill(int skillId, const std::vector<int>& habits);

private:
    void onCreated() override;
    void InitFightSkills() override;

    bool isOpponent = false;
};
