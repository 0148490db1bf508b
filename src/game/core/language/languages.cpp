/*
 * Turns language numbers into the endings of their text columns, 10 into "en", 40 into "zh" and 41
 * into "41", and asks by that ending whether there are texts.
 */
#include "game/core/language/languages.h"

#include "game/configdb/hasTextsIn.h"

std::string languages::columnEnding(int language) {
    return language == simplifiedChinese ? "zh" : language == english ? "en" : std::to_string(language);
}

bool languages::isSupportLanguage(int language) { return hasTextsIn(columnEnding(language)); }
