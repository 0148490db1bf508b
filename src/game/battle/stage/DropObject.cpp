/*
 * Lets a drop jump to its place, lie there or join a heap, and fly to the hero once it is picked.
 * Drop() sets it up, lie() enters it in the shared list lying(), and leaveGround() takes it out;
 * pickable is true only in between. Picked() starts the flight, and ItemGot() at its end chooses
 * the use by the type. Scrolls skip the flight and open at once. The uses give the object back to
 * the pool through rest(), so Drop() must set every value that an earlier life may have left.
 */
#include "game/battle/stage/DropObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/animation/Tween.h"
#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/render/Sprite.h"
#include "engine/render/Trail.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/icons.h"
#include "game/core/names/orbs.h"
#include "game/core/names/pickups.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"

COMPONENT(DropObject);

namespace {
// ItemTable::Type.
constexpr int scroll = 4, magpie = 5, tea = 6, bombType = 9, overdrive = 16, secondWind = 23;

constexpr float jumpHeight = 0.5f, jumpSeconds = 0.5f, jumpWidth = 0.5f;
constexpr float nextHeap = 1.6f, sameHeap = 0.01f;  // how near to it something must fall to join it
constexpr float quietSize = 0.88f;                  // of letters, ink and coins: there are many of them
constexpr float smallGlow = 0.7f;
constexpr float heapGrowth = 0.04f, largestHeap = 1.4f;
// Behind them as they fly: letters in the colour of her level, ink and all else in their own.
constexpr Color written = Color::rgb(0x7ED43F), wet = Color::rgb(0x7A5CFF), golden = Color::rgb(0xFFC93C);
constexpr int bundle = 5;                               // sentences
constexpr float thudSize = 1.35f, thudSeconds = 0.07f;  // of a heap that grows
// Every few seconds a gust goes over the field. Letters flutter and shine in it, one after the other.
constexpr double betweenGusts = 3.0, gustSeconds = 0.6, gustSpeed = 7.0;  // units a second
constexpr float flutterAngle = 14.0f, flutterGlow = 0.5f;
constexpr float drawBack = 0.5f, drawBackSeconds = 0.15f;
constexpr float swollen = 1.1f, flightSeconds = 0.4f;
constexpr float arriving = 0.45f;     // so that they never hide her
constexpr float flyingSpeed = 10.0f;  // units a second
constexpr float toDragonSeconds = 0.3f;
constexpr float bombReach = 2.0f;   // beyond the view
constexpr float longScroll = 0.5f;  // how often an elite's scroll is one for towers

// What a second wind may blow at: an attribute and the share that it gains.
struct Breeze {
    int attribute;
    float share;
};
constexpr std::array breezes{Breeze{attributes::attack, 0.1f}, Breeze{attributes::walkingSpeed, 0.2f},
                             Breeze{attributes::healthRate, 0.2f}, Breeze{attributes::waitingTime, -0.2f}};

// Letters come in swarms: the next one within a second sounds a step higher.
class LetterScale : public WorldPart {
public:
    void play() {
        constexpr int steps = 10;
        constexpr double together = 0.06, pause = 1.0;  // seconds
        const double now = World::current().realSeconds(), since = now - last;
        // Leaves the last time as it is, so an unbroken stream still sounds every 0.06 seconds.
        if (since < together) return;  // no chord for a heap
        // Half a second after the last one the step rises, up to 10; after a full second it begins
        // again at 1.
        step = since < pause ? std::min(step + 1, steps) : 1;
        last = now;
        SoundManager::Instance().PlaySound(std::string(sounds::letter) + std::to_string(step));
    }

private:
    // Long ago, so that the first letter sounds and starts at step 1.
    double last = -1e9;
    int step = 0;
};

Vec2 landing(Vec2 from, const DropWay& way) {
    Random& chance = BaseGameCtrl::chance();
    if (way.isFromTower) {
        const float range = chance.between(1.0f, 1.3f);
        // From 135 to 405 degrees: the quarter between 45 and 135 is left out.
        return from + direction(chance.between(135.0f, 405.0f)) * range;
    }
    if (way.isScattered) return from + direction(chance.between(0.0f, 360.0f)) * jumpWidth;
    const playerCtrl* const hero = playerCtrl::Instance;
    // Away from the hero: with her on the right it jumps to the left. Without a hero it goes
    // right.
    return from + Vec2{hero && hero->getCenterPos().x > from.x ? -jumpWidth : jumpWidth, 0.0f};
}

// One that does not blow yet: the same again would change nothing. None once all do.
const Breeze* freshBreeze() {
    const AttributeSet& blowing = PlayerAttr::Instance().gift(BattleGift::SecondWind);
    std::vector<const Breeze*> fresh;
    for (const Breeze& one : breezes)
        if (!blowing.contains(one.attribute)) fresh.push_back(&one);
    // Null tells giveSecondWind() to heal instead.
    return fresh.empty() ? nullptr : fresh[BaseGameCtrl::chance().below(static_cast<int>(fresh.size()))];
}

// What falls at the borders of the land jumps to where the hero can fetch it.
Vec2 reachableLanding(Vec2 from, const DropWay& way) {
    const Vec2 place = landing(from, way);
    return playerCtrl::Instance ? playerCtrl::nearestReached(place) : place;
}
}  // namespace

