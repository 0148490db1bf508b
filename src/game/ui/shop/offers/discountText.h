#pragma once
#include <string>

#include "game/core/Config.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/offers.h"

// Says what something costs less than usual. Chinese names the tenths that are still asked, others what is
// taken off.
inline std::string discountText(int percentSaved) {
    const int tenthsAsked = 10 - percentSaved / 10;
    return LocalLanguage::GetTipsFormat(tips::discount,
                                        Config::Language == "zh" ? tenthsAsked : percentSaved);
}
