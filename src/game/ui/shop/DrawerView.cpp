/*
 * Shows a drawer either open or shut, and fills in the thing and the colour behind it only while
 * it is open.
 */
#include "game/ui/shop/DrawerView.h"

#include "engine/template/Theme.h"
#include "engine/ui/Image.h"
#include "game/rules/parts/AwardItemView.h"

COMPONENT(DrawerView);

void DrawerView::show(std::string_view reward, bool isTaken) {
    shown->setActive(!isTaken);
    shut->setActive(isTaken);
    if (isTaken) return;
    thing->InitWithString(reward);
    const std::vector<rewards::Entry> entries = rewards::read(reward);
    // A single thing gets its "1" written out. This has to follow InitWithString, which fills the
    // view.
    if (!entries.empty() && entries.front().number(1, 1) == 1) thing->SetCount("1");
    // The quality is known only after InitWithString. Quality 3 asks for the colour "field3", and
    // the theme must have it, as the result is read at once.
    lining->setColor(*Theme::color("field" + std::to_string(thing->quality())));
}

void DrawerView::choose(bool isChosen) { frame->setActive(isChosen); }