// ---- on the ground ----

void DropObject::Drop(Vec2 from, int itemId, int itemCount, DropWay way) {
    setPosition(from);
    m_ItemId = itemId;
    m_ItemCount = itemCount;
    // Kept for openScroll(), where an elite's scroll may turn into one for towers.
    m_IsEnemyGrade2 = way.isFromElite;
    const ItemTable* const item = ExcelDB::Instance().ItemTable(itemId);
    m_type = item ? item->Type : 0;
    heap = way.heap;
    glow->setScale(isQuiet() ? smallGlow : 1.0f);  // enough to tell it from puddles
    wake->setColor(m_type == letter ? written : m_type == lastAutomatic ? wet : golden);
    // Comes after item, type and heap are set, because looks() chooses the picture by them.
    showHeap();
    // No jump here, and it joins only a heap at practically the same spot.
    if (way.liesThere) return lie(sameHeap);
    const Vec2 place = reachableLanding(from, way);
    // Found before the jump, so that it lands right on the heap. lie() searches again, since that
    // heap may have been picked in the meantime.
    const DropObject* const onto = heapNear(place, nextHeap);
    tween(*this).jumpTo(onto ? onto->position() : place, jumpHeight, jumpSeconds).then([this] {
        lie(nextHeap);
    });
}

const Picture* DropObject::looks() const {
    if (m_ItemId == trial) return AssetMng::LoadSkillIcon(GameCtrl::Instance->skillToTry());
    int shown = m_ItemId;
    // The picture follows the worth of the heap, not the item: if the next orb is worth 10,
    // letters worth 12 show that orb. The loop needs orb ids without gaps and worth that rises
    // with them.
    if (m_type == letter) {  // letters make words, words a sentence, and sentences somebody's mail
        if (lettersWorth() >= bundle * orbExperience(items::largeOrb))
            return AssetMng::LoadIcon("bundle", icons::item);
        while (shown < items::largeOrb && lettersWorth() >= orbExperience(shown + 1)) ++shown;
    }
    const ItemTable* const item = ExcelDB::Instance().ItemTable(shown);
    return item ? AssetMng::LoadIcon(item->Icon, icons::item) : nullptr;
}

void DropObject::lie(float heapReach) {
    if (!object().isActive()) return;  // the player left while it was in the air
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    // At night an overdrive is not left for the hero: it goes straight to the dragon and works
    // there.
    if (m_ItemId == items::towerOverdrive && PoolMng::battle.is(Fight::Night) && dragon) {
        tween(*this).moveTo(dragon->getCenterPos(), toDragonSeconds).then([this] {
            // Read before rest() gives the object back.
            const Vec2 place = position();
            rest();
            PoolMng::GetGameCtrl()->OverTower(place);
        });
        return;
    }
    // With the battle nearly won a bomb goes off where it lands, without being picked.
    if (m_type == bombType && PoolMng::GetGameCtrl()->isNearlyWon()) return sendAllHome();
    if (DropObject* const found = heapNear(position(), heapReach)) {
        found->takeIn(*this);
        return rest();
    }
    pickable = true;
    lyingSince = World::current().seconds();
    // The gust passes x at x / 7 seconds and every 3 seconds after that. For x = 14 these are 2,
    // 5, 8 and so on; a drop that lies down at 6.5 gets ceil(4.5 / 3) = 2 rounds and so waits for
    // 2 + 6 = 8.
    const double arrival = position().x / gustSpeed;
    nextGust = arrival + betweenGusts * std::ceil((lyingSince - arrival) / betweenGusts);
    lying().push_back(this);
    if (m_type == scroll || m_ItemId == trial) beckon();
}

