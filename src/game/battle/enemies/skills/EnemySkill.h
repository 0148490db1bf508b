#pragma once
#include <functional>

#include "game/battle/enemies/skills/Cast.h"

// What monsters do besides walking: one rule for each row of EnemySkillTable. Most are rows of a family:
//     volleys.cpp    shots, one or many
//     bursts.cpp     a mark on the ground, and what lands there
//     rays.cpp       a line or a sector, and what comes along it
//     moves.cpp      the monster itself dashes or leaps
//     acts.cpp       a boss plays a clip, whose marks call his BossSkills
// Others are short functions, which begin like this:
//     ENEMY_SKILL(6, Anytime) { ... }
// A rule answers whether it could be used. If not, it has done nothing and is tried again.
class EnemySkill {
public:
    using Rule = std::function<bool(Cast& cast)>;

    static bool add(int skill, SkillActTime when, Rule rule);
    // A family: `use` is told the row of the skill. The rows stay where they are.
    template <class Row, std::size_t count>
    static bool add(const Row (&rows)[count], bool (*use)(Cast& cast, const Row& row)) {
        for (const Row& row : rows)
            add(row.skill, row.when, [&row, use](Cast& cast) { return use(cast, row); });
        return true;
    }

    static bool use(enemyCtrl& monster, int skill, SkillActTime when);
};

#define ENEMY_SKILL(id, when)                                                                        \
    static bool useEnemySkill##id(Cast& cast);                                                       \
    static const bool isKnownSkill##id = EnemySkill::add(id, SkillActTime::when, useEnemySkill##id); \
    static bool useEnemySkill##id([[maybe_unused]] Cast& cast)
// A family, beside its rows.
#define ENEMY_SKILLS(rows, use) static const bool areKnown##rows = EnemySkill::add(rows, use)
