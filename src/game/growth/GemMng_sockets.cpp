#include <algorithm>
#include <array>

#include "engine/object/Component.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"
#include "game/core/names/events.h"
#include "game/core/names/tips.h"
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

void putGem(int slot, int socket, int seq) {
    ExcelDB::Instance().SaveRole1Table().Insert({GemMng::GetS2TTabIdx(slot, socket), seq});
}

// What is set in a slot and what could be, best first.
struct GemSlot {
    int slot;
    std::array<const SaveGemTable*, GemMng::sockets> set;
    GemMng::List loose = GemMng::GetGemList(slot, GemMng::BestFirst, false, false);

    explicit GemSlot(int slot) : slot(slot) {
        for (int socket = 1; socket <= GemMng::sockets; ++socket)
            set[socket - 1] = GemMng::gemIn(slot, socket);
    }
    bool getsAlong(int entry) const {
        return std::ranges::all_of(
            set, [=](const SaveGemTable* gem) { return !gem || GemMng::IsCanMosaic(gem->Entry, entry); });
    }
    bool has(int entry) const {
        return std::ranges::any_of(set, [=](const SaveGemTable* gem) { return gem && gem->Entry == entry; });
    }
    // Puts the best of those that are wanted there.
    template <class Wants>
    bool improve(int socket, Wants wants) {
        const auto found = std::ranges::find_if(
            loose, [&](const SaveGemTable* gem) { return wants(*gem) && getsAlong(gem->Entry); });
        if (found == loose.end()) return false;
        set[socket - 1] = *found;
        putGem(slot, socket, (*found)->Id);
        loose.erase(found);
        return true;
    }
};

bool fillGemSlot(int number) {
    GemSlot slot(number);
    const auto before = slot.set;
    bool hasChanged = false;
    for (int socket = 1; socket <= GemMng::sockets; ++socket) {
        if (before[socket - 1]) continue;
        hasChanged |= slot.improve(socket, [&](const SaveGemTable& gem) { return !slot.has(gem.Entry); });
    }
    for (int socket = 1; socket <= GemMng::sockets; ++socket) {
        const SaveGemTable* const old = before[socket - 1];
        if (!old) continue;
        hasChanged |= slot.improve(socket, [=](const SaveGemTable& gem) {
            return gem.Entry == old->Entry && gem.Quality > old->Quality;
        });
    }
    return hasChanged;
}

const SaveGemTable* bestThatHelps() {
    const GemMng::List loose = GemMng::GetGemList(0, GemMng::BestFirst, false, false);
    const auto found =
        std::ranges::find_if(loose, [](const SaveGemTable* gem) { return GemMng::wouldHelp(*gem); });
    return found == loose.end() ? nullptr : *found;
}
}  // namespace

const SaveGemTable* GemMng::gemIn(int slot, int socket, int uid) {
    auto& save = UserData::saveOf(uid);
    const SaveRole1Table* const set = save.saveRole1Table.find(GetS2TTabIdx(slot, socket));
    return set && set->Value > 0 ? save.saveGemTable.find(set->Value) : nullptr;
}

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
    constexpr std::array groups{std::pair{30, 32}, std::pair{33, 36}, std::pair{37, 39}};
    return std::ranges::none_of(groups, [=](const auto& group) {
        return std::min(oldId, newId) >= group.first && std::max(oldId, newId) <= group.second;
    });
}

GemMng::Fit GemMng::fitOf(const SaveGemTable& gem) {
    Fit free{0, tips::socketsFull};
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

GemMng::Fit GemMng::placeFor(const SaveGemTable& gem) {
    const Fit fit = fitOf(gem);
    if (fit.rival > 0 && gemIn(gem.Part, fit.rival)->Entry != gem.Entry) return {fit.rival};
    if (fit.trouble != tips::socketsFull) return fit;
    int worst = 1;
    for (int socket = 2; socket <= sockets; ++socket) {
        if (gemIn(gem.Part, socket)->Quality < gemIn(gem.Part, worst)->Quality) worst = socket;
    }
    return gemIn(gem.Part, worst)->Quality < gem.Quality ? Fit{worst} : fit;
}

bool GemMng::PutIn(const SaveGemTable& gem) {
    const SaveGemTable* const leaving = gemIn(gem.Part, placeFor(gem).socket);
    return leaving ? ChangeRolePartGem(*leaving, gem.Id) : ChangeRolePartGem(gem, -1);
}

bool GemMng::wouldHelp(const SaveGemTable& gem) {
    return isSlot(gem.Part) && fitOf(gem).rival == 0 && placeFor(gem).socket > 0;
}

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
    if (hasChanged) PlayerAttr::Instance().RefreshAttr();
    return hasChanged;
}

bool GemMng::AutoMosaic() {
    bool hasChanged = false;
    for (int slot = 1; slot <= slots; ++slot) hasChanged |= fillGemSlot(slot);
    while (const SaveGemTable* const gem = bestThatHelps()) {
        putGem(gem->Part, placeFor(*gem).socket, gem->Id);
        hasChanged = true;
    }
    if (hasChanged) PlayerAttr::Instance().RefreshAttr();
    return hasChanged;
}

void GemMng::removeGem(int seq) {
    if (const SaveGemTable* const gem = ExcelDB::Instance().SaveGemTable(seq)) ChangeRolePartGem(*gem, 0);
    ExcelDB::Instance().SaveGemTable().Delete(seq);
}
