/*
 * Shows the leaders and up to three opponents, runs the clock of the season and starts fights.
 * onStarted() asks the server for users and take() keeps the reply in userResp; from its days
 * RefreshTime(), run once a second, derives canFight, the words of the clock and whether to ask
 * again. A tap on an opponent goes through Challenge() to fight(), and the coupon is spent when
 * the server has agreed.
 */
#include <fmt/format.h>

#include <array>

#include "engine/base/Log.h"
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/arena/arenaTeam.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/arenaTables.h"
#include "game/core/LoadScene.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/arenaCoins.h"
#include "game/core/names/panels/arena.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/letters.h"
#include "game/net/ServerMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/arena/PvpUserCtrl.h"

// The hall of the Debate Club: who leads it, and whom the player may challenge.
class PanelPvpCtrl : public Component {
public:
    FIELDS(timer, ownPlace, btnRefresh, btnDaily, btnPass, btnAdd, btnTeam, btnShop, btnLog, btnRanking,
           leaders, opponents, nobody)

private:
    void onStarted() override;
    void openDoors();
    void redraw();
    void RequestUsers(bool needTop);
    void take(const PvpUserResp& reply);
    void missed();
    void showUsers();
    void RefreshTime();
    void showTime(int tip, std::int64_t until);
    void showTime(const std::string& words);
    void hideUsers();

    void ClaimDaily();
    void Challenge(const RankData& opponent);
    void fight(const RankData& opponent);

    // Set when users are asked for and cleared by both outcomes, take() and missed(). A way out
    // that left it set would block all later requests.
    bool isRequestingServer = false;
    // True from Starttime up to but not including Showtime. RefreshTime() works it out, and
    // showUsers() hands it to the opponents.
    bool canFight = false;
    std::int64_t askedFor = 0;  // the end of a season for which the next one has been asked already
    // On the clock of TimeMng::Now(): until then RefreshTime() does not ask again about the season
    // end in askedFor.
    std::int64_t askAgainAt = 0;
    // The last good reply, empty until there is one. A failed request leaves it alone, so the
    // users from before stay on view.
    std::optional<PvpUserResp> userResp;

    Text* timer = nullptr;
    Text* ownPlace = nullptr;
    Button* btnRefresh = nullptr;
    Button* btnDaily = nullptr;
    Button* btnPass = nullptr;
    Button* btnAdd = nullptr;
    Button* btnTeam = nullptr;
    Button* btnShop = nullptr;
    Button* btnLog = nullptr;
    Button* btnRanking = nullptr;
    std::array<PvpUserCtrl*, 3> leaders{};  // by their place
    std::array<PvpUserCtrl*, 3> opponents{};
    Object* nobody = nullptr;  // the server has not answered
};
COMPONENT(PanelPvpCtrl);

namespace {
constexpr int vipOffer = 48;
constexpr int secondsUntilAskedAgain = 30;
}  // namespace

void PanelPvpCtrl::onStarted() {
    arenaTeam::formFirst();
    openDoors();
    for (PvpUserCtrl* const user : opponents)
        user->onFight([this](const RankData& data) { Challenge(data); });
    hideUsers();
    showTime("");
    nobody->setActive(false);
    redrawWithSave(*this, &PanelPvpCtrl::redraw);
    every(1.0f, [this] { RefreshTime(); });
    // Comes last, when the handlers are set and the cells are hidden, so that the reply finds the
    // hall ready.
    RequestUsers(true);
}

void PanelPvpCtrl::openDoors() {
    // Without a reply so far the leaders are wanted too. Later a refresh leaves them out, and
    // take() carries the old ones over.
    btnRefresh->onClick([this] { RequestUsers(!userResp); });
    btnDaily->onClick([this] { ClaimDaily(); });
    btnAdd->onClick([] { open(panels::arenaCoupons); });
    btnTeam->onClick([] { open(panels::arenaTeam); });
    btnShop->onClick([] { open(panels::arenaShop); });
    btnLog->onClick([] { open(panels::arenaLog); });
    btnPass->onClick([] { open(panels::passes); });
    btnRanking->onClick([] { open(panels::rankingOf, boards::Arena); });
}

