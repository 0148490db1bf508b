/*
 * Lets a panel answer the back key by clicking the button that belongs to its first enabled
 * BackKey.
 */
#include "game/core/panels/BackKey.h"

#include <algorithm>

#include "engine/ui/Button.h"

COMPONENT(BackKey);

bool BackKey::press(const Object& panel) {
    const std::vector<BackKey*> keys = panel.findAllInChildren<BackKey>();
    const auto first = std::ranges::find_if(keys, &BackKey::isEnabled);
    // Disabled keys are passed over, but if the first enabled one has no button, no later key is
    // tried.
    Button* const button = first != keys.end() ? (*first)->find<Button>() : nullptr;
    if (button && button->isInteractable()) button->click();
    // True means that a button was found, not that it was clicked: one that is not interactable
    // also gives true.
    return button;
}
