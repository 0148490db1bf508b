/*
 * Keeps a list of the enabled sheets and fits them to the screen. Before a frame, the list's owner
 * compares the screen and the reading direction with those it last used, and only after a change
 * resizes the outer sheets and lets the safe areas follow. Mirroring is a negative horizontal
 * scale, so setMirrored() just sets a flag that the next such check takes up. While drawing, each
 * sheet and each AsDrawn pushes a draw state that its matching end call pops again.
 */
#include "engine/ui/Canvas.h"

#include <string>

#include "engine/input/Input.h"
#include "engine/render/DrawList.h"
#include "engine/ui/touch/Pointers.h"

COMPONENT(Canvas);
COMPONENT(AsDrawn);
COMPONENT(SafeArea);

namespace {
bool readsFromRight = false;

// Keeps the sheets as large as the screen.
struct Canvases : WorldPart {
    int order() const override { return -90; }
    void beforeFrame(float) override {
        if (Input::current().screen() == known && wasMirrored == readsFromRight) return;
        known = Input::current().screen();
        wasMirrored = readsFromRight;
        for (Canvas* canvas : all) {
            fit(*canvas);
            for (SafeArea* area : canvas->object().findAllInChildren<SafeArea>()) area->fit();
        }
    }
    static void fit(Canvas& canvas) {
        // Sheets in the world keep their own size, and inner ones lie below a sheet that is
        // already flipped; a second flip would undo the first.
        if (canvas.isInWorld() || canvas.isInner()) return;
        canvas.rect().setSize(Input::current().screen().canvasSize());
        canvas.object().setScale({readsFromRight ? -1.0f : 1.0f, 1.0f});
    }

    std::vector<Canvas*> all;
    Screen known;
    bool wasMirrored = readsFromRight;
};

Canvases& canvases() { return World::current().part<Canvases>(); }
}  // namespace

Canvas& Canvas::at(int order) {
    for (Canvas* canvas : all()) {
        if (canvas->orderNumber == order && !canvas->standsInWorld) return *canvas;
    }
    Object& sheet = Object::create("Canvas " + std::to_string(order));
    sheet.setTag(madeOnDemand);
    Canvas& canvas = sheet.add<Canvas>();
    canvas.setOrder(order);
    return canvas;
}

void Canvas::setMirrored(bool isFromRight) { readsFromRight = isFromRight; }

bool Canvas::isMirrored() { return readsFromRight; }

const std::vector<Canvas*>& Canvas::all() { return canvases().all; }

bool Canvas::isInner() const {
    const Object* const parent = object().parent();
    return parent && parent->findInParents<Canvas>();
}

void Canvas::visitFields(FieldVisitor& visitor) {
    visitor.value("order", orderNumber);
    visitor.value("overrideSorting", hasOwnOrder);
    visitor.value("inWorld", standsInWorld);
}

void Canvas::onEnabled() {
    canvases().all.push_back(this);
    Canvases::fit(*this);
    Pointers::current();  // fingers count from now on
}

void Canvas::onDisabled() { std::erase(canvases().all, this); }

void Canvas::onDrawBegin(DrawList& list) {
    DrawList::State& state = list.push();
    // A sheet on the screen drops the view that it was handed, one in the world keeps it.
    if (!standsInWorld) state.view = {};
    state.sortsByHeight = false;
    state.isMirrored = readsFromRight && !standsInWorld;
    state.layer = sortingLayers::ui;
    if (hasOwnOrder) state.order = orderNumber;
}

void Canvas::onDrawEnd(DrawList& list) { list.pop(); }

void AsDrawn::onEnabled() {
    // Remembers the direction already applied, so switching off and on again does not flip the
    // figure twice.
    if (std::exchange(isTurnedBack, readsFromRight) == readsFromRight) return;
    object().setScale(object().scale() * Vec2{-1.0f, 1.0f});
}

void AsDrawn::onDrawBegin(DrawList& list) { list.push().isMirrored = false; }

void AsDrawn::onDrawEnd(DrawList& list) { list.pop(); }

void SafeArea::fit() {
    const Rect all = Input::current().screen().canvas(), safe = Input::current().screen().safeArea();
    rect().setAnchors({0.0f, 0.0f}, {1.0f, 1.0f});
    // Offsets count from the canvas's corners: a safe area that begins 40 units above the lower
    // edge gives 40.
    rect().setOffsets(safe.min - all.min, safe.max - all.max);
}
