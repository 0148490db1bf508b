/*
 * Checks the rewards for achievements, tasks, the first days, signing in, letters and reports,
 * mostly by fixed Ids and by the number of entries in a reward.
 */
#include "pack/tables/checks.h"

void checkTasks(Rules& rules) {
    // The rows of one Type form a chain: their Ids follow each other without a gap and each asks
    // for a higher Value.
    rules.table("AchievementTable")
        .column("Id", between(1, 300))  // where they are saved
        .column("Reward", above(0))
        .forEach("Type", [](const Rows& chain) { chain.isUnbroken("Id").rises("Value"); });
    const Rows tasks = rules.table("TaskRewardTable");
    tasks.exactly("Id", {{1, 30}}).column("Reward", items(1, 9));
    // Narrows the line above: the first 18 give one item, the other 12 up to nine.
    tasks.where("Id", between(1, 18)).column("Reward", items(1, 1));

    const Rows firstDays = rules.table("SevenDayServiceTable");
    // Of the Ids 1 to 94 some may be missing, but the eight from 95 on must all be there.
    firstDays.column("Id", between(1, 102)).has("Id", {{95, 102}}).column("Reward", rewards(1, 9));
    firstDays.where("Id", between(1, 94)).column("Day", between(1, 7)).column("Reward", rewards(2, 9));
    firstDays.where("Id", between(95, 102)).column("Day", above(7));  // the boxes belong to no day
    rules.table("SgininRewardTable").exactly("Id", {{1, 12}}).column("Reward", items(1, 9));
    rules.table("LetterTable").column("Id", above(0)).column("Gift", rewards(1, 9));
    rules.table("ReportRewardTable").exactly("Id", {{1, 8}}).column("Reward", items(1, 9));
}
