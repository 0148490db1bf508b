#pragma once
#include <string_view>

// Whether a text was left in English although the game speaks another language. Where that has letters of its
// own, any longer word in ours tells; else the small words do.
bool isEnglishElsewhere(std::string_view text);
