#pragma once

struct GuidedTasksTable;

// The one mission that leads through the game. They come one after the other.
namespace GuideMissionMng {
const GuidedTasksTable* GetNowIdx();  // none after the last
bool HasCompledMission();
const GuidedTasksTable* UpdateMissionIdx();  // the next one
bool takeReward();                           // of one that is done; the next one follows
}  // namespace GuideMissionMng
