/*
 * Connects other parts of the game with its rules and handles what concerns the whole session,
 * such as bans, friend requests, rewards put aside and the report of a new level. While the
 * program starts, a lambda fills the hooks of other classes, through which they later call back. A
 * ban goes through SetBan, which stores the player's id and, outside the start scene, sets
 * tellsOfBan and goes back there; the listener from onInstance shows the notice once that scene is
 * loaded.
 */
#include "game/rules/GameMng.h"

#include <algorithm>

#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Scenes.h"
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/LoadScene.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/people.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/settings/artifacts.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/letters.h"
#include "game/core/names/tips/people.h"
#include "game/core/names/tips/serverLetters.h"
#include "game/core/panels/orders.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/Pasture.h"
#include "game/growth/PlayerAttr.h"
#include "game/net/MailMng.h"
#include "game/net/SdkMng.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/events/keptRewards.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/rules/offers/purchases.h"
#include "game/rules/offers/rechargeWeek.h"
#include "game/rules/tasks/tasks.h"
#include "game/rules/whereFrom.h"

COMPONENT(GameMng);

namespace {
constexpr std::string_view startScene = "StartScene";
constexpr std::string_view bannedPlayer = "isban";  // who was banned last; 0: nobody

// Of a request to be friends: computer players agree at once.
void findOutcome(int uid, const std::function<void(ServerMng::FriendStep)>& tell) {
    // Both callbacks hold copies of what they need, because the reply may come after this function
    // has returned.
    const auto look = [uid, tell](const std::vector<UserFriend>& all) {
        const bool isFriend = std::ranges::any_of(
            all, [uid](const UserFriend& one) { return one.Agree == 1 && one.User.Uid == uid; });
        tell(isFriend ? ServerMng::Accept : ServerMng::Ask);
    };
    ServerMng::Instance().ReqFriendsList({noOwner, look}, {noOwner, [tell] { tell(ServerMng::Ask); }});
}

// Points for artifact boxes: so many count in a day or a week, and a gain that begins below that counts
// whole.
void AddArtiGiftVaule(int track, int points) {
    constexpr int mostInPeriod = 120;
    const int period = track == 1 ? settings::artifactPointsToday : settings::artifactPointsWeek;
    // At 119 a gain of 20 still counts and makes 139; from then on nothing does until the setting
    // of that period is lowered.
    if (!UnlockFuncMng::IsUnlockByRoleLv(UnlockFuncIdx::ArtiGift) || SettingMng::Get(period) >= mostInPeriod)
        return;
    SettingMng::Add(period, points);
    ArtiManager::AddArtiGiftPoints(points);
}

// What the rooms below ask.
[[maybe_unused]] const bool isAnswered = [] {
    // isAnswered exists so that this lambda runs once during static initialisation. It stores
    // calls and makes none, for what they need may not be there yet.
    LoadScene::takeEvents = [](const std::string& events) { GameMng::HuodongString = events; };
    NetMng::tellOfBan = [](int player) {
        // SetBan(true) writes an id only if ServerMng::Uid is known, so the one that came with
        // this call is stored first.
        if (player > 0) KeyValueStore::instance().set(bannedPlayer, player);
        GameMng::SetBan(true);
    };
    SdkMng::GoBackStart = GameMng::GoBackStart;
    SdkMng::SetMizangTime = GameMng::SetMizangTime;
    SdkMng::SetLeichongTime = GameMng::SetLeichongTime;
    SdkMng::settlePurchases = purchases::settle;
    MailMng::showRewards = [](const std::string& rewards) {
        GameMng::ShowRewardPanel(rewards, sources::mail, {}, orders::popUp,
                                 LocalLanguage::GetTips(tips::received));
    };
    ItemMng::logChange = GameMng::LogDataChange;
    ItemMng::whereFrom = ::whereFrom;
    ItemMng::artifactPointsGained = AddArtiGiftVaule;
    ItemMng::levelReached = [](int level, int experience) {
        EventRecord::TrackEvent("level_achieved", "level", std::to_string(level), "experience",
                                std::to_string(experience));
        GameMng::CallUpLv();
    };
    TimeMng::resetDailyLimits = [](int now) {
        DailyLimitMng::CheckReset(now);
        rechargeWeek::renew();
    };
    TimeMng::keepEarned = [](TimeMng::Period period) {
        // What was earned and not claimed is taken out and put aside here, so that it outlasts the
        // period.
        const std::string left = tasks::takeLeft(period == TimeMng::Day ? tasks::Today : tasks::ThisWeek);
        if (!left.empty()) keptRewards::keep(left);
        if (period == TimeMng::Day) Pasture::endDay();  // before a pet may stop liking the player
    };
    TimeMng::sendChangeLog = GameMng::CheckSendDataChangeLog;
    PlayerAttr::refreshTotalPower = GameMng::RefreshPower;
    return true;
}();
}  // namespace

