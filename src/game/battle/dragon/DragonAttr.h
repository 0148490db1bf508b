#pragma once
#include <vector>

#include "game/growth/AttributeSet.h"
#include "game/growth/PlayerAttr.h"

// The attributes of dragons: ours, user id 0, and those of others whose save has been fetched.
//     const float attack = DragonAttr::Instance().Attr(attributes::attack);
class DragonAttr {
public:
    static DragonAttr& Instance() { return instance; }

    float Attr(int attribute, Values values = Values::All, int uid = 0);  // of Values all but Battle
    void RefreshAttr(Values values = Values::All, int uid = 0);

    struct Strength {
        int attack = 0, health = 0;
    };
    // At a level; 0 is the one that he has.
    Strength GetDragonAtkHp(int level = 0, int uid = 0);
    // Shares of his health at whose loss his gems help him.
    const std::vector<float>& LoseHpLst(int uid = 0) { return dataOf(uid).healthLosses; }
    AttributeMap RefreshAddAttrValue();  // damage of the elements, for everybody on our side

    static inline PlayerValue<int> Power{-1};  // fighting power of ours; -1 until it is first summed
    int GetDragonPower(int uid = 0);
    void RefreshDragonPower(bool refresh);

private:
    struct DragonData : AttrData {
        std::vector<float> healthLosses;
    };
    static DragonData& dataOf(int uid);
    static float valueOf(const DragonData& data, int attribute, Values values);
    static void sumGems(DragonData& data, int uid);

    static DragonAttr instance;  // the players have all that it knows
};
