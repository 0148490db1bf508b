#include "game/battle/trial/AutoPilot.h"

#include <algorithm>
#include <array>

#include "engine/input/Input.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/dealtASecond.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"

COMPONENT(AutoPilot);

namespace {
constexpr float thinkSeconds = 0.2f, lazySeconds = 1.0f;
constexpr float leash = 7.0f;    // so far he goes from the dragon
constexpr float comfort = 3.0f;  // from him when there is nothing to fetch; near enough to wake the egg
constexpr float stride = 0.8f;   // units that he thinks ahead
constexpr float caution = 1.5f;  // from there on a monster worries him ...
constexpr float fear = 2.0f;     // ... so much at the worst, as units of a detour
constexpr float enough = 0.35f;  // of a direction, to press its key

float distanceToDragon(Vec2 place) {
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    return dragon ? distance(place, dragon->position()) : 0.0f;
}

const Object* nearestLoot(const Object& drops, Vec2 place, bool isGreedy) {
    const Object* nearest = nullptr;
    for (const Object* drop : drops.children()) {
        if (!isGreedy && distanceToDragon(drop->position()) > leash) continue;
        if (!nearest || distance(place, drop->position()) < distance(place, nearest->position()))
            nearest = drop;
    }
    return nearest;
}

// To the nearest loot, else back to the dragon.
Vec2 goalOf(const playerCtrl& hero, const Object& drops, bool isGreedy) {
    const Vec2 place = hero.position();
    const Vec2 reach = hero.getCenterPos() - place;  // he picks things up from there
    if (const Object* const loot = nearestLoot(drops, place, isGreedy)) return loot->position() - reach;
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    const bool isBesideHim =
        isGreedy || !dragon || distance(hero.getCenterPos(), dragon->getCenterPos()) <= comfort;
    return isBesideHim ? place : dragon->position();
}

// How much he would like to be there, when this is where he wants to go.
float worthOf(Vec2 place, Vec2 goal, AutoPilot::Care care) {
    float worth = -distance(place, goal);
    if (care != AutoPilot::Care::Greedy) worth -= std::max(distanceToDragon(place) - leash, 0.0f) * fear;
    if (care != AutoPilot::Care::Careful) return worth;
    for (const enemyCtrl* enemy : Enemies::ArroundCreatures(place, caution, layers::enemys))
        worth -= fear * std::max(1.0f - distance(place, enemy->position()) / caution, 0.0f);
    return worth;
}
}  // namespace

void AutoPilot::onStarted() {
    if (care == Care::None) return;
    every(care == Care::Careful ? thinkSeconds : lazySeconds, [this] { steer(wantedWay()); });
}

Vec2 AutoPilot::wantedWay() const {
    const playerCtrl* const hero = playerCtrl::Instance;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!hero || !battle || !hero->object().isActive()) return {};  // while he is down, keys move the view
    const Vec2 place = hero->position();
    const Vec2 goal = goalOf(*hero, *battle->drops, care == Care::Greedy);
    Vec2 best;
    float most = worthOf(place, goal, care);
    for (int turn = 0; turn < 8; ++turn) {
        const Vec2 way = direction(45.0f * static_cast<float>(turn));
        const float worth = worthOf(place + way * stride, goal, care);
        if (worth <= most) continue;
        most = worth;
        best = way;
    }
    return best;
}

void AutoPilot::steer(Vec2 way) {
    const std::array<std::pair<Key, bool>, 4> keys{{{Key::Left, way.x < -enough},
                                                    {Key::Right, way.x > enough},
                                                    {Key::Down, way.y < -enough},
                                                    {Key::Up, way.y > enough}}};
    for (const auto& [key, isDown] : keys) {
        if (isDown == Input::current().isDown(key)) continue;
        isDown ? Input::current().keyDown(key) : Input::current().keyUp(key);
    }
}

// ---- cards ----

namespace {
float dealtWith(int card, const skillChoices::Known& known) {
    skillChoices::Known then = known;
    if (card < skillChoices::tea) then.learn(card);
    return dealtASecond::byHero(then);
}

// What a new skill says about itself: that it can get a new form here, and is good for what the others
// aren't.
float hopesFor(int card, const skillChoices::Known& known) {
    const SkillTable& skill = *ExcelDB::Instance().SkillTable(card);
    const SkillTable* const form =
        ExcelDB::Instance().SkillTable(card + skillChoices::firstEvolved - skill.Level);
    const bool hasHabit =
        std::ranges::any_of(ExcelDB::Instance().PassiveSkillTable(), [form](const PassiveSkillTable& row) {
            return form && row.AttrId == form->NeedAttr && row.Level == 1 &&
                   row.UnlockLevel <= SettingMng::Get(settings::highestStageOrder);
        });
    return static_cast<float>(hasHabit) + static_cast<float>(skillChoices::isMissing(skill.GoodFor, known));
}

// A skill beside the weapon, then the one that has come furthest up to its last form.
float worthOfCard(int card, const skillChoices::Known& known) {
    constexpr std::size_t few = 2;
    constexpr float step = 10.0f, newSkill = 12.0f, otherSkills = 4.5f, otherHabits = 3.5f;
    float later = 0.0f;
    for (const int skill : skillChoices::furthestFirst(known)) {
        if (skillChoices::leadsOn(card, skill))
            return step + static_cast<float>(ExcelDB::Instance().SkillTable(skill)->Level) - later;
        later += 0.1f;
    }
    if (!skillChoices::isActive(card)) return skillChoices::isPassive(card) ? otherHabits : 0.0f;
    // It says how well this land takes its element.
    const float more = dealtWith(card, known) / std::max(dealtASecond::byHero(known), 1.0f) - 1.0f;
    return (known.active.size() < few ? newSkill : otherSkills) + std::min(more, 1.0f) +
           hopesFor(card, known);
}
// As much as it says that all towers will deal.
float worthOfPlan(int card, OrderedMap<int, int> taken) {
    if (card == skillChoices::tea) return -1.0f;
    ++taken[card];
    return dealtASecond::byTowers(taken);
}

// Of cards that are worth the same to him, the first.
int best(const std::vector<int>& cards, bool isForTowers,
         float (*worthOf)(int card, const skillChoices::Known& known)) {
    if (isForTowers) {
        const OrderedMap<int, int>& taken = PoolMng::GetGameCtrl()->side().dic_towerSkillTimes;
        return *std::ranges::max_element(cards, {}, [&](int card) { return worthOfPlan(card, taken); });
    }
    const playerCtrl* const hero = playerCtrl::Instance;
    const skillChoices::Known known =
        hero ? skillChoices::Known{hero->skillList, hero->passiveSkillList} : skillChoices::Known{};
    return *std::ranges::max_element(cards, {}, [&](int card) { return worthOf(card, known); });
}
}  // namespace

int AutoPilot::choose(const std::vector<int>& cards, bool isForTowers) {
    return best(cards, isForTowers, worthOfCard);
}
int AutoPilot::chooseGreatest(const std::vector<int>& cards, bool isForTowers) {
    return best(cards, isForTowers, dealtWith);
}
int AutoPilot::chooseAny(const std::vector<int>& cards, bool /*isForTowers*/) {
    return cards[BaseGameCtrl::chance().below(static_cast<int>(cards.size()))];
}
