#pragma once
#include "engine/render/DrawList.h"
#include "engine/ui/UiPart.h"

// A picture in a rectangle. With a colour, but no picture, the rectangle is filled with it; with neither,
// nothing is seen.
class Image final : public Graphic {
public:
    enum class Fill { Whole, Horizontal, Vertical, Round };

    const Picture* picture() const { return shown; }
    void setPicture(const Picture* picture);
    void setPicture(Name path);  // seen as soon as it is loaded
    void setColor(const Color& color) override;
    void setNativeSize();
    // Without colour. Its own picture for that, if it has one, keeps the colours that it was drawn with.
    bool isGrey() const { return grey; }
    void setGrey(bool isGrey) { grey = isGrey; }

    // How much of it is seen, from 0 to 1: from the left, from below, or clockwise from the top.
    float fillAmount() const { return amount; }
    void setFillAmount(float share);
    void setFill(Fill kind, bool fromOtherEnd = false) { fill = kind, isReversed = fromOtherEnd; }

    Vec2 preferredSize(float width) override;
    void visitFields(FieldVisitor& visitor) override;

private:
    void onDraw(DrawList& list) override;
    void draw(DrawList& list, const Picture* picture, const Look& look) const;
    Matrix space(const DrawList& list, const Picture* picture) const;
    Rect filledPart(float share) const;
    void drawFrame(DrawList& list, const Picture& picture, const Look& look) const;
    void drawPart(DrawList& list, const Picture* picture, const Look& look) const;
    void drawSector(DrawList& list, const Picture* picture, const Look& look) const;

    const Picture* shown = nullptr;
    const Picture* greyOne = nullptr;
    Fill fill = Fill::Whole;
    float amount = 1.0f;
    bool isReversed = false;
    bool grey = false;
    bool isFilled = false;  // with its colour, when there is no picture
};
