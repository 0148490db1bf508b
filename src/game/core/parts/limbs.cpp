/*
 * Changes the pictures of figures and shows or hides their rims.
 */
#include "game/core/parts/limbs.h"

#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"

namespace {
const Name rim("rim");

// A missing part or one without a Sprite is passed over, so a limb needs neither outline nor rim.
void setPicture(Object* part, const std::string& path) {
    if (Sprite* const sprite = part ? part->find<Sprite>() : nullptr)
        sprite->setPicture(Assets::get<Picture>(path));
}
}  // namespace

void limbs::showRims(Object& figure, bool isShown) {
    // What lies below a rim is not searched.
    for (Object* part : figure.children())
        part->nameId() == rim ? part->setActive(isShown) : showRims(*part, isShown);
}

void limbs::redraw(Object& limb, const std::string& drawing) {
    setPicture(&limb, drawing);
    setPicture(limb.child("outline"), drawing + "/outline");
    setPicture(limb.child("rim"), drawing + "/rim");
}
