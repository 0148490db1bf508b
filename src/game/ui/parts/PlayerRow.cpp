/*
 * Fills a row with a player's facts and hides what is untold: the place for rank 0, the strength
 * for power 0.
 */
#include "game/ui/parts/PlayerRow.h"

#include <array>

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/ui/parts/rowLooks.h"

COMPONENT(PlayerRow);

void PlayerRow::show(const Facts& facts) {
    constexpr std::array medals{"icons/first", "icons/second", "icons/third"};
    // Ranks 1 to 3 lead to the entries 0 to 2, so this check must come before the list is read.
    const bool hasMedal = facts.rank > 0 && facts.rank <= static_cast<int>(medals.size());
    setLook(*find<Image>(), facts.isOurs ? RowLook::own : RowLook::plain);
    place->setActive(facts.rank > 0);
    medal->object().setActive(hasMedal);
    if (hasMedal) medal->setPicture(Assets::get<Picture>(medals[facts.rank - 1]));
    // The medal already tells the place; from the fourth on, the number does.
    rank->setText(hasMedal ? "" : std::to_string(facts.rank));
    head->setPicture(facts.face);
    level->setText(std::to_string(facts.level));
    player->setText(facts.name);
    power->setActive(facts.power > 0);
    strength->setText(Util::FormatPower(facts.power));
}
