#pragma once

// What players earn by tasks, achievements and by coming back. A red dot is on while something of it waits; a
// panel asks with RedDotManager::isRedDotOn(redDots::signIn, 0).
namespace dueRewards {

// How far the player is with a row of AchievementTable.
int GetAchievementValue(int id);

}  // namespace dueRewards
