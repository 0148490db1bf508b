#pragma once
#include <string>
#include <string_view>

// What testers give themselves, by texts with numbers: "id,count". Each answers whether that made sense;
// otherwise nothing has changed.
namespace cheats {

bool setItem(std::string_view text);     // "id,count"
bool setSetting(std::string_view text);  // "id,value"; see names/settings/
bool recordStat(std::string_view text);  // "id,value" is added; see names/stats.h
bool giveEquip(std::string_view text);   // "kind,quality", how often may follow; 0 stands for all
bool giveGem(std::string_view text);     // "slot|quality|entry"; entry 0: each one there is, 0 any slot of it
bool enterBattle(std::string_view text);  // a stage, or as ./play --mode calls others: "night,3"

void giveItems(int count);  // of all that battles give
void giveAntiques(int count);
void removeGems();

// A line for each monster of the road: its number, the stage where it is met first, and the effects of its
// skills that no line before has named.
std::string monsterReport();

}  // namespace cheats
