// What the game holds in the places where it holds most: the city after battles and after a look at every
// map, and the largest battle. Two rounds, since only what grows from one to the next is lost. Prints lines
// "name value unit".
#include <fmt/format.h>

#include "battlefield.h"
#include "engine/render/Pictures.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/city/CombatPanelCtrl.h"
#include "memory.h"

namespace {
constexpr int rounds = 2;
constexpr int mostMonsters = 1000, shots = 300;
constexpr int settlingFrames = 240;  // the city lets go of what nobody looks at after three seconds

void wait(App& app) {
    for (int i = 0; i < settlingFrames; ++i) {
        app.advance(1.0f / 60.0f);
        Pictures::current().finishLoading();
    }
}

void enter(App& app, const char* scene) {
    LoadScene::Load(scene);
    while (Scenes::active() != scene) wait(app);
    wait(app);
}

void tell(const char* place, int round) {
    fmt::print("memory.{}_{} {} MB\n", place, round, memoryInMegabytes());
}

void fight(App& app, int stage) {
    chosenFight = Fight::at(stage);
    enter(app, "GameScene");
    BaseGameCtrl& battle = *GameCtrl::Instance;
    battlefield::fill(battle, mostMonsters, 1e6f);
    while (battle.bullets->childCount() < shots) battlefield::shoot(1, 0.1f);
    wait(app);
}

void leafThrough(App& app) {
    CombatPanelCtrl& map = *sceneRoot().findInChildren<CombatPanelCtrl>();
    const int regions = GameMng::GetMapIdx(Config::StageCount);
    for (int i = 1; i < regions; ++i) {
        map.OnPreMap();
        wait(app);
    }
}
}  // namespace

void openTabs(App& app) {
    for (const Event<>* tab :
         {&events::showBuildings, &events::showRole, &events::showStore, &events::guideToMap}) {
        fire(*tab);
        wait(app);
    }
}

int main() {
    App::useLittleMemory();
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    if (!battlefield::prepare("memory")) return 1;
    const Screen phone;
    const std::unique_ptr<App> app = App::start({&phone, Files::dataFolder(), false});
    if (!app) return 1;
    LocalLanguage::ResetLanguage();
    const StageTable& last = *ExcelDB::Instance().StageTable(Config::StageCount);
    SettingMng::Set(settings::highestStageOrder, last.Order);
    for (int round = 1; round <= rounds; ++round) {
        enter(*app, "MainCityScene");
        tell("city", round);
        leafThrough(*app);
        tell("city_after_maps", round);
        openTabs(*app);
        tell("city_after_tabs", round);
        fight(*app, 40 * round);
        tell("battle", round);
        enter(*app, "MainCityScene");
        tell("city_after_battle", round);
    }
}
