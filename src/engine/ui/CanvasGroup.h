#pragma once
#include "engine/ui/UiPart.h"

// Holds for everything below it: how much it is seen, whether it can be used, and whether fingers meet it at
// all.
class CanvasGroup final : public UiPart {
public:
    float alpha() const { return shown; }
    void setAlpha(float alpha) { shown = alpha; }
    bool isInteractable() const { return isUsable; }
    void setInteractable(bool isInteractable) { isUsable = isInteractable; }
    bool catchesTouches() const { return isSolid; }
    void setCatchesTouches(bool catches) { isSolid = catches; }

    static bool allowsUse(const Object& object);

    void visitFields(FieldVisitor& visitor) override;

private:
    void onDrawBegin(DrawList& list) override;
    void onDrawEnd(DrawList& list) override;

    float shown = 1.0f;
    bool isUsable = true;
    bool isSolid = true;
};
