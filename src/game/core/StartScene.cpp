#include "engine/object/ComponentType.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/MPackageSetting.h"
#include "game/core/SceneBase.h"
#include "game/core/Tour.h"

// Where the player chooses a server and logs in.
class StartScene : public SceneBase {
private:
    void onStarted() override {
        ShowVersionTxt();
        KeyValueStore::instance().set("dbVersion", MPackageSetting::bundleversion);
    }
};
COMPONENT(StartScene);

TOUR_STOP("start", 3) {}
