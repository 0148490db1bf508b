/*
 * Puts towers on their grounds and makes them stronger. A chosen card goes through AddTowerSkill,
 * which checks its limits and then either builds a tower or teaches a standing one; drawing by
 * hand goes through DrawTower, which checks the offer, the wait and the ink first and then uses
 * the same way. BuildTower does the placing for both and for reloaded records. The side's
 * dictionaries tie grounds, tower ids and objects together, and over-drives run over the towers
 * that stand.
 */
#include <fmt/format.h>

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/template/Assets.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/towerChoices.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerGround.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/orbs.h"

namespace {
constexpr int standsFromTheStart = 139;  // attribute of a tower
constexpr int room = 121;                // attribute of the dragon
constexpr float startDelay = 0.1f;

constexpr float sparkSpeed = 10.0f;  // of what flies to a tower
constexpr float effectDepth = 0.7f;  // how far below a tower's foot its effect begins

constexpr float overRoof = 1.6f;  // of a tower that has just been drawn

// A card that adds to itself builds the tower; the AdditionId of other cards is the tower they
// improve.
bool isBuilding(const TowerSkillTable& card) { return card.Id == card.AdditionId; }
}  // namespace

// ---- what the player has chosen ----

void BaseGameCtrl::AddTowerSkill(int skillId, bool inTeam1, int towerIndex) {
    const TowerSkillTable* const card = ExcelDB::Instance().TowerSkillTable(skillId);
    if (!card) return Log::errorOnce("There is no tower card " + std::to_string(skillId));
    Side& own = side(inTeam1);
    // Asked before the count is touched, so a card refused for want of ground isn't used up. Cards
    // that only improve need no ground.
    if (isBuilding(*card) && own.freeGrounds() <= 0) return Log::info("塔基不足");
    int& times = own.dic_towerSkillTimes[skillId];
    const int limit = TowerChoices::limitOf(*card);
    // With a limit of 3 the third card is taken, since the count is still 2 here, and the fourth
    // is refused.
    if (times >= limit) return Log::info(fmt::format("{} 超过次数 {}:::{}", skillId, times, limit));
    ++times;
    if (isBuilding(*card)) {
        // The ground is settled once and then used for quill, news and tower, so that all three
        // are at the same place.
        const int ground = towerIndex == nextGround ? own.nextGround() : towerIndex;
        const Vec2 place = TowerGroundPosition(ground, inTeam1);
        flyQuill(place, inTeam1);
        if (inTeam1) ShowNews(card->Name, place + Vec2{0.0f, overRoof});
        // A building card's id is also its tower's id, which is why it can be passed on as the
        // tower.
        return BuildTower(inTeam1, ground, skillId);
    }
    // The card has been counted by now, even if its tower isn't standing and nobody learns it
    // here.
    if (TowerCtrl* const tower = own.GetTower(card->AdditionId)) tower->TowerAddSkill(skillId);
}

// It leaves Wren's hand, so that everybody sees who draws the tower, and goes over it from side to side.
void BaseGameCtrl::flyQuill(Vec2 ground, bool inTeam1) {
    constexpr float flight = 0.5f, stroke = 0.12f, width = 0.45f, height = 1.4f;
    constexpr int strokes = 6;
    const playerCtrl* const hero = GetPlayerCtrl(inTeam1);
    // Without a hero in sight only the show is left out; AddTowerSkill builds the tower all the
    // same and doesn't wait for the quill.
    if (!hero || !hero->object().isActive()) return;
    Object* const quill =
        PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("drawingQuill"), hero->getCenterPos(), 0.0f, bullets);
    if (!quill) return;
    auto drawing = tween(*quill);
    drawing.moveTo(ground, flight).ease(Ease::Out);
    // Odd strokes go right and even ones left, each a sixth higher: the first ends at 0.45 to the
    // right and about 0.23 up, the last at 0.45 to the left and 1.4 up. With the flight it takes
    // 0.5 + 6 * 0.12 = 1.22 seconds.
    for (int i = 1; i <= strokes; ++i)
        drawing.moveTo(ground + Vec2{i % 2 == 0 ? -width : width, height * static_cast<float>(i) / strokes},
                       stroke);
    drawing.then([quill] { PoolMng::Instance().Despawn(*quill); });
}

// ---- what he draws himself ----

int BaseGameCtrl::groundBelow(Vec2 place, float reach) const {
    int nearest = noGround;
    for (int ground = 0; ground < side().GroundCount; ++ground) {
        const float away = distance(place, TowerGroundPosition(ground));
        // The reach shrinks to the nearest ground found so far. With a reach of 2 and grounds 1.5
        // and 1.0 away, the first is taken and then replaced by the second. Grounds with nothing
        // to draw don't count, however near.
        if (away > reach || GetAvailableTowerList(ground).empty()) continue;
        reach = away;
        nearest = ground;
    }
    return nearest;
}

