#include "game/battle/stage/BossPace.h"

#include <algorithm>

#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(BossPace);

namespace {
constexpr float entrance = 2.5f;  // seconds until he has come far enough to be seen from hat to boots
}

void BossPace::init(float shortestFight, float longestFight) {
    battle = find<GameCtrl>();
    shortest = shortestFight;
    longest = longestFight;
}

void BossPace::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    for (const LifeRef<enemyCtrl>& boss : battle->allBoss)
        if (boss) pace(*boss, seconds);
}

void BossPace::pace(enemyCtrl& boss, float seconds) {
    if (boss.curHp <= 0.0f) return;
    if (BaseGameCtrl::viewRect().contains(boss.position())) seen += seconds;
    if (seen < entrance) boss.shakeOff();  // or he would stand frozen behind the bars at the top
    const float least = boss.maxHp * (1.0f - seen / shortest);
    const float most = boss.maxHp * (1.0f - seen / longest);
    if (boss.curHp < health) boss.standWith(std::clamp(boss.curHp, least, std::max(most, 1.0f)));
    health = boss.curHp;
}
