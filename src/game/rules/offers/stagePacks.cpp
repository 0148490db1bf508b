/*
 * Finds out which stages have a pack to sell and starts the purchase. A pack belongs to a stage,
 * but several stages may point to the same IapId, so the list on sale shows one stage for each
 * such group. Progress comes from highestStage, and what was bought from a setting per stage.
 */
#include "game/rules/offers/stagePacks.h"

#include <algorithm>

#include "engine/template/Theme.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"

namespace {
constexpr int firstWithPack = 5;

const StageTable* rowOf(int stage) { return ExcelDB::Instance().StageTable(stage); }
bool hasPack(int stage) { return rowOf(stage) && rowOf(stage)->IapId > 0; }
bool isBought(int stage) { return SettingMng::Get(settings::stagePackBought(stage)) > 0; }
bool areAlike(int stage, int other) {
    return rowOf(stage) && rowOf(other) && rowOf(stage)->IapId == rowOf(other)->IapId;
}

// That of the stage that comes next can be had, too, when there is none before it.
int first() {
    // A new player with highestStage 0 searches up to stage 5, so the first pack is there from the
    // start; after stage 7 the search goes up to 8.
    const int last = std::max(SettingMng::Get(settings::highestStage) + 1, firstWithPack);
    for (int stage = 1; stage <= last && rowOf(stage); ++stage) {
        if (hasPack(stage) && !isBought(stage)) return stage;
    }
    return 0;
}
}  // namespace

std::vector<int> stagePacks::onSale() {
    std::vector<int> stages;
    if (const int stage = first(); stage > 0) stages.push_back(stage);
    if (stages.empty()) return stages;
    const int won = SettingMng::Get(settings::highestStage);
    // Starts after the first unbought pack and ends at a stage without one. Unlike first(), it
    // does not look beyond the stages already won.
    for (int stage = stages.front() + 1; stage <= won && hasPack(stage); ++stage) {
        if (isBought(stage)) continue;
        const auto same = std::ranges::find_if(stages, [stage](int other) { return areAlike(stage, other); });
        // For packs with the same contents the earliest stage stays in the list, unless a later
        // one ends its region and takes over its place.
        if (same == stages.end())
            stages.push_back(stage);
        else if (stages::isLastOfRegion(*rowOf(stage)))
            *same = stage;  // the one that its boss has left, which the city shows, too
    }
    std::ranges::reverse(stages);  // what he has just seen comes first
    return stages;
}

// The stage itself counts as well once its pack is bought.
bool stagePacks::hasOneLike(int stage) {
    for (int other = firstWithPack; rowOf(other); ++other) {
        if (isBought(other) && areAlike(stage, other)) return true;
    }
    return false;
}

// Walks back from the highest stage to the nearest end of a region. Below the first row the walk
// stops, and the answer is null, as it is for a stage without a pack.
const StageTable* stagePacks::ofLastRegion() {
    int stage = SettingMng::Get(settings::highestStage);
    while (rowOf(stage) && !stages::isLastOfRegion(*rowOf(stage))) --stage;
    return hasPack(stage) ? rowOf(stage) : nullptr;
}

const StageTable* stagePacks::lookOf(int stage) { return rowOf(std::max(stage, firstWithPack)); }

Color stagePacks::colourOf(const StageTable& stage) {
    // A colour that the theme doesn't know becomes the default Color.
    return Theme::color("luggage" + std::to_string(stage.ShowBossColor)).value_or(Color());
}

void stagePacks::buy(int stage) {
    if (!hasPack(stage)) return;
    // The IapId alone can't tell which stage is meant when several share it, so the stage is noted
    // before the purchase begins.
    GameMng::BuyingStage = stage;
    GameMng::IapBuy(rowOf(stage)->IapId);
}
