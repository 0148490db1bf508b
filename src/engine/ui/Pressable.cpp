#include "engine/ui/Pressable.h"

#include <algorithm>
#include <limits>

#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "engine/render/DrawList.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Pointers.h"

namespace {
constexpr float pressedScale = 0.94f, springScale = 1.04f;
constexpr double lookingSeconds = 1.0;
constexpr double goingOnSeconds = 2.0, never = std::numeric_limits<double>::infinity();
constexpr float palest = 0.3f;
constexpr float longestSlip = 40.0f;  // of a tap
constexpr float pressSeconds = 0.06f, springSeconds = 0.07f, restSeconds = 0.15f;

const Attention& attention() { return Pointers::current().attention(); }

// Of those that ignore haste.
Ref<Pressable>& usedLast() {
    static Ref<Pressable> last;
    return last;
}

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
    held = isWaiting = false;
    changedAt = -1.0;
}

void Pressable::ignoreHaste(bool mayGoOn) {
    const double now = attention().secondsSeen();
    hearsFrom = now + lookingSeconds;
    hearsAll = mayGoOn && usedLast() == this ? now + goingOnSeconds : never;
}

void Pressable::waitToBeSeen() { hearsFrom = hearsAll = attention().secondsSeen() + lookingSeconds; }

bool Pressable::isListening() const {
    return attention().lastAtRest() >= hearsFrom || attention().secondsSeen() >= hearsAll;
}

// Of the time until it listens, what has passed.
float Pressable::readiness() const {
    const double passed = (attention().secondsSeen() - hearsAll) / goingOnSeconds + 1.0;
    return std::max(attention().restShare(), static_cast<float>(std::max(passed, 0.0)));
}

void Pressable::onPointerDown(const Pointer&) { setHeld(isInteractable() && isListening()); }
void Pressable::onPointerUp(const Pointer&) { setHeld(false); }

void Pressable::onPointerClick(const Pointer& pointer) {
    const bool isDrag = distance(pointer.place, pointer.pressedAt) > longestSlip;
    isWaiting = !isListening();
    if (isWaiting || (isDrag && hearsFrom > 0.0)) return;  // nobody pays by steering
    if (hearsFrom > 0.0) usedLast() = this;
    if (soundPlayer() && !sound.empty()) soundPlayer()(sound);
    onTap(pointer);
}

void Pressable::setHeld(bool isHeld) {
    if (held == isHeld) return;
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
    return mix(springScale, 1.0f, std::min((since - springSeconds) / (restSeconds - springSeconds), 1.0f));
}

// The picture alone changes: where it can be touched, and its place for tweens, stay as they are.
void Pressable::onDrawBegin(DrawList& list) {
    DrawList::State& state = list.push();
    state.isGrey = state.isGrey || grey || !isUsable;
    isWaiting = isWaiting && !isListening();
    if (isWaiting) state.alpha *= mix(palest, 1.0f, readiness());
    const float scale = shownScale();
    if (scale == 1.0f) return;
    const Vec2 centre = rect().centre();
    state.view = state.view * Matrix::of(centre * (1.0f - scale), 0.0f, {scale, scale});
}

void Pressable::onDrawEnd(DrawList& list) { list.pop(); }
