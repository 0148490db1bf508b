/*
 * Splits a text of rewards at its commas and fills one cell for each entry, using the cells of the
 * last call again.
 */
#include "game/ui/parts/RewardRow.h"

#include "engine/base/lists.h"
#include "game/core/tour/marks.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/copies.h"

COMPONENT(RewardRow);

void RewardRow::show(std::string_view rewards, bool areTaken) {
    showCopies<AwardItemView>(object(), *reward, split(rewards, ','),
                              [areTaken](AwardItemView& cell, std::string_view entry) {
                                  cell.InitWithString(entry);
                                  // Set in both cases, since a cell that is used again may still
                                  // carry the mark from before.
                                  showMark(cell.object(), Mark::Taken, areTaken);
                              });
}
