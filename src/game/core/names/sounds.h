#pragma once
#include <string_view>

// Music and sounds that the code itself plays. Tables name further ones.
namespace sounds {

// ---- music ----
inline constexpr std::string_view startMusic = "denglujiemian1";
inline constexpr std::string_view openingMusic = "opening";  // and all noises of the film
inline constexpr std::string_view cityMusic = "dating";
// By mood: meadows, towns and nights. Each has a layer that comes with danger.
inline constexpr std::string_view battleMusic[] = {"zhandou1", "zhandou2", "zhandou3"};
inline constexpr std::string_view gardenMusic = "garden";
inline constexpr std::string_view bossMusic = "bossfighting";
inline constexpr std::string_view drawMusic = "chouka";
inline constexpr std::string_view scrollMusic = "juanzhou";

// ---- panels ----
inline constexpr int button = 1;  // by number, for PlaySound(int)
inline constexpr std::string_view buttonPressed = "anniu";
inline constexpr std::string_view panelOpens = "tanchuang";
inline constexpr std::string_view panelCloses = "fanhui";

// ---- growth ----
inline constexpr std::string_view levelUp = "shengji";
inline constexpr std::string_view upgraded = "shengjichenggong";
inline constexpr std::string_view merged = "ronghe";
inline constexpr std::string_view takenOff = "xiexia";
inline constexpr std::string_view bow = "gong";  // each is heard as the thing is put on
inline constexpr std::string_view blade = "daojian";
inline constexpr std::string_view crossbow = "shounu";
inline constexpr std::string_view staff = "fazhang";
inline constexpr std::string_view hat = "toukui";
inline constexpr std::string_view coat = "kuijia";
inline constexpr std::string_view boots = "xiezi";
inline constexpr std::string_view ring = "jiezhi";

// ---- rewards and draws ----
inline constexpr std::string_view chestOpens = "kaibaoxiang";
inline constexpr std::string_view treasureDraw = "draw";
inline constexpr std::string_view rewardShows = "showreward";
inline constexpr std::string_view parcelBursts = "baokai";
inline constexpr std::string_view reveal = "reveal";  // the quality follows, 1 to 5
inline constexpr std::string_view fireball = "fireball";
inline constexpr std::string_view combo = "combo";  // a number follows
inline constexpr std::string_view coin = "coin";

// ---- battle ----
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
