/*
 * Paints the first count stars golden and the others empty, and can let the newest one pop.
 */
#include "game/ui/pets/StarRow.h"

#include "engine/animation/Tween.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"

COMPONENT(StarRow);

void StarRow::show(int count) {
    for (std::size_t i = 0; i < stars.size(); ++i) {
        const bool isGolden = static_cast<int>(i) < count;
        stars[i]->setPicture(Assets::get<Picture>(isGolden ? "icons/star" : "icons/star-empty"));
    }
}

void StarRow::celebrate(int count) {
    show(count);
    // Without a star of that number there is nothing to animate; 3 means index 2.
    if (count < 1 || count > static_cast<int>(stars.size())) return;
    Object& fresh = stars[count - 1]->object();
    fresh.setScale(2.2f);
    tween(fresh).scaleTo(1.0f, 0.35f).ease(Ease::OutBack);
}
