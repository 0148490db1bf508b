/*
 * Counts a skill's pause down in physics steps and calls act() of the derived skill when it has
 * run out. The table gives the plain numbers, and the hero's attributes scale them at each call,
 * so a change in him counts from the next use on. The searches for enemies start from the skill's
 * own object, while shots leave from the hero's centre. init has to run before the first step,
 * because the cycle reads table and hero unchecked.
 */
#include "game/battle/skills/SkillBase.h"

#include <algorithm>

#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/GemMineCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"

namespace {
constexpr float shortestPause = 0.05f;  // as a share of a skill's own
constexpr float longestFirstPause = 0.5f;
constexpr float sight = 9.0f;
constexpr float besideCabinet = 4.0f, atCabinet = 2.5f, onHisToes = 1.0f;
constexpr float standing = 1.0f;  // units a second: monsters push
}  // namespace

// Also while the hero is down: then its own life begins once he is up again.
void SkillBase::init(int skillId) {
    hero = find<playerCtrl>();
    table = numbersOf(skillId);
    // Comes last, because firstPause reads both the table and the hero's attributes.
    cd = firstPause();
}

const SkillTable* SkillBase::numbersOf(int skillId) { return ExcelDB::Instance().SkillTable(skillId); }

// With a Cd of 4 and waitingTime at -0.25 the whole pause is 3 seconds: level 1 waits only 0.5, a
// higher level the full 3.
float SkillBase::firstPause() const {
    const float whole = table->Cd * (1.0f + Attr(attributes::waitingTime));
    return table->Level == 1 ? std::min(whole, longestFirstPause) : whole;
}

bool SkillBase::castsAgain() const { return table->Cd > 0.0f; }

// At waitingTime -1 or below the share would be zero or negative, and cd would not rise again
// after a cast. Then a twentieth of Cd is used: 2 seconds become 0.1.
float SkillBase::pause() const {
    const float share = 1.0f + Attr(attributes::waitingTime);
    return table->Cd * (share > 0.0f ? share : shortestPause);
}

void SkillBase::onPhysicsStep(float seconds) {
    // Outside of play cd stands still, so a pause of the game neither shortens the wait nor saves
    // up casts.
    if (!BaseGameCtrl::isPlaying() || !castsAgain()) return;
    cd -= seconds;
    if (cd > 0.0f) return;
    if (isReady()) {
        act();
        hero->showCast(table->Type);
    }
    // Added rather than assigned, so that the overshoot of a step is not lost: cd at -0.01 and a
    // pause of 1 give 0.99. A skill that was not ready pays the full pause too.
    cd += pause();
}

float SkillBase::Attr(int attribute) const { return hero->Attr(attribute); }
float SkillBase::damage() const { return hero->damageOf(*table); }
float SkillBase::speed() const { return table->MoveSpeed * (1.0f + Attr(attributes::flyingSpeed)); }
float SkillBase::lastingSeconds() const { return table->Duration * (1.0f + Attr(attributes::lastingTime)); }
float SkillBase::size() const { return table->Scale * (1.0f + Attr(attributes::size)); }

Strike SkillBase::hit() const { return {.damage = damage(), .source = table->Type}; }

// Returns null if nothing could be spawned, so callers check before they set anything further on
// the shot.
bulletCtrl* SkillBase::send(Vec2 way, const Strike& does) const {
    bulletCtrl* const shot = SpawnSkill<bulletCtrl>(table->MainPrefab, hero->getCenterPos(), 0.0f, size());
    if (shot) shot->init(hero->InTeam1(), way, does, speed(), table->Penetrate, table->HitPrefab);
    return shot;
}

// Whoever walks up to the filing cabinet wants it opened: from further away as long as nobody stands on his
// toes, and whatever comes once he has stopped right there.
bool SkillBase::opensCabinet(const enemyCtrl& sleeper) const {
    const Vec2 place = layers::placeOf(object());
    const float away = distance(place, sleeper.position());
    if (away >= besideCabinet || !sleeper.find<GemMineCtrl>()) return false;
    // At 3 units only an empty circle around the hero's feet opens it. At 2 units standing still
    // is enough, even in a crowd.
    return (away < atCabinet && hero->GetVelocity().length() < standing) ||
           Enemies::ArroundCreatures(place, onHisToes, layers::targets(hero->InTeam1())).isEmpty();
}

// The sleeper goes before closer enemies once opensCabinet agrees. If the small circle around it
// holds nobody on the target layers, the usual search follows.
Enemies SkillBase::nearestEnemy() const {
    const Vec2 place = layers::placeOf(object());
    const LayerMask whom = layers::targets(hero->InTeam1());
    const enemyCtrl* const sleeper = GameCtrl::Instance ? GameCtrl::Instance->sleeper.get() : nullptr;
    if (sleeper && opensCabinet(*sleeper)) {
        if (Enemies cabinet = Enemies::ArroundCreatures(sleeper->position(), onHisToes, whom);
            !cabinet.isEmpty())
            return cabinet;
    }
    return Enemies::nearest(place, sight, whom);
}

Enemies SkillBase::enemyList() const {
    return Enemies::ArroundCreatures(layers::placeOf(object()), sight, layers::targets(hero->InTeam1()));
}

Vec2 SkillBase::facing() const {
    return PoolMng::battle.is(Fight::Debate) ? wayToNearest() : hero->m_Direction;
}

// Goes through nearestEnemy, so the cabinet can draw this direction as well. With nobody in sight
// it is the hero's own direction.
Vec2 SkillBase::wayToNearest() const {
    const enemyCtrl* const enemy = nearestEnemyOne();
    return enemy ? (enemy->getCenterPos() - hero->getCenterPos()).normalised() : hero->m_Direction;
}
