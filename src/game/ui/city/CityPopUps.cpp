#include "game/ui/city/CityPopUps.h"

#include <algorithm>
#include <array>

#include "engine/storage/KeyValueStore.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/night/TMJsonRecord.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/battle/stage/JsonRecord.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/events/city.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/materials.h"
#include "game/core/names/offers.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/battles.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/towers.h"
#include "game/core/panels/orders.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/firstHour.h"
#include "game/player/rewards.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/rules/offers/parcels.h"
#include "game/rules/offers/piggyBank.h"
#include "game/rules/offers/runningOffers.h"
#include "game/rules/offers/stagePacks.h"
#include "game/rules/offers/welcomeGifts.h"
#include "game/rules/stages.h"
#include "game/rules/tasks/signIns.h"
#include "game/ui/city/BtnLevelCtrl.h"
#include "game/ui/city/MainCityCtrl.h"
#include "game/ui/city/doorShelf.h"
#include "game/ui/city/stageFacts.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/followWay.h"

namespace {
constexpr int beginnerOrder = 10;  // so far a defeat brings advice
constexpr int mostDefeats = 3;     // today, for an offer
constexpr int failureOffersToBuy = 3;
constexpr int helpGiftGuide = 18;
constexpr int helpUntilStage = 4;
constexpr int firstRechargeShowings = 3;  // on this device
constexpr std::string_view rechargeCounter = "propScCount";
constexpr int eachIsNew = 0;  // in place of a flag of settings::openedOffer

// What the player has been shown.
struct Greetings {
    bool signIn = false;
    bool city = false;  // since the game began
    // ---- since the last battle ----
    bool something = false, offers = false, advice = false, nextStage = false, arrival = false;
    bool defeatOffer = false;  // has begun and not opened yet
    bool hasJustCome = false;  // from the start of the game
    bool isReading = false;    // or upgrading: nothing falls into that
};
Greetings& shown() { return Player::part<Greetings>(); }

void askToGoOn(OwnedCall<> goOn, OwnedCall<> drop) {
    GameMng::ShowMsgBoxPanel(MsgBoxType::Warning, LocalLanguage::GetTips(tips::resumeBattle),
                             LocalLanguage::GetTips(tips::resume), std::move(goOn), orders::messageBox,
                             LocalLanguage::GetTips(tips::dropBattle), std::move(drop));
}

bool offerUnfinishedBattle() {
    if (const std::optional<JsonRecord> left = JsonRecord::saved()) {
        askToGoOn({noOwner, [fight = left->fight()] { fight.setOut(); }},
                  {noOwner, [] { CacheUserData::UpdateGameData(""); }});
        return true;
    }
    const std::optional<TMJsonRecord> night = TMJsonRecord::saved();
    if (!night) return false;
    askToGoOn({noOwner, [stage = night->stage] { Fight::night(stage).setOut(); }},
              {noOwner, [] { CacheUserData::UpdateTMGameData(""); }});
    return true;
}

bool greet(const Panel<>& panel, bool (*isDue)()) {
    if (!isDue()) return false;
    open(panel);
    return true;
}

bool isFromRoad() { return BaseGameCtrl::LastFightEntry == Fight::Road; }

bool isOnMap() {
    const MainCityCtrl* const city = findInScene<MainCityCtrl>();
    return !city || city->isOnMap();
}

bool isBusy() {
    const MainCityCtrl* const city = findInScene<MainCityCtrl>();
    return GameMng::GetPanel("") || (city && !city->isOutOfDoors());
}

// The first gear comes to Wren after the first stage, unless he has fetched it from the store.
bool bringFirstGear() {
    if (SettingMng::Get(settings::highestStageOrder) < 1 || !parcels::isPresent(parcels::Gold)) return false;
    open(panels::drawEffect, parcels::Gold, parcels::openPresent(parcels::Gold), false, false);
    return true;
}

// A player who wants to go on hears of one thing between two battles. The others have time, and all of them
// have after a defeat.
bool tellSomething() {
    if (shown().something || GameMng::IsBackFromFail) return false;
    GuideMng& guide = GuideMng::Instance();
    return shown().something =
               bringFirstGear() || guide.CheckUnlock() || guide.CheckGuide(false) || guide.CheckGuide(true);
}

// One a day, and none that he has seen.
bool offer(const Panel<>& panel, int flag, bool (*isDue)()) {
    if (flag != eachIsNew && SettingMng::GetFlag(settings::openedByThemselves, flag)) return false;
    if (!isDue()) return false;
    runningOffers::noteOpenedByItself();
    if (flag != eachIsNew) SettingMng::SetFlag(settings::openedByThemselves, flag, true);
    open(panel);
    return true;
}

// ---- each of these counts as shown once it has said yes ----

bool isDailyDue() {
    if (!DailyLimitMng::isOpenNow() || !DailyLimitMng::IsShowDaily()) return false;
    DailyLimitMng::SetHasShow();
    return true;
}

// Whoever comes from a battle has a result to look at.
bool isSignInDue() {
    if (shown().isReading || GameMng::IsBackFromSucc || GameMng::IsBackFromFail ||
        !UnlockFuncMng::isOpen(UnlockFuncIdx::SignIn))
        return false;
    return signIns::isDue() && !std::exchange(shown().signIn, true);
}

bool isFirstRechargeDue() {
    KeyValueStore& store = KeyValueStore::instance();
    const int times = store.number(rechargeCounter);
    if (times >= firstRechargeShowings || StatMng::Get(stats::offersBought, Total) > 0 ||
        !welcomeGifts::isOnSale() || !UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Shouchong))
        return false;
    store.set(rechargeCounter, times + 1);
    return true;
}

