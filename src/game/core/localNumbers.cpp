/*
 * Writes numbers and dates in the manner of Config::Language, with marks from the game's tables
 * and dates from ICU. The date format is kept between calls and made anew when the language
 * changes.
 */
#include "game/core/localNumbers.h"

#include <unicode/datefmt.h>

#include <algorithm>
#include <memory>

#include "engine/base/numbers.h"
#include "game/configdb/numberMarks.h"
#include "game/core/Config.h"
#include "game/core/languages.h"

namespace {
// Null if the system knows no dates at all.
const icu::DateFormat* datesOfLanguage() {
    static std::unique_ptr<icu::DateFormat> dates;
    static std::string language;
    // After a failure dates is null, so the next call tries again even in the same language.
    if (dates && language == Config::Language) return dates.get();
    language = Config::Language;
    // Any language but "en" must have an entry in the list, as its tag is read unchecked.
    const auto* const info = std::ranges::find(Config::SuppportLanguage, language, [](const auto& one) {
        return languages::columnEnding(one.number);
    });
    const std::string tag(language == "en" ? "en-GB" : info->tag);  // as our English is British
    UErrorCode error = U_ZERO_ERROR;
    // Asks for the digits 0 to 9 in languages that have their own.
    const icu::Locale locale = icu::Locale::forLanguageTag(tag + "-u-nu-latn", error);
    dates.reset(icu::DateFormat::createInstanceForSkeleton("yMd", locale, error));
    if (dates) dates->setTimeZone(*icu::TimeZone::getGMT());
    return dates.get();
}
}  // namespace

std::string localNumbers::text(float value) { return text(numberText(value)); }

std::string localNumbers::text(std::string withPoint) {
    return withDecimalMark(std::move(withPoint), Config::Language);
}

std::string localNumbers::grouped(std::int64_t number) {
    const std::string_view mark = numberMarks(Config::Language).thousands;
    std::string text = std::to_string(number);
    // Sets a mark before every third digit from the right, from four digits on: "4821" becomes
    // "4.821". A minus raises the limit to 4, so no mark follows the sign directly.
    for (std::size_t left = text.size(), first = number < 0 ? 4 : 3; left > first; text.insert(left, mark))
        left -= 3;
    return text;
}

std::string localNumbers::date(std::time_t time) {
    const icu::DateFormat* const dates = datesOfLanguage();
    icu::UnicodeString words;
    std::string text;
    // From seconds to the milliseconds of UDate; empty if there is no format.
    return dates ? dates->format(static_cast<UDate>(time) * 1000.0, words).toUTF8String(text) : text;
}
