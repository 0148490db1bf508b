/*
 * Lays icons out in a vertical strip and slides the strip until the last icon stands where the
 * first one was.
 */
#include "game/ui/battle/cards/RandomSkillEffect.h"

#include "engine/animation/Tween.h"
#include "engine/template/Template.h"
#include "engine/ui/Image.h"

COMPONENT(RandomSkillEffect);

void RandomSkillEffect::init(const std::vector<const Picture*>& icons) {
    for (std::size_t i = 0; i < icons.size(); ++i) {
        Image& icon = *cell->create(&strip->object()).find<Image>();
        icon.setPicture(icons[i]);
        icon.rect().setAnchoredPosition({0.0f, -icon.rect().size().y * static_cast<float>(i)});
    }
}

void RandomSkillEffect::StartRoll(float seconds) {
    // If the last icon's local y is -2900, the strip ends at 2900. init() must have made an icon
    // first.
    const float way = -lastIcon().localPosition().y;
    tween(strip->object()).moveLocalYTo(way, seconds).ease(Ease::OutCubic).inRealTime();
}

const Object& RandomSkillEffect::lastIcon() const { return *strip->object().children().back(); }