void DropObject::setShine(float shine) { m_Renderer->setShine(shine); }

// Paper on a pale ground is easily overlooked.
void DropObject::beckon() {
    constexpr float beating = 1.5f, pace = 0.45f;
    halo->setActive(true);
    // Swings until leaveGround() kills the tweens of this picture.
    tween(m_Renderer->object()).scaleTo(beating, pace).ease(Ease::InOut).swing();
}

// What falls close together lies in one heap, or nobody would see the crowd for letters.
DropObject* DropObject::heapNear(Vec2 place, float reach) const {
    // Among the drops that are not quiet only tower scrolls form heaps.
    if (!isQuiet() && m_ItemId != items::towerScroll) return nullptr;
    const auto isAlike = [&](const DropObject* other) {
        // The counts must agree too, because a heap stands for heap times m_ItemCount. Letters of
        // different kinds may still join, as takeIn() converts them.
        const bool isSame = other->m_ItemId == m_ItemId && other->m_ItemCount == m_ItemCount;
        return (isSame || (m_type == letter && other->m_type == letter)) &&
               distance(other->position(), place) < reach;
    };
    // Takes the first one in reach by order of the list, which need not be the nearest.
    const auto found = std::ranges::find_if(lying(), isAlike);
    return found == lying().end() ? nullptr : *found;
}

// Where words lie among sentences, all are counted in single letters.
void DropObject::takeIn(const DropObject& other) {
    if (m_ItemId == other.m_ItemId) {
        heap += other.heap;
    } else {
        // Worths of 10 and 3 make a heap of 13 if the small orb is worth 1. That orb's worth is
        // the divisor and must not be zero.
        heap = (lettersWorth() + other.lettersWorth()) / orbExperience(items::smallOrb);
        m_ItemId = items::smallOrb;
    }
    showHeap();
    if (!isQuiet()) return;  // it beckons
    Object& icon = m_Renderer->object();
    // showHeap() has just set the size at rest, so a thud that is still running does not add to
    // the next one.
    const Vec2 size = icon.scale();
    icon.setScale(size * thudSize);
    killTweens(icon);
    tween(icon).scaleTo(size, thudSeconds);
}

void DropObject::showHeap() {
    m_Renderer->setPicture(looks());
    // Each further piece adds 0.04, so 11 pieces reach the limit of 1.4.
    const float growth = std::min(1.0f + heapGrowth * static_cast<float>(heap - 1), largestHeap);
    m_Renderer->object().setScale(isQuiet() ? quietSize * growth : growth);
}

void DropObject::onFrame(float) {
    if (!pickable || !isQuiet()) return;
    const double since = World::current().seconds() - nextGust;
    if (since < 0.0) return;
    const bool isOver = since >= gustSeconds;
    // Moves on by one whole round, and the flutter of zero below sets angle and glow back to rest.
    if (isOver) nextGust += betweenGusts;
    flutter(isOver ? 0.0f : static_cast<float>(since / gustSeconds));
}

void DropObject::flutter(float share) {
    // One full wave: it tilts 14 degrees to one side, then to the other, and ends upright. The
    // glow uses the absolute value and so swells twice, up to 1.2.
    const float turn = std::sin(share * 2.0f * std::numbers::pi_v<float>);
    m_Renderer->object().setRotation(flutterAngle * turn);
    glow->setScale(smallGlow + flutterGlow * std::abs(turn));
}

void DropObject::leaveGround() {
    // Called by Picked() and again by onDisabled(); the second call finds nothing to do.
    if (!std::exchange(pickable, false)) return;
    // It may be picked in the middle of a gust and would otherwise fly off tilted.
    if (isQuiet()) flutter(0.0f);
    std::erase(lying(), this);
    killTweens(m_Renderer->object());
    halo->setActive(false);
}

void DropObject::onDisabled() { leaveGround(); }
void DropObject::rest() { PoolMng::Instance().Despawn(object()); }
bool DropObject::CanAutoPick() const { return pickable && isQuiet(); }

const DropObject* DropObject::lyingOne(int itemId) {
    const auto found = std::ranges::find(lying(), itemId, &DropObject::m_ItemId);
    return found == lying().end() ? nullptr : *found;
}

void DropObject::pickAround(Vec2 place, float range) {
    // Picked() takes the drop out of this list, and a magpie that is used at once takes many more.
    // So the walk goes backwards and tests the index again before each use.
    for (std::size_t i = lying().size(); i-- > 0;) {
        if (i < lying().size() && distance(place, lying()[i]->position()) <= range) lying()[i]->Picked();
    }
}

