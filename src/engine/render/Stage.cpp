/*
 * Walks the object trees after each frame and collects what they draw in one list, which goes to
 * the renderer if there is one and the scene is ready. Each object opens its scopes, draws itself
 * and then its children, and closes the scopes; the list then goes back to the depth it had
 * before, so nothing left open reaches the next object. Objects that added shapes are noted on the
 * way, and after the walk their components hear what has changed since the last frame.
 */
#include "engine/render/Stage.h"

#include <algorithm>
#include <utility>

#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/Pictures.h"
#include "engine/render/Renderer.h"

namespace {
// An error ends only this hook, and what it has left open in the list is closed. Answers whether all went
// well.
template <class Call>
bool guardedDraw(DrawList& list, Component& component, const char* where, Call call) {
    const std::size_t depth = list.depth();
    // Set only when call() comes to its end, so a hook that breaks off has its open states closed
    // below.
    bool isDone = false;
    guarded(component, where, [&] {
        call();
        isDone = true;
    });
    if (!isDone) list.popTo(depth);
    return isDone;
}
}  // namespace

void Stage::setRenderer(Renderer* next) {
    renderer = next;
    if (renderer) Input::current().setScreen(renderer->screen());
}

std::optional<Pixels> Stage::capture() const {
    return renderer ? std::optional(renderer->capture()) : std::nullopt;
}

void Stage::beforeFrame(float) {
    if (renderer) Input::current().setScreen(renderer->screen());
}

// A new scene is first seen when it has started, and with all its pictures. Until then the last one stays.
bool Stage::isSceneReady() {
    // onSceneEnd() sets the count to 0. The first frame with a renderer makes it 1 and is not
    // shown; the second makes it 2, finishes loading and is shown. From then on it stays at 2.
    if (framesOfScene > 1) return true;
    if (++framesOfScene == 1) return false;
    Pictures::current().finishLoading();
    return true;
}

void Stage::afterFrame() {
    const bool isShown = renderer && isSceneReady();
    const Screen& screen = Input::current().screen();
    shapes.clear(screen.canvas(), screen.unitsPerPixel());
    DrawList::State& state = shapes.push();
    state.view = Camera::view(screen);
    state.sortsByHeight = !Camera::main() || Camera::main()->sortsByHeight();
    draw(sceneRoot());
    draw(keptRoot());
    shapes.pop();
    if (isShown) renderer->show(shapes);
    tellVisible();
}

void Stage::draw(const Object& object) {
    const unsigned hooks = object.hooks();
    // Taken before the children are drawn, so an object also counts as visible when only its parts
    // have added shapes.
    const int before = shapes.size();
    const std::size_t depth = shapes.depth();
    // When a scope fails to open, no onDrawEnd() is called for this object, and popTo() closes
    // what the others opened. The object and its children are still drawn.
    const bool hasScopes = hooks & ComponentType::DrawScope && openScopes(object);
    if (hooks & ComponentType::Draw) drawOwn(object);
    for (std::size_t i = 0; i < object.children().size(); ++i) {
        if (object.children()[i]->isActive()) draw(*object.children()[i]);
    }
    if (hasScopes) closeScopes(object);
    shapes.popTo(depth);
    if (hooks & ComponentType::Visible && shapes.size() > before) noteVisible(object);
}

// By number: a control may get its rectangle while it is drawn.
void Stage::drawOwn(const Object& object) {
    for (std::size_t i = 0; i < object.components().size(); ++i) {
        Component* const component = object.components()[i];
        if (!component->isWorking() || !component->type().has(ComponentType::Draw)) continue;
        guardedDraw(shapes, *component, "onDraw", [&] { component->onDraw(shapes); });
    }
}

bool Stage::openScopes(const Object& object) {
    for (std::size_t i = 0; i < object.components().size(); ++i) {
        Component* const component = object.components()[i];
        if (!component->isWorking() || !component->type().has(ComponentType::DrawScope)) continue;
        if (!guardedDraw(shapes, *component, "onDrawBegin", [&] { component->onDrawBegin(shapes); }))
            return false;
    }
    return true;
}

void Stage::closeScopes(const Object& object) {
    // Backwards, as the scope opened last is the innermost one and must be closed first.
    for (std::size_t i = object.components().size(); i-- > 0;) {
        Component* const component = object.components()[i];
        if (!component->isWorking() || !component->type().has(ComponentType::DrawScope)) continue;
        guardedDraw(shapes, *component, "onDrawEnd", [&] { component->onDrawEnd(shapes); });
    }
}

// ---- who is in view ----

void Stage::noteVisible(const Object& object) {
    for (Component* component : object.components()) {
        if (component->type().has(ComponentType::Visible)) seen.push_back({component->id(), component});
    }
}

void Stage::tellVisible() {
    // binary_search() needs both lists in order of id; seenBefore was sorted a frame ago.
    std::sort(seen.begin(), seen.end());
    const auto tell = [](const std::vector<Seen>& now, const std::vector<Seen>& others, bool isVisible) {
        for (const Seen& one : now) {
            Component* const component = one.component;
            if (!component || std::binary_search(others.begin(), others.end(), one)) continue;
            guarded(*component, "onVisible", [=] { component->onVisible(isVisible); });
        }
    };
    // With ids 1 and 2 before and 2 and 3 now, 1 is told false, then 3 is told true, and 2 hears
    // nothing.
    tell(seenBefore, seen, false);
    tell(seen, seenBefore, true);
    std::swap(seen, seenBefore);
    seen.clear();
}
