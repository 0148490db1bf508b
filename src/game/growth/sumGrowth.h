#pragma once
#include "game/configdb/PlayerSave.h"
#include "game/growth/AttributeSet.h"
#include "game/growth/PlayerAttr.h"

// What a hero has from all that has grown.
struct Growth {
    AttributeSet base, added;
    TimedAttack timedAttack;
    bool hasPet = false;
};
Growth sumGrowth(const PlayerSave& save, int uid, Values values);

// Of user 0 our own. Null while it has not been fetched.
const PlayerSave* saveOf(int uid);

// The gems that a player has set, in the order of their sockets.
template <class Call>
void forEachSetGem(const PlayerSave& save, Call call) {
    for (int slot = 1; slot <= 6; ++slot) {
        for (int socket = 1; socket <= 5; ++socket) {
            const SaveRole1Table* const set = save.saveRole1Table.find(slot * 10 + socket);
            const SaveGemTable* const gem =
                set && set->Value >= 1 ? save.saveGemTable.find(set->Value) : nullptr;
            if (gem) call(*gem);
        }
    }
}
