#pragma once
#include <string_view>

namespace sounds {

inline constexpr std::string_view letter = "letter";  // a number follows
inline constexpr std::string_view pop = "pop";        // a monster goes home
inline constexpr std::string_view cardTaken = "card";
inline constexpr std::string_view heroHurt = "wren-hurt";
inline constexpr std::string_view heartbeat = "heartbeat";  // hers, while she is about to fall
inline constexpr std::string_view heroFalls = "wren-falls";
inline constexpr std::string_view dragonHurt = "kettle-hurt";
inline constexpr std::string_view dragonBoils = "warning";
inline constexpr std::string_view victory = "shengli";
inline constexpr std::string_view defeat = "shibai";
inline constexpr std::string_view stamp = "thud";  // on a form: it is official
inline constexpr std::string_view thunder = "thunder";
inline constexpr std::string_view towerBuilt = "jianzao";
inline constexpr std::string_view towerBroken = "cuihui";
inline constexpr std::string_view bossComes = "boss";
inline constexpr std::string_view bossFalls = "boss-falls";
inline constexpr std::string_view jarBreaks = "taociguan";
inline constexpr std::string_view enemyJumps = "qitiao";
inline constexpr std::string_view enemyLands = "luodi";
inline constexpr std::string_view enemyGathers = "xuli";
inline constexpr std::string_view enemyShoots = "enemyshoot3";
inline constexpr std::string_view curse = "zuzhou";  // these three go on until they are stopped
inline constexpr std::string_view sage = "xianzhe";
inline constexpr std::string_view pact = "qiyue";

}  // namespace sounds
