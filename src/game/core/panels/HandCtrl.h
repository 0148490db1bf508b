#pragma once
#include "engine/ui/UiRect.h"

// Points at a control three times. It is gone as soon as the control has been used or is gone itself, or
// another hand points somewhere.
class HandCtrl : public Component {
public:
    void Init(UiRect& target);

private:
    void onFrame(float seconds) override;
    void point();
    void listenTo(Object& control);

    static inline Ref<HandCtrl> handCtrlIns;
    Ref<UiRect> aim;
    Vec2 aimedAt;  // its middle
};
