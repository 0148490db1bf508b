/*
 * Writes numbers, prices and dates in the manner of Config::Language. Marks for decimals,
 * thousands and percent come from the game's own tables, while dates and the pattern for prices
 * come from ICU. The latter are costly to make, so customs() keeps them until the language
 * changes. What ICU cannot supply leads to an empty date or an unchanged price.
 */
#include "game/core/language/localNumbers.h"

#include <unicode/datefmt.h>
#include <unicode/decimfmt.h>

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <utility>

#include "engine/base/numbers.h"
#include "game/configdb/numberMarks.h"
#include "game/core/Config.h"
#include "game/core/language/languages.h"

namespace {
// What the system knows of a language's customs.
struct Customs {
    std::string language;
    std::unique_ptr<icu::DateFormat> dates;  // null if it knows no dates at all
    std::string price;                       // "#,##0.00 ¤"
};

icu::Locale localeOf(const std::string& language) {
    // Goes back from the column ending to the entry with the tag. Any language but "en" must have
    // an entry, as the result is used unchecked.
    const auto* const info = std::ranges::find(Config::SuppportLanguage, language, [](const auto& one) {
        return languages::columnEnding(one.number);
    });
    const std::string tag(language == "en" ? "en-GB" : info->tag);  // as our English is British
    UErrorCode error = U_ZERO_ERROR;
    // The extension asks for the digits 0 to 9, also where a language such as Arabic has its own.
    return icu::Locale::forLanguageTag(tag + "-u-nu-latn", error);
}

std::string pricePatternOf(const icu::Locale& locale) {
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<icu::NumberFormat> prices(
        icu::NumberFormat::createInstance(locale, UNUM_CURRENCY, error));
    // Patterns exist only in DecimalFormat. If ICU made none, the cast gives null and the text
    // stays empty.
    const auto* const known = dynamic_cast<const icu::DecimalFormat*>(prices.get());
    icu::UnicodeString pattern;
    std::string text;
    if (known) known->toPattern(pattern).toUTF8String(text);
    // A pattern may hold a second half for negative amounts. Without a ';' the whole is kept.
    return text.substr(0, text.find(';'));  // behind it stands what nobody has to pay
}

// One shared set, rebuilt in place: pointers taken from it hold only until a call under another
// language.
const Customs& customs() {
    static Customs known;
    if (known.language == Config::Language) return known;
    known.language = Config::Language;
    const icu::Locale locale = localeOf(known.language);
    UErrorCode error = U_ZERO_ERROR;
    known.dates.reset(icu::DateFormat::createInstanceForSkeleton("yMd", locale, error));
    // Otherwise the device's own time zone would decide which day is shown.
    if (known.dates) known.dates->setTimeZone(*icu::TimeZone::getGMT());
    known.price = pricePatternOf(locale);
    return known;
}
}  // namespace

std::string localNumbers::text(float value) { return text(numberText(value)); }

std::string localNumbers::text(std::string withPoint) {
    return withDecimalMark(std::move(withPoint), Config::Language);
}

std::string localNumbers::grouped(std::int64_t number) {
    if (std::abs(number) < 10'000) return std::to_string(number);
    const std::string_view mark = numberMarks(Config::Language).thousands;
    std::string text = std::to_string(number);
    // Goes from the right in steps of three. "48210" gets its mark at 2 and becomes "48.210"; a
    // minus raises the limit to 4, so that "-123456" becomes "-123.456" with no mark behind the
    // sign.
    for (std::size_t left = text.size(), first = number < 0 ? 4 : 3; left > first; text.insert(left, mark))
        left -= 3;
    return text;
}

std::string localNumbers::percent(std::string number) {
    if (Config::Language == "37")  // Turkish
        return number.insert(std::min(number.find_first_of("0123456789"), number.size()), 1, '%');
    return withPercentApart(std::move(number) + '%', Config::Language);
}

std::string localNumbers::price(std::string_view dollars) {
    constexpr std::string_view sign = "¤", number = "#,##0.00";
    // What stands before the first digit is taken as the currency's sign, so "$0.99" splits into
    // "$" and "0.99".
    const std::size_t digits = std::min(dollars.find_first_of("0123456789"), dollars.size());
    std::string text = customs().price;
    // With the pattern "#,##0.00 ¤" and a decimal comma, the first round gives "#,##0.00 $" and
    // the second "0,99 $".
    for (const auto& [place, value] :
         {std::pair(sign, std::string(dollars.substr(0, digits))),
          std::pair(number, localNumbers::text(std::string(dollars.substr(digits))))}) {
        const std::size_t at = text.find(place);
        // A pattern without one of the two, or an empty one, leaves the price as it came.
        if (at == text.npos) return std::string(dollars);
        text.replace(at, place.size(), value);
    }
    return text;
}

std::string localNumbers::date(std::time_t time) {
    const icu::DateFormat* const dates = customs().dates.get();
    icu::UnicodeString words;
    std::string text;
    // UDate counts milliseconds and time_t seconds, hence the factor. Without a format the text is
    // empty.
    return dates ? dates->format(static_cast<UDate>(time) * 1000.0, words).toUTF8String(text) : text;
}
