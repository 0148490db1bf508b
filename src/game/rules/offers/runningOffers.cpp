/*
 * Tells which timed offers are running and opens one by itself at a quiet moment. The end is not
 * stored but worked out from the start in the settings, and an offer runs only while it is also
 * its turn. afterABreath() blocks input and starts a routine that waits until no panel is in the
 * way; several such routines keep apart through openedLast.
 */
#include "game/rules/offers/runningOffers.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/object/World.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/offers.h"
#include "game/core/names/settings/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/firstHour.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
struct Running {
    int offer, start;
    int bought = 0;  // 0: its delivery ends it
};
// In the order of Kind, as factsOf() picks by position. Rerolls and Sweets share one start
// setting, so starting one starts the other, yet each has its own mark for being bought.
constexpr std::array<Running, runningOffers::kinds> all{
    {{offers::goldDraws, settings::triggerOfferStart(0), settings::goldDrawOffer},
     {offers::gemDraws, settings::triggerOfferStart(1), settings::gemDrawOffer},
     {offers::rerolls, settings::triggerOfferStart(2), settings::rerollOffer},
     {offers::sweets, settings::triggerOfferStart(2), settings::shortageOffer},
     {offers::failure, settings::failureOffer},
     {offers::failureAgain, settings::failureOfferAgain}}};

// A kind out of range gets the nearest row, so the array is never read outside its bounds.
const Running& factsOf(int kind) { return all[std::clamp(kind, 0, runningOffers::kinds - 1)]; }

// After a defeat the smaller one comes first, and once only.
bool isItsTurn(int kind) {
    if (kind < runningOffers::Defeat) return SettingMng::Get(factsOf(kind).bought) == 0;
    // Of the two defeat offers exactly one has its turn: Defeat while its count is 0, DefeatAgain
    // from the first purchase on.
    return (kind == runningOffers::DefeatAgain) == (SettingMng::GetIapCount(offers::failure) > 0);
}

PlayerValue<double> openedLast;

Routine openInTurn(Ref<Object> scene, std::function<void()> open) {
    constexpr float breath = 0.6f;
    constexpr int freeFrames = 5;
    co_await waitRealSeconds(breath);
    if (!scene) co_return;
    GameMng::RemoveBlock();
    // Whoever closes may open the next one himself, and what opens takes a moment until it is there.
    const auto now = [] { return World::current().realSeconds(); };
    // Five free frames in a row are needed. A panel, or another opening less than 0.6 seconds ago,
    // sets the count back to 0, so a short gap between two panels is not enough.
    for (int free = 0; scene && free < freeFrames; co_await nextFrame())
        free = GameMng::GetPanel("") || std::abs(now() - *openedLast) < breath ? 0 : free + 1;
    // The scene may have gone during the wait, and then nothing may open over the next one.
    if (!scene) co_return;
    // Noted before opening, so that other waiting routines start their count again.
    openedLast = now();
    open();
}
}  // namespace

int runningOffers::offerOf(int kind) { return factsOf(kind).offer; }
int runningOffers::startOf(int kind) { return factsOf(kind).start; }
int runningOffers::endOf(int kind) { return SettingMng::Get(factsOf(kind).start) + offers::runningSeconds; }

bool runningOffers::isRunning(int kind) {
    return TimeMng::Now() > 0 && endOf(kind) > TimeMng::Now() && isItsTurn(kind);
}

bool runningOffers::mayOpenByItself() {
    return mayAskForMoney() && UnlockFuncMng::isOpen(UnlockFuncIdx::TriggerGoodGift) && TimeMng::Now() > 0 &&
           TimeMng::Now() >= SettingMng::Get(settings::nextOfferByItself);
}

// Blocks further ones until the next change of day, whichever kind was opened.
void runningOffers::noteOpenedByItself() { SettingMng::Set(settings::nextOfferByItself, TimeMng::NextDay()); }

void runningOffers::afterABreath(std::function<void()> open) {
    GameMng::ShowBlock();
    GameMng::Instance().start(openInTurn(Ref<Object>(&sceneRoot()), std::move(open)));
}