// Something to wear for beginners who have lost, unless they are about to help themselves.
bool isHelpGiftDue() {
    return GameMng::IsBackFromFail && !shown().isReading && BaseGameCtrl::LastFightEntry == Fight::Road &&
           SettingMng::Get(settings::highestStage) <= helpUntilStage &&
           !SettingMng::GetFlag(settings::lastingFlags, settings::lastingFlag::helpGift);
}

// It runs from the defeat on, whether it opens by itself or not.
bool startFailureOffer() {
    const int bought = SettingMng::GetIapCount(offers::failure);
    if (!mayAskForMoney() || bought >= failureOffersToBuy ||
        StatMng::Get(stats::battlesLost, Day) > mostDefeats)
        return false;
    SettingMng::Set(bought == 0 ? settings::failureOffer : settings::failureOfferAgain, TimeMng::Now());
    GameMng::CheckGiftChange();
    fire(events::offersChanged);
    return true;
}

bool isFailureOfferDue() { return std::exchange(shown().defeatOffer, false); }

bool isStartedOfferDue() {
    constexpr std::array kinds{runningOffers::GoldParcels, runningOffers::JewelParcels,
                               runningOffers::Rerolls, runningOffers::Sweets};
    return std::exchange(*runningOffers::isUnseen, false) &&
           std::ranges::any_of(kinds, runningOffers::isRunning);
}

bool isPiggyBankDue() {
    const IapTable* const bank = GameMng::currentPiggyBank();
    return bank && UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Cunqianguan) &&
           SettingMng::GetIapCount(bank->Id) == 0 && piggyBank::isFull(*bank);
}

// Whoever has followed the advice below the defeat is elsewhere already.
bool isAdviceDue() {
    if (!GameMng::IsBackFromFail || !isOnMap() || std::exchange(shown().advice, true)) return false;
    const int times = CacheUserData::FailTipsDaily();
    if (times > 0 || SettingMng::Get(settings::highestStageOrder) > beginnerOrder) return false;
    CacheUserData::UpdateFailTipsDaily(times + 1);
    return true;
}

// The boss of a region has left his luggage as he fell.
bool isStagePackDue() {
    const StageTable* const stage = stagePacks::ofLastRegion();
    if (!stage || CacheUserData::StageSuggest() >= stage->Id ||
        SettingMng::Get(settings::stagePackBought(stage->Id)) > 0)
        return false;
    CacheUserData::UpdateStageSuggest(stage->Id);
    return true;
}

// A price never comes under a finger that is on its way elsewhere: it opens before the player can begin
// anything, or stays behind its door. Only a battle leads to one: where a region has ended he looks around,
// and after a defeat he wants to be stronger. After other victories the next stage has been promised.
bool openOffer() {
    if (std::exchange(shown().offers, true) || shown().isReading || !runningOffers::mayOpenByItself())
        return false;
    if (stageFacts::hasReachedRegion())
        return offer(panels::stageAdvice, eachIsNew, isStagePackDue) ||
               offer(panels::piggyBank, settings::openedOffer::piggyBank, isPiggyBankDue) ||
               offer(panels::dailyGifts, settings::openedOffer::daily, isDailyDue);
    return GameMng::IsBackFromFail &&
           (offer(panels::firstRecharge, settings::openedOffer::welcome, isFirstRechargeDue) ||
            offer(panels::defeatOffer, settings::openedOffer::defeat, isFailureOfferDue) ||
            offer(panels::triggerOffer, settings::openedOffer::started, isStartedOfferDue) ||
            offer(panels::dailyGifts, settings::openedOffer::daily, isDailyDue));
}

// The one after that on the road. Errands are done once.
const StageTable* stageAfter(const StageTable& won) {
    const int reached = SettingMng::Get(settings::highestStageOrder);
    const StageTable* next = GameMng::GetStageByOrder(std::min(won.Order, reached) + 1);
    while (next && errands::isBesideRoad(next->Id) && next->Order <= reached) {
        next = GameMng::GetStageByOrder(next->Order + 1);
    }
    return next;
}

