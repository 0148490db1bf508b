#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/core/Fight.h"
#include "game/core/MonoSingleton.h"

class BaseGameCtrl;
class DropObject;
class Template;

// The battle that is going on, and what everybody in it asks for in every step. Its controller makes a new
// one as it begins; it ends with the controller.
struct RunningBattle {
    Ref<BaseGameCtrl> controller;
    Ref<Object> bullets;              // shots and effects hang on it
    const float* gameTime = nullptr;  // seconds, the controller's own
    Fight fight{};
    bool isPlaying = true;
    Rect viewRect{};
    Random chance{};
    Random whim{};                     // luck that changes nothing: words and looks
    std::vector<DropObject*> lying{};  // what can be picked up
    std::vector<int> badDays{};        // of today, once somebody has asked
    bool is(Fight::Kind kind) const { return controller && fight.kind == kind; }
    bool isStage() const { return controller && fight.isStage(); }
    bool isForNewcomers() const { return controller && fight.isForNewcomers(); }
};

// Hands out copies of templates and keeps those that come back, the oldest for whoever asks next. A copy is
// made and started once but has many lives: onEnabled begins each of them, and every LifeRef ends with it.
//     Object* arrow = PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("arrow"), position, angle, bullets);
class PoolMng : public MonoSingleton<PoolMng> {
public:
    // Place and angle are those within the parent, without one within the scene. It is as large as the
    // template says. None without a template, so that a missing one may be handed over.
    Object* Spawn(const Template* original, Vec2 position, float rotation = 0.0f, Object* parent = nullptr);
    // Where the template stands.
    Object* Spawn(const Template* original, Object* parent = nullptr);
    // An effect by its number in SkillPrefabTable, heard as well as seen. It hangs among the battle's shots,
    // or below the parent; none when there is neither.
    Object* SpawnSkill(int index, Vec2 position, float rotation = 0.0f, Object* parent = nullptr);

    // It rests until somebody wants it again. What does not come from here ends.
    void Despawn(Object& object);
    // So many rest then, ready to be seen: each has lived for a moment, and has all that it needs.
    void Preload(const Template* original, int count);
    // Ends all that rest: between scenes, and after a battle.
    void ClearAll();

    static inline RunningBattle battle;
    static BaseGameCtrl* GetGameCtrl() { return battle.controller; }

    // The second of the battle in which the last one of each monster comes, by its template's name. Those
    // that leave later are not kept.
    std::unordered_map<Name, int> EnemyLastShow;

private:
    class Pooled;
    struct Pool {
        Name name;
        std::vector<Ref<Object>> resting;  // the oldest first
    };

    void onInstance() override { restingPlace = &Object::create("Resting", &object(), false); }
    Pooled& take(const Template& original);
    Pooled& make(const Template& original, Pool& pool);
    bool isDoneWith(const Pool& pool) const;
    static void clear(Pool& pool);

    std::unordered_map<const Template*, Pool> pools;
    Object* restingPlace = nullptr;  // switched off, and so is all below it
};

// The part of an effect that its caller sets up; none when there is no such effect. `scale` is against the
// size that its template has.
//     if (bulletCtrl* shot = SpawnSkill<bulletCtrl>(arrow, from)) shot->init(...);
template <class T>
T* SpawnSkill(int effect, Vec2 place, float rotation = 0.0f, float scale = 1.0f, Object* parent = nullptr) {
    Object* const made = PoolMng::Instance().SpawnSkill(effect, place, rotation, parent);
    if (!made) return nullptr;
    made->setScale(made->scale() * scale);
    T* const part = made->find<T>();
    if (part) return part;
    Log::errorOnce("Effect " + std::to_string(effect) + " has no " + std::string(typeName<T>()));
    PoolMng::Instance().Despawn(*made);
    return nullptr;
}
