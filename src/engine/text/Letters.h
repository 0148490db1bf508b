#pragma once
#include <string_view>

#include "engine/base/Name.h"
#include "engine/render/Pages.h"

// What all texts share: the player's language, the names of fonts and the pages that letters are drawn from.
namespace Letters {
// Where letters are written to; none: texts are measured but not drawn. Layouts that exist are to be made
// anew.
void setPages(Pages* pages);

// "en", "ja", "ko", "zh-Hans", "zh-Hant", "ar": chooses the forms of Chinese signs, where lines may break and
// which way mixed texts run.
void setLanguage(std::string_view tag);

// A further name for the role "title" or "body", with the letters of one language whatever the player's is.
void addFont(Name name, Name role, std::string_view language);

// Draws the letters of a text before it is shown: note texts once, then call warmUp with some time in each
// frame until it answers false.
void warmLater(std::string_view text, Name font);
bool warmUp(float seconds);
}  // namespace Letters
