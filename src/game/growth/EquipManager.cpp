#include "game/growth/EquipManager.h"

#include <array>
#include <unordered_map>

#include "game/configdb/ExcelDB.h"
#include "game/core/RedDot.h"

bool EquipManager::HasBetterEquip(int slot) {
    ExcelDB& db = ExcelDB::Instance();
    std::array<int, 7> worn{};  // the quality in each slot
    for (int place = 1; place <= 6; ++place) {
        const SaveRole1Table* const seat = db.SaveRole1Table(place);
        const SaveEquipTable* const piece = seat ? db.SaveEquipTable(seat->Value) : nullptr;
        if (piece) worn[place] = piece->Quality;
    }
    for (const SaveEquipTable& piece : db.SaveEquipTable()) {
        const ::EquipTable* const kind = db.EquipTable(piece.EquipId);
        if (kind && kind->Type >= 1 && kind->Type <= 6 && (slot == 0 || kind->Type == slot) &&
            piece.Quality > worn[kind->Type])
            return true;
    }
    return false;
}

bool EquipManager::HasRongheEquip() {
    constexpr int highestQuality = 3;  // better ones are fused by hand
    std::unordered_map<int, int> alike;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        if (piece.Quality <= highestQuality && ++alike[piece.EquipId * 10 + piece.Quality] == 3) return true;
    }
    return false;
}

RED_DOT(redDots::equipMerge) { return EquipManager::HasRongheEquip(); }
