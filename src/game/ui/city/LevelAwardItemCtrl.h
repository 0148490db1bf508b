#pragma once
#include <functional>

#include "engine/object/Component.h"

class NormalBoxCtrl;
class Text;

// One of the chests of a stage, and what it takes to earn it.
class LevelAwardItemCtrl : public Component {
public:
    FIELDS(boxCtrl, timeTips, mark)
    void init(int stage, int index, std::function<void()> clickCb);
    void setShown(bool isShown);  // the panel lists what is in it

private:
    void Refresh();
    void GetAward();

    int m_Stage = 0;
    int m_Index = 0;
    std::function<void()> m_clickCb;
    NormalBoxCtrl* boxCtrl = nullptr;
    Text* timeTips = nullptr;
    Object* mark = nullptr;
};