void PanelPvpCtrl::redraw() {
    btnDaily->object().setActive(!SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::arenaReward));
}

// ---- who is there ----

void PanelPvpCtrl::RequestUsers(bool needTop) {
    // The exchange hands back the old value: while one request is under way, a second is dropped,
    // not queued, and its needTop is lost with it.
    if (std::exchange(isRequestingServer, true)) return;
    ServerMng::Instance().ReqPvpUser(needTop, {this, [this](const PvpUserResp& reply) { take(reply); }},
                                     {this, [this] { missed(); }});
}

void PanelPvpCtrl::missed() {
    isRequestingServer = false;
    nobody->setActive(!userResp);
    if (userResp) Util::ShowTip(tips::noConnection);  // those from before still stand there
}

void PanelPvpCtrl::take(const PvpUserResp& reply) {
    if (!reply.isFine()) {
        Log::error("pvpuser: " + reply.err);
        // A refusal counts as no answer. It leaves before userResp is touched, so the older users
        // are kept.
        return missed();
    }
    // Has to be cleared before RefreshTime() below, which may ask again at once if the season in
    // the reply is already over.
    isRequestingServer = false;
    nobody->setActive(false);
    std::vector<RankData> top = reply.top;
    // An empty list is taken to mean that no leaders were sent. The old ones must be moved out
    // first, since the next assignment overwrites them.
    if (top.empty() && userResp) top = std::move(userResp->top);  // they were not asked for
    userResp = reply;
    userResp->top = std::move(top);
    // The clock goes before the cells: it brings canFight up to date, and showUsers() passes that
    // on to the opponents.
    RefreshTime();
    showUsers();
}

// Places come from outside: whom there is no room for stays away.
void PanelPvpCtrl::showUsers() {
    // Clears the cells of the reply before, or a place that is now vacant would go on showing its
    // old holder.
    hideUsers();
    for (const RankData& data : userResp->top) {
        if (data.Rank < 1 || data.Rank > static_cast<int>(leaders.size())) continue;
        // Places count from 1 and the array from 0: place 3 stands in leaders[2].
        PvpUserCtrl& leader = *leaders[data.Rank - 1];
        leader.object().setActive(true);
        leader.Init(data, false, data.Rank != 3);
    }
    // With two opponents in the reply the third cell stays hidden; a fourth opponent would be left
    // out.
    for (std::size_t i = 0; i < std::min(opponents.size(), userResp->other.size()); ++i) {
        opponents[i]->object().setActive(true);
        opponents[i]->Init(userResp->other[i], canFight, i == 1);
    }
    ownPlace->setText(userResp->rank > 0 ? LocalLanguage::GetTipsFormat(tips::arenaPlace, userResp->rank)
                                         : "");
}

void PanelPvpCtrl::hideUsers() {
    for (PvpUserCtrl* const user : leaders) user->object().setActive(false);
    for (PvpUserCtrl* const user : opponents) user->object().setActive(false);
}

// ---- the season: fights, then results, then the next one ----

void PanelPvpCtrl::RefreshTime() {
    // Without a reply there are no days to compare with, and a time of 0 or less is treated as no
    // time at all.
    if (!userResp || TimeMng::Now() <= 0) return;
    const PvPDays& days = userResp->days;
    const std::int64_t now = TimeMng::Now();
    // Keeps the former answer in couldFight. With Starttime 100 and Showtime 200, canFight is true
    // at 199; at 200 it is false while couldFight is still true, which marks the close of the
    // fights.
    const bool couldFight = std::exchange(canFight, days.Starttime <= now && now < days.Showtime);
    btnRefresh->object().setActive(canFight);
    if (canFight) return showTime(tips::fightsEnd, days.Showtime);
    if (now < days.Starttime) {
        Log::errorOnce(fmt::format("时间异常，now: {}, startTime:{}, showTime:{}, endTime:{}", now,
                                   days.Starttime, days.Showtime, days.Endtime));
        return showTime("");
    }
    if (now < days.Endtime) {
        showTime(tips::resultsEnd, days.Endtime);
        // Asks once, on the tick that closes the fights. By the next tick couldFight is false as
        // well, so the results phase brings no stream of requests.
        if (couldFight) RequestUsers(true);
        return;
    }
    // A server that still names the old season is left in peace for a while.
    if (askedFor == days.Endtime && now < askAgainAt) return;
    // Noted before the request, as the reply comes back here through take(). With the same Endtime
    // it then stops at the check above for 30 seconds; a different Endtime is not held back.
    askedFor = days.Endtime;
    askAgainAt = now + secondsUntilAskedAgain;
    RequestUsers(true);
}

