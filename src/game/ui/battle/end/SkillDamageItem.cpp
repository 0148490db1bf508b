#include "game/ui/battle/end/SkillDamageItem.h"

#include "engine/base/numbers.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/language/localNumbers.h"

COMPONENT(SkillDamageItem);

void SkillDamageItem::init(const std::string& name, double share, double largest, const Picture* picture) {
    txtName->setText(name);
    txtShare->setText(localNumbers::percent(std::to_string(roundHalfEven(share * 100.0))));
    bar->setValue(largest > 0.0 ? static_cast<float>(share / largest) : 0.0f);
    icon->setPicture(picture);
}
