/*
 * Lets clouds out one after another, each over an enemy where possible. act() shares out the
 * targets and starts a letOut() for each cloud, which waits its turn, turns the tower and calls
 * cloudAt(). With m_EndEffect set, the end of such a cloud calls ShootNoMove(), which puts a
 * second, standing cloud there.
 */
#include "game/battle/towers/skills/TowerSkill8.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/sounds/battle.h"

COMPONENT(TowerSkill8);

namespace {
// Attributes that only this tower has.
constexpr int dragging = 58, lastCloud = 79, lightning = 80, longerForKill = 160;

constexpr int smallCloud = 113, badCloud = 114;  // effects
constexpr float unitsOfDrag = 4.5f;
constexpr float nearestStray = 3.0f;                         // units from the tower
constexpr float stays = 6.0f, staysWhenThereAreMore = 3.0f;  // seconds
}  // namespace

void TowerSkill8::valueRefresh() {
    TowerSkillBase::valueRefresh();
    Upgraded = Attr(strongerForm) > 0.0f;
    m_EndEffect = Attr(lastCloud) > 0.0f;
    Scale = 1.0f + Attr(wider);
    m_LifeTime = Attr(attributes::lastingTime);
    DragForce = Attr(dragging);
    GemExtraLifeTime = Attr(longerForKill);
    ElectDamagerate = Attr(lightning);
}

bool TowerSkill8::act() {
    Enemies free = enemyList();
    if (free.isEmpty()) return false;
    enemyCtrl* first = nullptr;  // each cloud has its own, as long as there are so many
    for (int idx = 0; idx < bulletCount; ++idx) {
        // With four clouds and two enemies the third and fourth cloud share the second enemy,
        // since first keeps its last value.
        if (!free.isEmpty()) first = free.takeAny();
        start(letOut(idx, first));
    }
    return true;
}

// The enemy can be gone after the wait; the LifeRef then tests false, where a plain pointer would
// still look good.
Routine TowerSkill8::letOut(int idx, LifeRef<enemyCtrl> first) {
    co_await waitSeconds(secondsBetweenShots * static_cast<float>(idx));
    // Without the enemy the cloud goes anywhere from 3 units to m_range away from the tower.
    const Vec2 place = first ? first->getCenterPos()
                             : shootStartPos + direction(BaseGameCtrl::chance().between(0.0f, 360.0f)) *
                                                   BaseGameCtrl::chance().between(nearestStray, m_range);
    towerCtrl->aimAt(place);
    TianfaBulletCtrl* const cloud = cloudAt(place, true, m_LifeTime, first);
    if (!cloud) co_return;
    // Given to walking clouds here and not in cloudAt(), so the cloud that ShootNoMove() leaves
    // does not leave another.
    if (m_EndEffect) cloud->SetDieAction({this, [this](Vec2 end) { ShootNoMove(end); }});
    lastsWith(*cloud);
}

void TowerSkill8::ShootNoMove(Vec2 place) const {
    cloudAt(place, false, m_additionAct > 0 ? staysWhenThereAreMore : stays);
}

TianfaBulletCtrl* TowerSkill8::cloudAt(Vec2 place, bool walks, float seconds, enemyCtrl* first) const {
    TianfaBulletCtrl* const cloud =
        SpawnSkill<TianfaBulletCtrl>(Upgraded ? badCloud : smallCloud, place, 0.0f, Scale);
    if (!cloud) return nullptr;
    // Damage is fixed as the cloud is made, and lightning is a share of it: 0.4 of 50 gives 20,
    // and 0 unless Upgraded.
    const Strike rain{.damage = GetDamage(), .source = damageSources::tower(8), .suit = GetArti4()};
    cloud->init(InTeam1(), rain,
                {.speed = walks ? bulletSpeed : 0.0f,
                 .drag = DragForce * unitsOfDrag,
                 .secondsForKill = GemExtraLifeTime,
                 .lightning = Upgraded ? ElectDamagerate * rain.damage : 0.0f},
                seconds, first);
    return cloud;
}

std::string_view TowerSkill8::sound() const { return sounds::sage; }
