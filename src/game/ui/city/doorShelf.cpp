/*
 * Folds and unfolds shelves through one shared event: an opener fires it before it shows its own
 * shelf, and the openers wired here listen to it, so a shelf that was open gives way. The shelf
 * unfolded last is remembered for isAnyShelfOpen.
 */
#include "game/ui/city/doorShelf.h"
#include "game/core/names/events/city.h"
#include "game/core/panels/Panel.h"

#include "engine/ui/Button.h"

namespace {
Ref<Object> unfoldedLast;
}

bool isAnyShelfOpen() { return unfoldedLast && unfoldedLast->isActive(); }

void hangDoors(Button& opener, Button& shelf, std::span<Button* const> doors,
               std::function<const Panel<>&(std::size_t door)> panelBehind) {
    const auto fold = [&shelf] { shelf.object().setActive(false); };
    opener.onClick([&shelf] {
        // Read before the event, which folds this shelf as well. Read afterwards it would always
        // say "unfold", and a second tap on the opener could not close the shelf.
        const bool unfolds = !shelf.object().isSelfActive();
        fire(events::shelvesFold);
        shelf.object().setActive(unfolds);
        unfoldedLast = &shelf.object();
    });
    opener.listen(events::shelvesFold, fold);
    shelf.onClick(fold);
    for (std::size_t i = 0; i < doors.size(); ++i) {
        // panelBehind is asked once, while wiring. Only a reference to its panel is kept, so the
        // panel must outlive the door.
        doors[i]->onClick([fold, &panel = panelBehind(i)] {
            fold();
            open(panel);
        });
    }
}
