#include "game/ui/city/LevelDescriptionPanelCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/player/ItemMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"

COMPONENT(LevelDescriptionPanelCtrl);

void LevelDescriptionPanelCtrl::onCreated() {
    btnPlayerGame->onClick([this] { PlayGame(); });
    btnBack->onClick([] { GameMng::GoBack(); });
}

void LevelDescriptionPanelCtrl::init(int stage) {
    m_Stage = stage;
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    if (row) levelName->setText(stages::name(*row) + ". " + std::string(row->Name));
}

void LevelDescriptionPanelCtrl::PlayGame() {
    if (hasStarted) return;  // a second tap comes before the scene has changed
    if (!Config::Testing && !ItemMng::CheckItem(items::stamina, Config::PowerCost, true)) return;
    hasStarted = true;
    Config::isCanBackPanel = false;
    ItemMng::AddItem(items::stamina, -Config::PowerCost, sources::stage, true);
    BaseGameCtrl::stage = m_Stage;
    GameCtrl::stageType = 0;
    GameCtrl::diff = -1;
    LoadScene::Load("GameScene");
}
