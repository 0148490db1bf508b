/*
 * Shows a speech bubble for a set time. Init sizes the text and its background, places the bubble
 * once and starts the routine that fades it in, waits, fades it out and returns it to the pool.
 * Meanwhile onLateFrame keeps it at its speaker. Init has to come first, since the others read
 * what it stores in said.
 */
#include "game/core/ChatObjCtrl.h"

#include "engine/animation/Tween.h"
#include "engine/render/Camera.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/PoolMng.h"

COMPONENT(ChatObjCtrl);

namespace {
constexpr float fadeSeconds = 0.3f;
constexpr float widestText = 250.0f;
constexpr Vec2 roundText{44.0f, 32.0f};
}  // namespace

void ChatObjCtrl::Init(ChatContent what) {
    said = std::move(what);
    text->setText(said.content);
    const Vec2 size = text->preferredSize(widestText);
    text->rect().setSize(size);
    bg->rect().setSize(size + roundText);
    const float side = said.faceLeft ? 1.0f : -1.0f;
    // The text is turned along with the bubble, so that its letters stay readable: -1 times -1 is
    // 1.
    object().setScale({side, 1.0f});
    text->object().setScale({side, 1.0f});
    onLateFrame(0.0f);
    start(speak());
}

void ChatObjCtrl::onLateFrame(float) {
    if (!said.speaker) return;
    if (said.isUI) return object().setLocalPosition(said.offset);
    const Vec2 place = said.speaker->position() + said.offset;
    object().setPosition(Camera::main() ? Camera::main()->toCanvas(place) : place * 100.0f);
}

Routine ChatObjCtrl::speak() {
    CanvasGroup& all = object().findOrAdd<CanvasGroup>();
    all.setAlpha(0.0f);
    tween(all).fadeTo(1.0f, fadeSeconds);
    const double end = World::current().seconds() + said.lifeTime;
    // A bubble whose speaker is gone fades before its time is over.
    co_await waitUntil([this, end] { return !said.speaker || World::current().seconds() >= end; });
    co_await tween(all).fadeTo(0.0f, fadeSeconds);
    // Taken out before Despawn, because the pooled bubble may get new content from then on.
    const std::function<void()> done = std::move(said.cb);
    PoolMng::Instance().Despawn(object());
    if (done) done();
}
