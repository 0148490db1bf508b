#pragma once
#include <functional>

#include "engine/ui/UiRect.h"

class Button;

// A finger on a button that waits until it is pressed. Only a tap there counts; it presses the button.
class PanelFingerCtrl : public Component {
public:
    FIELDS(hitEffect, hitArea)
    static void pointAt(Button& target, Vec2 offset = {});  // opens one
    // The offset moves finger and tap away from the button's middle.
    void Init(Button& target, Vec2 offset = {}, const std::function<void()>& opencb = {});

private:
    void onCreated() override;
    void onLateFrame(float) override { follow(); }
    void follow();

    Ref<Button> btn;
    Vec2 away;
    Object* hitEffect = nullptr;
    Button* hitArea = nullptr;
};
