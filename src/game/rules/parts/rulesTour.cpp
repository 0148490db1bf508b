/*
 * Tour stops that show the reward panel with sample rewards, and the power tip. Most of those for
 * rewards go through showRewards, which clears the panels first; the kept ones are stored and then
 * handed out by GameMng.
 */
#include "engine/template/Template.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/names/sources/draws.h"
#include "game/core/panels/orders.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/keptRewards.h"
#include "game/rules/parts/PowerTips.h"

namespace {
void showRewards(std::string_view rewards) {
    GameMng::RemoveAllPanel();
    GameMng::ShowRewardPanel(rewards, sources::chest);
}
}  // namespace

TOUR_STOP("rewards", 60, 3.0f) { showRewards("1|1|120,2|2500,1|3|5,1|18|12,1|42|1,1|33|3,9|1|3"); }
TOUR_STOP("rewards-many", 61, 3.0f) {
    std::string all;
    for (int item = 18; item < 46; ++item) {
        const bool fillsBag = ItemMng::canOpen(item);  // with what is in it
        // Item 18 would add 18|12000 and a comma, so the list ends with a comma. Ids without a
        // table row are skipped.
        if (ExcelDB::Instance().ItemTable(item) && !fillsBag) all += std::to_string(item) + "|12000,";
    }
    showRewards(all);
}
TOUR_STOP("rewards-pet", 62) { showRewards("5|2|1,1|64|10"); }
TOUR_STOP("rewards-skin", 63) { showRewards("6|2|1"); }
TOUR_STOP("rewards-kept", 67) {
    keptRewards::keep("28|10,26|1");
    GameMng::GiveKeptRewards();
}
TOUR_STOP("power", 64, 1.3f) {
    GameMng::RemoveAllPanel();
    Object& tip = AssetMng::LoadPrefab("PowerTips")->create(&GameMng::GetCanvas(orders::popUp));
    // The tip counts from 48,210 to 49,550, a gain of 1,340.
    tip.find<PowerTips>()->Init(48'210, 1'340);
}
