#pragma once
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

// The button that keeps a thing from being used up: golden while it does, pale and open while it doesn't.
inline void showLock(Button& button, bool isLocked) {
    Image& icon = *button.object().child("icon")->find<Image>();
    icon.setPicture(Assets::get<Picture>(isLocked ? "icons/lock" : "icons/unlock"));
    icon.setGrey(!isLocked);
    icon.setAlpha(isLocked ? 1.0f : 0.75f);
}
