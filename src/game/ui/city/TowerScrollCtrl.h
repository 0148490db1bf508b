#pragma once
#include "engine/object/Component.h"

class Button;
class Image;
class RecvLockState;
class Text;

// A type of tower in a row of them: what it looks like, its level, and whether it is chosen. Another player's
// tower opens its description.
class TowerScrollCtrl : public Component {
public:
    FIELDS(icon, lvText, selcet, lock)
    void Init(int towerId, bool isselect, int uid = 0);

private:
    void onStarted() override;
    void Refresh();
    void OnClick();

    int m_TowerId = 0;
    int Uid = 0;  // 0: ours
    Image* icon = nullptr;
    Text* lvText = nullptr;
    Object* selcet = nullptr;
    RecvLockState* lock = nullptr;
};
