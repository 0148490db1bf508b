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
    float tower;           // level, with all that techs and antiques add to it
    float dragon;
};
// He comes to stages 1 to 8 on his first day, to 10 on the second, to 20 and 30 after one and two weeks.
constexpr Milestone milestones[] = {
    {1, 0, 0, 1, 1},          {2, 60, 600, 1, 1},        {4, 180, 2600, 1, 2},      {7, 300, 5100, 1, 2},
    {9, 330, 6200, 1, 2},     {10, 405, 7250, 5, 3},     {12, 550, 9000, 8, 4},     {15, 870, 13600, 12, 6},
    {20, 1310, 21300, 21, 8}, {25, 1720, 27900, 28, 10}, {30, 2140, 36000, 35, 11}, {40, 3160, 56000, 51, 14},
};

// Times stronger with what everybody begins with, but without that in the answer.
int strengthened(int attribute, float given, float power) {
    const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
    const float own = row ? row->InitValue : 0.0f;
    return roundHalfEven((own + given) * power - own);
}
}  // namespace

PlayerGrowth PlayerGrowth::average(int stage, float power) {
    const float place = static_cast<float>(stage);
    const Milestone* const after = std::find_if(std::begin(milestones) + 1, std::end(milestones) - 1,
                                                [place](const Milestone& one) { return one.stage >= place; });
    const Milestone* const before = after - 1;
    const float share = (place - before->stage) / (after->stage - before->stage);
    const auto at = [&](float Milestone::* value) {
        return before->*value + share * (after->*value - before->*value);
    };
    return {strengthened(attributes::attack, at(&Milestone::attack), power),
            strengthened(attributes::health, at(&Milestone::health), power),
            roundHalfEven(at(&Milestone::tower)), roundHalfEven(at(&Milestone::dragon))};
}
