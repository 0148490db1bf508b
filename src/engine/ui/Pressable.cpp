/*
 * Turns presses into taps and draws how the part gives way, springs back and wakes up. Events and
 * wakeIn() store only a state and the moment it began; shownScale() and wakefulness() work out the
 * rest from the clock whenever they are asked, so nothing has to be updated each frame. Pressing
 * runs on the world's real time, waking on the clock of Attention, and the two must not be mixed.
 */
#include "engine/ui/Pressable.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "engine/render/DrawList.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/touch/Pointers.h"

namespace {
constexpr float pressedScale = 0.94f, springScale = 1.04f;
constexpr float palest = 0.8f, smallest = 0.9f;  // asleep it arrives, and does not look locked
constexpr float longestSlip = 40.0f;             // of a tap
constexpr float pressSeconds = 0.06f, springSeconds = 0.07f, restSeconds = 0.15f;

const Attention& attention() { return Pointers::current().attention(); }

std::function<void(const std::string&)>& soundPlayer() {
    static std::function<void(const std::string&)> play;
    return play;
}
}  // namespace

void Pressable::setSound(std::function<void(const std::string& name)> play) {
    soundPlayer() = std::move(play);
}

bool Pressable::isInteractable() const { return isUsable && isWorking() && CanvasGroup::allowsUse(object()); }

bool Pressable::isReachable() const {
    const Vec2 place = rect().centre();
    return isWorking() && Input::current().screen().canvas().contains(place) &&
           Pointers::nearestWith(Pointers::touchedAt(place), ComponentType::Press) == &object();
}

void Pressable::visitFields(FieldVisitor& visitor) {
    visitor.value("interactable", isUsable);
    visitor.value("grey", grey);
    visitor.value("sound", sound);
}

void Pressable::onDisabled() {
    held = false;
    // A negative time means no movement, so it comes back at full size, not in mid-spring.
    changedAt = -1.0;
}

void Pressable::wakeIn(float seconds) {
    asleepSince = attention().secondsSeen();
    sleepSeconds = seconds;
    hearsNewTapsOnly = false;
}

void Pressable::wakeForNewTapsIn(float seconds) {
    wakeIn(seconds);
    hearsNewTapsOnly = true;
}

// From 0 to 1.
float Pressable::wakefulness() const {
    const Attention& seen = attention();
    const float slept = static_cast<float>(seen.secondsSeen() - asleepSince);
    // With no sleep set this gives 1 and never divides by zero.
    const float share = slept < sleepSeconds ? slept / sleepSeconds : 1.0f;
    // True when no tap has begun since it fell asleep and the last press was at or close to its
    // bounds. Then time alone doesn't wake it: the pause has to be complete too.
    const bool isOldFinger = hearsNewTapsOnly && seen.tapsBegan() <= asleepSince &&
                             Attention::isSameSpot(rect().bounds().clamp(seen.lastPress()), seen.lastPress());
    return isOldFinger ? std::min(share, seen.pauseShare()) : share;
}

void Pressable::onPointerDown(const Pointer&) { setHeld(isInteractable() && isAwake()); }
void Pressable::onPointerUp(const Pointer&) { setHeld(false); }

void Pressable::onPointerClick(const Pointer& pointer) {
    const bool isDrag = distance(pointer.place, pointer.pressedAt) > longestSlip;
    if (!isAwake() || (isDrag && hearsNewTapsOnly)) return;
    if (soundPlayer() && !sound.empty()) soundPlayer()(sound);
    onTap(pointer);
}

void Pressable::setHeld(bool isHeld) {
    if (held == isHeld) return;
    // Has to be read before held and changedAt change, as it depends on both. A finger that lifts
    // after 0.03 of the 0.06 seconds leaves it at 0.97, and the spring starts from there without a
    // jump.
    scaleThen = shownScale();
    held = isHeld;
    changedAt = World::current().realSeconds();
}

// Real time: buttons also live while the game is paused.
float Pressable::shownScale() const {
    if (changedAt < 0.0) return 1.0f;
    const float since = static_cast<float>(World::current().realSeconds() - changedAt);
    if (held) return mix(scaleThen, pressedScale, std::min(since / pressSeconds, 1.0f));
    if (since < springSeconds) return mix(scaleThen, springScale, since / springSeconds);
    // After release it reaches 1.04 at 0.07 seconds and rests at 1 from 0.15 on.
    return mix(springScale, 1.0f, std::min((since - springSeconds) / (restSeconds - springSeconds), 1.0f));
}

// The picture alone changes: where it can be touched, and its place for tweens, stay as they are.
void Pressable::onDrawBegin(DrawList& list) {
    DrawList::State& state = list.push();
    state.isGrey = state.isGrey || grey || !isUsable;
    const float awake = wakefulness();
    state.alpha *= mix(palest, 1.0f, awake);
    const float scale = shownScale() * mix(smallest, 1.0f, awake);
    // Leaves after push(), so the pop() in onDrawEnd() still has its match.
    if (scale == 1.0f) return;
    const Vec2 centre = rect().centre();
    // The shift keeps the centre in place: at 100 with a scale of 0.94, it is 94 + 6.
    state.view = state.view * Matrix::of(centre * (1.0f - scale), 0.0f, {scale, scale});
}

void Pressable::onDrawEnd(DrawList& list) { list.pop(); }
