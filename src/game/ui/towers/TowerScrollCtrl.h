#pragma once
#include "engine/object/Component.h"

class Image;
class Text;

// A type of tower in a row of them: what it looks like, its level, and whether it is chosen. Another player's
// tower opens its description.
class TowerScrollCtrl : public Component {
public:
    FIELDS(icon, lvText, lock)
    void Init(int towerId, bool isselect, int uid = 0);

private:
    void onStarted() override;
    void Refresh();
    void OnClick() const;

    int m_TowerId = 0;
    int Uid = 0;  // 0: ours
    Image* icon = nullptr;
    Text* lvText = nullptr;
    Object* lock = nullptr;
};
