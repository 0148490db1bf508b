#pragma once
#include <vector>

struct ServerData;

// The servers to choose from, and what this device remembers of them.
namespace servers {

const ServerData* find(int id);  // none when it is not in the list
int newest();                    // its id; 0 while there is no list
// Closed ones let nobody in, full ones only those who have been there.
bool mayEnter(const ServerData& server);
int stateTip(const ServerData& server);  // new, busy, full or closed

void choose(int id);  // tells events::serverChosen
// The game plays on the chosen one from now on; on the newest that lets him in if none was chosen, or it is
// gone.
void adopt();

void rememberEntry();  // into the one that was adopted
// Where the player has been, the last one first. The newest is always among them.
std::vector<int> recommended();

}  // namespace servers
