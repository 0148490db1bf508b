/*
 * Turns a text with pairs of numbers into a row of chips, each with the icon of an element and a
 * percentage. The row is built from nothing each time and hides itself if the text is empty.
 */
#include "game/ui/parts/growth/ResistanceView.h"

#include <cstdlib>

#include "engine/base/lists.h"
#include "engine/template/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/icons.h"

COMPONENT(ResistanceView);

// The old chips must go at once, as the loop takes the first child until there is none. If they
// only went later, it would not end.
void ResistanceView::Init(std::string_view enemyResistance) {
    while (Object* const old = object().child(0)) destroyNow(old);
    object().setActive(!enemyResistance.empty());
    for (const std::vector<double>& row : numberRows(enemyResistance, 2)) {
        const int element = attributes::elementOfResistance(static_cast<int>(row[0]));
        const int less = static_cast<int>(row[1]);
        // The second number of a pair picks the template: above 0 the damage is resisted,
        // otherwise feared.
        Object& chip = (less > 0 ? resisted : feared)->create(&object());
        chip.findInChildren<Image>(true)->setPicture(
            AssetMng::LoadIcon(std::to_string(element), icons::damage));
        // The sign is set by hand and the number goes in without its own: 20 becomes "-20" and -30
        // becomes "+30", before the percent is added.
        chip.findInChildren<Text>(true)->setText(
            localNumbers::percent((less > 0 ? "-" : "+") + std::to_string(std::abs(less))));
    }
}
