/*
 * Looks up the marked button in a panel and clicks it if it is interactable.
 */
#include "game/core/BackKey.h"

#include "engine/ui/Button.h"

COMPONENT(BackKey);

bool BackKey::press(const Object& panel) {
    BackKey* const key = panel.findInChildren<BackKey>();
    Button* const button = key ? key->find<Button>() : nullptr;
    if (button && button->isInteractable()) button->click();
    return button;
}
