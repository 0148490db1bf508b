/*
 * Handles what is gathered, dropped and blown up during a battle. AddItem changes the battle's own
 * sums and GetItem reads them in whole numbers, while DropItem and PickSpecialItem together keep a
 * singular item from lying about twice. Bombs find their targets through the view query and take
 * their strength from baseHp, which is worked out once and then shared. Delayed explosions are
 * spawned only if the battle is still being played when their time comes.
 */
#include <algorithm>

#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/zones/CircleExplode.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerModeTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/badDays.h"
#include "game/core/names/errands.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/orbs.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/stats.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/tasks/dailyErrands.h"

namespace {
constexpr float bombStrength = 5.0f;    // times the health of a common monster
constexpr float explosionStart = 0.3f;  // its scale

bool isSingular(int item) { return item == items::magnet || item == items::tea || item == items::bomb; }
}  // namespace

// What a common monster of this stage has; the errands have grown with the player.
int BaseGameCtrl::baseHp() {
    // Zero means not yet known. The first call stores the result, and later ones return it without
    // touching the tables.
    if (stageHealth > 0) return stageHealth;
    ExcelDB& tables = ExcelDB::Instance();
    if (PoolMng::battle.is(Fight::Night)) {
        const TMStageTable* const row = tables.TMStageTable(stage());
        return stageHealth = row ? row->LevelEnemyHp : 1;
    }
    const int reached = SettingMng::Get(settings::highestStage);
    // An errand has no row of its own here and takes the stage after the highest reached. With 7
    // reached it asks for row 8, and for row 7 if there is no 8. Without any row the health is 1,
    // as ShowHitLabel divides by it.
    const StageTable* row = tables.StageTable(!errands::isErrand(stage()) ? stage() : reached + 1);
    if (!row) row = tables.StageTable(reached);
    return stageHealth = row ? row->LevelEnemyHp : 1;
}

void BaseGameCtrl::AddItem(int id, float count) {
    // Only gains of ink are changed by attributes and recorded. A payment has a negative count and
    // is taken off exactly as given.
    const bool isInk = id == items::ink && count > 0.0f;
    if (isInk) {
        if (playerCtrl::Instance)
            count *= 1.0f + std::max(playerCtrl::Instance->InitAttr[attributes::ink], 0.0f);
        // The effect is a percentage taken after the bonus: 10 ink with a bonus of 0.2 and an
        // effect of 10 become 10 * 1.2 * 0.9 = 10.8.
        count *= 1.0f - 0.01f * static_cast<float>(GameCtrl::feelSpecialEffect(badDays::leakyInkpot, true));
        StatMng::Record(stats::inkGathered, roundHalfEven(count));
    }
    // The sum keeps its fraction and GetItem rounds down, so two gains of 0.5 make one whole item
    // instead of being lost. Paying more than there is leaves zero, not a debt.
    float& sum = TempItems[id];
    sum = std::max(sum + count, 0.0f);
    if (isInk) OwnCrystal(GetItem(id));
    if (id == DailyErrand::treasureOf(stage())) fire(events::battleGoldChanged, GetItem(id));
}

int BaseGameCtrl::GetItem(int id) const {
    const float* const count = TempItems.find(id);
    return count ? roundDown(*count) : 0;
}

void BaseGameCtrl::DropItem(int itemId, Vec2 position, int itemCount, DropWay way) {
    if (isSingular(itemId)) {
        int& lying = specialDropItemDic[itemId];
        // A second one of the same kind turns into a second wind. That one isn't singular, so the
        // call goes no deeper than this.
        if (lying > 0) return DropItem(items::secondWind, position, itemCount, way);
        lying = 1;
    }
    static const Template* const pickup = Assets::get<Template>("prefabs/DropObject");
    Object* const made = PoolMng::Instance().Spawn(pickup, position, 0.0f, drops);
    if (DropObject* const drop = made ? made->find<DropObject>() : nullptr)
        drop->Drop(position, itemId, itemCount, way);
}

void BaseGameCtrl::PickSpecialItem(int itemId) {
    // Frees the place, so that the next drop of this kind is the item itself again.
    if (isSingular(itemId)) specialDropItemDic[itemId] = 0;
}

// Not around the hero: at the borders of the land, and while she is down, the player sees another place.
Physics::Colliders& BaseGameCtrl::GetViewAllEnemies(float radius, bool inTeam1) {
    const Rect field = fieldOf(inTeam1);
    // The result lies in the member inView, which other queries use as well. Whoever may cause
    // another query while going through it has to copy it first, as BombAllEnemies does.
    Physics::current().overlapBox(field.centre(), field.size() + Vec2{radius, radius},
                                  layers::targets(inTeam1), inView);
    return inView;
}

void BaseGameCtrl::BombAllEnemies(float radius, bool inTeam1, float strength) {
    std::vector<LifeRef<enemyCtrl>> struck;  // a death may ask again who is in view
    for (const Collider* collider : GetViewAllEnemies(radius, inTeam1)) {
        if (enemyCtrl* const enemy = collider->findOwner<enemyCtrl>()) struck.push_back(enemy);
    }
    for (enemyCtrl* enemy : struck) {
        // An earlier death in this loop may have removed or killed this one, so both are asked
        // again just before the blow.
        if (!enemy || enemy->curHp <= 0.0f) continue;
        // With a common health of 40 and a strength of 1 the blow is 1 * 5 * 40 = 200.
        enemy->addHp(-strength * bombStrength * static_cast<float>(baseHp()));
        enemy->AttackShake();
    }
}

void BaseGameCtrl::DelayExplore(bool inTeam1, float radius, float seconds, Vec2 position, float toScale,
                                float explodeTime, float damage, const Template* explosion,
                                int damageSource) {
    // The arguments are captured by value, since the caller has long returned when this runs.
    // Whether the battle is being played is asked then, not now.
    after(seconds, [=, this] {
        Object* const made =
            isPlaying() ? PoolMng::Instance().Spawn(explosion, position, 0.0f, bullets) : nullptr;
        CircleExplode* const zone = made ? made->find<CircleExplode>() : nullptr;
        if (!zone) return;
        made->setScale(explosionStart);
        zone->init(inTeam1, radius, explodeTime, toScale, damage, damageSource);
    });
}
