#pragma once
#include "engine/ui/UiRect.h"

// Points at a control three times. It is gone as soon as the control has been used, or another hand points
// somewhere.
class HandCtrl : public Component {
public:
    void Init(UiRect& target);

private:
    void point();
    void listenTo(Object& control);

    static inline Ref<HandCtrl> handCtrlIns;
};
