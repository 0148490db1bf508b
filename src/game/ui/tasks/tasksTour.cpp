/*
 * Puts the save into chosen states and opens the pages of the sign-in panel on them, from signing
 * in to the game's page outside. Settings and stats are written before the page opens, since its
 * parts read some of them only when they start. The stops that press a button need the page which
 * the stop before them left open.
 */
#include "engine/platform/Settings.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/findControl.h"

namespace {
// The page is the index of the tab: 0 signing in, 1 today, 2 the week, 3 achievements, 4 the page
// outside. Clearing first makes way for a new panel that starts on the tab asked for.
void openPage(int page) {
    GameMng::ClearPanels();
    open(panels::signInPage, page);
}

// He has done some of them, and claimed others.
void workABit() {
    for (const TaskRewardTable& task : ExcelDB::Instance().TaskRewardTable()) {
        // Every third id gets its full value, the others half of it, rounded down: 5 becomes 2,
        // and 1 becomes 0. Rows without a stat are left out; where rows share a stat, the last one
        // decides.
        if (task.StatId > 0) StatMng::Set(task.StatId, task.Id % 3 == 0 ? task.Value : task.Value / 2);
    }
    for (const int claimed : {4, 5, 19, 20, 15, 25}) SettingMng::Set(settings::task(claimed), 1);
    ItemMng::SetItem(items::dailyPoints, 65, false);
    ItemMng::SetItem(items::weeklyPoints, 35, false);
}
}  // namespace

TOUR_STOP("tasks-signing", 917) {
    SettingMng::Set(settings::highestStageOrder, 40);
    SettingMng::Set(settings::playerLevel, 20);
    SettingMng::Set(settings::signInDays, 3);
    SettingMng::Set(settings::signInChest(8), 1);
    SettingMng::Set(settings::nextSignIn, 0);
    StatMng::Set(stats::signIns, 3);
    openPage(0);
}
// Needs the page from tasks-signing, which set nextSignIn back to 0.
TOUR_STOP("tasks-signed", 918) { Tour::press("btnSign"); }
TOUR_STOP("tasks-signed-tomorrow", 919) { openPage(0); }
TOUR_STOP("tasks-signing-last", 920) {
    // Six signed days leave the seventh, the last of the row, as the next one.
    SettingMng::Set(settings::signInDays, 6);
    SettingMng::Set(settings::nextSignIn, 0);
    StatMng::Set(stats::signIns, 13);
    openPage(0);
}
TOUR_STOP("tasks-today", 921) {
    // Comes before the page opens, because the daily page sorts its rows at the start and keeps
    // that order afterwards.
    workABit();
    openPage(1);
}
TOUR_STOP("tasks-today-claims", 922, 0.3f) { Tour::press("btnTake"); }
TOUR_STOP("tasks-today-all", 923) { Tour::press("btnClaimAll"); }
TOUR_STOP("tasks-today-done", 924) { openPage(1); }
TOUR_STOP("tasks-week", 925) {
    // The common claim of tasks-today-all reaches over both pages. Taking these two marks back
    // lets the tasks be claimed again; both ids divide by 3, so workABit gave them their full
    // value if they have a stat.
    SettingMng::Set(settings::task(12), 0);
    SettingMng::Set(settings::task(18), 0);
    openPage(2);
}
TOUR_STOP("tasks-awards", 926) { openPage(3); }
// Found by its path within the panel, so the achievements page of the stop before must still be
// open.
TOUR_STOP("tasks-awards-all", 927) { findControl("Panel_SignIn/btnClaimAll")->find<Button>()->click(); }
TOUR_STOP("tasks-awards-none", 928) {
    // With every step marked as claimed, the page is shown with no chain left to go on.
    for (const AchievementTable& step : ExcelDB::Instance().AchievementTable())
        SettingMng::Set(settings::achievement(step.Id), 1);
    openPage(3);
}
TOUR_STOP("tasks-outside", 929) {
    // Both are set before the page opens, since the fifth tab and its steps ask only once, at
    // their start, whether they are offered.
    Settings::put("community.check_in", "https://example.com");
    Settings::put("community.review", "https://example.com");
    openPage(4);
}
TOUR_STOP("tasks-newcomer", 930) {
    ExcelDB::Instance().LoadDataDB();
    // Takes back the 40 from tasks-signing, so the page is seen with hardly any progress.
    SettingMng::Set(settings::highestStageOrder, 1);
    Settings::put("community.check_in", "");
    Settings::put("community.review", "");
    openPage(0);
}
