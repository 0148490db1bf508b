/*
 * Draws a visual in a list state of its own. Its sorting is applied first, because the depth
 * depends on the layer that results; then the derived class draws, and once more if it shines.
 */
#include "engine/render/Visual.h"

#include "engine/render/SortingGroup.h"

void Sorting::applyTo(DrawList::State& state) const {
    if (!layer.empty()) state.layer = sortingLayers::number(layer);
    if (order != 0) state.order = order;
}

float Sorting::depth(const DrawList::State& state, const Component& component) {
    return state.sortsByHeight && state.layer == sortingLayers::creature ? -component.position().y : 0.0f;
}

void Sorting::visitFields(FieldVisitor& visitor) {
    visitor.value("sortingLayer", layer);
    visitor.value("order", order);
}

void Visual::visitFields(FieldVisitor& visitor) {
    visitor.value("color", tint);
    standing.visitFields(visitor);
}

void Visual::onDraw(DrawList& list) {
    if (tint.alpha <= 0.0f) return;
    DrawList::State& state = list.push();
    standing.applyTo(state);
    Look shown = appearance;
    shown.tint = shown.tint * tint;
    draw(list, shown, Sorting::depth(state, *this));
    if (standing.shine > 0.0f) {
        // The second pass has an order of its own and is fainter: an alpha of 0.8 with a shine of
        // 0.5 gives 0.4.
        state.order = sortingLayers::shining;
        shown.tint.alpha *= standing.shine;
        draw(list, shown, 0.0f);
    }
    list.pop();
}

void setOrderOfAll(Object& object, int order) {
    // Ends this branch of the walk, so an inactive object and all its parts keep the order they
    // had.
    if (!object.isActive()) return;
    for (Component* component : object.components()) {
        if (Visual* const visual = dynamic_cast<Visual*>(component)) visual->setOrder(order);
    }
    for (Object* part : object.children()) setOrderOfAll(*part, order);
}
