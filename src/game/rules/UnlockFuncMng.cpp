/*
 * Tells whether a feature is open by holding the player's progress against its row in
 * UnlockFuncTable. Progress is either his level or the highest stage order; isRoleLv says which,
 * and waitsForLevel finds it out from the row. The checks share one comparison but differ on a
 * missing row: IsUnlockByGameStage takes it as closed, IsChildUnlockByGameStage and CanShowRedDot
 * as open.
 */
#include "game/rules/UnlockFuncMng.h"

#include <algorithm>
#include <iterator>
#include <string_view>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/stages.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/stages.h"

namespace {
int reached(bool isRoleLv) {
    return SettingMng::Get(isRoleLv ? settings::playerLevel : settings::highestStageOrder);
}

}  // namespace

bool UnlockFuncMng::waitsForLevel(int idx) {
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    // A stage goes before a level: with UnlockLevel 5 and Unlockrolelv 10 the feature is judged by
    // the stage alone.
    return row && row->UnlockLevel == 0 && row->Unlockrolelv != 0;
}

bool UnlockFuncMng::IsUnlock(int idx, int compare, bool isRoleLv, bool defaultValue) {
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    if (!row) return defaultValue;
    // The bound itself is enough: what needs level 10 opens at 10. compare must be of the kind
    // that isRoleLv names.
    return compare >= (isRoleLv ? row->Unlockrolelv : row->UnlockLevel);
}

bool UnlockFuncMng::IsUnlockByGameStage(int idx, bool isRoleLv) {
    return Config::IsTestUnlockAll || IsUnlock(idx, reached(isRoleLv), isRoleLv, false);
}

bool UnlockFuncMng::IsChildUnlockByGameStage(int idx, bool isRoleLv) {
    return Config::IsTestUnlockAll || IsUnlock(idx, reached(isRoleLv), isRoleLv, true);
}

bool UnlockFuncMng::CanShowRedDot(int idx) {
    // Config::IsTestUnlockAll has no say here, unlike in the two checks above.
    return IsUnlock(idx, reached(waitsForLevel(idx)), waitsForLevel(idx), true);
}

std::string UnlockFuncMng::IsUnlock(int idx) {
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    // Despite its name this overload does not look at the player: it names the stage that the row
    // asks for, or gives an empty text without a row.
    return row ? stages::GetStageNameFromOrder(row->UnlockLevel) : "";
}

bool UnlockFuncMng::isOpen(int idx) { return IsUnlockByGameStage(idx, waitsForLevel(idx)); }

std::string UnlockFuncMng::whatOpens(int idx) {
    // Without a row the answer is the stage text with an empty name.
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    return row && waitsForLevel(idx) ? LocalLanguage::GetTipsFormat(tips::levelNeeded, row->Unlockrolelv)
                                     : LocalLanguage::GetTipsFormat(tips::stageNeeded, IsUnlock(idx));
}

bool UnlockFuncMng::checkOpen(int idx) {
    // The player has already been told why when this answers false, so the caller can simply stop.
    if (!isOpen(idx)) Util::ShowTip(whatOpens(idx));
    return isOpen(idx);
}