int BaseGameCtrl::missingInk(int ground) const {
    // Needs a ground with at least one tower on offer, as front() of an empty list is undefined;
    // what groundBelow returns fulfils this unless it is noGround. A cost of 50 with 30 ink gives
    // 20 missing.
    const int cost = TowerMng::GetTowerCost(GetAvailableTowerList(ground).front());
    return std::max(cost - GetItem(items::ink), 0);
}

int BaseGameCtrl::GroundToDrawOn(Vec2 place) const {
    const int ground = groundBelow(place);
    return ground != noGround && missingInk(ground) == 0 ? ground : noGround;
}

std::vector<int> BaseGameCtrl::GetAvailableTowerList(int towerIndex) const {
    const int* const taken = side().towerIds.find(towerIndex);
    // A free ground offers the side's choices. A taken one offers just its own tower, and only
    // while that is broken, so a standing tower can't be drawn over.
    if (!taken) return side().towerChoices(true).onGround(towerIndex, stage());
    const TowerCtrl* const tower = side().GetTower(*taken);
    return tower && tower->curHp <= 0.0f ? std::vector{*taken} : std::vector<int>{};
}

void BaseGameCtrl::DrawTower(int towerId, int towerIndex) {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerId);
    const int cost = TowerMng::GetTowerCost(towerId);
    const bool isOffered = std::ranges::count(GetAvailableTowerList(towerIndex), towerId) > 0;
    // All conditions are tested before anything is paid, and the null test has to come before
    // RebuildCD is read below.
    if (!tower || !isOffered || GetTowerCd(towerId) > 0.0f || GetItem(items::ink) < cost) return;
    AddItem(items::ink, static_cast<float>(-cost));
    // AddItem calls OwnCrystal for gains only, so a payment has to do it here.
    OwnCrystal(0);
    TowerCtrl* const broken = side().GetTower(towerId);
    // A broken tower is restored on the spot, without using up another card or ground.
    broken ? broken->drawAgain() : AddTowerSkill(towerId, true, towerIndex);
    // The moment at which the wait ends is stored, so nothing has to count down. If that is second
    // 100, GetTowerCd gives 7 at second 93 and 0 from 100 on.
    towerCD[towerId] = World::current().seconds() + tower->RebuildCD;
    fire(events::towerDrawn);
}

float BaseGameCtrl::GetTowerCd(int towerType) const {
    const double* const dryAt = towerCD.find(towerType);
    return dryAt ? static_cast<float>(std::max(*dryAt - World::current().seconds(), 0.0)) : 0.0f;
}

// ---- towers on their grounds ----

void BaseGameCtrl::BuildTower(bool inTeam1, int towerIndex, int towerId, int initHp, bool isReload) {
    Side& own = side(inTeam1);
    // The entry can outlast its object, so both are tested. The old tower goes before the new one
    // takes its ground.
    if (const Ref<Object>* const old = own.buildTowers.find(towerIndex); old && *old)
        PoolMng::Instance().Despawn(**old);
    own.towerIds[towerIndex] = towerId;
    const playerCtrl* const owner = GetPlayerCtrl(inTeam1);
    // A side without a hero asks for the look with uid 0.
    const std::string look = TowerMng::GetTowerLook(towerId, owner ? owner->uid : 0);
    const Template* const looks = Assets::get<Template>("prefabs/towers/" + look);
    Object* const made =
        PoolMng::Instance().Spawn(looks, TowerGroundPosition(towerIndex, inTeam1), 0.0f, towers);
    TowerCtrl* const tower = made ? made->find<TowerCtrl>() : nullptr;
    if (!tower) return;
    own.buildTowers[towerIndex] = made;
    tower->init(inTeam1, towerId, towerIndex, initHp);
    // During play the skills come card by card through AddTowerSkill; a reloaded tower has to get
    // all those taken earlier at once.
    if (isReload) tower->TowerAddSkillMuti(own.takenSkillsOf(towerId));
}

int BaseGameCtrl::moreGrounds() { return cutToZero(DragonAttr::Instance().Attr(room)); }

void BaseGameCtrl::ForbidGround(int count) {
    int& open = side().GroundCount;
    // Closes from the highest index down: with 8 open and a count of 3, grounds 5 and above are
    // forbidden and 5 stay open. A count above the open ones leaves 0, and a second call goes on
    // from the lowered number.
    const int left = std::max(open - count, 0);
    for (TowerGround* ground : towers->findAllInChildren<TowerGround>()) {
        if (ground->TowerIndex >= left) ground->forbid();
    }
    open = left;
}

TowerGround* BaseGameCtrl::groundAt(int towerIndex) const {
    const std::vector<TowerGround*> grounds = towers->findAllInChildren<TowerGround>();
    const auto found = std::ranges::find(grounds, towerIndex, &TowerGround::TowerIndex);
    return found == grounds.end() ? nullptr : *found;
}

