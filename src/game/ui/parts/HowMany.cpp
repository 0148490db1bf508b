/*
 * Keeps a chosen number between 1 and a limit and switches off the buttons that could not move it.
 */
#include "game/ui/parts/HowMany.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

COMPONENT(HowMany);

void HowMany::onCreated() {
    btnMinus->onClick([this] { choose(chosen - 1); });
    btnAdd->onClick([this] { choose(chosen + 1); });
    btnMax->onClick([this] { choose(most); });
}

void HowMany::choose(int count) {
    chosen = count;
    limit(most);
    // Only the buttons get here; a new limit from outside can lower the number without this call.
    if (changed) changed();
}

void HowMany::limit(int count) {
    most = std::max(count, 1);
    // Needs the line above, as clamp must not get an upper bound below 1.
    chosen = std::clamp(chosen, 1, most);
    countText->setText(std::to_string(chosen));
    btnMinus->setInteractable(chosen > 1);
    btnAdd->setInteractable(chosen < most);
    btnMax->setInteractable(chosen < most);
}
