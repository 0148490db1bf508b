#include <algorithm>
#include <array>

#include "engine/animation/Tween.h"
#include "engine/base/numbers.h"
#include "engine/input/Input.h"
#include "engine/physics/Body.h"
#include "engine/render/Camera.h"
#include "engine/template/Assets.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/stage/Suspense.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/pickups.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/firstBattle.h"
#include "game/ui/battle/monsterFace.h"

// What a marker leads to.
struct RoadGoal {
    Vec2 middle;
    std::optional<float> health = std::nullopt;  // a share
    int monster = 0;                             // its id
};

// At the edge of the screen: how far it is to the dragon, to the first boss and after the last one to whoever
// is left, or to what sleeps beside the road and the plans that were left there, while that is out of view.
class EdgeIndicator : public Component {
public:
    FIELDS(shows, marker, arrow, icon, nap, txtDistance, health)

private:
    enum class Shows { Dragon, Boss, Sleeper };
    void onCreated() override;
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    std::optional<RoadGoal> target() const;
    static const enemyCtrl* bossOrNearest(const GameCtrl& battle);
    static std::optional<RoadGoal> besideTheRoad(const GameCtrl& battle);
    void showWho(int monster);
    void place(Vec2 from, Vec2 to);
    void warn(Vec2 kettle, float seconds);
    static bool coversSomebody(Vec2 place);
    Vec2 besideOthers(Vec2 place, const Rect& room) const;
    Vec2 smoothed(Vec2 place);

    Shows shows = Shows::Dragon;
    Object* marker = nullptr;
    Object* arrow = nullptr;
    Image* icon = nullptr;
    Object* nap = nullptr;  // beside whoever sleeps
    Text* txtDistance = nullptr;
    Slider* health = nullptr;

    Ref<Suspense> suspense;              // of the battle
    std::vector<EdgeIndicator*> others;  // who choose their places first
    std::array<Vec2, 30> lastPlaces;     // the marker stands in their mean, so that it does not jump
    std::size_t placeCount = 0;
    Vec2 sum;
    int shownMetres = -1, shownMonster = 0;
    float strayingSeconds = 0.0f;  // that she has walked away from him, and is too far already
    bool hasWarned = false;
};
COMPONENT(EdgeIndicator);

namespace {
constexpr float flashSeconds = 0.2f;
constexpr float farAway = 30.0f, farFromEgg = 18.0f;  // metres
constexpr float reach = 80.0f;                        // from its middle to the tip of its arrow
constexpr float apart = 130.0f;                       // the middles of two of them
// Of the screen's height: above that ribbons need their place, and the name of whoever is announced.
constexpr float ribbons = 0.195f, announcement = 0.26f;
constexpr float paleMarker = 0.3f;
constexpr Color hurt{1.0f, 0.0f, 0.0f};

// As soon as a part of him is, since the marker would lie over it.
bool isInView(Vec2 middle) {
    constexpr Vec2 half{0.7f, 0.7f};
    const Rect& view = BaseGameCtrl::viewRect();
    return Rect{view.min - half, view.max + half}.contains(middle);
}

std::optional<RoadGoal> goalOf(const LivingObject* one) {
    if (!one) return std::nullopt;
    return RoadGoal{one->getCenterPos(), one->maxHp > 0.0f ? one->curHp / one->maxHp : 0.0f};
}

std::optional<RoadGoal> goalOf(const enemyCtrl* one) {
    std::optional<RoadGoal> goal = goalOf(static_cast<const LivingObject*>(one));
    if (goal) goal->monster = one->m_EnemyId;
    return goal;
}
}  // namespace

void EdgeIndicator::onCreated() {
    marker->setActive(false);
    if (shows != Shows::Dragon) return;
    listen(events::dragonHurt, [this](int) {
        if (!marker->isActive()) return;
        killTweens(icon->object());
        icon->setColor(Color());
        tween(*icon).colorTo(hurt, flashSeconds).colorTo(Color(), flashSeconds);
    });
}

