/*
 * Moves content behind a masked window by finger, by wheel, by request and by its own momentum.
 * viewport() and content() build the parts at first need, so code that uses window or moving
 * directly relies on one of them having run. These movements go through moveBy(), which tells the
 * handlers, and wayBack() measures how far the content stands outside its bounds. glide() already
 * runs during a drag to measure the speed, and goes on after release until a step comes to
 * nothing.
 */
#include "engine/ui/ScrollView.h"

#include "engine/input/Pointer.h"
#include "engine/object/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/touch/Pointers.h"

COMPONENT(ScrollView);

namespace {
constexpr float speedLeftAfterSecond = 0.135f;
constexpr float slowest = 4.0f;       // units a second; below that it stands
constexpr float returnSpeed = 14.0f;  // a share of the way back a second
constexpr float wheelNotch = 90.0f;
constexpr float closeEnough = 0.5f;

// True as long as it lives, however its routine ends.
struct Flag {
    explicit Flag(bool& flag) : flag(flag) { flag = true; }
    ~Flag() { flag = false; }
    bool& flag;
};

// The further it is pulled the less it gives: never more than the size of the window.
float stretched(float pull, float size) {
    // In a window of 100, a pull of 100 gives a share of 0.55 and shows as about 35.5.
    const float share = std::abs(pull) * 0.55f / std::max(size, 1.0f);
    return std::copysign((1.0f - 1.0f / (share + 1.0f)) * size, pull);
}

// The pull that shows as this one.
float unstretched(float shown, float size) {
    const float left = std::max(size - std::abs(shown), 1.0f);
    return std::copysign(std::abs(shown) / left * size / 0.55f, shown);
}

// How far a span must go to lie well within a window. What is smaller than the window stands at its
// beginning.
float wayInto(float low, float high, float from, float to, bool beginsHigh) {
    // For a window from 0 to 100, a span from 10 to 300 must go back by 10, one from -250 to 70
    // forward by 30, and one from -20 to 300 may stay.
    if (to - from <= high - low) return beginsHigh ? high - to : low - from;
    if (from > low) return low - from;
    return to < high ? high - to : 0.0f;
}
}  // namespace

// Tells the scroll view when its content has another size.
class ScrollViewport final : public Layout {
    void place(const std::vector<UiRect*>&, const Rect&) override {
        if (ScrollView* const view = object().findInParents<ScrollView>()) view->settle();
    }
    Vec2 contentSize(const std::vector<UiRect*>&, float) override { return {}; }
};

UiRect& ScrollView::viewport() {
    build();
    return *window;
}

UiRect& ScrollView::content() {
    build();
    return *moving;
}

void ScrollView::build() {
    // moving is set last, so it stands for everything that is built here.
    if (moving) return;
    Object& view = findOrMakeViewport();
    object().findOrAdd<Image>();  // fingers also meet the gaps between what it shows
    view.findOrAdd<RectMask>();
    view.findOrAdd<ScrollViewport>();
    window = &view.findOrAdd<UiRect>();
    moving = &findOrMakeContent(view);
}

Object& ScrollView::findOrMakeViewport() {
    if (Object* const view = object().child("Viewport")) return *view;
    // Copied before the viewport is made, which would otherwise be among them; handing children
    // over also changes the list.
    const std::vector<Object*> parts = object().children();
    Object& view = Object::create("Viewport", &object());
    view.add<UiRect>().fillParent();
    for (Object* part : parts) part->setParent(&view, false);
    return view;
}

UiRect& ScrollView::findOrMakeContent(Object& view) {
    Object* inner = view.child("Content");
    // Without a child of that name the first one serves as content, and an empty viewport gets a
    // new one: as wide as itself, 100 high, hanging from its top edge.
    if (!inner) inner = view.child(0);
    if (!inner) {
        UiRect& made = Object::create("Content", &view).add<UiRect>();
        made.setAnchors({0.0f, 1.0f}, {1.0f, 1.0f});
        made.setPivot({0.5f, 1.0f});
        made.setOffsets({0.0f, -100.0f}, {});
        return made;
    }
    UiRect& rect = inner->findOrAdd<UiRect>();
    const Vec2 middle{0.5f, 0.5f}, corner{isHorizontal ? 0.0f : 0.5f, isVertical ? 1.0f : 0.5f};
    // Only a rectangle with both anchors and pivot in the middle is changed; other settings are
    // kept. For a view that scrolls only vertically the corner is the middle of the top edge.
    if (rect.anchorMin() == middle && rect.anchorMax() == middle && rect.pivot() == middle) {
        rect.setAnchor(corner);  // where it begins, so that it grows away from there
        rect.setPivot(corner);
        rect.setAnchoredPosition({});
    }
    return rect;
}

