#pragma once
#include "game/configdb/columns.h"

// Guides, missions and what opens when.

// A step (Seq) of a guide: something on the screen that has to be touched.
struct GuidingTable {
    static constexpr int keyColumns = 2;
    // Force: 1 darkens all else. NextId: the guide that follows, on first steps only. FocusUi: "panel/part".
    COLUMNS((int, Id), (int, Seq), (int, Force), (int, NextId), (std::string, FocusUi), (LocalText, Tip))
};

// A page with a picture that explains something. AssetsPath: how the picture's name ends.
struct GuideTable {
    COLUMNS((int, Id), (LocalText, Tip), (std::string, AssetsPath))
};

// A mission. They come one after the other; the last one (NextId 0) is never shown.
struct GuidedTasksTable {
    // Progress is the total of StatId or, without one, the setting SetId. Reward: gold. PageId: where its
    // button leads.
    COLUMNS((int, Id), (int, NextId), (LocalText, Des), (int, StatId), (int, SetId), (int, Value),
            (int, Reward), (int, PageId))
};

// A feature, or a group of red dots, and when it opens: at a place of the road or at a level of the player.
struct UnlockFuncTable {
    // ShowTip: its name. Index: the picture that announces it, 0 for none. GuideId: the guide that may start
    // then.
    COLUMNS((int, Id), (int, UnlockLevel), (int, Unlockrolelv), (int, ShowTip), (int, Index), (int, GuideId))
};
