#pragma once
#include <algorithm>
#include <array>
#include <string>
#include <string_view>

// What stands between the digits of 1.234,5, and between a number and its %.
struct NumberMarks {
    std::string_view thousands = ".", decimal = ",", percent = "";
};

// Of a language by the ending of its columns.
constexpr NumberMarks numberMarks(std::string_view language) {
    // Chinese, English, Arabic, Hebrew, Japanese, Korean and Thai.
    constexpr std::array<std::string_view, 8> withPoint{"zh", "41", "en", "1", "17", "22", "23", "36"};
    // Belarusian, Bulgarian, Czech, Estonian, Finnish, French, Hungarian, Lithuanian, Norwegian, Polish,
    // Russian, Slovak, Spanish, Swedish and Ukrainian.
    constexpr std::array<std::string_view, 15> withBlank{"3",  "4",  "7",  "11", "13", "14", "18", "25",
                                                         "26", "27", "30", "32", "34", "35", "38"};
    // Belarusian, Czech, Danish, Finnish, French, German, Lithuanian, Norwegian, Romanian, Russian, Slovak,
    // Slovenian, Spanish and Swedish.
    constexpr std::array<std::string_view, 14> withPercentApart{"3",  "7",  "8",  "13", "14", "15", "25",
                                                                "26", "29", "30", "32", "33", "34", "35"};
    const auto isIn = [language](const auto& list) {
        return std::ranges::find(list, language) != list.end();
    };
    if (isIn(withPoint)) return {",", "."};
    return {isIn(withBlank) ? "\u00A0" : ".", ",", isIn(withPercentApart) ? "\u00A0" : ""};
}

// "12 %" in a text that says "12%" or "{0}%".
inline std::string withPercentApart(std::string text, std::string_view language) {
    const std::string_view gap = numberMarks(language).percent;
    for (std::size_t at = text.find('%', 1); !gap.empty() && at < text.size(); at = text.find('%', at + 1)) {
        if (text[at - 1] != '}' && (text[at - 1] < '0' || text[at - 1] > '9')) continue;
        text.insert(at, gap);
        at += gap.size();
    }
    return text;
}

// 12,5 for a number that a program wrote as 12.5.
inline std::string withDecimalMark(std::string number, std::string_view language) {
    const std::size_t point = number.find('.');
    return point == number.npos ? number : number.replace(point, 1, numberMarks(language).decimal);
}
