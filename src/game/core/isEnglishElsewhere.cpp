/*
 * Tells whether a text contains English words while the game is set to another language, by
 * cutting it into lower-case words outside of tags and judging each as it ends.
 */
#include "game/core/isEnglishElsewhere.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <string>

#include "game/core/Config.h"
#include "game/core/LocalLanguage.h"

namespace {
constexpr std::array smallWords{"the",  "and", "you", "your", "of",   "to", "for",
                                "with", "is",  "are", "it",   "they", "not"};
constexpr std::size_t longerWord = 4;
constexpr unsigned char firstGreek = 0xCE;  // Latin letters with accents begin with smaller bytes

bool hasOwnLetters() {
    const int language = LocalLanguage::GetCurrentLanguageIndex();
    // The first byte of the language's name stands for its script: a Cyrillic name may begin with
    // 0xD0 and passes, a Latin one does not.
    return static_cast<unsigned char>(Config::SuppportLanguage[language].name[0]) >= firstGreek;
}
}  // namespace

bool isEnglishElsewhere(std::string_view text) {
    if (Config::Language == "en") return false;
    const bool isAnyWordForeign = hasOwnLetters();
    bool isInTag = false;  // <color=#FFC42E>
    std::string word;
    // The added space ends the last word, which would otherwise go unjudged.
    for (const char letter : std::string(text) + ' ') {
        isInTag = letter == '<' || (isInTag && letter != '>');
        if (!isInTag && std::isalpha(static_cast<unsigned char>(letter))) {
            word += static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
            continue;
        }
        // Shorter words such as "HP" prove nothing here and must be among the small words to
        // count.
        if (isAnyWordForeign && word.size() >= longerWord) return true;
        if (std::find(smallWords.begin(), smallWords.end(), word) != smallWords.end()) return true;
        word.clear();
    }
    return false;
}
