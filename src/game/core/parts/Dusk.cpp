/*
 * Covers the whole screen with a picture that fades within 0.2 seconds, then destroys its object;
 * lift() is all a caller needs.
 */
#include "game/core/parts/Dusk.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "engine/render/DrawList.h"
#include "engine/template/Assets.h"

COMPONENT(Dusk);

namespace {
constexpr float liftSeconds = 0.2f;
constexpr float mostSeconds = 0.03f;  // a scene's first frames take long, and would skip it
constexpr int aboveAll = 10000;
}  // namespace

void Dusk::lift() { Object::create("Dusk", &keptRoot()).add<Dusk>(); }

void Dusk::onFrame(float) {
    // A frame of half a second counts as 0.03, so lifting takes at least seven frames.
    passed += std::min(World::current().realFrameSeconds(), mostSeconds);
    if (passed >= liftSeconds) destroy(&object());
}

void Dusk::onDraw(DrawList& list) {
    DrawList::State& state = list.push();
    state.view = {};
    state.layer = sortingLayers::ui;
    state.order = aboveAll;
    // Seven full steps make 0.21, which would give an alpha below zero.
    state.alpha = std::max(1.0f - passed / liftSeconds, 0.0f);
    list.add(*Assets::get<Picture>("loading/dusk"), {}, Input::current().screen().canvas());
    list.pop();
}
