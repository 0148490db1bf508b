#include "game/ui/battle/end/SkillDamageItem.h"

#include "engine/base/numbers.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/language/localNumbers.h"

COMPONENT(SkillDamageItem);

void SkillDamageItem::init(const std::string& name, double share, double length, const Picture* picture) {
    txtName->setText(name);
    const int percent = roundHalfEven(share * 100.0);
    txtShare->setText(localNumbers::percent(std::to_string(percent)));
    constexpr double roundEnds = 0.16;  // of its length, which even the smallest bar has
    bar->setValue(percent > 0 ? static_cast<float>(roundEnds + (1.0 - roundEnds) * length) : 0.0f);
    icon->setPicture(picture);
}
