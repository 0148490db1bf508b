#pragma once
#include "engine/ui/UiRect.h"

// A component that lives in a rectangle.
class UiPart : public Component {
public:
    UiRect& rect() const {
        if (!area) area = &object().findOrAdd<UiRect>();
        return *area;
    }
    // What it would like to have when it is that wide; nothing: it takes what it gets.
    virtual Vec2 preferredSize(float /*width*/) { return {}; }

private:
    mutable UiRect* area = nullptr;
};

// A part that is seen, and that fingers meet.
class Graphic : public UiPart {
public:
    const Color& color() const { return tint; }
    virtual void setColor(const Color& color) { tint = color; }
    float alpha() const { return tint.alpha; }
    void setAlpha(float alpha) { tint.alpha = alpha; }
    // Else they reach what lies behind it.
    bool catchesTouches() const { return isSolid; }
    void setCatchesTouches(bool catches) { isSolid = catches; }

    void visitFields(FieldVisitor& visitor) override;

protected:
    // From its own space to where it is drawn.
    Matrix shownAt(const DrawList& list) const;

    Color tint;
    bool isSolid = true;
};
