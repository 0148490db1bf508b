#include "game/core/LoadScene.h"

#include <algorithm>
#include <array>

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Assets.h"
#include "engine/template/Scenes.h"
#include "engine/template/Template.h"
#include "engine/ui/Image.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/MPackageSetting.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Tour.h"

COMPONENT(LoadScene);

namespace {
constexpr float creepPerStep = 0.0005f;  // the bar never stands still
constexpr std::string_view databaseFile = "excel.ldb";
constexpr std::array monsterPrefabNames{"bigMouthBat02",      "blackKnight02", "BugQueen02",
                                        "centaurGeneral02", "caveman02",     "velociraptor02"};
}  // namespace

void LoadScene::Load(std::string_view scene) {
    World::current().setTimeScale(1.0f);  // a paused battle ends here
    SoundManager::Instance().StopAllMusic();
    PoolMng::Instance().ClearAll();
    m_ToLoadScene = scene;
    Scenes::load("LoadScene");
}

void LoadScene::onStarted() {
    ShowVersionTxt();
    showMonster();
    start(openScene());
}

Routine LoadScene::openScene() {
    Scenes::prepare(m_ToLoadScene);
    if (!m_DbLoaded) co_await openDatabase();
    m_DbLoaded = true;
    Scenes::activate();
}

Routine LoadScene::openDatabase() {
    if (const std::optional<std::string> packed = Files::readPackage(databaseFile)) Files::writeData(databaseFile, *packed);
    ExcelDB::Instance().LoadExcelDB(*Files::dataPath(databaseFile));
    co_await nextFrame();
}

void LoadScene::showMonster() {
    Random chance(static_cast<std::uint64_t>(World::current().realSeconds() * 1000.0));
    const int index = chance.below(static_cast<int>(monsterPrefabNames.size()));
    const std::string name = monsterPrefabNames[static_cast<std::size_t>(index)];
    Assets::load<Template>(*this, "Juese/loading_" + name, [this](const Template* monster) {
        if (!monster) return;
        if (Animator* const animator = monster->create(&object()).find<Animator>()) animator->setInt("State", 2);
    });
}

// Never backwards: it creeps on, and jumps to where the loading is.
void LoadScene::onPhysicsStep(float) {
    fakeProgress = std::clamp(Scenes::progress(), fakeProgress + creepPerStep, 1.0f);
    slider->setFillAmount(fakeProgress);
}

TOUR_STOP("loading", 2, 0.1f) { LoadScene::Load("StartScene"); }
