#pragma once

struct SevenDayServiceTable;

// What the first days bring. A red dot is on while something of it waits.
namespace dueRewards {

// What a task of the first seven days asks for. Of gear it is one piece: its row names the quality.
int sevenDayTarget(const SevenDayServiceTable& task);

}  // namespace dueRewards
