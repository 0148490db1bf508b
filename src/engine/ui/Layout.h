#pragma once
#include <array>

#include "engine/text/TextLayout.h"
#include "engine/ui/UiPart.h"

// Gives the rectangles below it their places. It works once at the end of a frame, and only if something has
// changed.
class Layout : public UiPart {
public:
    // Something that it looks at has changed. The rectangles below it and its own say so by themselves.
    void touch();
    // For whoever needs places and sizes already now.
    static void arrangeAll();

    void setPadding(float left, float bottom, float right, float top);
    void setAlign(Align align, VerticalAlign vertical);
    // Its own rectangle becomes as large as its content wants.
    void setFits(bool width, bool height);

    void visitFields(FieldVisitor& visitor) override;

protected:
    virtual void place(const std::vector<UiRect*>& parts, const Rect& space) = 0;
    virtual Vec2 contentSize(const std::vector<UiRect*>& parts, float width) = 0;
    virtual bool setsWidths() const { return false; }  // of its parts
    static void put(UiRect& part, Vec2 lowerLeft);
    // Where something of that size begins within the space, by our alignment.
    Vec2 aligned(Vec2 size, const Rect& space) const;

private:
    friend struct LayoutQueue;
    void onEnabled() override;
    void onDisabled() override;
    Vec2 preferredSize(float width) final;
    void arrange();
    void collect(std::vector<UiRect*>& parts) const;
    bool isSizedFromOutside() const;
    Vec2 paddingSize() const { return {padding[0] + padding[2], padding[1] + padding[3]}; }

    std::array<float, 4> padding{};  // left, bottom, right, top
    Align align = Align::Center;
    VerticalAlign vertical = VerticalAlign::Top;
    bool fitsWidth = false, fitsHeight = false;
    bool isWaiting = false;
};

// What its parts have in common when they stand in a line.
class LineLayout : public Layout {
public:
    void setSpacing(float units);
    // Parts become as wide or high as they would like to be, or else keep their size. Where a line lacks room
    // for that, its longest part gives way, so that a long text shrinks.
    void setSizesParts(bool width, bool height);
    // Parts share what is left over; across the line each takes all of it.
    void setStretchesParts(bool width, bool height);

    void visitFields(FieldVisitor& visitor) override;

protected:
    explicit LineLayout(bool isVertical) : goesDown(isVertical) {}

private:
    void place(const std::vector<UiRect*>& parts, const Rect& space) final;
    Vec2 contentSize(const std::vector<UiRect*>& parts, float width) final;
    bool setsWidths() const final { return sizesWidth; }
    Vec2 wantedSize(UiRect& part, float width) const;
    Vec2 ownSize(UiRect& part) const;
    void stretch(UiRect& part, Vec2 size);

    // What parts were before they got a share of the rest: they shrink again when others come.
    struct Stretched {
        Ref<UiRect> part;
        Vec2 own, size;
    };
    std::vector<Stretched> stretched;
    bool goesDown;
    float spacing = 0.0f;
    bool sizesWidth = false, sizesHeight = false;
    bool stretchesWidth = false, stretchesHeight = false;
};

class VerticalLayout final : public LineLayout {
public:
    VerticalLayout() : LineLayout(true) {}
};

class HorizontalLayout final : public LineLayout {
public:
    HorizontalLayout() : LineLayout(false) {}
};

// Equal cells, row by row from the top.
class GridLayout final : public Layout {
public:
    void setCells(Vec2 size, Vec2 spacing, int columns = 0);  // no columns: as many as fit

    void visitFields(FieldVisitor& visitor) override;

private:
    void place(const std::vector<UiRect*>& parts, const Rect& space) override;
    Vec2 contentSize(const std::vector<UiRect*>& parts, float width) override;
    int columnsFor(float width) const;
    Vec2 sizeOf(int columns, int rows) const;

    Vec2 cell{100.0f, 100.0f}, spacing;
    int columns = 0;
    bool centresRest = false;  // a last row that is not full
};

// Makes its rectangle as large as the text or picture on the same object wants.
class SizeFitter final : public Layout {
public:
    SizeFitter() { setFits(true, true); }

private:
    void place(const std::vector<UiRect*>&, const Rect&) override {}
    Vec2 contentSize(const std::vector<UiRect*>&, float width) override;
};

// Tells the layout above what this part wants, whatever it shows.
class LayoutElement final : public UiPart {
public:
    bool isIgnored() const { return standsAside; }

    Vec2 preferredSize(float) override { return wanted; }
    void visitFields(FieldVisitor& visitor) override;

private:
    Vec2 wanted;
    bool standsAside = false;
};
