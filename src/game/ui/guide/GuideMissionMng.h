#pragma once

struct GuidedTasksTable;

// The one mission that leads through the game. They come one after the other.
class GuideMissionMng {
public:
    static const GuidedTasksTable* GetNowIdx();  // none after the last
    static bool HasCompledMission();
    static const GuidedTasksTable* UpdateMissionIdx();  // the next one
    static bool takeReward();                           // of one that is done; the next one follows
};
