#pragma once
#include "game/configdb/PlayerValue.h"
#include "game/core/Question.h"
#include "game/growth/AttributeSet.h"
#include "game/growth/TimedAttack.h"

// Which values count. A battle's are those that it has given itself: pickups, passive skills, cards.
enum class Values { All, Base, Added, Battle };

// Who gives something for one battle. What comes next from the same takes its place; all of them add up.
enum class BattleGift { Habit, Pet, SecondWind };
inline constexpr std::size_t battleGifts = 3;

// What one user's hero or dragon has.
struct AttrData {
    AttributeSet BaseAttr;
    AttributeSet AddAttr;   // what gems and the further lines of equipment add
    AttributeSet TempAttr;  // for one battle: the sum of all gifts
    std::array<AttributeSet, battleGifts> gifts;
    TimedAttack timedAttack;
    bool isSummed = false;
};

// The attributes of heroes: ours, user id 0, and those of others whose save has been fetched.
//     const float attack = PlayerAttr::Instance().Attr(attributes::attack);
// A read only adds up some numbers. Whoever changes what they come from calls RefreshAttr.
class PlayerAttr {
public:
    static PlayerAttr& Instance() { return instance; }
    static void Init();  // after the login; towers and dragon follow

    float Attr(int attribute, Values values = Values::All, int uid = 0);
    // All of our hero's, for GetPower: without what a battle gives.
    AttributeSet GetAttr(const AttributeSet& more = {});

    // Sums up anew: everything, the base, or what is added.
    void RefreshAttr(Values values = Values::All, int uid = 0, bool refreshPower = true);
    void sumQuietly();  // all of ours and of those who follow, without telling the player of his power

    // ---- fighting power ----
    static inline PlayerValue<int> Power{-1};  // our hero's; -1 until it is first summed
    // Towers have the same attribute in several layers: the keys of each begin that much higher.
    static constexpr int layerStep = 10000;
    static int GetPower(const AttributeMap& values);
    static int GetPower(const AttributeSet& values);
    void RefreshPlayerPower(bool refresh);
    static bool isFelt(int gain);  // of power: whatever calls for less than half a percent only disturbs

    // ---- for one battle ----
    // As a share of the base, or only the value.
    void SetTempAttr(BattleGift gift, int attribute, float value, int uid = 0, bool onlyValue = false);
    const AttributeSet& gift(BattleGift from) { return dataOf(0).gifts[static_cast<std::size_t>(from)]; }
    void ClearAllTempAttr();

    // What a battle does to a hero at this moment; outside of one nothing.
    struct Battle {
        float killRate = 0.0f;     // adds to the rate of his attack ...
        float attackShare = 0.0f;  // ... and this comes on top
        float flyingSpeedLoss = 0.0f;
        float passing = 0.0f;  // attackShare that she lacks where and as she is now
    };
    static inline Question<Battle(int uid)> battle{"battle"};

    // ---- what others sum up from these values ----
    static inline Question<void()> refreshFollowers{"refreshFollowers"};  // towers and dragon
    static inline Question<void()> refreshTotalPower{"refreshTotalPower"};

private:
    static AttrData& dataOf(int uid);
    static bool sum(AttrData& data, Values values, int uid);  // whether he has a pet
    static float valueOf(const AttrData& data, int attribute, Values values, int uid);

    static PlayerAttr instance;  // the players have all that it knows
};
