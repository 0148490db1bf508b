/*
 * Keeps which gem is set in which socket, and decides where a gem may go. A socket is a row in
 * SaveRole1Table with the gem's id, and the gem itself does not know that it is worn, so this is
 * found by searching its slot's sockets. Changes go through putGem, after which PlayerAttr must be
 * refreshed.
 */
#include <algorithm>
#include <array>

#include "engine/object/Component.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/tips/gems.h"
#include "game/growth/GemMng.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/UserData.h"

namespace {
// 0: none of its slot.
int socketOf(const SaveGemTable& gem) {
    for (int socket = 1; socket <= GemMng::sockets; ++socket) {
        const SaveGemTable* const set = GemMng::gemIn(gem.Part, socket);
        if (set && set->Id == gem.Id) return socket;
    }
    return 0;
}

// A seq of 0 empties the socket, as gemIn takes only values above 0 for gems.
void putGem(int slot, int socket, int seq) {
    ExcelDB::Instance().SaveRole1Table().Insert({GemMng::GetS2TTabIdx(slot, socket), seq});
}
}  // namespace

// Null for a socket never used, for an emptied one and for an id whose gem is no longer in that
// player's save.
const SaveGemTable* GemMng::gemIn(int slot, int socket, int uid) {
    auto& save = UserData::saveOf(uid);
    const SaveRole1Table* const set = save.saveRole1Table.find(GetS2TTabIdx(slot, socket));
    return set && set->Value > 0 ? save.saveGemTable.find(set->Value) : nullptr;
}

// By slot, then by socket. The pointers lead into the save table, so they should not be kept while
// gems are deleted.
GemMng::List GemMng::setGems(int uid) {
    List gems;
    for (int slot = 1; slot <= slots; ++slot) {
        for (int socket = 1; socket <= sockets; ++socket) {
            if (const SaveGemTable* const gem = gemIn(slot, socket, uid)) gems.push_back(gem);
        }
    }
    return gems;
}

bool GemMng::IsGemWeared(int seq) {
    const SaveGemTable* const gem = ExcelDB::Instance().SaveGemTable(seq);
    return gem && socketOf(*gem) > 0;
}

bool GemMng::IsCanMosaic(int oldId, int newId) {
    // Two entries of one group cannot share a slot: 30 and 32 clash, 32 and 33 do not. The smaller
    // and larger id are compared, so the order of the arguments does not matter.
    constexpr std::array groups{std::pair{30, 32}, std::pair{33, 36}, std::pair{37, 39}};
    return std::ranges::none_of(groups, [=](const auto& group) {
        return std::min(oldId, newId) >= group.first && std::max(oldId, newId) <= group.second;
    });
}

GemMng::Fit GemMng::fitOf(const SaveGemTable& gem) {
    Fit free{0, tips::socketsFull};
    // Goes on after a free socket, since a gem further down may clash or be the one to replace.
    // Counting down leaves the lowest free socket in the end.
    for (int socket = sockets; socket >= 1; --socket) {
        const SaveGemTable* const set = gemIn(gem.Part, socket);
        if (!set) {
            free = {socket};
        } else if (set->Entry == gem.Entry && set->Quality < gem.Quality) {
            return {socket};  // a slot has each entry once, so nothing else can be in the way
        } else if (set->Entry == gem.Entry || !IsCanMosaic(set->Entry, gem.Entry)) {
            return {0, tips::betterGemThere, socket};
        }
    }
    return free;
}

// A negative replaceId sets the gem where fitOf allows it. Zero takes the gem out, and a positive
// one puts that other gem into its socket without asking fitOf, so the caller must have checked
// it. For the last two the gem has to be set, otherwise nothing changes.
bool GemMng::ChangeRolePartGem(const SaveGemTable& gem, int replaceId) {
    if (!isSlot(gem.Part)) return false;
    const Fit fit = replaceId < 0 ? fitOf(gem) : Fit{socketOf(gem)};
    if (fit.trouble > 0) Util::ShowTip(fit.trouble);
    if (fit.socket == 0) return false;
    putGem(gem.Part, fit.socket, replaceId < 0 ? gem.Id : replaceId);
    PlayerAttr::Instance().RefreshAttr();
    fire(events::gemSet, GetS2TTabIdx(gem.Part, fit.socket));
    return true;
}

bool GemMng::TakeAllOut(int slot) {
    bool hasChanged = false;
    for (int socket = 1; socket <= sockets; ++socket) {
        if (!gemIn(slot, socket)) continue;
        putGem(slot, socket, 0);
        hasChanged = true;
    }
    // One refresh after the last socket is enough, and none is needed if nothing was set.
    if (hasChanged) PlayerAttr::Instance().RefreshAttr();
    return hasChanged;
}

void GemMng::removeGem(int seq) {
    // Out of its socket first, while the row still tells the slot. For a gem that is not set this
    // does nothing.
    if (const SaveGemTable* const gem = ExcelDB::Instance().SaveGemTable(seq)) ChangeRolePartGem(*gem, 0);
    ExcelDB::Instance().SaveGemTable().Delete(seq);
}