void DropObject::fetchForKettle(Vec2 place, float range) {
    // Walks over a copy, since Picked() changes the list. The test of pickable passes over those
    // that an earlier one has already fetched.
    const std::vector<DropObject*> now = lying();
    for (DropObject* drop : now) {
        const bool isOfUse = drop->isQuiet() || drop->m_type == bombType || drop->m_type == overdrive;
        if (isOfUse && drop->pickable && distance(place, drop->position()) <= range) drop->Picked();
    }
}

void DropObject::pickAll(double patience) {
    // With a patience of 10 only what has lain for 10 seconds or longer is fetched.
    const double latest = World::current().seconds() - patience;
    const std::vector<DropObject*> now = lying();
    for (DropObject* drop : now) {
        if (drop->CanAutoPick() && drop->lyingSince <= latest) drop->Picked();
    }
}

// ---- to the hero ----

void DropObject::Picked() {
    playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    if (m_ItemId == 0) return Log::errorOnce("drop==0 " + name());
    BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    if (m_type == overdrive) {
        if (battle.DragonOverTimes > 0.0f) return;  // it lies there until the towers have calmed down
        // Set at the pick and not on arrival, so that a second one is refused while the first
        // still flies.
        battle.DragonOverTimes = 1.0f;
    }
    leaveGround();
    battle.PickSpecialItem(m_ItemId);  // already now: if the hero falls, it never arrives
    if (m_type == scroll) return openScroll();
    if (const ItemTable* const item = ExcelDB::Instance().ItemTable(m_ItemId)) makeItselfHeard(*item);
    if (!hero->object().isActive()) return ItemGot();  // Kettle takes it, or a victory would lose it
    // As her child it moves in her local space, so the flight follows her wherever she walks.
    object().setParent(&hero->object());
    fly();
}

void DropObject::makeItselfHeard(const ItemTable& item) {
    // Letters go through LetterScale for their rising steps; other sounds play as the table names
    // them.
    if (item.Sound != sounds::letter) return SoundManager::Instance().PlaySound(item.Sound);
    World::current().part<LetterScale>().play();
}

// First a little back, to gather speed.
void DropObject::fly() {
    glow->setScale(1.0f);
    tween(m_Renderer->object()).scaleTo(swollen, drawBackSeconds).scaleTo(arriving, flightSeconds);
    const Vec2 place = object().localPosition(),
               centre = object().parent()->toLocal(playerCtrl::Instance->getCenterPos());
    // Away from the centre: from (2, 0) with the centre at (0, 0) it first moves to (2.5, 0).
    const Vec2 back = place + (place - centre).normalised() * drawBack;
    tween(*this)
        .moveLocalTo(back, drawBackSeconds)
        .moveLocalTo(centre, perSecond(flyingSpeed))
        .ease(Ease::In)
        .then([this] { ItemGot(); });
}

void DropObject::openScroll() {
    // A tower scroll is always for towers. Another one becomes so in half of all cases, and only
    // if an elite dropped it and its count is above zero.
    const bool isForTowers = m_ItemId == items::towerScroll || (m_IsEnemyGrade2 && m_ItemCount > 0 &&
                                                                BaseGameCtrl::chance().unit() < longScroll);
    // Worked out, like the kind of scroll, before rest() gives the object back.
    const int count = heap * m_ItemCount;
    rest();
    if (GameCtrl* const battle = GameCtrl::Instance) battle->choices.showScroll(count, isForTowers);
}

// ---- what it brings ----

const std::vector<DropObject::Kind>& DropObject::kinds() {
    // Pairs each type with the method that uses it. A type without an entry goes to gather(), so a
    // new one with an effect of its own must be added here.
    static const std::vector<Kind> all{{letter, &DropObject::teach},
                                       {magpie, &DropObject::fetchLetters},
                                       {tea, &DropObject::heal},
                                       {bombType, &DropObject::bomb},
                                       {overdrive, &DropObject::driveTowers},
                                       {secondWind, &DropObject::giveSecondWind}};
    return all;
}

void DropObject::ItemGot() {
    // Tested by item before the search, which knows only types.
    if (m_ItemId == trial) return giveTrial();
    const auto kind =
        std::find_if(kinds().begin(), kinds().end(), [this](const Kind& one) { return one.type == m_type; });
    kind == kinds().end() ? gather() : (this->*kind->use)();
}

