#pragma once
#include "engine/object/Object.h"

class Layout;

// The rectangle of a control, in units of the canvas. It hangs on its parent's rectangle: the anchors are
// shares of the parent's width and height, and where they lie apart the rectangle grows with its parent. The
// object's place stays the truth: it is where the pivot lies, seen from the parent's pivot.
class UiRect final : public Component {
public:
    // ---- where it ends up ----
    Vec2 size() const { return extent; }
    // In its own space.
    Rect area() const { return {-pivotShare * extent, (Vec2{1.0f, 1.0f} - pivotShare) * extent}; }
    Vec2 centre() const { return object().toWorld(area().centre()); }  // on the canvas
    Rect bounds() const;                                               // on the canvas, upright
    bool contains(Vec2 place) const { return area().contains(object().toLocal(place)); }

    // ---- how it hangs ----
    Vec2 anchorMin() const { return lowAnchor; }
    Vec2 anchorMax() const { return highAnchor; }
    void setAnchors(Vec2 min, Vec2 max);
    void setAnchor(Vec2 share) { setAnchors(share, share); }
    Vec2 pivot() const { return pivotShare; }
    void setPivot(Vec2 share);
    // From the point between the anchors to the pivot.
    Vec2 anchoredPosition() const { return object().localPosition() - hook; }
    void setAnchoredPosition(Vec2 position) { object().setLocalPosition(hook + position); }
    // How much larger than the space between the anchors.
    void setSizeDelta(Vec2 size);
    void setSize(Vec2 size) { setSizeDelta(size - extent + added); }  // whatever the anchors are
    void setWidth(float width) { setSize({width, extent.y}); }
    void setHeight(float height) { setSize({extent.x, height}); }
    // From the lower left anchor to that corner, and from the upper right anchor to that one.
    void setOffsets(Vec2 min, Vec2 max);
    void fillParent();

    // What its parts would like to have when it is that wide; its own size where they don't care.
    Vec2 preferredSize(float width) const;
    // Layouts that look at this rectangle work again at the end of the frame.
    void touchLayouts() const;

    void visitFields(FieldVisitor& visitor) override;

private:
    friend class Layout;
    void onCreated() override { fit(anchoredPosition()); }
    void onEnabled() override { touchLayouts(); }
    void onDisabled() override { touchLayouts(); }
    void onRegrouped(bool keepsPlace) override;
    void fit(Vec2 anchored);
    UiRect* outer() const;

    Vec2 lowAnchor{0.5f, 0.5f}, highAnchor{0.5f, 0.5f}, pivotShare{0.5f, 0.5f};
    Vec2 added{100.0f, 100.0f};
    Vec2 extent{100.0f, 100.0f};
    Vec2 hook;                 // the point between the anchors, seen from the parent's pivot
    Rect told;                 // what the parts below have seen last
    Layout* layout = nullptr;  // on the same object, as long as it works
    Ref<Layout> arrangedBy;
};
