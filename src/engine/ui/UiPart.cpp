#include "engine/ui/UiPart.h"

void Graphic::visitFields(FieldVisitor& visitor) {
    Color color = tint;
    float alpha = color.alpha;
    visitor.value("color", color);
    if (color != tint) alpha = color.alpha;
    visitor.value("alpha", alpha);
    setColor(color.withAlpha(alpha));
    visitor.value("catchesTouches", isSolid);
}
