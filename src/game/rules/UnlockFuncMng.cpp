#include "game/rules/UnlockFuncMng.h"

#include <algorithm>
#include <iterator>
#include <string_view>

#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PanelMng.h"
#include "game/core/Util.h"
#include "game/core/names/tips.h"
#include "game/player/SettingMng.h"
#include "game/rules/stages.h"

namespace {
// Where features are found. Those without a panel of their own are not listed.
struct Place {
    int feature;
    std::string_view panel;
};
constexpr Place places[] = {
    // ---- pages of the city ----
    {features::buildings, panels::buildings},
    {features::dragon, panels::buildings},
    {features::towers, panels::buildings},
    {features::towerTech, panels::buildings},
    {features::role, panels::role},
    {features::gems, panels::role},
    {features::store, panels::store},
    // ---- houses of the town ----
    {features::pasture, panels::pasture},
    {features::arena, panels::arena},
    {features::dailyChallenges, panels::challenges},
    {features::difficulties, panels::challenges},
    {features::interestChallenge, panels::challenges},
    {features::goldRun, panels::challenges},
    {features::patternRun, panels::challenges},
    {features::artifactRun, panels::challenges},
    {features::petRun, panels::challenges},
    {features::towerMode, panels::challenges},
    // ---- beside the map ----
    {features::sevenDays, panels::sevenDays},
    {features::signIn, panels::signIn},
    {features::dailyTasks, panels::signIn},
    {features::achievements, panels::signIn},
    {features::levelPass, panels::passes},
    {features::petRunPass, panels::passes},
    {features::events, panels::events},
    {features::mail, panels::mails},
    {features::ranking, panels::ranking},
    {features::friends, panels::friends},
    {features::artifactBoxes, panels::artifactBoxes},
    {features::firstRecharge, panels::firstRecharge},
    {features::piggyBank, panels::piggyBank},
    {features::dailyGifts, panels::dailyGifts},
    {features::discounts, panels::discounts}};

int reached(bool isRoleLv) {
    return SettingMng::Get(isRoleLv ? settings::playerLevel : settings::highestStageOrder);
}

bool waitsForLevel(const UnlockFuncTable& row) { return row.UnlockLevel == 0 && row.Unlockrolelv != 0; }
}  // namespace

bool UnlockFuncMng::IsUnlock(int idx, int compare, bool isRoleLv, bool defaultValue) {
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    if (!row) return defaultValue;
    return compare >= (isRoleLv ? row->Unlockrolelv : row->UnlockLevel);
}

bool UnlockFuncMng::IsUnlockByGameStage(int idx, bool isRoleLv) {
    return Config::IsTestUnlockAll || IsUnlock(idx, reached(isRoleLv), isRoleLv, false);
}

bool UnlockFuncMng::IsChildUnlockByGameStage(int idx, bool isRoleLv) {
    return Config::IsTestUnlockAll || IsUnlock(idx, reached(isRoleLv), isRoleLv, true);
}

bool UnlockFuncMng::CanShowRedDot(int idx) {
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    return !row || IsUnlock(idx, reached(waitsForLevel(*row)), waitsForLevel(*row), true);
}

std::string UnlockFuncMng::IsUnlock(int idx) {
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    return row ? stages::nameOfOrder(row->UnlockLevel) : "";
}

bool UnlockFuncMng::isThere(int idx) {
    const Place* const place = std::ranges::find(places, idx, &Place::feature);
    return place == std::end(places) || PanelMng::isReady(place->panel);
}

bool UnlockFuncMng::isOpen(int idx) {
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    return (Config::IsTestUnlockAll || isThere(idx)) && IsUnlockByGameStage(idx, row && waitsForLevel(*row));
}

std::string UnlockFuncMng::whatOpens(int idx) {
    if (!isThere(idx)) return LocalLanguage::GetTips(tips::laterVersion);
    const UnlockFuncTable* const row = ExcelDB::Instance().UnlockFuncTable(idx);
    return row && waitsForLevel(*row) ? LocalLanguage::GetTipsFormat(tips::levelNeeded, row->Unlockrolelv)
                                      : LocalLanguage::GetTipsFormat(tips::stageNeeded, IsUnlock(idx));
}

bool UnlockFuncMng::checkOpen(int idx) {
    if (!isOpen(idx)) Util::ShowTip(whatOpens(idx));
    return isOpen(idx);
}
