/*
 * Shows a speech bubble and keeps it beside its speaker. Init measures the text, picks a side,
 * places the bubble and starts speak(), which fades it in, waits, fades it out, gives it back to
 * the pool and calls back. Meanwhile onLateFrame moves it along. Both work on `said`, whose
 * speaker may vanish at any time, so they check it first.
 */
#include "game/core/parts/ChatObjCtrl.h"

#include "engine/animation/Tween.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

COMPONENT(ChatObjCtrl);

namespace {
constexpr float fadeSeconds = 0.3f;
constexpr float widestText = 250.0f;
constexpr Vec2 roundText{44.0f, 32.0f};
constexpr float bars = 0.12f;         // of the screen's height: clock and levels stand there
constexpr float seenThrough = 0.35f;  // over whom the player watches
}  // namespace

void ChatObjCtrl::Init(ChatContent what) {
    said = std::move(what);
    text->setText(said.content);
    const Vec2 size = text->preferredSize(widestText);
    text->rect().setSize(size);
    // A text of 200 by 40 gets a bubble of 244 by 72.
    bg->rect().setSize(size + roundText);
    // The listener overrules the side asked for: with the speaker at x = 300 and the listener at
    // 500, faceLeft is true and the bubble grows away from the listener.
    if (const std::optional<Rect> watched = watchedListener())
        said.faceLeft = watched->centre().x > Camera::main()->toCanvas(said.speaker->position()).x;
    turn(said.faceLeft);
    // Places it right away, or it could be seen where its last use left it.
    onLateFrame(0.0f);
    start(speak());
}

void ChatObjCtrl::turn(bool toLeft) {
    const Vec2 side{toLeft ? 1.0f : -1.0f, 1.0f};
    // The bubble is mirrored by its scale. The text gets the same scale once more, as -1 times -1
    // keeps it readable.
    object().setScale(side);
    text->object().setScale(side);
}

// Whom the player watches while somebody else speaks.
std::optional<Rect> ChatObjCtrl::watchedListener() const {
    const bool isInBattle = said.speaker && !said.isUI && Camera::main();
    return isInBattle && Camera::main()->target() != said.speaker ? Util::WatchedFigure() : std::nullopt;
}

bool ChatObjCtrl::coversListener() const {
    const std::optional<Rect> watched = watchedListener();
    return watched && watched->overlaps(bg->rect().bounds());
}

bool ChatObjCtrl::isSpeakerSeen() const {
    // Reads the speaker without a check; speak() asks for it first.
    return said.isUI || !Camera::main() || Camera::main()->visible().contains(said.speaker->position());
}

void ChatObjCtrl::onLateFrame(float) {
    if (!said.speaker) return;
    if (said.isUI) return object().setLocalPosition(said.offset);
    const Vec2 inWorld = said.speaker->position() + said.offset;
    const Vec2 place = Camera::main() ? Camera::main()->toCanvas(inWorld) : inWorld * 100.0f;
    const Rect screen = Input::current().screen().canvas();
    const float width = bg->rect().size().x;
    const bool hasRoomAtLeft = place.x - width >= screen.min.x;
    object().setPosition(place);
    // On a canvas from 0 to 750, a bubble 244 wide at x = 100 has no room at the left and grows to
    // the right. At 600 it would reach 844, so it grows to the left whatever faceLeft says.
    const bool growsToLeft = hasRoomAtLeft && (said.faceLeft || place.x + width > screen.max.x);
    turn(growsToLeft != Canvas::isMirrored());
    // Whoever speaks out of view is heard from there.
    const Rect bubble = bg->rect().bounds();
    const Vec2 half = bubble.size() / 2.0f;
    // Where the bubble's centre may lie. It is moved by what its centre lacks to get there, which
    // is nothing if it already lies inside.
    const Rect free{screen.min + half, screen.max - Vec2{0.0f, bars * screen.height()} - half};
    object().setPosition(place + free.clamp(bubble.centre()) - bubble.centre());
    // Last, since the overlap depends on where the bubble has ended up.
    bg->setAlpha(coversListener() ? seenThrough : 1.0f);
}

Routine ChatObjCtrl::speak() {
    CanvasGroup& all = object().findOrAdd<CanvasGroup>();
    all.setAlpha(0.0f);
    tween(all).fadeTo(1.0f, fadeSeconds);
    // The fade-in isn't awaited, so its 0.3 seconds are part of lifeTime.
    const double end = World::current().seconds() + said.lifeTime;
    co_await waitUntil([this, end] {
        return !said.speaker || World::current().seconds() >= end ||
               (said.isAside && (coversListener() || !isSpeakerSeen()));
    });
    co_await tween(all).fadeTo(0.0f, fadeSeconds);
    // Taken out before the object goes back, as the next Init overwrites `said`. Called last, it
    // finds the bubble gone.
    const OwnedCall<> done = std::move(said.cb);
    PoolMng::Instance().Despawn(object());
    done();
}
