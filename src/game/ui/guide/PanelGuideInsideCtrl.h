#pragma once
#include "engine/object/OwnedCall.h"

class Button;
class Image;
class Text;
struct GuideTable;

// A page with a picture that explains something. A battle waits while it is read.
class PanelGuideInsideCtrl : public Component {
public:
    FIELDS(btnBack, btnContinue, txt_desc, img_item)
    void Init(const GuideTable& guide, OwnedCall<bool> cb, bool isInside);
    void InitMechanism(int rule);  // what is different on a stage: 1 to 6

private:
    void onCreated() override;
    void close(bool readsOn);

    OwnedCall<bool> callback;
    bool m_IsInside = false;  // in a battle, which it has stopped
    Button* btnBack = nullptr;
    Button* btnContinue = nullptr;
    Text* txt_desc = nullptr;
    Image* img_item = nullptr;
};