void BaseGameCtrl::ChangeTowersSiblingIdx() {
    std::vector<TowerCtrl*> built = side().standing();
    const auto place = [](const TowerCtrl* tower) {
        // Higher towers sort first: heights of 3 and 1 give keys of -3 and -1 and so the sibling
        // indices 0 and 1. At equal height the ground's index decides, so the order doesn't change
        // from call to call.
        return std::pair(-tower->position().y, tower->m_TowerIndex);
    };
    std::sort(built.begin(), built.end(),
              [&](const TowerCtrl* one, const TowerCtrl* other) { return place(one) < place(other); });
    int index = 0;
    for (TowerCtrl* tower : built) tower->SetSiblingIndex(index++);
}

void BaseGameCtrl::InitGameAttr(bool isLoadRecord) {
    // A loaded battle had its gifts when it began, and giving them again would add to what the
    // record brings back.
    if (isLoadRecord) return;
    const int plans = cutToZero(PlayerAttr::Instance().Attr(attributes::plansAtTheStart));
    if (plans > 0) after(startDelay, [this, plans] { choices.CrystalLevelUp(plans, true); });
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (TowerMng::GetTowerAttr(tower.Id).Attr(standsFromTheStart) <= 0.0f) continue;
        // The id is copied into the timer's function, which runs after this loop has ended.
        // AddTowerSkill then finds the ground itself and keeps to the usual limits.
        after(startDelay, [this, type = tower.Id] { AddTowerSkill(type, true); });
    }
}

// ---- over-drives ----

void BaseGameCtrl::SetTowerDragonSkill5Data(float damage, float atkSpeed, float duration, bool inTeam1) {
    Side& own = side(inTeam1);
    own.dragon5Atk = damage;
    own.dragon5AtkSpeed = atkSpeed;
    own.dragon5Dur = duration;
    // Fired after all three values are set, so that listeners don't see a mix of old and new.
    fire(events::towerOverdriveChanged);
}

// The caller has to give the effect back to the pool; both over-drives do so in the function they
// hand to the tower.
Object* BaseGameCtrl::showOverEffect(const TowerCtrl& tower) {
    const Vec2 place = tower.position() - Vec2{0.0f, effectDepth};
    return PoolMng::Instance().Spawn(Assets::get<Template>("Skill/skill_long/enemy_bullet4_hit"), place, 0.0f,
                                     towers);
}

void BaseGameCtrl::OverTower(Vec2 from, bool inTeam1) {
    const playerCtrl* const hero = GetPlayerCtrl(inTeam1);
    const DragonCtrl* const dragon = GetDragonCtrl(inTeam1);
    // A zero vector means that no start was given. The hero comes first, then the dragon, and
    // without either the sparks start at zero.
    if (from == Vec2{}) from = hero ? hero->getCenterPos() : dragon ? dragon->getCenterPos() : from;
    const Template* const flying = Assets::get<Template>("Skill/skill_long/enemy_bullet4_fly");
    for (TowerCtrl* const built : side(inTeam1).standing()) {
        // The tower may be gone before its spark arrives, so the flight holds a reference that can
        // be tested then.
        const LifeRef<TowerCtrl> tower = built;
        Object* const spark = PoolMng::Instance().Spawn(flying, from, 0.0f, bullets);
        if (!spark) continue;
        // Set as soon as one spark is on its way, not on arrival, so GemOverTower already stands
        // back during the flight.
        side(inTeam1).isDragonOver = true;
        const Vec2 goal = tower->getCenterPos();
        const auto arrive = [this, tower, spark] {
            // The spark is given back before the tower is tested, or it would stay behind when the
            // tower is gone.
            PoolMng::Instance().Despawn(*spark);
            if (!tower) return;
            tower->OverTower([effect = LifeRef<Object>(showOverEffect(*tower))] {
                if (effect) PoolMng::Instance().Despawn(*effect);
            });
        };
        // The speed is the same over any distance: a goal 5 away is reached in 5 / 10 = 0.5
        // seconds.
        tween(*spark).moveTo(goal, distance(from, goal) / sparkSpeed).ease(Ease::In).then({this, arrive});
    }
}

void BaseGameCtrl::GemOverTower(int times, bool inTeam1) {
    // Gems don't interfere with a dragon's over-drive; the call is dropped and not kept for later.
    if (side(inTeam1).isDragonOver) return;
    const std::vector<TowerCtrl*> built = side(inTeam1).standing();
    for (int i = 0; i < times && !built.empty(); ++i) {
        // Each round draws from the full list, so one tower can be picked more than once. The
        // loop's test for an empty list keeps this from drawing out of nothing.
        TowerCtrl* const tower = built[chance().below(static_cast<int>(built.size()))];
        tower->GemOver([effect = LifeRef<Object>(showOverEffect(*tower))] {
            if (effect) PoolMng::Instance().Despawn(*effect);
        });
    }
}
