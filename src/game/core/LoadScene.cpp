#include "game/core/LoadScene.h"

#include <algorithm>
#include <array>

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/object/World.h"
#include "engine/platform/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Scenes.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/EmbedLanguageManager.h"
#include "game/core/language/GString.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/story.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/Dusk.h"
#include "game/core/tour/Tour.h"

COMPONENT(LoadScene);

namespace {
constexpr float creepPerStep = 0.0005f;  // the bar never stands still
constexpr std::string_view database = "excel.ldb";
constexpr std::string_view startScene = "StartScene";

struct Marcher {
    const char* figure;
    int monster;
};
constexpr std::array marchers{Marcher{"bigMouthBat02", 6}, Marcher{"blackKnight02", 65},
                              Marcher{"BugQueen02", 67},   Marcher{"centaurGeneral02", 69},
                              Marcher{"caveman02", 71},    Marcher{"velociraptor02", 62}};
}  // namespace

void LoadScene::Load(std::string_view scene) {
    SoundManager::Instance().StopAllMusic();
    PoolMng::Instance().ClearAll();
    World::current().setTimeScale(1.0f);  // the battle that is left may be paused
    m_ToLoadScene = scene;
    Scenes::load("LoadScene");
}

void LoadScene::onCreated() {  // so that the first picture has everything
    ShowVersionTxt();
    showMonster();
}

void LoadScene::onStarted() {
    PanelMng::ClearPanels();
    btnRetry->onClick([] { Load(m_ToLoadScene); });
    start(openScene());
}

Routine LoadScene::openScene() {
    if (!m_DbLoaded) {
        CheckUpdate();
        co_await nextFrame();  // somebody marches before anything takes time
    }
    if (!m_DbLoaded && !InitDB()) co_return offerRetry(database);
    isSceneComing = prepareScene();
    if (!isSceneComing) co_return offerRetry(m_ToLoadScene);
    co_await waitUntil([this] { return checkLuaOK; });
    m_DbLoaded = true;
    Scenes::activate();
}

void LoadScene::onDestroyed() { Dusk::lift(); }

void LoadScene::offerRetry(std::string_view missing) {
    LocalLanguage::ResetLanguage();  // nobody has asked for it yet
    const std::string words = EmbedLanguageManager::Instance().GetLanguageStr("tipsbox_getdatafail");
    txtTip->setText(GString::Format(words, missing));
    btnRetry->object().setActive(true);
}

bool LoadScene::prepareScene() {
    const auto place = placeOf.find(m_ToLoadScene);
    if (Scenes::prepare(m_ToLoadScene, place == placeOf.end() ? std::vector<std::string>{} : place->second()))
        return true;
    m_ToLoadScene = startScene;  // nobody shall be stuck here
    return Scenes::prepare(m_ToLoadScene);
}

// The game works with a copy of the tables. One that an older build or a crash has left is replaced, but
// never by damaged ones; on a full disk the packaged tables serve themselves.
bool LoadScene::InitDB() {
    const std::string packed = *Files::packagePath(database), copy = *Files::dataPath(database);
    const std::optional<std::string> newest = Files::readPackage(database);
    const bool isReplaced = newest && newest != Files::readData(database) && ExcelDB::IsWhole(packed);
    const bool isCopied = !isReplaced || Files::writeData(database, *newest);
    if (!ExcelDB::Instance().LoadExcelDB(isCopied ? copy : packed)) return false;
    KeyValueStore& store = KeyValueStore::instance();
    if (store.number("zone") <= 0) store.set("zone", Device::zoneHours());
    return true;
}

void LoadScene::showMonster() {
    Random chance(static_cast<std::uint64_t>(World::current().realSeconds() * 1000.0));
    const Marcher& marcher = marchers[chance.below(static_cast<int>(marchers.size()))];
    // The first time nobody knows yet what it says.
    if (m_DbLoaded) txtTip->setText(LocalLanguage::GetTips(tips::monsterSays(marcher.monster)));
    const Template* const figure = AssetMng::LoadMonsterAsset("loading_" + std::string(marcher.figure));
    if (!figure) return;
    if (Animator* const animator = figure->create(stage).find<Animator>()) animator->setInt("State", 2);
}

// Never backwards: it creeps on, and jumps to where the loading is.
void LoadScene::onPhysicsStep(float) {
    const float progress = isSceneComing && checkLuaOK ? Scenes::progress() : 0.0f;
    fakeProgress = std::max(progress, std::min(fakeProgress + creepPerStep, 1.0f));
    slider->setFillAmount(fakeProgress);
}

TOUR_STOP("loading", 2, 0.04f) { LoadScene::Load("StartScene"); }
