#include "game/growth/EquipManager.h"

#include <array>
#include <unordered_map>

#include "engine/object/Component.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/RedDot.h"
#include "game/core/names/events.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int epic = 4;  // EquipQualityTable::UpQuality

bool isEpic(int seq) {
    const SaveEquipTable* const piece = ExcelDB::Instance().SaveEquipTable(seq);
    const EquipQualityTable* const row =
        piece ? ExcelDB::Instance().EquipQualityTable(piece->Quality) : nullptr;
    return row && row->UpQuality == epic;
}
}  // namespace

int EquipManager::slotOf(int seq) {
    for (int slot = 1; slot <= 6; ++slot) {
        const SaveRole1Table* const worn = ExcelDB::Instance().SaveRole1Table(slot);
        if (worn && worn->Value == seq) return slot;
    }
    return 0;
}

void EquipManager::ChangeRoleEquip(int slot, int seq) {
    ExcelDB::Instance().SaveRole1Table().Insert({slot, seq});
    if (isEpic(seq)) SettingMng::Set(settings::woreEpic, 1);
    PlayerAttr::Instance().RefreshAttr();
    fire(events::equipWorn, slot);
}

void EquipManager::removeEquip(int seq) {
    if (const int slot = slotOf(seq)) ChangeRoleEquip(slot, 0);
    ExcelDB::Instance().SaveEquipTable().Delete(seq);
}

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
