#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/platform/Device.h"
#include "engine/platform/Phone.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/LoadScene.h"
#include "game/core/MPackageSetting.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/serverStates.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/sounds/music.h"
#include "game/core/names/stats.h"
#include "game/core/names/tips/account.h"
#include "game/core/panels/IntroLayerCtrl.h"
#include "game/core/panels/orders.h"
#include "game/growth/PlayerAttr.h"
#include "game/net/SdkMng.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/start/servers.h"

namespace {
constexpr float secondsUntilNextTry = 1.0f, secondsUntilNextHint = 9.0f;
constexpr std::string_view consent = "privacyAgree";  // 0: given
// Stores show for which ages a game is, other channels leave it to us.
constexpr int firstStoreChannel = 9000;

std::string link(int tip, std::string_view page) {
    return fmt::format("<color=#FFC42E><u><link={}>{}</link></u></color>", page, LocalLanguage::GetTips(tip));
}
}  // namespace

// Where the game begins: a server, a language, the player's consent, and one button.
class StartScene : public SceneBase {
public:
    FIELDS(btnStart, btnLanguage, btnPlay, btnAge, toggle, agreementText, selectServerBtn, serverName,
           serverState, noServer, defaultAgreeValue)

private:
    void onCreated() override;
    void onStarted() override;

    void ReqServerList();
    void ReqServerListSuccess();
    static void PlayVideo() { LoadScene::Load("VideoScene"); }
    void CheckNotice();
    void CheckGoogleUpgrade();
    void RefreshServerInfo();
    void OnStartGame();
    void EnterGame();
    bool hasAgreed() const;
    void pointAtNextTap();

    Button* btnStart = nullptr;  // hidden until there is a server, and so is the other one
    Button* selectServerBtn = nullptr;
    Object* noServer = nullptr;  // says so where the start button would be
    Text* serverName = nullptr;
    Text* serverState = nullptr;
    Button* btnLanguage = nullptr;
    Button* btnPlay = nullptr;
    Button* btnAge = nullptr;
    Toggle* toggle = nullptr;
    Text* agreementText = nullptr;
    int defaultAgreeValue = 1;
    bool Stoping_Server = false;  // the player knows why there is none
};
COMPONENT(StartScene);

// All that the first picture shows.
void StartScene::onCreated() {
    ShowVersionTxt();
    btnStart->object().setActive(false);
    selectServerBtn->object().setActive(false);
    noServer->setActive(false);
    btnAge->object().setActive(parseInt(MPackageSetting::ZORVEK_AppID).value_or(0) < firstStoreChannel);
    btnLanguage->object().findInChildren<Text>()->setText(
        Config::SuppportLanguage[LocalLanguage::GetCurrentLanguageIndex()].name);
    agreementText->setText(LocalLanguage::GetTipsFormat(
        tips::agreement, link(tips::userAgreement, "myagreement"), link(tips::privacy, "myprivacy")));
    toggle->setOnQuietly(hasAgreed());
}

void StartScene::onStarted() {
    SoundManager::Instance().PlayMusic(sounds::startMusic);
    btnStart->onClick([this] { OnStartGame(); });
    btnLanguage->onClick([] { open(panels::language); });
    btnPlay->onClick([] { PlayVideo(); });
    btnAge->onClick([] { open(panels::agreement, IntroLayerCtrl::Ages); });
    selectServerBtn->onClick([] { open(panels::servers); });
    toggle->onChange([this](bool isOn) {
        KeyValueStore::instance().set(consent, isOn ? 0 : 1);
        pointAtNextTap();
    });
    listen(events::serverChosen, [this] { RefreshServerInfo(); });
    listen(events::enterGame, [this] { EnterGame(); });
    ServerMng::Instance().ReqStartNotice(
        {this, [](const NoticeItemData& notice) { open(panels::notice, notice); }});
    ReqServerList();
    every(secondsUntilNextHint, [this] { pointAtNextTap(); });
    CheckGoogleUpgrade();
    SdkMng::InitCrashReport();
}

