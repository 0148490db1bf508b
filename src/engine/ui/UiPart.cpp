#include "engine/ui/UiPart.h"

void Graphic::visitFields(FieldVisitor& visitor) {
    Color color = tint;
    visitor.value("color", color);
    if (color != tint) setColor(color);
    visitor.value("alpha", tint.alpha);
    visitor.value("catchesTouches", isSolid);
}
