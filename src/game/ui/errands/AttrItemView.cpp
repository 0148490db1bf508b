/*
 * Shows a lasting gift, read from its text, as an icon and an amount, and hides itself when there
 * is none.
 */
#include "game/ui/errands/AttrItemView.h"

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/player/rewards.h"
#include "game/rules/offers/lastingGift.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"

COMPONENT(AttrItemView);

void AttrItemView::Init(std::string_view attrStr) {
    const std::vector<rewards::Entry> entries = rewards::read(attrStr);
    // Only the first entry counts. An empty text yields zeros in place of reading from an empty
    // list.
    const LastingGift gift(entries.empty() ? 0 : entries.front().number(0),
                           entries.empty() ? 0 : entries.front().number(1));
    object().setActive(gift.attribute > 0);
    if (gift.attribute == 0) return;
    imgIcon->setPicture(gift.icon);
    count->setText(gift.value);
    Button& button = *find<Button>();
    // The gift is captured by value, since the local one is gone by the time of a tap. The button
    // lives on this same object, so a reference to it will do.
    button.onClick([&button, gift] {
        if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(button.rect()))
            note->initText(gift.name, gift.words());
    });
}
