/*
 * Runs the endless ring. Each frame tops up the enemies if fewer than two are there, and callEnemy
 * turns a pooled monster into one that chases the hero. Hero and monsters get their circling
 * weapon through the same AddWeapon, and the audience cheers when an enemy is removed.
 */
#include "game/battle/adventure/AdventureCtrl.h"

#include "engine/template/Template.h"
#include "game/battle/adventure/AdventureEnemyCtrl.h"
#include "game/battle/adventure/AnimationManager.h"
#include "game/battle/adventure/RotateWeaponCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

COMPONENT(AdventureCtrl);

namespace {
constexpr int whoComes = 1;  // of EnemyTable
constexpr int atOnce = 2;
constexpr float beyondView = 5.0f;
constexpr int heroTurns = 8;                             // degrees a step
constexpr int slowestEnemyTurns = 3, enemyTurnings = 3;  // 3 to 5
}  // namespace

void AdventureCtrl::onCreated() {
    Instance = this;
    // Chosen before the base is created, so that its setup already finds this fight.
    chosenFight = {Fight::Ring};
    BaseGameCtrl::onCreated();
}

void AdventureCtrl::onStarted() {
    BaseGameCtrl::onStarted();
    SetPlaying(true);
    PoolMng::battle.viewRect = Util::ViewRect(0.0f);
    // Half the longer side of the view plus a margin: 10 by 18 units give 9 + 5 = 14.
    m_AppearRadius = 0.5f * std::max(viewRect().width(), viewRect().height()) + beyondView;
    if (playerCtrl* const hero = playerCtrl::Instance) AddWeapon(*hero, heroTurns);
}

void AdventureCtrl::EnemyRemoved(Vec2) { audience->Attack(); }

void AdventureCtrl::onFrame(float) {
    // Calls one a frame at most, so two missing enemies take two frames.
    if (isPlaying() && enemys->childCount() < atOnce) callEnemy();
}

void AdventureCtrl::callEnemy() {
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(whoComes);
    const playerCtrl* const hero = playerCtrl::Instance;
    const Vec2 middle = hero && !hero->IsDead ? hero->getCenterPos() : Vec2{};
    // Adds up to 5 units to the radius, so with 14 they come from 14 to 19 away. Distance is drawn
    // before angle; swapping them changes what a given seed yields.
    const float far = m_AppearRadius + chance().between(0.0f, beyondView);
    const Vec2 place = middle + direction(chance().between(0.0f, 360.0f)) * far;
    Object* const made =
        row ? PoolMng::Instance().Spawn(AssetMng::LoadMonsterAsset(row->Image), place, 0.0f, enemys)
            : nullptr;
    if (!made) return;
    made->setLayer(Layers::number(layers::enemys));
    // The monster's usual controller has to go, or it would steer the same object. One from the
    // pool may have been through this already, hence the find here and findOrAdd below.
    if (enemyCtrl* const usual = made->find<enemyCtrl>()) made->removeNow(*usual);
    AddWeapon(made->findOrAdd<AdventureEnemyCtrl>(), slowestEnemyTurns + chance().below(enemyTurnings));
}

// Whoever comes out of the pool still has his own.
void AdventureCtrl::AddWeapon(creatureCtrl& target, int degreesAStep) {
    RotateWeaponCtrl* weapon = target.object().findInChildren<RotateWeaponCtrl>(true);
    if (!weapon) {
        Object& made = RotateWeapon->create(&target.object());
        // The layer tells the hero's weapon from the enemies' and is set only when the weapon is
        // made.
        made.setLayerOfAll(Layers::number(&target == playerCtrl::Instance ? "playerWeapon" : "enemyWeapon"));
        weapon = made.find<RotateWeaponCtrl>();
    }
    // Also done for a weapon that was kept, so that it takes the new speed and turns clockwise
    // again after a bounce.
    weapon->Init(true, degreesAStep);
}