void GameMng::onInstance() {
    InitFb();
    HuodongString = Settings::text("sharing.events");
    listen(Scenes::loaded, [this](const std::string& scene) {
        // The scene is tested first, so that loading another one leaves the mark in place. The
        // exchange then clears it, and one ban brings one notice.
        if (scene == startScene && std::exchange(tellsOfBan, false)) ShowBanTip();
    });
}

// What was left on a shelf that has ended is among them.
bool GameMng::GiveKeptRewards() {
    IsLeichongActive();
    const std::string ready = keptRewards::takeReady();
    if (!ready.empty())
        ShowRewardPanel(ready, sources::chest, {}, orders::popUp,
                        LocalLanguage::GetTips(tips::leftChestsLetter));
    return !ready.empty();
}

void GameMng::onPaused(bool isPaused) {
    // The rest runs when the game comes back, so the activation is reported again, as onInstance
    // did at first.
    if (isPaused) return;
    InitFb();
    EventRecord::AttributionConnect();
}

// The social network counts how often its members play.
void GameMng::InitFb() { Device::record("activation"); }

void GameMng::GoBackStart() {
    LoadScene::Load(startScene);
    SdkMng::Logout();
}

// ---- bans ----

void GameMng::SetBan(bool isBan) {
    // A ban while Uid is unknown leaves the stored id alone, so that ShowBanTip can still name it.
    // Lifting a ban stores 0.
    if (!isBan || ServerMng::Uid > 0)
        KeyValueStore::instance().set(bannedPlayer, isBan ? *ServerMng::Uid : 0);
    if (!isBan) return;
    SdkMng::RememberAccount({});  // another one may still play here
    if (Scenes::active() == startScene) return ShowBanTip();
    // If the mark was set already, the way back has begun, and further news of the ban must not
    // load the scene again.
    if (!std::exchange(Instance().tellsOfBan, true)) GoBackStart();
}

// Several requests may bring the bad news.
void GameMng::ShowBanTip() {
    if (GetPanel(panels::messageBox)) return;
    // Read from the store, so that the notice does not depend on ServerMng::Uid after the logout.
    const int player = KeyValueStore::instance().number(bannedPlayer);
    ServerMng::ShowNotice(LocalLanguage::GetTipsFormat(tips::banned, player));
}

// ---- other players ----

void GameMng::AddFriend(int uid, ServerMng::FriendStep doType, OwnedCall<> callback) {
    // Runs the caller's callback before the tip. It is handed on as a copy to findOutcome, which
    // may call it much later.
    const auto end = [callback = std::move(callback)](ServerMng::FriendStep outcome) {
        callback();
        Util::ShowTip(tips::friendAnswer(outcome));
    };
    const auto tell = [uid, doType, end](const JsonCommonData& reply) {
        // A failed reply ends here, and the caller's callback is not called.
        if (!reply.isFine()) return Util::ShowTip(tips::friendAnswerFailed);
        // Accept changes both lists and fires both events; Ask fires neither.
        if (doType == ServerMng::Part || doType == ServerMng::Accept) fire(events::friendsChanged);
        if (doType == ServerMng::Accept || doType == ServerMng::Refuse) fire(events::friendRequestsChanged);
        // For Ask, a fine reply does not tell whether the other has agreed, so findOutcome looks
        // that up among the friends. The other steps are their own outcome.
        doType == ServerMng::Ask ? findOutcome(uid, end) : end(doType);
    };
    ServerMng::Instance().ReqAddFriend(uid, doType, {noOwner, tell});
}

void GameMng::Share() {
    const std::string text =
        LocalLanguage::GetTips(tips::shareTitle) + "\n" + LocalLanguage::GetTips(tips::shareText);
    Device::share(text, Settings::text("sharing.address"));
}

void GameMng::OpenGoogleReview() { Device::askForReview(); }

void GameMng::CallUpLv() {
    const std::string name = CacheUserData::Name();
    // Reached through ItemMng::levelReached. The level is read from the settings, so it must be
    // stored there before that hook is called, or the old one is reported.
    SdkMng::CallUpLv({.roleId = *ServerMng::UserId,
                      .roleName = name.empty() ? LocalLanguage::GetTips(tips::unnamed) : name,
                      .roleLevel = std::to_string(SettingMng::Get(settings::playerLevel)),
                      .serverId = std::to_string(ServerMng::serverId),
                      .serverName = std::string(ServerMng::ServerName),
                      .amount = std::to_string(StatMng::Get(stats::offerCents, Total) / 100),
                      .diamonds = std::to_string(ItemMng::ItemCount(items::diamonds))});
}

void GameMng::ReqRefCode() {
    // Once both the code and the gift are known, nothing is requested any more.
    if (Config::RefCode->empty() || Config::RefGift->empty()) SdkMng::Instance().ReqServerGetRefCode();
}
