/*
 * Builds one fixed chain of free gifts, adverts and offers, and lets the player move along it one
 * step at a time. A bit per step in the relayGifts setting records what is done, and the first
 * step without its bit is the one that is open. take() hands out gifts and sets their bits, but
 * leaves offers alone.
 */
#include "game/rules/offers/relayGifts.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/offers.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/sources/shop.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

using relayGifts::Step;

namespace {
constexpr int firstGift = 75, firstOfferFlag = 20, lastOfferFlag = 27;

std::vector<Step> makeSteps() {
    std::vector<Step> steps{
        {Step::Free, firstGift}, {Step::Advert, firstGift + 1}, {Step::Free, firstGift + 2}};
    int gift = firstGift + 3;
    // Eight rounds of three steps: the first is offer 20 with gifts 78 and 79, the last offer 27
    // with 92 and 93. With the three at the start that makes 27 steps.
    for (int flag = firstOfferFlag; flag <= lastOfferFlag; ++flag) {
        steps.push_back({Step::Offer, offers::relay(flag)});
        steps.push_back({Step::Free, gift++});
        steps.push_back({Step::Advert, gift++});
    }
    return steps;
}

// Gifts 75 to 93 get flags 1 to 19, and offers keep their own numbers from 20 on. The ranges
// touch, so one more gift would share a flag with the first offer.
int flagOf(const Step& step) {
    return step.kind == Step::Offer ? step.id - offers::relay(0) : step.id - firstGift + 1;
}
}  // namespace

const std::vector<Step>& relayGifts::all() {
    static const std::vector<Step> steps = makeSteps();
    return steps;
}

std::string relayGifts::rewardOf(const Step& step) {
    if (step.kind != Step::Offer) return GameMng::SingleRewardItem(step.id);
    const IapTable* const offer = ExcelDB::Instance().IapTable(step.id);
    return offer ? offer->Item : "";
}

bool relayGifts::isDone(const Step& step) { return SettingMng::GetFlag(settings::relayGifts, flagOf(step)); }

bool relayGifts::CheckGiftUnlock(const Step& step) {
    const auto next = std::ranges::find_if_not(all(), isDone);
    return next != all().end() && next->id == step.id;
}

void relayGifts::take(const Step& step) {
    if (step.kind == Step::Offer || !CheckGiftUnlock(step)) return;
    // The bit is set first, so a repeated tap finds the next step open and not this one.
    SettingMng::SetFlag(settings::relayGifts, flagOf(step), true);
    GameMng::ShowRewardPanel(rewardOf(step), sources::relayGift);
}

RED_DOT(redDots::relayGifts) {
    return std::ranges::any_of(relayGifts::all(), [](const Step& step) {
        // An advert or an offer as the open step lights no dot.
        return step.kind == Step::Free && relayGifts::CheckGiftUnlock(step);
    });
}
