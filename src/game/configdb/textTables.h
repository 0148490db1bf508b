#pragma once
#include "game/configdb/columns.h"

// Texts of the screens, red dots and sounds.

struct TipsTable {
    COLUMNS((int, Id), (LocalText, Name))
};

// News of what another player was given: the first row that fits tells it.
struct RewardTipsTable {
    // Src: why it came, see sources. Type: 2 equipment, 3 artifact, 4 gem, 5 pet.
    COLUMNS((int, Id), (int, Src), (int, Type), (int, MinQuality), (LocalText, Name))
};

// A red dot. It shows when it is on itself or, if others have it as ParentId, when one of them is.
struct RedDotTable {
    COLUMNS((int, Id), (int, ParentId))
};

// Nobody reads it: sounds are played by name.
struct SoundTable {
    COLUMNS((int, Id), (std::string, Sound))
};

// A letter that the server sends. Id: the tip of its title, the text is the next one. It is due on a day of
// the player's (Day, 1 is the first) or once a stage is won (Place).
struct LetterTable {
    COLUMNS((int, Id), (int, Day), (int, Place), (std::string, Gift))
};
