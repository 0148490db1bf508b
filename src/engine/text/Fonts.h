#pragma once
#include <string_view>

#include "engine/base/Name.h"

// What all texts share. Texts that are set already are to be set again after a change.
namespace Fonts {
// "en", "ja", "ko", "zh-Hans", "zh-Hant", "ar": chooses the forms of Chinese signs, where lines may break and
// which way mixed texts run.
void setLanguage(std::string_view tag);

// Draws the letters of texts before they are shown: note the texts once, then call warmUp with some time in
// each frame until it answers false.
void warmLater(std::string_view text, Name font);
bool warmUp(float seconds);
}  // namespace Fonts
