#pragma once
#include "engine/object/Object.h"

class GameCtrl;

// What is different on some stages, by StageTable::MadRule. It is explained when the player meets it first.
class StageRule : public Component {
public:
    void init(int madRule);  // 0: nothing is

private:
    void onCreated() override;

    void InitGemMine();
    void InitMidBoss();
    void InitDroppingScroll();
    void InitDroppingStone();
    void InitDroppingSnow();
    void InitWetFloor();

    Routine dropLetters();
    Routine dropStones();
    Routine dropSnow();

    void ShowMechanismGuide(Object* target);  // what stands somewhere is shown where it stands
    Routine lookAt(Ref<Object> target);

    GameCtrl* battle = nullptr;
    int rule = 0;
};
