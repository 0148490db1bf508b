/*
 * Turns taps into calls of its click handlers while it is interactable, with an Image on the same
 * object.
 */
#include "engine/ui/Button.h"

#include "engine/ui/Image.h"

COMPONENT(Button);

Image& Button::image() const { return object().findOrAdd<Image>(); }

void Button::visitFields(FieldVisitor& visitor) {
    Pressable::visitFields(visitor);
    image().visitFields(visitor);
}

void Button::onTap(const Pointer&) {
    if (isInteractable()) clicked.call();
}
