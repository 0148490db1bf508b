/*
 * Fills one row with a value and what it becomes; an empty next means the highest level, where a
 * hint takes the place of the present value and that value moves to the other side.
 */
#include "game/ui/parts/AttrRow.h"

#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/tips.h"

COMPONENT(AttrRow);

void AttrRow::show(const Facts& facts) {
    const bool isHighest = facts.next.empty();
    icon->setPicture(facts.icon);
    label->setText(facts.label);
    now->setStyle(isHighest ? "hint" : "before");
    now->setText(isHighest ? LocalLanguage::GetTips(tips::highestLevel) : facts.now);
    // Without a present value the arrow would start from nothing.
    arrow->setActive(!isHighest && !facts.now.empty());
    next->setStyle(isHighest ? "reached" : "gain");
    next->setText(isHighest ? facts.now : facts.next);
    gain->object().setActive(!facts.gain.empty());
    gain->setText(facts.gain);
}
