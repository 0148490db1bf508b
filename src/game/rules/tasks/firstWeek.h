#pragma once
#include <string>
#include <vector>

struct SevenDayServiceTable;

// A newcomer's first seven days: each brings tasks, the tasks bring marks, and those open chests. What is
// reached can be claimed afterwards, too.
namespace firstWeek {

inline constexpr int days = 7, chests = 8;

int today();            // 1 to 7: so many days are open. It stays the last one.
int endsAt();           // Unix seconds
int beginsAt(int day);  // one of the seven
bool isOver();
bool isShown();  // while it goes on, and then as long as something waits
// What was not reached when it was over leaves the lists, unless a clock that was ahead has ended it too
// soon.
void markMissed();

// ---- tasks ----
enum State { Ready, GoingOn, Taken };  // in the order in which they are listed
State stateOf(const SevenDayServiceTable& task);
int reached(const SevenDayServiceTable& task);
int target(const SevenDayServiceTable& task);
int namedQuality(const SevenDayServiceTable& task);  // of one piece of gear; 0 if the task is another one
std::vector<const SevenDayServiceTable*> tasksOf(int day);
int countReady();  // of all days that are open

// These mark what is ready, and answer with what is to be granted for it; nothing when nothing is.
std::string take(const SevenDayServiceTable& task);
std::string takeAll();  // with the chests that open by it

// ---- chests ----
const SevenDayServiceTable& chest(int index);  // 0 to 7. Value: the marks that it takes
bool isOpened(int chest);
void markOpened(int chest);  // its box pays by itself

}  // namespace firstWeek
