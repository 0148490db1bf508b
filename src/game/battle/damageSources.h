#pragma once

// Who has dealt a hit. It chooses the attributes that count and the line in the battle's statistics.
//     1 to 999        the hero's skill of that type
//     1001 to 1010    a tower
//     9900 to 9999    what a tower leaves behind; the tens are its type
//     10001 to 10010  what the tenth tower leaves behind
//     19000 on        the dragon
//     below 0         a monster, by its row of EnemyTable
namespace damageSources {
inline constexpr int nobody = 0;
inline constexpr int hotCorn = 9972;      // lets monsters explode
inline constexpr int dragonGems = 19002;  // heals
inline constexpr int dragon = 19003;
constexpr int tower(int type) { return 1000 + type; }
constexpr int monster(int id) { return -id; }

inline constexpr int firstTower = 1001;
inline constexpr int firstLeftBehind = 9901;
inline constexpr int firstOfTenth = 10001;
inline constexpr int firstOfDragon = 19001;

constexpr bool isHeroSkill(int source) { return source > 0 && source < 1000; }
inline constexpr int dragonsKey = 99;
// The line in the statistics: a skill's or tower's type, or the dragon's.
constexpr int statisticsKey(int source) {
    if (source >= firstOfDragon) return dragonsKey;
    if (source >= firstOfTenth) return 10;
    if (source >= firstLeftBehind) return source / 10 % 10;
    return source >= firstTower ? source - 1000 : source;
}
}  // namespace damageSources
