#pragma once

// Rows of SkillTable and PassiveSkillTable.
namespace skills {

inline constexpr int lastOfHero = 133;    // those beyond come with clothes
inline constexpr int lastOfShare = 1015;  // up to there a habit raises a share of its attribute

}  // namespace skills
