#pragma once
#include <vector>

struct TimesAtk {
    float v1 = 0.0f;  // the second of the battle until which it lasts
    float v2 = 0.0f;  // percent of attack
};

// Attack that some gems give, each until a certain second of the battle.
class TimedAttack {
public:
    std::vector<TimesAtk> TimeAtkLst;  // by their ends
    std::vector<TimesAtk> TimeAtkDic;  // by end: the percent of all that last until then or longer

    void add(TimesAtk bonus);
    void clear();
    // As a share, at a second of the battle.
    float at(float second) const {
        for (const TimesAtk& step : TimeAtkDic) {
            if (step.v1 >= second) return step.v2 > 0.0f ? step.v2 * 0.01f : 0.0f;
        }
        return 0.0f;
    }
};
