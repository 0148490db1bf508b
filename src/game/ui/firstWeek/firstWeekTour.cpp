/*
 * Shows the panels of the first week as they look on chosen days. playDay shifts the day on which
 * the player began, and the panel is then opened anew. The stops that press a button or turn a
 * page need the panel that an earlier one left open.
 */
#include "engine/ui/Button.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/points.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats.h"
#include "game/core/names/stats/battles.h"
#include "game/core/names/stats/growth.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Tabs.h"

namespace {
void playDay(int day) {
    // Day 1 puts the beginning at this moment, day 3 two whole days back.
    SettingMng::Set(settings::roleMade, TimeMng::Now() - (day - 1) * TimeMng::daySeconds);
}
}  // namespace

TOUR_STOP("first-week", 931) {
    playDay(3);
    // Gives the tasks that count these some progress, for the next stop to claim.
    for (const int stat : {stats::commonKills, stats::staminaSpent, stats::towerUpgrades, stats::draws})
        StatMng::Set(stat, 60);
    ItemMng::SetItem(items::sevenDayPoints, 430, false);
    open(panels::sevenDays);
}
TOUR_STOP("first-week-claimed", 932) { Tour::press("btnClaimAll"); }
TOUR_STOP("first-week-after", 933) {
    GameMng::ClearPanels();
    open(panels::sevenDays);
}
TOUR_STOP("first-week-packs", 934) {
    // Tab 1 holds the packs, Gifts in ChallengePanelCtrl; without the panel nothing happens.
    if (Object* const week = GameMng::GetPanel(panels::sevenDays))
        week->descendant("togs")->find<Tabs>()->open(1);
}
TOUR_STOP("first-week-over", 935) {
    // Past the seven days, to show the day's number in place of the countdown.
    playDay(9);
    GameMng::ClearPanels();
    open(panels::sevenDays);
}

TOUR_STOP("mornings", 936) {
    playDay(2);
    GameMng::ClearPanels();
    open(panels::welcome);
}
TOUR_STOP("mornings-claimed", 937) { Tour::press("btnTake"); }
TOUR_STOP("mornings-missed", 938) {
    // Days 3 and 4 have gone by without a claim.
    playDay(5);
    GameMng::ClearPanels();
    open(panels::welcome);
}
TOUR_STOP("mornings-last", 939) {
    playDay(7);
    // With all seven days marked, the present for the whole week is left to show.
    for (int day = 1; day <= 7; ++day) SettingMng::Set(settings::report(day), 1);
    GameMng::ClearPanels();
    open(panels::welcome);
}
