#pragma once
#include <array>

#include "engine/object/Component.h"

class AwardItemView;
class Button;
class CanvasGroup;
class Image;
class LevelAwardItemCtrl;
class PriceButton;
class RecvLockState;
class ResistanceView;
class Text;
class UiRect;
struct StageTable;

// What waits on a stage, what it gives, and the way in.
class LevelDescriptionPanelCtrl : public Component {
public:
    FIELDS(levelName, stageAttr, resistance, unlockDes, tips, chests, way, boxes, prize, award, bossIcon,
           bossName, imgMachIcon, view, story, machText, btnPlayerGame, btnClearLevel, cg)
    void init(int stage);

private:
    void onCreated() override;
    void onStarted() override;
    void Refresh();
    void explainRule() const;
    void showOneChest();
    void showBoss(const StageTable& stage);
    void RefreshReward(int chest);
    void PlayGame();

    int m_Stage = 0;
    bool hasStarted = false;  // and paid
    Text* levelName = nullptr;
    Text* stageAttr = nullptr;
    ResistanceView* resistance = nullptr;
    Text* unlockDes = nullptr;
    Text* story = nullptr;  // of an errand
    Text* tips = nullptr;   // what the rewards are for
    UiRect* chests = nullptr;
    Object* way = nullptr;  // from chest to chest
    std::array<LevelAwardItemCtrl*, 3> boxes{};
    UiRect* prize = nullptr;  // what is in one of them
    std::array<AwardItemView*, 3> award{};
    Image* bossIcon = nullptr;
    Text* bossName = nullptr;
    Image* imgMachIcon = nullptr;  // of the stage's own rule
    Text* machText = nullptr;
    Image* view = nullptr;  // of the region
    PriceButton* btnPlayerGame = nullptr;
    Button* btnClearLevel = nullptr;
    CanvasGroup* cg = nullptr;  // takes no touches while a chest opens
};
