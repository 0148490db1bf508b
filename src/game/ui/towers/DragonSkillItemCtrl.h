#pragma once
#include "engine/object/Component.h"

class Image;
class Text;

// A skill of a dragon and its level. A tap says what it does, and of ours also what more it could do.
class DragonSkillItemCtrl : public Component {
public:
    FIELDS(icon, lvText)
    void init(int skillId, int uid = 0);

private:
    void onCreated() override;
    void OpenSkillPanel() const;
    void describe() const;

    int m_SkillId = 0;
    int Uid = 0;  // 0: ours
    Image* icon = nullptr;
    Text* lvText = nullptr;
};