// The one after a victory, and after a defeat the same again.
const StageTable* nextToPlay() {
    const StageTable* const fought = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    if (!fought || GameMng::IsBackFromFail) return fought;
    const bool isMapNew = SettingMng::Get(settings::highestStageOrder) < 1;  // then he looks at it first
    return GameMng::IsBackFromSucc && !isMapNew ? stageAfter(*fought) : nullptr;
}

// The button that he has pressed promises it. Whoever has gone elsewhere first finds the stage on the map:
// later nothing opens over it by itself.
bool showNextStage() {
    const bool isFromBattle = GameMng::IsBackFromSucc || GameMng::IsBackFromFail;
    if (!isFromBattle || !isFromRoad() || std::exchange(shown().nextStage, true)) return false;
    if (GameMng::IsBackFromFail && !isOnMap()) fire(events::guideToMap);  // he has put on the gift
    const StageTable* const next = isOnMap() ? nextToPlay() : nullptr;
    if (!next) return false;
    if (stageFacts::hasReachedRegion()) return true;  // he looks around first
    runningOffers::afterABreath([next] {
        if (isOnMap()) BtnLevelCtrl::show(*next);
    });
    return true;
}

// After the last victory a stage is marked as new that there is none of: then he reads how the story ends.
bool hasStoryEnded() {
    const int next = SettingMng::Get(settings::highestStageOrder) + 1;
    if (SettingMng::Get(settings::newStageOrder) != next || GameMng::GetStageByOrder(next)) return false;
    SettingMng::Add(settings::newStageOrder, 1);
    return true;
}

// Where another country begins, the map shows it first, and says when it has.
bool looksAtNewRegion() {
    return isOnMap() && stageFacts::hasReachedRegion() && !std::exchange(shown().arrival, true);
}

// Siskin asks for fewer bricks than he did: who has learnt from him before chooses again.
bool giveBackBricks() {
    const int bricks = TowerMng::ReturnTechs();
    if (bricks > 0)
        GameMng::ShowRewardPanel(rewards::text(items::techStone, bricks), sources::techReturned, {},
                                 orders::popUp, LocalLanguage::GetTips(tips::cheaperIdeas));
    return bricks > 0;
}

bool explainHelpGift() {
    if (!std::exchange(*GameMng::IsBackWithGift, false)) return false;
    GuideMng::Instance().StartGuide(helpGiftGuide);
    return GuideMng::IsGuiding;
}
}  // namespace

void CityPopUps::begin() {
    GameMng::OnCreateRole();  // if he has come this far without a step
    Greetings& now = shown();
    now.something = now.advice = now.arrival = false;
    now.offers = GuideMng::IsGuiding;  // whoever is led somewhere has begun something
    // The list that opens after other battles forgets it, and whoever grows first is led back there.
    now.nextStage = !isFromRoad() || isLedInCity();
    now.hasJustCome = !std::exchange(now.city, true) && !GameMng::IsBackFromSucc && !GameMng::IsBackFromFail;
    now.defeatOffer = GameMng::IsBackFromFail && startFailureOffer();
    if (!now.hasJustCome) return greetFirst();
    runningOffers::afterABreath(&CityPopUps::greetFirst);  // he sees the map before anything lies on it
}

void CityPopUps::greetFirst() {
    if (giveBackBricks() || GameMng::GiveKeptRewards()) {  // the others follow when he has seen it
        Config::hasCheckPop = Config::hasCheckPop || shown().hasJustCome;
        return;
    }
    // Else the list opens from which he has set out, or what he has asked for after a defeat.
    showNext(!isOnMap() || isLedInCity());
}

// Whoever chooses a door is not disturbed: they come when he has been there.
void CityPopUps::CheckPopUp() {
    if (!isAnyShelfOpen()) showNext(isBusy());
}

void CityPopUps::showNext(bool isReading) {
    if (Config::hasCheckPop || GuideMng::IsGuiding) return;
    shown().isReading = isReading;
    if (offerUnfinishedBattle()) return;
    const bool hasShown = GameMng::CheckProfit() || looksAtNewRegion() ||
                          greet(panels::lastPage, hasStoryEnded) || openOffer() || tellSomething() ||
                          greet(panels::signIn, isSignInDue) || greet(panels::helpGift, isHelpGiftDue) ||
                          explainHelpGift() || showNextStage() || greet(panels::skillAdvice, isAdviceDue);
    // One thing is enough for whoever has just come: the others wait behind their doors.
    if (hasShown ? !shown().hasJustCome : isReading) return;
    GameMng::IsBackFromFail = GameMng::IsBackFromSucc = false;
    Config::hasCheckPop = true;
}
