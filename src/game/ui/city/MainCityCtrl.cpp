#include "engine/object/Component.h"
#include "game/rules/GameMng.h"

class MainCityCtrl : public Component {
    void onStarted() override { GameMng::ShowPanelNoAdd(panels::stageMap); }
};
COMPONENT(MainCityCtrl);
