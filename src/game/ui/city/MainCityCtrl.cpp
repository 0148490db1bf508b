#include "game/core/SoundManager.h"
#include "game/core/names/sounds.h"
#include "game/net/MailMng.h"
#include "game/net/SdkMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

// Where every day begins and every battle ends.
class MainCityCtrl : public Component {
    void onStarted() override;
};
COMPONENT(MainCityCtrl);

void MainCityCtrl::onStarted() {
    SoundManager::Instance().PlayMusic(sounds::cityMusic);
    GameMng::ShowPanelNoAdd(panels::stageMap);
    MailMng::Instance().ReqNoticelist();
    TimeMng::Instance().StartLoop();
    SdkMng::Instance().ReqServerUploadData(true);
    GameMng::ReqRefCode();
}
