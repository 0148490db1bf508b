#pragma once
#include "game/core/openedPanels.h"

class Button;
class Image;
class Text;

// A page with a picture that explains something. A battle waits while it is read.
class PanelGuideInsideCtrl : public GuideInsidePanel {
public:
    FIELDS(btnBack, btnContinue, txt_desc, img_item)
    void Init(const GuideTable& guide, std::function<void()> cb, bool isInside) override;
    void InitMechanism(int rule, std::function<void()> cb);  // what is different on a stage: 1 to 6

private:
    void onCreated() override;
    void close();

    std::function<void()> callback;
    bool m_IsInside = false;  // in a battle, which it has stopped
    Button* btnBack = nullptr;
    Button* btnContinue = nullptr;
    Text* txt_desc = nullptr;
    Image* img_item = nullptr;
};