void EdgeIndicator::onStarted() {
    if (GameCtrl::Instance) suspense = GameCtrl::Instance->find<Suspense>();
    for (EdgeIndicator* one : object().parent()->findAllInChildren<EdgeIndicator>(true)) {
        if (one == this) return;
        others.push_back(one);
    }
}

std::optional<RoadGoal> EdgeIndicator::target() const {
    const GameCtrl* const battle = GameCtrl::Instance;
    if (!battle) return std::nullopt;  // elsewhere nobody walks away
    if (shows == Shows::Sleeper) return besideTheRoad(*battle);
    if (shows == Shows::Dragon) return goalOf(BaseGameCtrl::m_DragonCtrl);
    const enemyCtrl* const boss = bossOrNearest(*battle);
    return goalOf(boss && boss->find<Body>()->isSimulated() ? boss : nullptr);  // not while he leaps
}

const enemyCtrl* EdgeIndicator::bossOrNearest(const GameCtrl& battle) {
    if (!battle.allBoss.empty()) return battle.allBoss.front().get();
    if (!battle.isNearlyWon()) return nullptr;
    const Vec2 middle = BaseGameCtrl::viewRect().centre();
    const std::vector<const enemyCtrl*> left = battle.whoIsLeft();
    const auto nearest = std::ranges::min_element(
        left, {}, [middle](const enemyCtrl* one) { return distance(one->position(), middle); });
    return nearest == left.end() ? nullptr : *nearest;
}

// That can wait, and its marker would lie over a boss.
std::optional<RoadGoal> EdgeIndicator::besideTheRoad(const GameCtrl& battle) {
    const auto isSeen = [](const auto& boss) { return boss && isInView(boss->getCenterPos()); };
    if (std::ranges::any_of(battle.allBoss, isSeen)) return std::nullopt;
    if (const enemyCtrl* const sleeper = battle.sleeper)
        return RoadGoal{.middle = sleeper->getCenterPos(), .monster = sleeper->m_EnemyId};
    const DropObject* const plan = DropObject::lyingOne(items::towerScroll);
    return plan ? std::optional(RoadGoal{plan->position()}) : std::nullopt;
}

void EdgeIndicator::onPhysicsStep(float seconds) {
    const playerCtrl* const hero = playerCtrl::Instance;
    const std::optional<RoadGoal> wanted = target();
    const bool isShown = hero && wanted && BaseGameCtrl::isPlaying() && !isInView(wanted->middle);
    if (isShown != marker->isSelfActive()) {
        marker->setActive(isShown);
        placeCount = 0;
    }
    if (!isShown) return;
    const Rect& view = BaseGameCtrl::viewRect();
    const bool isHeroSeen = hero->object().isActive() && view.contains(hero->position());
    showWho(wanted->monster);
    if (shows == Shows::Dragon) warn(wanted->middle, seconds);
    place(isHeroSeen ? hero->position() : view.centre(), wanted->middle);  // the view moves while she is down
    health->object().setActive(wanted->health.has_value());
    health->setValue(wanted->health.value_or(0.0f));
}

void EdgeIndicator::showWho(int monster) {
    if (std::exchange(shownMonster, monster) == monster) return;
    const EnemyTable* const one = ExcelDB::Instance().EnemyTable(monster);
    nap->setActive(one && shows == Shows::Sleeper);
    if (one) return showFace(*icon, *one);
    icon->setPicture(Assets::get<Picture>("icons/scroll"));  // the plans are still there
    icon->rect().setPivot({0.5f, 0.5f});
}

