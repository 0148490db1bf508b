#pragma once
#include "game/configdb/columns.h"

// Tasks, achievements and gifts for coming back.

// A step of a chain of achievements (Type); its next step has the next Id.
struct AchievementTable {
    // StatId: the statistic that is compared with Value, 0 for a setting that the chain knows. Reward:
    // diamonds.
    COLUMNS((int, Id), (LocalText, Name), (LocalText, Des), (int, Type), (int, StatId), (int, Value),
            (int, Reward))
};

// A task, or a chest that opens for so many points.
struct TaskRewardTable {
    // TaskType: 1 today's task, 2 this week's, 3 and 4 their chests. StatType: which count of the statistic.
    COLUMNS((int, Id), (int, TaskType), (int, StatId), (int, StatType), (int, Value), (LocalText, Des),
            (std::string, Reward))
};

// A task of the first seven days, or one of the chests for their points (Id 95 to 102).
struct SevenDayServiceTable {
    // Day: from when on it shows. Progress is the total of StatId or, without one, the setting SetId.
    COLUMNS((int, Id), (LocalText, Des), (int, Day), (int, StatId), (int, SetId), (int, Value),
            (std::string, Reward))
};

// What signing in brings: days 1 to 7, then chests for having done it so often (TimeValue).
struct SgininRewardTable {
    COLUMNS((int, Id), (int, Type), (int, TimeValue), (std::string, Reward))
};

// A new player's present for each of the first seven days; the eighth is for having taken them all.
struct ReportRewardTable {
    COLUMNS((int, Id), (int, Day), (std::string, Reward))
};
