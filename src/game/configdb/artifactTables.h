#pragma once
#include "game/configdb/columns.h"

// Artifacts.

struct ArtifactEntryTable {
    COLUMNS((int, Id), (float, Value), (float, Attack), (int, Type), (LocalText, Name), (std::string, Icon))
};

struct ArtifactTable {
    COLUMNS((int, Id), (LocalText, Name), (int, Value), (LocalText, Artt2), (std::string, Artt2Value),
            (LocalText, Artt4), (float, Artt4Value1), (float, Artt4Value2), (int, Type), (int, Part),
            (std::string, Icon), (std::string, TowerId))
};

struct ArtifactUpgradeTable {
    static constexpr int keyColumns = 2;
    COLUMNS((int, Id), (int, Level), (float, Value1), (float, SecondBase), (int, Upgrade),
            (int, DecomposeExp))
};

struct ArtiSuitTable {
    COLUMNS((int, Id), (int, Type), (LocalText, Name))
};