// Then it steps back.
bool EdgeIndicator::coversSomebody(Vec2 place) {
    constexpr float room = 130.0f;
    const auto isBelow = [place](const LivingObject* one) {
        return one && one->object().isActive() &&
               distance(Camera::main()->toCanvas(one->getCenterPos()), place) < room;
    };
    const LivingObject* const hero = playerCtrl::Instance;
    const LivingObject* const dragon = BaseGameCtrl::m_DragonCtrl;
    return isBelow(hero) || isBelow(dragon) ||
           std::ranges::any_of(GameCtrl::Instance->allBoss,
                               [&](const auto& boss) { return isBelow(boss.get()); });
}

void EdgeIndicator::place(Vec2 from, Vec2 to) {
    const Camera* const camera = Camera::main();
    if (!camera) return;
    const Rect screen = Input::current().screen().canvas();
    const bool isAnnounced = suspense && suspense->isOn();
    const float ceiling = screen.max.y - (isAnnounced ? announcement : ribbons) * screen.height();
    const Rect room{screen.min + Vec2{reach, reach}, Vec2{screen.max.x, ceiling} - Vec2{reach, reach}};
    const Vec2 goal = camera->toCanvas(to);
    const std::optional<Vec2> onTheWay = Util::GetIntersectPoint(goal, camera->toCanvas(from), room);
    marker->setPosition(smoothed(besideOthers(onTheWay.value_or(room.clamp(goal)), room)));
    marker->find<CanvasGroup>()->setAlpha(coversSomebody(marker->position()) ? paleMarker : 1.0f);
    arrow->setRotation(Util::getAngle2D(from, to) - 90.0f);
    const int metres = roundHalfEven((to - from).length() / Config::MetreSize);
    if (std::exchange(shownMetres, metres) == metres) return;
    txtDistance->setText(LocalLanguage::GetTipsFormat(tips::metres, metres));
}

// Whoever is on the way back has no need of it, and hears nothing late.
void EdgeIndicator::warn(Vec2 kettle, float seconds) {
    constexpr float patience = 2.0f, sentence = 3.0f;
    const playerCtrl* const hero = playerCtrl::Instance;
    const bool isEgg = BaseGameCtrl::m_DragonCtrl && BaseGameCtrl::m_DragonCtrl->isEgg();
    const Vec2 way = kettle - hero->position();
    const bool isStraying = hero->object().isActive() && hero->GetVelocity().dot(way) <= 0.0f &&
                            way.length() > Config::MetreSize * (isEgg ? farFromEgg : farAway);
    strayingSeconds = isStraying ? strayingSeconds + seconds : 0.0f;
    if (strayingSeconds < patience || std::exchange(hasWarned, true)) return;
    GameCtrl::Instance->PlayerSpeak(LocalLanguage::GetTips(isEgg ? tips::eggIsAlone : tips::tooFar), sentence,
                                    {}, Urgency::Alarm);
}

// It steps aside along the edge where another one stands.
Vec2 EdgeIndicator::besideOthers(Vec2 place, const Rect& room) const {
    const bool isAtSide = place.x <= room.min.x || place.x >= room.max.x;
    Vec2 step;
    for (const EdgeIndicator* other : others) {
        const Vec2 taken = other->marker->position();
        if (!other->marker->isActive() || distance(place, taken) >= apart) continue;
        if (step == Vec2()) {
            const Vec2 middle = room.centre();  // there is room on that side
            step = isAtSide ? Vec2{0.0f, taken.y > middle.y ? -apart : apart}
                            : Vec2{taken.x > middle.x ? -apart : apart, 0.0f};
        }
        place = taken + step;
    }
    return place;
}

// The mean of the last places, as soon as there are enough of them.
Vec2 EdgeIndicator::smoothed(Vec2 place) {
    Vec2& oldest = lastPlaces[placeCount++ % lastPlaces.size()];
    if (placeCount == 1) sum = {};
    sum += placeCount > lastPlaces.size() ? place - oldest : place;
    oldest = place;
    return placeCount < lastPlaces.size() ? place : sum / static_cast<float>(lastPlaces.size());
}