void PanelPvpCtrl::showTime(int tip, std::int64_t until) {
    const int left = static_cast<int>(until - TimeMng::Now());
    showTime(LocalLanguage::GetTipsFormat(tip, TimeMng::FormatTimeAuto(left)));
}

void PanelPvpCtrl::showTime(const std::string& words) {
    // Hides the parent along with the words, so no empty frame is left standing.
    timer->object().parent()->setActive(!words.empty());
    timer->setText(words);
}

// ---- coupons and fights ----

void PanelPvpCtrl::ClaimDaily() {
    const BattlebaseTable* const rules = ExcelDB::Instance().BattlebaseTable(1);
    if (!rules || SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::arenaReward)) return;
    // Set before the coupons are handed out, so that a second tap ends at the check above.
    SettingMng::SetFlag(settings::dayFlags, settings::dayFlag::arenaReward, true);
    const int count = SettingMng::GetIapCount(vipOffer) > 0 ? rules->Vipnum : rules->Normalnum;
    GameMng::ShowRewardPanel(rewards::text(items::arenaCoupon, count), sources::arenaCoupon);
}

void PanelPvpCtrl::Challenge(const RankData& opponent) {
    arenaTeam::formFirst();  // who has just sent all away would pay for nothing
    if (ItemMng::ItemCount(items::arenaCoupon) > 0) {
        // The coupon is only looked for here, not taken. `opponent` is captured by value, because
        // the reference need not last until the answer comes.
        return ServerMng::Instance().ReqUserData(opponent.UserData.Uid,
                                                 {this, [this, opponent] { fight(opponent); }},
                                                 {noOwner, [] { Util::ShowTip(tips::noConnection); }});
    }
    // Without a coupon there are two ways: if the daily gift is already claimed, the coupon panel
    // opens; otherwise a hand points to the button that gives it.
    if (SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::arenaReward))
        return open(panels::arenaCoupons);
    GameMng::ShowHand(*btnDaily->find<UiRect>(), panels::arena.order + 3);  // they lie there
}

void PanelPvpCtrl::fight(const RankData& opponent) {
    if (GameMng::IsShowingLoading()) return;  // two taps are one fight
    // Registered without an owner, so it relies on nothing of the panel: the opponent is a copy,
    // and the panel sits behind a Ref that is tested before use.
    const auto begin = [opponent, panel = Ref<PanelPvpCtrl>(this)](const JsonCommonData& reply) {
        GameMng::HideLoading();
        if (!reply.isFine()) {  // he has left his place, or the hall has closed
            Log::error("pvpfight: " + reply.err);
            if (panel) panel->RequestUsers(true);
            return;
        }
        // Paid after the server has said yes, so a refusal or a lost connection costs no coupon.
        ItemMng::AddItem(items::arenaCoupon, -1, sources::arenaCoupon, false);
        PvpSceneCtrl::choose(opponent.UserData, opponent.Rank);
        Fight{Fight::Debate}.setOut();
    };
    // Has to take the loading screen away just as `begin` does, or the check at the top of fight()
    // would turn down later challenges.
    const auto fail = [] {
        GameMng::HideLoading();
        Util::ShowTip(tips::noConnection);
    };
    GameMng::ShowLoadinguiPanel();
    ServerMng::Instance().ReqPvpFight(opponent.Rank, {noOwner, begin}, {noOwner, fail});
}
