#pragma once
#include "game/growth/AttributeSet.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/UserData.h"

// What a hero has from all that has grown.
struct Growth {
    AttributeSet base, added;
    TimedAttack timedAttack;
    bool hasPet = false;
};
Growth sumGrowth(int uid, Values values);

// The gems that a player has set, in the order of their sockets.
template <class Call>
void forEachSetGem(int uid, Call call) {
    const PlayerSave& save = UserData::saveOf(uid);
    for (int slot = 1; slot <= 6; ++slot) {
        for (int socket = 1; socket <= 5; ++socket) {
            const SaveRole1Table* const set = save.saveRole1Table.find(slot * 10 + socket);
            const SaveGemTable* const gem =
                set && set->Value >= 1 ? save.saveGemTable.find(set->Value) : nullptr;
            if (gem) call(*gem);
        }
    }
}