int DropObject::orbExperience(int itemId) {
    const ItemTable* const orb = ExcelDB::Instance().ItemTable(itemId);
    const std::string_view inside = orb ? std::string_view(orb->Items) : "";  // "item|experience"
    const std::size_t bar = inside.find('|');
    // "1|20" gives 20. A missing item, a missing bar or something that is no number gives 0.
    return bar == inside.npos ? 0 : parseInt(inside.substr(bar + 1)).value_or(0);
}

void DropObject::teach() {
    playerCtrl& hero = *playerCtrl::Instance;
    // The experience in the table goes first, and m_ItemCount only stands in when there is none. A
    // heap of 3 worth 20 each gives 66 with a bonus of 0.1.
    const int written = orbExperience(m_ItemId);
    hero.OwnExp((1.0f + hero.Attr(attributes::experience)) *
                static_cast<float>(heap * (written > 0 ? written : m_ItemCount)));
    rest();
}

void DropObject::gather() {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(m_ItemId);
    // Rows of item and amount. A heap of 2 with a count of 3 multiplies each amount by 6; without
    // rows the item itself is added 6 times.
    const std::vector<std::vector<double>> inside =
        item ? numberRows(item->Items, 2) : std::vector<std::vector<double>>();
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;  // whoever leaves while it flies has no use for it
    const float count = static_cast<float>(heap * m_ItemCount);
    if (inside.empty()) battle->AddItem(m_ItemId, count);
    for (const std::vector<double>& entry : inside) {
        battle->AddItem(static_cast<int>(entry[0]), static_cast<float>(entry[1]) * count);
    }
    rest();
}

void DropObject::heal() {
    Choices::drinkTea();
    rest();
}

void DropObject::fetchLetters() {
    // This one has already left the list in Picked(), so it is not fetched a second time.
    pickAll();
    rest();
}

// Or a crowd would be gone, and nobody knew why.
void DropObject::bomb() {
    if (const ItemTable* const item = ExcelDB::Instance().ItemTable(m_ItemId))
        PoolMng::GetGameCtrl()->ShowNews(item->Name, playerCtrl::Instance->getTopPos());
    PanelMng::ShowHintOnce("bigSneeze", LocalLanguage::GetTips(tips::bigSneeze));
    burst(bombReach);
}

void DropObject::burst(float reach, float strength) {
    BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    // Spawned under the battle's bullets and not under this drop, which goes back to the pool two
    // steps later.
    PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("bombBursts"), position(), 0.0f, battle.bullets);
    battle.BombAllEnemies(reach, true, strength);
    rest();
}

// Whoever ends a stage leaves a sneeze that waits for nobody: the crowd goes with him.
void DropObject::sendAllHome() {
    constexpr float strength = 4.0f, wholeField = 100.0f;
    burst(wholeField, strength);
}

void DropObject::driveTowers() {
    PoolMng::GetGameCtrl()->OverTower({});
    rest();
}

void DropObject::giveSecondWind() {
    const Breeze* const breeze = freshBreeze();
    // Once all breezes blow it works like tea, and heal() also puts the drop away.
    if (!breeze) return heal();
    playerCtrl& hero = *playerCtrl::Instance;
    const AttrTable* const attribute = ExcelDB::Instance().AttrTable(breeze->attribute);
    hero.AddBattleAttr(BattleGift::SecondWind, breeze->attribute, breeze->share,
                       attribute && attribute->IsRate > 0);
    // The sign is written apart and the number without it: a share of -0.2 becomes " - " and 20.
    const std::string sign = breeze->share < 0.0f ? " - " : " + ";
    const std::string percent =
        localNumbers::percent(std::to_string(roundHalfEven(std::abs(breeze->share) * 100.0f)));
    if (attribute)
        PoolMng::GetGameCtrl()->ShowLabel(attribute->Name + sign + percent, hero.getTopPos(),
                                          {1.0f, 0.77f, 0.18f});
    rest();
}

void DropObject::giveTrial() {
    constexpr int companion = 12;
    // What follows uses only the battle and the hero, nothing of the drop.
    rest();
    if (!GameCtrl::isTrialStage()) return;  // the first battle sees that it is gone
    fire(events::trialWeaponPicked);
    playerCtrl::Instance->addSkill(GameCtrl::Instance->skillToTry());
    if (BaseGameCtrl::stage() == GameCtrl::swordTrial) playerCtrl::Instance->addSkill(companion);
}
