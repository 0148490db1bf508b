#include "game/battle/creatureCtrl.h"

#include <array>

#include "engine/animation/Tween.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/render/Visual.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"
#include "game/growth/PlayerAttr.h"

namespace {
constexpr float fadeSeconds = 0.5f;
constexpr double calmSeconds = 0.5;

// The lists of the last search, kept so that none of them is made anew.
struct Search {
    static Search last;
    Physics::Colliders touched;     // in the order in which they came into play,
    std::vector<enemyCtrl*> found;  // with who they belong to
    std::vector<float> distances;   // and how far they are away
};
Search Search::last;

bool isShadow(const Component& part) {
    static const std::array<Name, 3> shadows{"shadow", "Shadow", "yinying"};
    return std::find(shadows.begin(), shadows.end(), part.object().nameId()) != shadows.end();
}
}  // namespace

void creatureCtrl::onCreated() {
    mRig = &object().findOrAdd<Body>();
    InitSpriteRenderers();
}

float creatureCtrl::Attr(int attribute) const {
    return PlayerAttr::Instance().Attr(attribute, Values::All, uid);
}

void creatureCtrl::onEnabled() {
    despawned = fading = false;
    IsDead = false;
    curHp = maxHp;
    SetColor(Normal, 0.0f);
}

void creatureCtrl::InitSpriteRenderers() {
    spriteRenderers = object().findAllInChildren<Visual>(true);
    std::erase_if(spriteRenderers, [](const Visual* part) { return isShadow(*part); });
}

Vec2 creatureCtrl::GetVelocity() const { return mRig->velocity(); }

void creatureCtrl::addHp(float hp, int, bool isCrit, int) {
    if (IsDead) return;
    curHp = std::min(curHp + hp, maxHp);
    if (curHp <= 0.0f) {
        curHp = 0.0f;
        die();
    }
    if (hp < 0.0f && materIdx != Frozen && !despawned) flash();
    const int shown = hp < 0.0f ? roundUp(hp) : roundDown(hp);
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (shown != 0 && battle)
        battle->ShowHitLabel(static_cast<float>(shown), getCenterPos(), isCrit && shown < 0, isHero());
}

void creatureCtrl::die() {
    stopTimedCalls();
    mRig->setSimulated(false);
    IsDead = true;
    dispear();
}

void creatureCtrl::dispear() {
    if (std::exchange(despawned, true)) return;
    const Vec2 centre = getCenterPos();
    PoolMng::Instance().Despawn(object());
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->EnemyRemoved(centre);
}

void creatureCtrl::flash() {
    const double now = World::current().seconds();
    if (now < calmUntil) return;
    calmUntil = now + calmSeconds;
    SetColor(Hurt, hurtSeconds);
}

const Look& creatureCtrl::lookOf(Material material) const {
    static constexpr std::array looksOfAll{looks::plain, looks::brighter, looks::frozen};
    return looksOfAll[material];
}

void creatureCtrl::SetColor(Material material, float seconds) {
    stop(colorReturn);
    materIdx = material;
    const Look& look = lookOf(material);
    for (Visual* part : spriteRenderers) part->setLook(look);
    if (seconds > 0.0f) colorReturn = after(seconds, [this] { SetColorNormal(); });
}

void creatureCtrl::FadeOut(std::function<void()> done) {
    if (std::exchange(fading, true)) return;
    for (Visual* part : spriteRenderers) tween(*part).fadeTo(0.0f, fadeSeconds);
    tween(*this).wait(fadeSeconds).then([this, done = std::move(done)] {
        fading = false;
        if (done) done();
    });
}

const std::vector<enemyCtrl*>& creatureCtrl::ArroundCreatures(Vec2 originPositin, float radius,
                                                              float estimeDamge, Name layerName,
                                                              const enemyCtrl* expectionEnemy) {
    Search& search = Search::last;
    search.found.clear();
    Physics::current().overlapCircle(originPositin, radius, layerName, search.touched);
    std::erase_if(search.touched, [&](const Collider* collider) {
        enemyCtrl* const enemy = collider->findOwner<enemyCtrl>();
        const bool isMeant = enemy && enemy != expectionEnemy && enemy->curHp > 0.0f &&
                             (estimeDamge == 0.0f || enemy->JudgeEstimateHp(estimeDamge));
        if (isMeant) search.found.push_back(enemy);
        return !isMeant;
    });
    return search.found;
}

// One question for the largest ring; who stands in which is told by the distance.
const std::vector<enemyCtrl*>& creatureCtrl::NearestCreatures(Vec2 place, float reach, float estimeDamge,
                                                              Name layerName,
                                                              const enemyCtrl* expectionEnemy) {
    Search& search = Search::last;
    search.found.clear();
    if (reach < 1.0f) return search.found;
    const float largest = 2.0f * std::floor(0.5f * (reach - 1.0f)) + 1.0f;
    ArroundCreatures(place, largest, estimeDamge, layerName, expectionEnemy);
    search.distances.clear();
    for (const Collider* collider : search.touched) search.distances.push_back(collider->distanceTo(place));
    const auto nearest = std::min_element(search.distances.begin(), search.distances.end());
    if (nearest == search.distances.end()) return search.found;
    const float ring = 2.0f * std::ceil(0.5f * std::max(*nearest - 1.0f, 0.0f)) + 1.0f;
    std::size_t next = 0;
    std::erase_if(search.found, [&](const enemyCtrl*) { return search.distances[next++] > ring; });
    return search.found;
}
