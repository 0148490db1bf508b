#include "game/life/comeBack.h"

#include <chrono>
#include <thread>

#include "engine/net/Http.h"
#include "engine/platform/Settings.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/growth/PlayerAttr.h"
#include "game/life/MachinePlayer.h"
#include "game/net/SdkMng.h"

namespace {
// Friends, mails and rankings are the server's, so it has to know him.
void becomeGuest() {
    SdkMng::RememberAccount({SdkMng::guest});
    SdkMng::Instance().CallLogin();
    do {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        World::current().advance(0.005f);
    } while (Http::current().isBusy());
}
}  // namespace

// Until now no server knew him: one that is asked about a stranger sends him back to the start.
PlayerSave pastOf(int day) {
    const std::string server = Settings::text("server.address");
    Settings::put("server.address", "local");
    const World ofHisOwn;
    liveTo(day);
    Settings::put("server.address", server);
    return std::move(ExcelDB::ownSave());
}

void comeBackWith(PlayerSave save) {
    becomeGuest();
    ExcelDB::ownSave() = std::move(save);
    SdkMng::Instance().ReqServerUploadData(true);  // who is gone at once has lived all the same
    Config::Testing = Settings::isOn("server.for_testers");
    PlayerAttr::Init();
    LoadScene::Load("MainCityScene");
}
