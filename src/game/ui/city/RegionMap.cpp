/*
 * Gives every stage of a region its place on the drawn road. Init must run first: it deals out the
 * places of stages and errands from two separate lists, and GetStagePos then looks them up by
 * order.
 */
#include "game/ui/city/RegionMap.h"

#include "engine/base/Log.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/besideRoad.h"

COMPONENT(RegionMap);

void RegionMap::Init(const std::vector<const StageTable*>& all) {
    std::size_t nextStage = 0, nextErrand = 0;
    firstOrder = all.empty() ? 0 : all.front()->Order;
    for (const StageTable* stage : all) {
        const bool isErrand = errands::isBesideRoad(stage->Id);
        const std::vector<Vec2>& road = isErrand ? errands : stages;
        const std::size_t next = isErrand ? nextErrand++ : nextStage++;
        if (next >= road.size())
            Log::errorOnce("There is no place on the map for stage " + std::to_string(stage->Id));
        // A stage without a place still gets an entry, or all later ones would slip forward by
        // one.
        places.push_back(next < road.size() ? road[next] : Vec2{});
    }
}

Vec2 RegionMap::GetStagePos(int order) const {
    // With a first order of 21, order 23 gives places[2]. Order 20 gives -1, which becomes a huge
    // number here and so fails the check below.
    const std::size_t place = static_cast<std::size_t>(order - firstOrder);
    return place < places.size() ? places[place] : Vec2{};
}
