/*
 * Fills a card from one set of facts and hides the countdown when there is no end. The price and
 * the ground are left to the owner, who reaches them through button() and behind().
 */
#include "game/ui/parts/offers/OfferCard.h"

#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"

COMPONENT(OfferCard);

void OfferCard::show(const Facts& facts) {
    thing->setPicture(facts.picture);
    title->setText(facts.title);
    words->setText(facts.words);
    rewards->show(facts.rewards);
    ends->object().setActive(facts.ends > 0);
    if (facts.ends > 0) ends->until(facts.ends);
}
