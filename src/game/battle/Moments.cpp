/*
 * Answers what happens in a fight with effects, shakes and sounds, and keeps the crowd of copies
 * small. The constructor loads the templates, prepare fills the pool before a battle, and after
 * that the methods are called as things happen. Frequent effects pass through a FewAtOnce, which
 * drops what exceeds its limit, while rare big ones are spawned directly. Deaths are remembered
 * for a moment, so that several close together become one effect.
 */
#include "game/battle/Moments.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"

namespace {
// So many who fall so near to each other pop together.
constexpr std::size_t troop = 4;
constexpr double troopSeconds = 0.12;
constexpr float troopReach = 1.3f;
}  // namespace

Object* FewAtOnce::show(const Template* effect, Vec2 place, Object* parent) {
    // Ended effects leave first, or their slots would stay taken and nothing more would be shown
    // once the limit was reached.
    std::erase_if(shown, [](const LifeRef<Object>& one) { return !one; });
    if (shown.size() >= limit) return nullptr;
    if (!parent) parent = PoolMng::battle.bullets;
    Object* const made = parent ? PoolMng::Instance().Spawn(effect, place, 0.0f, parent) : nullptr;
    if (made) shown.emplace_back(made);
    return made;
}

void FewAtOnce::prepare(const Template* effect) const {
    PoolMng::Instance().Preload(effect, static_cast<int>(limit));
}

Moments::Moments()
    : greatHit(AssetMng::LoadUIAsset("greatHit")),
      troopPops(AssetMng::LoadUIAsset("troopPops")),
      boss(AssetMng::LoadUIAsset("bossAnswered")),
      actingBoss(AssetMng::LoadUIAsset("bossActs")),
      culprit(AssetMng::LoadUIAsset("culprit")),
      fallenHero(AssetMng::LoadUIAsset("heroFalls")),
      healing(AssetMng::LoadUIAsset("healing")),
      evolution(AssetMng::LoadUIAsset("skillEvolves")),
      shatters(AssetMng::LoadUIAsset("shatters")) {
    // Counted up before use: steel lands at 1 and fire at 6, while slot 0 stays null for hits
    // without an element.
    std::size_t element = 0;
    for (const char* const name : {"steel", "venom", "arcane", "storm", "frost", "fire"})
        struck[++element] = AssetMng::LoadUIAsset("struck_" + std::string(name));
}

void Moments::prepare() const {
    // The elements share one limit of 14, but a single one may use it all, so 14 copies are asked
    // for per effect.
    for (const Template* const effect : struck) hits.prepare(effect);
    greatHits.prepare(greatHit);
    troops.prepare(troopPops);
    acts.prepare(actingBoss);
    healings.prepare(healing);
    breaking.prepare(shatters);
}

void Moments::hit(Vec2 centre, int element, bool isGreat) {
    if (!BaseGameCtrl::viewRect().contains(centre)) return;
    // While three great hits are on show, a fourth falls through to the plain effect of its
    // element.
    if (isGreat && greatHits.show(greatHit, centre)) return;
    if (element > 0 && element < static_cast<int>(struck.size())) hits.show(struck[element], centre);
}

void Moments::answered(Vec2 centre) {
    const double now = World::current().seconds();
    std::erase_if(deaths, [now](const Death& one) { return now - one.second > troopSeconds; });
    deaths.push_back({centre, now});
    const auto isNear = [centre](const Death& one) { return distance(one.place, centre) <= troopReach; };
    // The new death is in the list already and counts itself, so three others near it are enough.
    // Nearness is measured from the newest one, not among the others.
    if (std::ranges::count_if(deaths, isNear) < static_cast<std::ptrdiff_t>(troop)) return;
    Vec2 sum;
    float count = 0.0f;
    for (const Death& one : deaths) {
        if (isNear(one)) sum = sum + one.place, ++count;
    }
    // Used up even if troops has no free slot, so a fifth death begins a new group.
    std::erase_if(deaths, isNear);
    // Deaths at x = 0, 1, 1 and 0.6 put the effect at 2.6 / 4 = 0.65.
    troops.show(troopPops, sum / count);
}

void Moments::bossActs(Vec2 feet) { acts.show(actingBoss, feet); }

void Moments::bossAnswered(Vec2 feet) {
    constexpr float shake = 0.22f, shakeSeconds = 0.6f;
    shakeView(shake, shakeSeconds);
    SoundManager::Instance().PlaySound(sounds::bossFalls);
    PoolMng::GetGameCtrl()->holdBreath();
    PoolMng::Instance().Spawn(boss, feet, 0.0f, PoolMng::battle.bullets);
}
void Moments::heroFalls(Vec2 feet) {
    constexpr float shake = 0.16f, shakeSeconds = 0.45f;
    PoolMng::Instance().Spawn(fallenHero, feet, 0.0f, PoolMng::battle.bullets);
    shakeView(shake, shakeSeconds);
    SoundManager::Instance().PlaySound(sounds::heroFalls);
    PoolMng::GetGameCtrl()->holdBreath();
}
// The nearest one of his kind: what he has thrown or left there may hurt her long after.
void Moments::hurtsHeroBadly(int damageSource) {
    constexpr float shake = 0.14f, shakeSeconds = 0.35f;
    constexpr float bossHeight = 2.9f, smallest = 0.45f;
    // Shake and event come before the search, so they happen even if no culprit is found.
    shakeView(shake, shakeSeconds);
    fire(events::heroIsBadlyHurt);
    const playerCtrl* const hero = playerCtrl::Instance;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!hero || !battle) return;
    const enemyCtrl* who = nullptr;
    for (const enemyCtrl* const one : battle->enemys->findAllInChildren<enemyCtrl>()) {
        if (damageSources::monster(one->m_EnemyId) != damageSource) continue;
        if (!who || distance(one->position(), hero->position()) < distance(who->position(), hero->position()))
            who = one;
    }
    // Nobody of that kind may be left, and a mark outside the view would not be seen.
    if (!who || !BaseGameCtrl::viewRect().contains(who->getCenterPos())) return;
    Object* const mark = PoolMng::Instance().Spawn(culprit, who->position(), 0.0f, PoolMng::battle.bullets);
    // A height of 2.03 gives a scale of 0.7; 1.16 would give 0.4 and is raised to 0.45, and 5 is
    // cut to 1.
    if (mark) mark->setScale(std::clamp((who->getTopPos() - who->position()).y / bossHeight, smallest, 1.0f));
}
void Moments::standsUp(Vec2 feet) {
    PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("bombBursts"), feet, 0.0f, PoolMng::battle.bullets);
    PanelMng::ShowHintOnce("upAgain", LocalLanguage::GetTips(tips::upAgain));
}
void Moments::healed(Vec2 feet) { healings.show(healing, feet); }
void Moments::skillEvolves(Object& hero) { PoolMng::Instance().Spawn(evolution, {}, 0.0f, &hero); }
void Moments::iceBreaks(Vec2 centre) { breaking.show(shatters, centre); }

void Moments::shakeView(float strength, float seconds) {
    Camera* const camera = Camera::main();
    // Without a main camera, or with vibrationOff other than 0, the view stays still, while the
    // callers' other effects go on.
    if (camera && SettingMng::Get(settings::vibrationOff) == 0) camera->shake(strength, seconds);
}
