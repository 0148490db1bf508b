#pragma once
#include "engine/object/Component.h"

class RewardRow;
class Text;

// One difficulty of a stage: the way into it, or its reward.
class StageDiffCtrl : public Component {
public:
    FIELDS(label, awards, gift, gou, chest, cover, lockText)
    void init(int stage, int diff);

private:
    void onCreated() override;
    void redraw();
    void touched();

    int m_Stage = 0, m_Diff = 0;
    Text* label = nullptr;
    RewardRow* awards = nullptr;
    Text* gift = nullptr;
    Object* gou = nullptr;    // a tick: it has paid
    Object* chest = nullptr;  // its reward waits
    Object* cover = nullptr;  // still closed
    Text* lockText = nullptr;
};
