#include "game/core/language/isEnglishElsewhere.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <string>

#include "game/core/Config.h"
#include "game/core/language/LocalLanguage.h"

namespace {
// None of them is a word elsewhere, as "is", "of", "to" and "are" are.
constexpr std::array smallWords{"the", "and", "you", "your", "with", "they", "this", "that", "from"};
constexpr std::size_t longerWord = 4;
constexpr unsigned char firstAccent = 0x80;  // the Hungarian "láthatár" is one word, without a "that"
constexpr unsigned char firstGreek = 0xCE;   // Latin letters with accents begin with smaller bytes

bool hasOwnLetters(std::string_view text) {
    return std::any_of(text.begin(), text.end(),
                       [](char letter) { return static_cast<unsigned char>(letter) >= firstGreek; });
}

// Whether the language is written in other letters than ours.
bool isFarAway() {
    return hasOwnLetters(
        Config::SuppportLanguage[LocalLanguage::GetCurrentLanguageIndex()].name.substr(0, 1));
}
}  // namespace

bool isEnglishElsewhere(std::string_view text) {
    if (Config::Language == "en" || hasOwnLetters(text)) return false;  // names may stand within a sentence
    const bool isAnyWordForeign = isFarAway();
    bool isInTag = false;  // <color=#FFC42E>
    std::string word;
    for (const char letter : std::string(text) + ' ') {
        isInTag = letter == '<' || (isInTag && letter != '>');
        const auto byte = static_cast<unsigned char>(letter);
        if (!isInTag && (std::isalpha(byte) || byte >= firstAccent)) {
            word += static_cast<char>(std::tolower(byte));
            continue;
        }
        if (isAnyWordForeign && word.size() >= longerWord) return true;
        if (std::find(smallWords.begin(), smallWords.end(), word) != smallWords.end()) return true;
        word.clear();
    }
    return false;
}
