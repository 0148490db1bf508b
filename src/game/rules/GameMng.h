#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/core/PoolMng.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/ServerMng.h"

struct IapTable;
struct OfferOrder;
struct StageTable;

// How an offer is shown.
struct ShopIapInfo {
    std::string name;
    std::string priceString;
    int cents = 0;  // of the tables' own money, whatever priceString is in
    float price() const { return static_cast<float>(cents) / 100.0f; }
};

// The panels, and the rules that the whole game shares. Callers write GameMng:: for both.
class GameMng : public PanelMng, public MonoSingleton<GameMng> {
public:
    // ---- set by battles and panels, read by the city ----
    static inline PlayerValue<bool> IsBackFromFail, IsBackFromSucc, IsBackWithGift;
    static inline PlayerValue<int> PackageType;  // which of the hero's bags is open: names/bags.h
    static inline std::string HuodongString;     // the publisher's events, as JSON; empty: none

    static bool InPvp() { return PoolMng::battle.is(Fight::Debate); }

    // ---- rewards ----
    // Grants at once all that the text names (see player/rewards.h), then shows it. `src` is one of
    // names/sources.h. `cb` runs once: as the panel opens, or instead of it.
    static void ShowRewardPanel(std::string_view rewardItems, int src, OwnedCall<> cb = {},
                                std::optional<int> sortingOrder = {}, std::string title = {});
    static std::string SingleRewardItem(int id);  // what SingleRewardTable holds there
    // Fuses all common equipment of which there are three alike, and answers with what has come, to be shown:
    // the player has it already. Without `doAct` nothing changes, and the first one is enough.
    static std::vector<std::string> doQuickFusion(bool doAct);
    // A line for the server's log of what came and went. It tells other players of what is rare.
    static void LogDataChange(int src, int kind, const std::string& what, int count);
    static void CheckSendDataChangeLog();

    // ---- adverts ----
    static bool IsAdsReady(bool isInGame);  // not too many today; battles don't count
    // Ends in exactly one of the two: with the reward that is due, or without. `adSrc` says who asks,
    // isRecord counts it for today.
    static void WatchAds(OwnedCall<> cb, std::string_view adSrc, bool checkDaily, bool isRecord,
                         OwnedCall<> failCb = {});
    static void CheckMonthCardShow();  // offers a month without adverts, once a day

    // ---- offers: rows of IapTable ----
    static ShopIapInfo IapInfo(int iapId);
    // A sum of the tables' own money, in that of the language.
    static std::string moneyText(int cents);
    static std::string GetIapName(int iapId) { return IapInfo(iapId).name; }
    // Pays, then delivers and shows it; events::offerBought follows. Nothing happens when the player gives
    // up.
    static void IapBuy(int iapId);
    static inline PlayerValue<int> BuyingStage;  // set before: whose pack it is
    // Delivers it without paying, and answers with the rewards in it. They are granted with `show`; else that
    // is up to the caller.
    static std::string IapBuyConfirm(int iapId, bool show);
    static std::string deliverOrder(const OfferOrder& order, bool show);  // one that is paid
    static bool IsMonthCardValid();
    static bool GiveKeptRewards();  // what could not be given before; false: nothing
    static bool CheckProfit();      // grants what owned cards have to pay; whether there was anything
    static const IapTable* currentPiggyBank();  // the first that nobody has emptied; none after the last
    static int GetActiveCunqianguanAddCount();  // diamonds that a battle puts into the piggy bank

    // ---- offers that run for three hours ----
    // Their kinds, see runningOffers.h.
    static const std::vector<int>& GetGiftList() { return *giftList; }
    static void CheckGiftChange();  // looks anew which ones run
    static bool CheckHasGift();
    static int GetGiftMaxTimeId();  // the setting with the start of the one that runs longest; -1: none

    // ---- events: asking also ends them once their time is over ----
    static bool IsLeichongActive();  // rewards for recharging
    static int leichongEnd();        // Unix seconds
    static bool IsMizangActive();    // the hidden treasure
    static bool isMizangOpen();      // only asks
    static void SetLeichongTime(int start, int end);
    static void SetMizangTime(int start, int end);
    static int mizangEnd();          // Unix seconds
    static void IsGuanYingActive();  // begins the next week of the advert wheel

    // ---- days and stages ----
    static void OnCreateRole();  // the player's first day begins, unless he has had it
    static int GetGameDay();     // 1 on that one
    static const StageTable* GetStageByOrder(int order);  // none when the road ends before
    static int GetMapIdx(int stage);
    // What winning the stage of that order opens; 0: nothing.
    static int GetStageUnlockTower(int stageOrder);
    static int GetStageUnlockSkill(int stageOrder);
    static int GetStageUnlockPassiveSkill(int stageOrder);
    static std::string GetResistString(std::string_view enemyResistance);  // "64|20,65|-10" in words

    // ---- fighting power ----
    static std::int64_t GetTotalPower();
    static void RefreshPower();  // sums it up anew, and shows what has been gained
    static int GetDressUpPower();
    // By how much a change would move it. It is made and undone within the call, and nobody hears of it.
    static std::int64_t powerChange(const std::function<void()>& make, const std::function<void()>& undo);

    // ---- clothes ----
    static std::vector<int> GetDressUpReplaceSkillList();  // chosen by the player

    // ---- other players ----
    // Asks or answers, and tells the player how it went.
    static void AddFriend(int uid, ServerMng::FriendStep doType, OwnedCall<> callback = {});
    static void Share();
    static void OpenGoogleReview();
    static void CallUpLv();    // tells the channel of a new level
    static void ReqRefCode();  // unless it is known

    // ---- the way out ----
    static void GoBackStart();  // logs out
    static void SetBan(bool isBan);

    // ---- asked of the rooms above ----
    static inline Question<int()> towerPower{"towerPower"}, dragonPower{"dragonPower"},
        techPower{"techPower"};

private:
    void onInstance() override;
    void onPaused(bool isPaused) override;
    static void InitFb();
    static void ShowBanTip();
    static void ShowPower(std::int64_t currentPower, std::int64_t addPower);
    static void tellPower();
    static std::int64_t sumPower();

    static inline PlayerValue<std::vector<int>> giftList;
    static inline PlayerValue<std::int64_t> TotalPower;   // 0: not yet summed
    static inline PlayerValue<std::int64_t> powerToTell;  // what it was before this frame; 0: as it is now
    bool tellsOfBan = false;                              // as soon as the start scene is there
};
