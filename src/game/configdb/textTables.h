#pragma once
#include "game/configdb/columns.h"

// Texts of the screens, red dots and sounds.

struct TipsTable {
    COLUMNS((int, Id), (LocalText, Name))
};

struct RewardTipsTable {
    COLUMNS((int, Id), (int, Src), (int, Type), (int, MinQuality), (LocalText, Name))
};

struct RedDotTable {
    COLUMNS((int, Id), (int, ParentId))
};

// Nobody reads it: sounds are played by name.
struct SoundTable {
    COLUMNS((int, Id), (std::string, Sound))
};
