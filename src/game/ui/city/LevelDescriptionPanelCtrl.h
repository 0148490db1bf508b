#pragma once
#include "engine/object/Component.h"

class Button;
class Text;

// What waits on a stage, and the way in.
class LevelDescriptionPanelCtrl : public Component {
public:
    FIELDS(levelName, btnPlayerGame, btnBack)
    void init(int stage);

private:
    void onCreated() override;
    void PlayGame();

    int m_Stage = 0;
    bool hasStarted = false;  // and paid
    Text* levelName = nullptr;
    Button* btnPlayerGame = nullptr;
    Button* btnBack = nullptr;
};
