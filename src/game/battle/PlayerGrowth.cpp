/*
 * Works out the growth of an average player at a stage by looking up the two milestones around it
 * and blending them in a straight line. Attack and health then pass through strengthened, which
 * applies the power factor; tower level, dragon level and tower gain are not touched by it.
 */
#include "game/battle/PlayerGrowth.h"

#include <algorithm>
#include <iterator>

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"

namespace {
struct Milestone {
    float stage;
    float attack, health;  // as in PlayerGrowth
    float towerLevel, towerGain;
    float dragon;
};
// Reckoned from what the first months pay, with real draws and fusions.
constexpr Milestone milestones[] = {
    {1, 0, 0, 1, 1, 1},
    {2, 78, 1700, 1, 1, 1},
    {4, 140, 2600, 1, 1, 2},
    {7, 200, 3300, 1, 1.05f, 2},
    {10, 250, 4200, 2, 1.13f, 3},
    {15, 500, 7800, 8, 1.55f, 6},
    {20, 730, 11000, 11, 2, 8},
    {30, 1100, 19000, 15, 2.6f, 11},
    {60, 3500, 63000, 27, 4.8f, 19},
    {100, 8000, 150000, 39, 8.1f, 28},
    {150, 18000, 360000, 55, 12, 39},
    {200, 30000, 600000, 70, 17, 50},
    {310, 97000, 1900000, 103, 28, 74},
};

// Times stronger with what everybody begins with, but without that in the answer.
int strengthened(int attribute, float given, float power) {
    // The factor acts on the whole of what the hero has, then the beginning value is taken off
    // again: own 100, given 50 and power 2 give 200. A missing row counts as 0.
    const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
    const float own = row ? row->InitValue : 0.0f;
    return roundHalfEven((own + given) * power - own);
}
}  // namespace

PlayerGrowth PlayerGrowth::average(int stage, float power) {
    const float place = static_cast<float>(stage);
    // Starting at the second row means there is one before it; stopping short of the last makes
    // stages beyond 310 use that one.
    const Milestone* const after = std::find_if(std::begin(milestones) + 1, std::end(milestones) - 1,
                                                [place](const Milestone& one) { return one.stage >= place; });
    const Milestone* const before = after - 1;
    // Stage 12 lies between 10 and 15, so the share is 0.4 and attack 250 + 0.4 * 250 = 350. The
    // cap holds stages after 310 at the last row.
    const float share = std::min((place - before->stage) / (after->stage - before->stage), 1.0f);
    const auto at = [&](float Milestone::* value) {
        return before->*value + share * (after->*value - before->*value);
    };
    return {strengthened(attributes::attack, at(&Milestone::attack), power),
            strengthened(attributes::health, at(&Milestone::health), power),
            roundHalfEven(at(&Milestone::towerLevel)), roundHalfEven(at(&Milestone::dragon)),
            at(&Milestone::towerGain)};
}
