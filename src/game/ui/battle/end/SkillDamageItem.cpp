/*
 * Fills one row of the damage statistics with its name, rounded percentage, bar and icon.
 */
#include "game/ui/battle/end/SkillDamageItem.h"

#include <algorithm>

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
    constexpr double shortest = 0.03;  // that can be seen
    // Follows the rounded number: a share of 0.004 reads 0 % and leaves the bar empty, whatever
    // its length; from 1 % on it is at least 0.03.
    bar->setValue(percent > 0 ? static_cast<float>(std::max(length, shortest)) : 0.0f);
    icon->setPicture(picture);
}
