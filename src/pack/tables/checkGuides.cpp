/*
 * Checks the steps of guides, the missions, and the features that get unlocked, and that their
 * references lead somewhere. Steps that the game relies on are listed in known and asked for one
 * guide at a time.
 */
#include "pack/tables/checks.h"

void checkGuides(Rules& rules) {
    // Steps that the game handles by their own key.
    struct Step {
        int guide;
        NumberList steps;
    };
    static const Step known[] = {
        {1, {2}},     {5, {3}},          {7, {1, 4}},  {8, {3}},     {9, {3}},
        {10, {3}},    {11, {2, {5, 7}}}, {12, {3, 4}}, {13, {3, 4}}, {15, {1, 3, 5, 8, 12, 14, 18}},
        {16, {3, 4}}, {18, {2, 4}},      {19, {2}},    {20, {1}}};
    // A guide has a row for each step, so its Id repeats; hence references to it use valueOf, not
    // idIn, which asks for a row's key.
    const Rows steps = rules.table("GuidingTable");
    steps.has("Id", {1, {17, 20}})
        .column("NextId", noneOr(valueOf("GuidingTable", "Id")))
        .column("FocusUi", filled())
        .forEach("Id", [](const Rows& guide) { guide.countsUp("Seq"); });
    // {11, {2, {5, 7}}} asks guide 11 for steps 2, 5, 6 and 7. A guide without rows is told, too,
    // as all its steps are lacking.
    for (const Step& step : known) steps.where("Id", is(step.guide)).has("Seq", step.steps);
    rules.table("GuideTable").has("Id", {{41, 43}});

    const Rows missions = rules.table("GuidedTasksTable");
    missions.column("NextId", noneOr(idIn("GuidedTasksTable"))).has("Id", {11, 271, 371});
    missions.where("Id", between(0, 9)).number(1, many);
    // Just one mission may have nothing after it.
    missions.where("NextId", is(0)).number(1);

    const Rows features = rules.table("UnlockFuncTable");
    features.column("Id", between(1, 99))
        .has("Id", {{1, 8}, 14, 15, {17, 24}, {39, 41}, 45, 46, 50, 51, 69, 73, 75, 76, 79, 81, {88, 90}})
        .has("GuideId", {1, 17})
        .column("ShowTip", noneOr(idIn("TipsTable")))
        .column("GuideId", noneOr(valueOf("GuidingTable", "Id")));
    features.where("ShowTip", atLeast(1))
        .where("UnlockLevel", between(1, 16))
        .isUnique("UnlockLevel");  // one thing at a time, while all is new
    features.where("Index", between(1, many)).column("GuideId", atLeast(1));  // whoever is told is led there
}
