#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/names/boards.h"
#include "game/net/replies.h"

// What each ranking counts, and how its lines are to be read.
namespace rankings {

struct Facts {
    const char* request;
    int title;    // tips
    int unit;     // of what is counted; 0: only the places are known
    int feature;  // that opens it; 0: always open
    const char* icon;
};
const Facts& of(boards::Board board);

inline constexpr int standIn = -2;   // the value of a computer player in the arena
inline constexpr int unlisted = -1;  // the rank of a player whom the ranking does not know

// As players read it.
std::string valueOf(boards::Board board, const LeaderBoardData& line);
// Ours, for who isn't listed. The server counts likes.
int ownValue(boards::Board board);
std::string_view rewardOf(boards::Board board, int rank);  // empty: none

// The arena's places that nobody real holds, up to the last one that somebody does.
void addStandIns(std::vector<LeaderBoardData>& lines);

}  // namespace rankings
