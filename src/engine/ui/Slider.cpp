/*
 * Turns a finger's place on a rectangle into a value between two ends, and shows that value as a
 * filled image, a moved handle or both. New values end up in setValueQuietly(), which cuts, keeps
 * and shows them; setValue() adds a call to the handlers, and only if the kept value differs from
 * before.
 */
#include "engine/ui/Slider.h"

#include "engine/input/Pointer.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

COMPONENT(Slider);

void Slider::setValue(float value) {
    const float before = now;
    setValueQuietly(value);
    if (now != before) changed.call(now);
}

void Slider::setValueQuietly(float value) {
    if (std::isnan(value)) return;
    // std::clamp needs its bounds in order: with high below low both become low, and so does the
    // value.
    now = std::clamp(isWhole ? std::round(value) : value, low, std::max(low, high));
    show();
}

void Slider::setEnds(float lowest, float highest) {
    low = lowest;
    high = highest;
    setValue(now);
}

// A mere bar leaves touches to what it lies on.
void Slider::setInteractable(bool isInteractable) {
    isUsable = isInteractable;
    object().findOrAdd<Image>().setCatchesTouches(isUsable);
    if (fill) fill->setCatchesTouches(false);
}

void Slider::visitFields(FieldVisitor& visitor) {
    object().findOrAdd<Image>().visitFields(visitor);
    visitor.value("fill", fill);
    visitor.value("handle", handle);
    visitor.value("min", low);
    visitor.value("max", high);
    visitor.value("whole", isWhole);
    visitor.value("interactable", isUsable);
    visitor.value("value", now);
    setInteractable(isUsable);
    // Reading may have moved the ends, so the value is cut to them again, without calling
    // handlers.
    setValueQuietly(now);
}

void Slider::onCreated() {
    if (Object* const part = fill ? nullptr : object().child("fill")) fill = part->find<Image>();
    if (!handle) handle = object().child("handle");
    setInteractable(isUsable);
    show();
}

void Slider::follow(const Pointer& pointer) {
    if (!isUsable || !CanvasGroup::allowsUse(object())) return;
    const Rect area = rect().area();
    // With a width of 200 and the pivot in the middle, area.min.x is -100, so a touch at local x
    // 50 gives 0.75. The lower limit of 1 avoids a division by zero.
    const float place = (object().toLocal(pointer.place).x - area.min.x) / std::max(area.width(), 1.0f);
    setValue(mix(low, high, std::clamp(place, 0.0f, 1.0f)));
}

void Slider::show() {
    if (fill) fill->setFillAmount(share());
    if (!handle) return;
    UiRect& place = handle->findOrAdd<UiRect>();
    place.setAnchor({share(), 0.5f});
    place.setAnchoredPosition({});
}