// A newer version of the store comes in the background. The game starts with it as soon as it is here.
void StartScene::CheckGoogleUpgrade() {
    const auto load = [this](Phone::Update update) {
        if (update == Phone::Update::Unknown) Log::error("CheckGoogleUpgrade: the store does not answer");
        if (update == Phone::Update::Available) Phone::current().loadUpdate({this, &Device::installUpdate});
    };
    Phone::current().askForUpdate({this, load});
}

bool StartScene::hasAgreed() const {
    return KeyValueStore::instance().number(consent, defaultAgreeValue) == 0;
}

// For whoever has never been here, until he has found it.
void StartScene::pointAtNextTap() {
    if (SdkMng::HasAccount() || !btnStart->object().isActive() || GameMng::GetPanel("")) return;
    GameMng::ShowHand(hasAgreed() ? btnStart->rect() : toggle->rect(), orders::speech);
}

// ---- the server ----

// Until there is one, or a notice has told why there is none. The player waits for the first answer only:
// later tries leave him free to do something else.
void StartScene::ReqServerList() {
    if (Stoping_Server) return;
    const bool isCovered = !noServer->isActive();
    if (isCovered) GameMng::ShowLoadinguiPanel();
    const auto take = [this, isCovered] {
        if (isCovered) GameMng::HideLoading();
        ReqServerListSuccess();
    };
    const auto tryAgain = [this, isCovered] {
        if (isCovered) GameMng::HideLoading();
        noServer->setActive(true);
        after(secondsUntilNextTry, [this] { ReqServerList(); });
        CheckNotice();
    };
    ServerMng::Instance().ReqServerList({this, take}, {this, tryAgain});
}

void StartScene::ReqServerListSuccess() {
    noServer->setActive(false);
    selectServerBtn->object().setActive(ServerMng::ServerList.size() > 1);
    RefreshServerInfo();
    btnStart->object().setActive(true);
    pointAtNextTap();
}

void StartScene::CheckNotice() {
    const auto tell = [this](const NoticeItemData& notice) {
        if (std::exchange(Stoping_Server, true)) return;
        noServer->setActive(false);
        open(panels::notice, notice);
    };
    ServerMng::Instance().ReqStopNotice({this, tell});
}

void StartScene::RefreshServerInfo() {
    servers::adopt();
    const ServerData* const server = ServerMng::GetServerData();
    if (!server) return;
    serverName->setText(LocalLanguage::GetTipsFormat(tips::serverName, server->serverId, server->serverName));
    const int state = servers::stateTip(*server);
    serverState->setText(LocalLanguage::GetTips(state));
    serverState->setColor(state == tips::newServer ? Color::rgb(0x28E72D) : Color::rgb(0xFFFFFF));
}

// ---- into the game ----

void StartScene::OnStartGame() {
    EventRecord::TrackEvent("button_click", "name", "开始游戏");
    if (!hasAgreed()) {
        Util::ShowTip(tips::agreeFirst);
        return GameMng::ShowHand(toggle->rect(), orders::speech);
    }
    const ServerData* const server = ServerMng::GetServerData();
    if (server && !servers::mayEnter(*server)) return Util::ShowTip(servers::stateTip(*server));
    servers::rememberEntry();
    if (SdkMng::HasAccount()) return SdkMng::Instance().CallLogin();
    open(panels::login);
}

// The player's save is there, and the server's time is known.
void StartScene::EnterGame() {
    const ServerData* const server = ServerMng::GetServerData();
    if (server && serverStates::isForTesters(server->status)) Config::Testing = true;
    const bool isFirst = StatMng::Get(stats::logins, Total) <= 0;
    if (isFirst) {
        CacheUserData::Clear();  // in a world that was lost, somebody had the same number
        ItemMng::SetItem(items::stamina, Config::MaxPower, true);
        SettingMng::Set(settings::firstBattleDue, 1);
    }
    PlayerAttr::Init();
    StatMng::Record(stats::logins, 1);
    if (SettingMng::Get(settings::firstEntry) <= 0) SettingMng::Set(settings::firstEntry, TimeMng::Now());
    EventRecord::RecordRegist();
    // Whoever is new learns to fight first, and again if the game was closed meanwhile.
    LoadScene::Load(SettingMng::Get(settings::firstBattleDue) > 0 ? "AdventureScene" : "MainCityScene");
}
