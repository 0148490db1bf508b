#pragma once
#include "game/configdb/PlayerSave.h"

// What somebody owns who has lived as an average player until this evening, his so many-th. There is no world
// yet: he lives in one of his own.
PlayerSave pastOf(int day);

// Logs in as a guest, who has owned all that for long, and goes to the map.
void comeBackWith(PlayerSave save);
