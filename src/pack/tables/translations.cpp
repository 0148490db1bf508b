/*
 * Compares the texts of one language with the English ones of the same name. checkTranslation
 * takes a text and its original apart into places, tags and numbers and reports where the two
 * collections differ, so the wording and the order of the pieces stay free. It also reports a
 * letter that the fonts lack. Prices only need an English text of the same name. textsToCome goes
 * the other way, from English to the language, and lists what has no translation yet.
 */
#include "pack/tables/translations.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <set>

#include "engine/base/letters.h"
#include "engine/text/TextLayout.h"

namespace {
using Words = std::multiset<std::string>;

// What no translation may change.
struct Fixed {
    Words places;   // "{0}" and the like, which the game fills in, each once: a language may need one twice
    Words tags;     // "<u>"
    Words numbers;  // their digits alone, since "1,000.5" is "1 000,5" elsewhere
};

bool isDigit(char letter) { return letter >= '0' && letter <= '9'; }

// How many bytes at the beginning may part the digits of a number.
std::size_t gapAt(std::string_view text) {
    // Some of these signs take two or three bytes in UTF-8, so the answer is a size and not a yes;
    // 0 means that no gap stands here.
    for (const std::string_view gap : {".", ",", "'", "’", " ", "\u00A0", "\u202F"})
        if (text.starts_with(gap)) return gap.size();
    return 0;
}

// Takes a number from the front. Behind a blank only whole thousands belong to it.
std::string takeNumber(std::string_view& text) {
    std::string digits;
    while (!text.empty()) {
        if (isDigit(text.front())) {
            digits += text.front();
            text.remove_prefix(1);
            continue;
        }
        const std::size_t gap = gapAt(text);
        const std::string_view rest = text.substr(gap);
        const auto count = static_cast<std::size_t>(std::ranges::find_if_not(rest, isDigit) - rest.begin());
        // A gap belongs to the number only with digits right behind it, so the full stop of "Win
        // 3." stays outside. In "1 000,5" three digits follow the blank and one the comma, which
        // gives "10005". In "3 20" only two follow the blank, so these are two numbers.
        if (gap == 0 || count == 0 || (text.front() == ' ' && count != 3)) break;
        text.remove_prefix(gap);
    }
    return digits;
}

Fixed fixedIn(std::string_view text) {
    Fixed fixed;
    while (!text.empty()) {
        if (isDigit(text.front())) {
            fixed.numbers.insert(takeNumber(text));
            continue;
        }
        const bool isPlace = text.front() == '{', isTag = text.front() == '<';
        // For "{0}" this is 2, and the closing sign is added below. The piece is then removed
        // whole, so the digit in it doesn't count as a number. A sign that is never closed takes
        // the rest of the text with it. Any other letter has length 0 and is passed over byte by
        // byte.
        const std::size_t length =
            isPlace || isTag ? text.substr(0, text.find(isPlace ? '}' : '>')).size() : 0;
        const std::string found(text.substr(0, length + 1));
        if (isTag || (isPlace && !fixed.places.contains(found)))
            (isTag ? fixed.tags : fixed.places).insert(found);
        text.remove_prefix(found.size());
    }
    return fixed;
}

// "Four" may be 4 elsewhere.
std::size_t numberWordsIn(const std::string& english) {
    constexpr std::array<std::string_view, 33> known{
        "one",   "two",    "three",   "four",   "five",   "six",     "seven",  "eight",   "nine",
        "ten",   "eleven", "twelve",  "twenty", "thirty", "forty",   "fifty",  "hundred", "thousand",
        "dozen", "half",   "once",    "twice",  "thrice", "first",   "second", "third",   "fourth",
        "fifth", "sixth",  "seventh", "tenth",  "noon",   "midnight"};
    std::size_t count = 0;
    std::string word;
    // The added blank closes the last word. Every sign that is no letter closes one too, so
    // "Twenty-one" counts as 2: the result is the most numbers that may be new, not how many there
    // must be.
    for (const char letter : english + ' ') {
        if (std::isalpha(static_cast<unsigned char>(letter))) {
            word += static_cast<char>(std::tolower(letter));
        } else {
            count += std::ranges::find(known, word) != known.end();
            word.clear();
        }
    }
    return count;
}

// The first that no font has.
std::string missingLetter(std::string_view text) {
    // Letters that a font has are remembered across all calls, so each is measured once. A missing
    // one isn't kept, and so it is found again in the next text.
    static std::set<std::string, std::less<>> known;
    while (!text.empty()) {
        std::size_t length = 1;
        while (length < text.size() && !beginsLetter(text[length])) ++length;
        const std::string_view letter = text.substr(0, length);
        if (!known.contains(letter)) {
            if (TextLayout::measure(letter, {}, {}).missingLetters() > 0) return std::string(letter);
            known.emplace(letter);
        }
        text.remove_prefix(length);
    }
    return "";
}

// Multisets are sorted, as set_difference needs, and keep duplicates: a tag that English has twice
// and the translation once is lost once. When more is new than allowed, all of it is named, since
// nothing tells which number stands for a word.
void compare(const Words& own, const Words& english, std::vector<std::string>& faults,
             bool areNumbers = false, std::size_t mayBeAdded = 0) {
    Words lost, added;
    std::ranges::set_difference(english, own, std::inserter(lost, lost.end()));
    std::ranges::set_difference(own, english, std::inserter(added, added.end()));
    if (!lost.empty())
        faults.push_back(
            fmt::format("has lost {}{}", areNumbers ? "the number " : "", fmt::join(lost, " and ")));
    if (added.size() > mayBeAdded)
        faults.push_back(
            fmt::format("has a new {}{}", areNumbers ? "number " : "", fmt::join(added, " and ")));
}

std::vector<std::string> faultsOf(const std::string& text, const std::string& english) {
    const Fixed own = fixedIn(text), wanted = fixedIn(english);
    std::vector<std::string> faults;
    compare(own.places, wanted.places, faults);
    compare(own.tags, wanted.tags, faults);
    // With "four fights" in English one new number is allowed, so a translation with "4" passes. A
    // number that was lost is reported in any case.
    if (own.numbers != wanted.numbers)
        compare(own.numbers, wanted.numbers, faults, true, numberWordsIn(english));
    if (const std::string letter = missingLetter(text); !letter.empty())
        faults.push_back("no font has " + letter);
    return faults;
}

// Most shops name prices in dollars; Chinese and Russian ones have their own.
bool isPrice(const std::string& name) { return name.starts_with("IapPriceTable.Price."); }
bool hasPrices(std::string_view language) { return language == "zh" || language == "30"; }
}  // namespace

void checkTranslation(const Texts& texts, std::string_view language, Problems& problems) {
    const Texts::Named& english = texts.in("en");
    for (const auto& [name, text] : texts.in(language)) {
        const auto report = [&, &name = name](const std::string& fault) {
            problems.push_back(fmt::format("texts/{}.tsv, {}: {}", language, name, fault));
        };
        const auto original = english.find(name);
        if (original == english.end()) {
            report("English has no such text");
        } else if (!isPrice(name)) {
            for (const std::string& fault : faultsOf(text, original->second))
                report(fmt::format("{}: \"{}\"", fault, text));
        }
    }
}

std::vector<std::string> textsToCome(const Texts& texts, std::string_view language) {
    std::vector<std::string> names;
    for (const auto& [name, text] : texts.in("en"))
        if (!texts.in(language).contains(name) && (!isPrice(name) || hasPrices(language)))
            names.push_back(name);
    // Sorted, so that the list doesn't depend on the order in which the texts are kept.
    std::ranges::sort(names);
    return names;
}
