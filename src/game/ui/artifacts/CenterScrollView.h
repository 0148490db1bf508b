#pragma once
#include "engine/object/Component.h"

class ScrollView;

// On a scroll view: one of its parts is always in the middle, larger than the others. When the finger leaves
// it, it glides to the nearest one. Whoever comes into the middle is told with events::cellCentred.
class CenterScrollView : public Component {
public:
    FIELDS(isVertical, ToCenterTime, CenterScale, UnCenterScale)

    void Init(int first = 0);  // once its parts are there; this one is in the middle
    Object* CurCenterChildItem() const { return centred; }
    void glideTo(Object& child);

private:
    void onCreated() override;
    void chooseNearest();
    void setCentred(Object* child);
    Vec2 wayToMiddle(const Object& child) const;

    bool isVertical = false;
    float ToCenterTime = 0.25f;  // seconds
    float CenterScale = 1.0f, UnCenterScale = 0.75f;

    ScrollView* view = nullptr;
    Ref<Object> centred;
};
