#pragma once
#include "game/configdb/columns.h"

// Tasks, achievements and gifts for coming back.

struct AchievementTable {
    COLUMNS((int, Id), (LocalText, Name), (LocalText, Des), (int, Type), (int, StatId), (int, Value),
            (int, Reward))
};

struct TaskRewardTable {
    COLUMNS((int, Id), (int, TaskType), (int, StatId), (int, StatType), (int, Value), (LocalText, Des),
            (std::string, Reward))
};

struct SevenDayServiceTable {
    COLUMNS((int, Id), (LocalText, Des), (int, Day), (int, StatId), (int, SetId), (int, Value),
            (std::string, Reward))
};

struct SgininRewardTable {
    COLUMNS((int, Id), (int, Type), (int, TimeValue), (std::string, Reward))
};

struct ReportRewardTable {
    COLUMNS((int, Id), (int, Day), (std::string, Reward))
};
