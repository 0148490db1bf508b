/*
 * Groups add up along the tree: opacity multiplies while drawing, so 0.5 within 0.5 shows 0.25,
 * and one unusable group forbids use below it.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/render/DrawList.h"

COMPONENT(CanvasGroup);

bool CanvasGroup::allowsUse(const Object& object) {
    // Starts at the object itself, so its own group counts too.
    for (const Object* above = &object; above; above = above->parent()) {
        const CanvasGroup* const group = above->find<CanvasGroup>();
        if (group && !group->isUsable) return false;
    }
    return true;
}

void CanvasGroup::visitFields(FieldVisitor& visitor) {
    visitor.value("alpha", shown);
    visitor.value("interactable", isUsable);
    visitor.value("catchesTouches", isSolid);
}

void CanvasGroup::onDrawBegin(DrawList& list) { list.push().alpha *= shown; }
void CanvasGroup::onDrawEnd(DrawList& list) { list.pop(); }