void ScrollView::visitFields(FieldVisitor& visitor) {
    visitor.value("horizontal", isHorizontal);
    visitor.value("vertical", isVertical);
    visitor.value("movement", movement);
    object().findOrAdd<Image>().visitFields(visitor);
}

void ScrollView::onDisabled() {
    stopRoutines();
    isHeld = false;
    velocity = pulled = {};
}

// ---- where the content stands ----

Rect ScrollView::contentPlace() {
    // In the viewport's coordinates. content() has to come first, as it makes sure that moving is
    // set.
    const Rect area = content().area();
    const Vec2 place = moving->object().localPosition();
    return {area.min + place, area.max + place};
}

// How far the content, once moved by an offset, would have to return.
Vec2 ScrollView::wayBack(Vec2 offset) {
    if (movement == Movement::Free) return {};
    const Rect seen = viewport().area(), shown = contentPlace();
    const Vec2 from = shown.min + offset, to = shown.max + offset;
    return {isHorizontal ? wayInto(seen.min.x, seen.max.x, from.x, to.x, false) : 0.0f,
            isVertical ? wayInto(seen.min.y, seen.max.y, from.y, to.y, true) : 0.0f};
}

Vec2 ScrollView::normalizedPosition() {
    const Rect seen = viewport().area(), shown = contentPlace();
    const Vec2 hidden = shown.size() - seen.size(), before = seen.min - shown.min;
    // x runs from 0 at the left to 1 at the right, y from 0 at the bottom to 1 at the top. With
    // 200 hidden, content that stands 50 below the top counts as 0.75. Where nothing is hidden,
    // the answer is the beginning.
    return {hidden.x > 0.0f ? before.x / hidden.x : 0.0f, hidden.y > 0.0f ? before.y / hidden.y : 1.0f};
}

void ScrollView::setNormalizedPosition(Vec2 share) {
    // Layouts that still wait could change the sizes measured next.
    Layout::arrangeAll();
    const Rect seen = viewport().area(), shown = contentPlace();
    const Vec2 hidden = shown.size() - seen.size(), wanted = seen.min - hidden * share - shown.min;
    stop();
    moveBy(
        {isHorizontal && hidden.x > 0.0f ? wanted.x : 0.0f, isVertical && hidden.y > 0.0f ? wanted.y : 0.0f});
    // A share outside 0 to 1 can leave the content out of bounds; gliding then brings it back.
    if (wayBack() != Vec2{}) startGliding();
}

void ScrollView::showPart(const UiRect& part) {
    // Way from the part to the middle of the window. A part 50 below it, with 200 hidden, lowers
    // the share by 0.25, which lifts the content by 50. Near the ends the clamp wins and the part
    // stands off the middle.
    const Vec2 away = viewport().area().centre() - viewport().object().toLocal(part.centre());
    const Vec2 hidden = content().size() - viewport().size();
    Vec2 share = normalizedPosition();
    // Without anything hidden there is nowhere to go.
    if (hidden.x > 0.0f) share.x = std::clamp(share.x - away.x / hidden.x, 0.0f, 1.0f);
    if (hidden.y > 0.0f) share.y = std::clamp(share.y - away.y / hidden.y, 0.0f, 1.0f);
    setNormalizedPosition(share);
}

void ScrollView::moveBy(Vec2 way) {
    // Handlers hear only of real moves, and a value that is not finite never reaches the position.
    if (way == Vec2{} || !way.isFinite()) return;
    moving->object().setLocalPosition(moving->object().localPosition() + way);
    if (!scrolled.empty()) scrolled.call(normalizedPosition());
}

// The content has another size: it must not end in the middle of the window.
void ScrollView::settle() {
    // A finger or a glide corrects the place itself; jumping here would cut its pull short.
    if (!isHeld && !isGliding) moveBy(wayBack());
}

// ---- fingers ----

void ScrollView::onDragBegin(const Pointer& pointer) {
    const Vec2 way = pointer.place - pointer.pressedAt;
    const bool isSideways = std::abs(way.x) > std::abs(way.y);
    // Decided once for the whole drag. A sideways drag on a list that only scrolls vertically goes
    // to the nearest taker of drags above; if there is none, the list keeps it.
    outer = (isSideways ? isHorizontal : isVertical) || !object().parent()
                ? nullptr
                : Pointers::nearestWith(object().parent(), ComponentType::Drag);
    if (outer) {
        Pointers::send(*outer, PointerHook::DragBegin, pointer);
        return;
    }
    isHeld = true;
    velocity = {};
    // Content caught while still out of bounds is turned back into the pull that shows so, or it
    // would jump at the first move.
    const Vec2 shown = -wayBack(), size = window->size();
    pulled = {unstretched(shown.x, size.x), unstretched(shown.y, size.y)};
    startGliding();
    begun.call();
}

