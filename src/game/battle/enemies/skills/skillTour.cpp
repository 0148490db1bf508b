/*
 * Stages one monster skill after another for the picture tour. At program start the initialiser of
 * areShown walks the table and registers one or two stops per row. The first stop of a row runs
 * call, which clears the field, places the row's monster near the hero and sets the skill off. The
 * second has nothing to do but let the same fight run on to its later moment. All of this needs
 * the battle that the stop "skill-begin" opens.
 */
#include <array>

#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/configdb/enemyTables.h"
#include "game/core/tour/Tour.h"

// What each skill of the monsters looks like: ./play --tour build/pictures --only skill-12
namespace {
struct Shown {
    int skill, monster;
    // The second number may be smaller than the first, as in {1.6f, 0.6f} of skill 2, since it is
    // handed to a stop of its own.
    std::array<float, 2> moments;  // seconds after it began: of the mark and of the blow; 0 for none
    float health = 0.0f;           // the share that is left of it, for those that come as it is hurt
};
constexpr Shown all[] = {
    {1, 3, {0.5f}},
    {2, 67, {1.6f, 0.6f}},
    {8, 56, {0.6f}},
    {12, 58, {0.8f}},
    {13, 55, {0.6f}},
    {14, 69, {1.2f}},
    {15, 45, {1.2f}},
    {16, 50, {1.0f}},
    {17, 46, {0.7f, 1.0f}},
    {19, 44, {0.5f}},
    {34, 63, {2.0f}},
    {38, 65, {0.3f}},
    {39, 54, {0.4f}},
    {40, 76, {1.4f}},
    {51, 47, {1.0f}},
    {11, 72, {0.3f, 0.8f}},
    {23, 59, {0.7f, 0.7f}},
    {24, 51, {0.7f, 0.7f}},
    {27, 61, {0.4f, 0.6f}},
    {29, 42, {0.5f}},
    {30, 45, {0.5f, 0.6f}},
    {31, 67, {0.5f, 0.8f}},
    {33, 64, {0.5f, 0.6f}},
    {45, 60, {0.7f, 0.4f}},
    {18, 57, {0.2f, 0.8f}},
    {21, 73, {0.4f, 0.8f}},
    {25, 60, {0.2f, 1.0f}},
    {26, 65, {0.4f, 0.35f}},
    {59, 74, {1.2f, 0.8f}},
    {60, 74, {0.6f, 0.6f}},
    {61, 74, {0.9f, 0.7f}},
    {46, 70, {1.0f, 1.0f}},
    {50, 71, {0.2f, 0.6f}},
    {3, 40, {0.6f, 0.6f}},
    {4, 43, {1.6f, 0.6f}},
    {44, 48, {0.4f, 0.5f}},
    {47, 76, {1.6f, 0.8f}},
    {10, 68, {1.5f, 1.7f}},
    {20, 49, {0.5f}},
    {48, 76, {0.9f, 0.4f}},
    {7, 16, {0.5f, 0.7f}},
    {42, 25, {0.3f, 0.5f}},
    {43, 8, {0.5f}},
    {5, 36, {0.7f, 0.8f}},
    {37, 36, {0.7f, 0.8f}},
    {22, 63, {0.2f, 0.6f}},
    {49, 73, {0.2f, 0.6f}},
    {28, 63, {1.0f, 2.4f}},
    {32, 62, {1.6f}},
    {36, 20, {0.2f, 0.5f}},
    {41, 71, {0.6f, 0.6f}},
    {52, 52, {0.8f, 2.0f}},
    {53, 52, {1.2f, 0.7f}},
    {54, 52, {1.0f, 0.7f}},
    {55, 45, {0.8f, 1.0f}, 0.4f},
    {56, 77, {0.7f, 0.6f}},
    {57, 77, {0.3f, 0.6f}},
    {58, 77, {1.2f, 1.2f}},
    {62, 75, {1.4f, 0.9f}, 0.4f},
    {63, 75, {0.3f, 0.5f}},
    {64, 75, {1.1f, 0.4f}},
    {65, 66, {1.2f, 1.0f}},
};

// Nobody else comes, nobody shoots, and the hero and his dragon can stand it.
void call(const Shown& row) {
    GameCtrl& battle = *GameCtrl::Instance;
    battle.waves = {};
    for (Object* last : battle.enemys->children()) destroy(last);
    for (Object* last : battle.bullets->children()) last->setActive(false);
    playerCtrl& hero = *playerCtrl::Instance;
    hero.RemoveSkill(1);
    hero.maxHp = hero.curHp = 1e6f;
    BaseGameCtrl::m_DragonCtrl->maxHp = BaseGameCtrl::m_DragonCtrl->curHp = 1e6f;
    const EnemySkillTable* const skill = ExcelDB::Instance().EnemySkillTable(row.skill);
    // The vector is about one unit long, so the monster stands at three quarters of its Range, at
    // most 4.3 units away: a Range of 4 gives 3 units, a Range of 10 gives 4.3.
    const Vec2 off = Vec2{-0.58f, 0.81f} * std::min(4.3f, 0.75f * skill->Range);
    enemyCtrl* const monster = battle.CreateOneEnemy(hero.position() + off, row.monster, 1, "", false, 0);
    if (!monster) return;
    monster->maxHp = monster->curHp = 1e6f;
    monster->pose(10.0f);
    // A skill that does not begin when asked gets its chance through lost health. With a share of
    // 0.4 the monster loses 600,000 of its million and keeps 400,000; with the default of 0 it
    // loses everything.
    if (!monster->SkillAct(row.skill)) monster->addHp(-(1.0f - row.health) * monster->curHp);
}

TOUR_STOP("skill-begin", 1000, 3.0f) { playForPictures(41, 1); }
// The value itself says nothing; it exists so that its initialiser runs.
const bool areShown = [] {
    int number = 1001;
    // The stops keep a reference to the row beyond this loop, which holds because the table is
    // static. A copy as loop variable would be gone by then.
    for (const Shown& row : all) {
        const std::string name = "skill-" + std::to_string(row.skill);
        Tour::add({name, number++, [&row] { call(row); }, row.moments[0]});
        if (row.moments[1] > 0.0f) Tour::add({name + "-then", number++, [] {}, row.moments[1]});
    }
    return true;
}();
}  // namespace
