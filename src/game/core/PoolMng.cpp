/*
 * Lends out copies of templates and takes them back for reuse. Spawn goes through take, which
 * finds a resting copy or has make build one, and then through wake, which puts it in its place.
 * Despawn moves it below the switched-off resting place again, and the Pooled on each copy leads
 * back to its pool.
 */
#include "game/core/PoolMng.h"

#include "engine/template/Template.h"
#include "game/core/AssetMng.h"

// On each copy: where it belongs, and how its template stands.
class PoolMng::Pooled final : public Component {
public:
    // A place within a parent must be set first: what is switched on looks around at once.
    Object& wake(Vec2 place, float rotation, Object* parent) {
        isResting = false;
        object().setActive(true);
        object().setLocalPosition(place);
        object().setRotation(rotation);
        object().setScale(scale);
        // Until here its parent was the switched-off resting place, so this step comes last and
        // brings it to life with place, angle and scale already set.
        object().setParent(parent, false);
        return object();
    }

    // Stays valid while others are added: an unordered_map does not move its elements, and
    // ClearAll empties the pools without erasing them.
    Pool* pool = nullptr;
    Vec2 place, scale;
    bool isResting = true;
};

Object* PoolMng::Spawn(const Template* original, Vec2 position, float rotation, Object* parent) {
    return original ? &take(*original).wake(position, rotation, parent) : nullptr;
}

Object* PoolMng::Spawn(const Template* original, Object* parent) {
    if (!original) return nullptr;
    Pooled& copy = take(*original);
    return &copy.wake(copy.place, 0.0f, parent);
}

Object* PoolMng::SpawnSkill(int index, Vec2 position, float rotation, Object* parent) {
    if (!parent) parent = battle.bullets;
    return parent ? Spawn(AssetMng::LoadSkillAsset(index), position, rotation, parent) : nullptr;
}

void PoolMng::Despawn(Object& object) {
    Pooled* const copy = object.find<Pooled>();
    if (!copy) return destroy(&object);
    if (copy->isResting) return;  // an effect's timer and its last spark may both send it back
    copy->isResting = true;
    if (isDoneWith(*copy->pool)) {
        destroy(&object);
        return clear(*copy->pool);
    }
    object.setParent(restingPlace, false);
    object.beginNextLife();
    copy->pool->resting.push_back(&object);
}

void PoolMng::Preload(const Template* original, int count) {
    if (!original) return;
    std::vector<Object*> copies;
    // All are taken before the first goes back, or each turn would get the same copy again.
    // Resting ones count too: with 2 of them and a count of 3, one is made.
    for (int i = 0; i < count; ++i) copies.push_back(Spawn(original));
    for (Object* const copy : copies) Despawn(*copy);
}

void PoolMng::ClearAll() {
    for (auto& [original, pool] : pools) clear(pool);
    EnemyLastShow.clear();
}

void PoolMng::clear(Pool& pool) {
    for (Object* copy : pool.resting) destroy(copy);
    pool.resting.clear();
}

PoolMng::Pooled& PoolMng::take(const Template& original) {
    Pool& pool = pools[&original];
    while (!pool.resting.empty()) {
        Object* const oldest = pool.resting.front();
        pool.resting.erase(pool.resting.begin());
        // A copy that was destroyed while it rested leaves a null Ref, which is passed over.
        if (oldest) return *oldest->find<Pooled>();
    }
    return make(original, pool);
}

PoolMng::Pooled& PoolMng::make(const Template& original, Pool& pool) {
    pool.name = original.name();
    Object& copy = original.create(restingPlace);
    copy.setName(pool.name);
    Pooled& pooled = copy.add<Pooled>();
    pooled.pool = &pool;
    pooled.place = copy.localPosition();
    pooled.scale = copy.scale();
    return pooled;
}

bool PoolMng::isDoneWith(const Pool& pool) const {
    if (!battle.controller || !battle.gameTime) return false;
    const auto last = EnemyLastShow.find(pool.name);
    // With a last show at 90, a copy that comes back at 90.0 is kept, and one at 90.5 is destroyed
    // along with those that rest.
    return last != EnemyLastShow.end() && *battle.gameTime > static_cast<float>(last->second);
}
