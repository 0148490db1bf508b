#pragma once
#include <string>
#include <vector>

struct TaskRewardTable;

// What there is to do today and this week: tasks pay marks, and so many marks open chests. All is claimed
// here, once and only when it is due.
namespace tasks {

enum Span { Today = 1, ThisWeek };

using Rows = std::vector<const TaskRewardTable*>;  // by their Id
Rows of(Span span);
Rows chestsOf(Span span);
int marksOf(Span span);  // the item

std::string rewardOf(const TaskRewardTable& row);
int progress(const TaskRewardTable& row);  // of a chest: the marks for it
bool isClaimed(const TaskRewardTable& row);
bool isReady(const TaskRewardTable& row);
bool isAnyReady(Span span);
// Luck decides when gear comes together that can be fused: until then nobody is asked for it today.
bool canBeDone(const TaskRewardTable& row);

// These mark what is ready, and answer with what is to be granted for it; nothing when nothing is.
std::string take(const TaskRewardTable& row);
std::string takeAll();  // of the day and of the week, with the chests that open for it
int countReady();       // that takeAll would find
// As it ends: the marks are about to go, but not what they open, in the attic either.
std::string takeLeft(Span span);

}  // namespace tasks
