#pragma once
#include "pack/tables/Texts.h"

// What a translator has got wrong in one language, all of it beside the English texts: places such as {0},
// numbers or tags that were lost or added, and letters that no font has.
void checkTranslation(const Texts& texts, std::string_view language, Problems& problems);

// Names of English texts that it still lacks.
std::vector<std::string> textsToCome(const Texts& texts, std::string_view language);
