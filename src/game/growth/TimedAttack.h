#pragma once
#include <vector>

#include "game/core/PoolMng.h"

struct TimesAtk {
    float v1 = 0.0f;  // the second of the battle until which it lasts
    float v2 = 0.0f;  // percent of attack
};

// Attack that some gems give, each until a certain second of the battle.
class TimedAttack {
public:
    std::vector<TimesAtk> TimeAtkLst;  // by their ends
    std::vector<TimesAtk> TimeAtkDic;  // by end: the percent of all that last until then or longer

    void SetTimeAtkAttr(TimesAtk bonus);
    // The share that the running battle has at this moment; 0 outside of one.
    float now() const {
        const RunningBattle& battle = PoolMng::battle;
        return !TimeAtkDic.empty() && battle.controller && battle.gameTime ? at(*battle.gameTime) : 0.0f;
    }
    float at(float second) const {
        for (const TimesAtk& step : TimeAtkDic) {
            if (step.v1 >= second) return step.v2 > 0.0f ? step.v2 * 0.01f : 0.0f;
        }
        return 0.0f;
    }
};
