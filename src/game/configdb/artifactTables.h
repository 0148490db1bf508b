#pragma once
#include "game/configdb/columns.h"

// Artifacts.

// Something that an artifact gives its tower: an attribute of its own numbering. Value: at level 0 of quality
// 2, with Type 1 a share. Attack: how often it is drawn.
struct ArtifactEntryTable {
    COLUMNS((int, Id), (float, Value), (float, Attack), (int, Type), (LocalText, Name), (std::string, Icon))
};

// An artifact, one of three of its suit (Type).
struct ArtifactTable {
    // Value: the entry that it gives, 99 for any. Artt2 tells what two of the suit give, "entry|value"; Artt4
    // what four do, with Artt4Value1 and 2, which are shares but for the first of suit 4, a reach.
    COLUMNS((int, Id), (LocalText, Name), (int, Value), (LocalText, Artt2), (std::string, Artt2Value),
            (LocalText, Artt4), (float, Artt4Value1), (float, Artt4Value2), (int, Type), (int, Part),
            (std::string, Icon), (std::string, TowerId))
};

// An artifact of quality Id at a level.
struct ArtifactUpgradeTable {
    static constexpr int keyColumns = 2;
    // Value1: times the value of its entry. SecondBase: the same for further entries, which keep that of
    // level 0. Upgrade: price of this level, in gold and in item 34. DecomposeExp: item 34 for taking it
    // apart.
    COLUMNS((int, Id), (int, Level), (float, Value1), (float, SecondBase), (int, Upgrade),
            (int, DecomposeExp))
};

// The name of the suit that has this Id.
struct ArtiSuitTable {
    COLUMNS((int, Id), (int, Type), (LocalText, Name))
};
