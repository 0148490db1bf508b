#pragma once
#include "game/ui/battle/SkillDisplayItemBase.h"

struct SkillTable;

// Offers a skill of the hero.
class SkillsDisplayItem : public SkillDisplayItemBase {
public:
    void init(int skillId, bool isScroll, bool isChallenge) override;
    // What an active skill becomes after its last star; 0 for nothing.
    static int getRefSkills(int skillId);

private:
    void tellChosen() override;
    static void addUse(const SkillTable& skill, Face& face);
    void addFuture(const SkillTable* active, bool isFirstLevel, Face& face) const;
    static std::vector<Related> relatedSkills(int offered);
    static std::vector<Related> habitFor(int skill);
    static std::string futureOf(const SkillTable& offered, const std::vector<Related>& habit);
    static std::string futureWith(const std::vector<Related>& skills);
};
