/*
 * Chooses a sprite's picture by a level in a player's settings. It is drawn again through
 * redrawWithSave, or at once when showOf hands the figure to another player.
 */
#include "game/player/Trimmings.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"

COMPONENT(Trimmings);

void Trimmings::showOf(int uid, Object& figure) {
    for (Trimmings* part : figure.findAllInChildren<Trimmings>(true)) {
        part->owner = uid;
        part->redraw();
    }
}

void Trimmings::visitFields(FieldVisitor& visitor) {
    visitor.value("setting", setting);
    visitor.value("drawings", drawings);
    visitor.value("last", last);
}

void Trimmings::onStarted() { redrawWithSave(*this, &Trimmings::redraw); }

void Trimmings::redraw() {
    // Level 37 gives picture 3; with `last` at 9, level 120 gives 9.
    const int wanted = std::clamp(SettingMng::Get(setting, owner) / 10, 0, last);
    // `shown` starts at 0, so below level 10 the sprite isn't touched at first.
    if (std::exchange(shown, wanted) == wanted) return;
    const std::string path = drawings + "/" + std::to_string(wanted);
    find<Sprite>()->setPicture(wanted > 0 ? Assets::get<Picture>(path) : nullptr);
}