void ScrollView::onDrag(const Pointer& pointer) {
    if (outer) {
        Pointers::send(*outer, PointerHook::Drag, pointer);
        return;
    }
    if (!isHeld) return;
    Vec2 way = viewport().object().matrix().inverse().turn(pointer.moved);
    way = {isHorizontal ? way.x : 0.0f, isVertical ? way.y : 0.0f};
    const Vec2 size = window->size();
    const Vec2 shownPull{stretched(pulled.x, size.x), stretched(pulled.y, size.y)};
    // Undoes the softened pull, adds the finger's way, and softens the sum anew. In an elastic
    // window of 100, with a pull of 100 showing as 35.5, another 10 make the pull 110, which shows
    // as 37.7: the content moves by only 2.2.
    const Vec2 wanted = pulled - shownPull + way;  // from where the content is to where the finger has it
    const Vec2 back = wayBack(wanted);
    pulled = -back;
    const Vec2 give = movement == Movement::Clamped
                          ? Vec2{}
                          : Vec2{stretched(pulled.x, size.x), stretched(pulled.y, size.y)};
    moveBy(wanted + back + give);
}

void ScrollView::onDragEnd(const Pointer& pointer) {
    if (outer) {
        Pointers::send(*outer, PointerHook::DragEnd, pointer);
        outer = nullptr;
        return;
    }
    // After onDisabled() nothing is held, so a late end calls no handler.
    if (!std::exchange(isHeld, false)) return;
    pulled = {};
    ended.call();
}

void ScrollView::turnWheel(Object& object, Vec2 notches) {
    ScrollView* const view = object.findInParents<ScrollView>();
    if (!view) return;
    view->stop();
    // A view that only scrolls sideways uses the same wheel axis. Adding the way back stops it at
    // the edge without any elastic pull.
    const Vec2 way = view->isVertical ? Vec2{0.0f, -notches.y} : Vec2{notches.y, 0.0f};
    view->moveBy(way * wheelNotch + view->wayBack(way * wheelNotch));
}

// ---- on its own ----

void ScrollView::startGliding() {
    if (!isGliding && isWorking()) start(glide());
}

// Runs only while something moves, in real time: lists also scroll while the game is paused.
Routine ScrollView::glide() {
    // A flag left true after the routine has stopped would keep startGliding() from ever starting
    // another.
    const Flag whileItRuns(isGliding);
    double last = World::current().realSeconds();
    Vec2 place = moving->object().localPosition();
    while (true) {
        co_await nextFrame();
        const double now = World::current().realSeconds();
        // The lower bound keeps the division below from failing when the clock has not moved.
        const float seconds = std::max(static_cast<float>(now - last), 0.001f);
        last = now;
        if (isHeld) {
            const Vec2 speed = (moving->object().localPosition() - place) / seconds;
            // At 60 frames a second each frame counts for a quarter, so one jerk doesn't set the
            // speed, and a finger that rests before it lifts lets it fade.
            velocity = mix(velocity, speed, std::min(seconds * 15.0f, 1.0f));
        } else {
            const Vec2 way = glideStep(seconds);
            moveBy(way);
            if (way == Vec2{}) break;
        }
        place = moving->object().localPosition();
    }
}

Vec2 ScrollView::glideStep(float seconds) {
    const Vec2 back = wayBack();
    // Both decays are powers of the time passed, so they don't depend on the frame rate. At 1/60
    // second, returning covers about 21 percent of the way. Within closeEnough the remainder is
    // taken in one step, as the share alone would never quite arrive.
    const auto step = [this, seconds](float& speed, float way) {
        const bool returns = std::abs(way) > closeEnough && movement == Movement::Elastic;
        const float left = std::exp(-returnSpeed * seconds);
        speed *= returns ? left : std::pow(speedLeftAfterSecond, seconds);
        if (std::abs(speed) < slowest) speed = 0.0f;
        if (returns) way *= 1.0f - left;
        return (std::abs(way) < 0.001f ? 0.0f : way) + speed * seconds;
    };
    Vec2 way{step(velocity.x, back.x), step(velocity.y, back.y)};
    // The speed may carry it past the edge; this takes off what is too much.
    if (movement == Movement::Clamped) way += wayBack(way);
    return way;
}
