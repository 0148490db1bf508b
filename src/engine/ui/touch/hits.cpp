// Finds what lies under a finger.
#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/touch/Pointers.h"

namespace {
constexpr float smallestTouch = 88.0f;

struct Hit {
    Object* object;
    int order;      // of the canvas
    int number;     // in the order of drawing
    bool isBeside;  // within reach of a small button, but not on it
    bool operator<(const Hit& other) const {
        // Turned round, so that sorting puts the front first: the higher canvas order, then what
        // is drawn later.
        return order != other.order ? order > other.order : number > other.number;
    }
};

// Does its whole search on construction: afterwards hits holds everything met, from front to back.
class HitSearch {
public:
    explicit HitSearch(Vec2 place) : place(place) {
        for (const Canvas* canvas : Canvas::all()) {
            if (!canvas->isInWorld() && !canvas->isInner()) visit(canvas->object(), 0);
        }
        std::sort(hits.begin(), hits.end());
    }
    std::vector<Hit> hits;

private:
    void visit(Object& object, int order) {
        if (!object.isActive()) return;
        // Counted before the children, so each child has a higher number than its parent and lies
        // in front of it at the same order.
        const int number = ++count;
        bool isSolid = false;
        for (Component* component : object.components()) {
            if (!component->isWorking()) continue;
            if (const Canvas* const canvas = as<Canvas>(*component); canvas && canvas->overridesSorting()) {
                // Changes this call's own copy: it reaches the children, but not the siblings.
                order = canvas->order();
            }
            // A closed group, or a mask that doesn't contain the place, shuts out the object with
            // all its children, even those that reach beyond it.
            if (!letsIn(*component)) return;
            if (component->type().has(ComponentType::Draw)) {
                // Here as() would not do, as it misses classes derived from Graphic.
                const Graphic* const graphic = dynamic_cast<const Graphic*>(component);
                isSolid = isSolid || (graphic && graphic->catchesTouches());
            }
        }
        if (isSolid) meet(object, order, number);
        for (Object* part : object.children()) visit(*part, order);
    }
    bool letsIn(const Component& component) const {
        if (const CanvasGroup* const group = as<CanvasGroup>(component)) return group->catchesTouches();
        const RectMask* const mask = as<RectMask>(component);
        return !mask || mask->rect().contains(place);
    }
    template <class T>
    static const T* as(const Component& component) {
        // Compares for the exact type, without the cost of a dynamic_cast.
        return &component.type() == &typeOf<T>() ? static_cast<const T*>(&component) : nullptr;
    }
    void meet(Object& object, int order, int number) {
        const UiRect* const rect = object.find<UiRect>();
        if (!rect) return;
        const Vec2 local = object.toLocal(place);
        const Rect area = rect->area();
        if (area.contains(local)) {
            hits.push_back({&object, order, number, false});
        } else if (object.hooks() & ComponentType::Press) {
            // A button 40 wide is met up to 44 from its centre, while one 200 wide gains nothing
            // in width.
            const Vec2 reach{std::max(area.width(), smallestTouch), std::max(area.height(), smallestTouch)};
            if (Rect::around(area.centre(), reach).contains(local))
                hits.push_back({&object, order, number, true});
        }
    }

    Vec2 place;
    int count = 0;
};

// A wide thing behind it, such as the row that a small button stands on.
bool isBehind(const Object* target, const Object& small) {
    if (!target) return true;
    const UiRect* const area = target->find<UiRect>();
    // Needs no check: meet() takes in nothing without a UiRect.
    const Rect inner = small.find<UiRect>()->bounds();
    // Both corners must lie within, so a neighbour that merely overlaps the button keeps its
    // touch.
    return area && area->contains(inner.min) && area->contains(inner.max);
}
}  // namespace

std::vector<Object*> Pointers::hitsAt(Vec2 place) {
    std::vector<Object*> found;
    for (const Hit& hit : HitSearch(place).hits) {
        if (!hit.isBeside) found.push_back(hit.object);
    }
    return found;
}

Object* Pointers::touchedAt(Vec2 place) {
    Object* beside = nullptr;
    for (const Hit& hit : HitSearch(place).hits) {
        if (!hit.isBeside) {
            const Object* const target = nearestWith(hit.object, ComponentType::Press);
            // The first thing right under the finger decides. It gives way to a near miss in front
            // of it only where nothing can be pressed or the target surrounds the small button.
            return beside && isBehind(target, *beside) ? beside : hit.object;
        }
        if (!beside) beside = hit.object;
    }
    return beside;
}
