/*
 * Adds tour stops that each gather a crowd and set one tower with its cards, or one skill of the
 * hero's, against it. The two tables say what is shown and after how many seconds; the stops are
 * made from them while the program starts, before any tour runs.
 */
#include <array>
#include <vector>

#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/core/tour/Tour.h"

// What our side answers with, one tower or one skill of the hero's at a time:
//     ./play --tour build/pictures --only tower-2
namespace {
struct ShownTower {
    int type;
    std::vector<int> cards;
    std::array<float, 2> moments;  // seconds after it was built; 0 for none
};
// Has to stand above areShown, which reads it at the program's start, and lives to its end, so the
// stops may hold references to its rows.
const ShownTower towers[] = {
    {1, {}, {1.6f}},
    {2, {22, 23}, {1.6f, 0.3f}},
    {3, {28, 30, 31, 33}, {1.97f, 0.9f}},
    {4, {35, 40}, {2.25f, 1.38f}},
    {5, {42, 43, 44}, {2.55f, 0.45f}},
    {6, {49, 50, 51, 53}, {2.35f, 0.3f}},
    {7, {57, 59, 62}, {1.45f, 0.1f}},
    {8, {63, 66, 68}, {0.8f, 1.2f}},
    {9, {70, 72, 74}, {0.9f, 0.7f}},
    {10, {}, {1.8f, 0.6f}},
};

struct ShownSkill {
    int id;
    float seconds;  // after it was learned
};
constexpr ShownSkill skills[] = {
    {21, 6.0f}, {34, 1.5f}, {36, 1.5f}, {48, 5.8f},  {55, 0.8f},  {70, 6.4f},  {76, 1.32f}, {91, 0.55f},
    {92, 0.7f}, {97, 1.7f}, {98, 1.7f}, {105, 1.8f}, {106, 0.7f}, {112, 3.0f}, {126, 3.5f}, {133, 1.16f},
};

void show(const ShownTower& tower) {
    GameCtrl& battle = gatherCrowd();
    battle.BuildTower(true, 0, tower.type);
    if (TowerCtrl* const built = battle.side().GetTower(tower.type)) built->TowerAddSkillMuti(tower.cards);
}

TOUR_STOP("tower-begin", 700, 3.0f) { playForPictures(5, 1); }
const bool areShown = [] {
    int number = 701;
    for (const ShownTower& tower : towers) {
        const std::string name = "tower-" + std::to_string(tower.type);
        Tour::add({name, number++, [&tower] { show(tower); }, tower.moments[0]});
        // Starts nothing new, so the battle of the stop before goes on to a second moment. Tower 1
        // has none, so tower-2 gets 702 and tower-2-then 703; the skills begin at 720.
        if (tower.moments[1] > 0.0f) Tour::add({name + "-then", number++, [] {}, tower.moments[1]});
    }
    for (const auto& [id, seconds] : skills) {
        const auto learn = [id] {
            gatherCrowd();
            playerCtrl::Instance->addTestSkill(id);
        };
        Tour::add({"hero-skill-" + std::to_string(id), number++, learn, seconds});
    }
    return true;
}();
}  // namespace
