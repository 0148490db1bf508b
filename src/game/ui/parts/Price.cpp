/*
 * Tells which prices are dear: money in any case, things only if their item is listed, adverts and
 * free ones never.
 */
#include "game/ui/parts/Price.h"

#include <algorithm>
#include <array>

#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/tickets.h"

bool Price::isDear() const {
    constexpr std::array dear{items::diamonds,         items::treasureKey,   items::normalDrawTicket,
                              items::goldDrawTicket,   items::gemDrawTicket, items::dragonSweet,
                              items::limitedDrawTicket};
    // The list counts for Things alone, since an id means something else for Money.
    return kind == Money || (kind == Things && std::ranges::count(dear, id) > 0);
}
