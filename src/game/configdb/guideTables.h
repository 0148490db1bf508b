#pragma once
#include "game/configdb/columns.h"

// Guides, missions and what opens when.

struct GuidingTable {
    static constexpr int keyColumns = 2;
    COLUMNS((int, Id), (int, Seq), (int, Force), (int, NextId), (std::string, FocusUi), (LocalText, Tip))
};

struct GuideTable {
    COLUMNS((int, Id), (LocalText, Tip), (std::string, AssetsPath))
};

struct GuidedTasksTable {
    COLUMNS((int, Id), (int, NextId), (LocalText, Des), (int, StatId), (int, SetId), (int, Value),
            (int, Reward), (int, PageId))
};

struct UnlockFuncTable {
    COLUMNS((int, Id), (int, UnlockLevel), (int, Unlockrolelv), (int, ShowTip), (int, Index), (int, GuideId))
};
