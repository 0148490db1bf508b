/*
 * Keeps bonuses sorted by their ends and, with each new one, rebuilds the steps that at() searches
 * in that order.
 */
#include "game/growth/TimedAttack.h"

#include <algorithm>

void TimedAttack::SetTimeAtkAttr(TimesAtk bonus) {
    const auto endsSooner = [](const TimesAtk& one, const TimesAtk& other) { return one.v1 < other.v1; };
    TimeAtkLst.insert(std::upper_bound(TimeAtkLst.begin(), TimeAtkLst.end(), bonus, endsSooner), bonus);
    TimeAtkDic.clear();
    for (const TimesAtk& one : TimeAtkLst) {
        if (TimeAtkDic.empty() || TimeAtkDic.back().v1 != one.v1) TimeAtkDic.push_back({one.v1, 0.0f});
        // Two with the same end both bring the longer ones along.
        float& sum = TimeAtkDic.back().v2;
        // 10 percent until second 30 and 5 until 60 become steps of 15 and 5.
        sum += one.v2;
        for (const TimesAtk& other : TimeAtkLst) {
            if (other.v1 > one.v1) sum += other.v2;
        }
    }
}
