#pragma once
#include <algorithm>
#include <array>
#include <string>
#include <string_view>

// What stands between the digits of 1.234,5.
struct NumberMarks {
    std::string_view thousands = ".", decimal = ",";
};

// Of a language by the ending of its columns.
constexpr NumberMarks numberMarks(std::string_view language) {
    // Chinese, English, Arabic, Hebrew, Japanese, Korean and Thai.
    constexpr std::array<std::string_view, 8> withPoint{"zh", "41", "en", "1", "17", "22", "23", "36"};
    // Belarusian, Bulgarian, Czech, Estonian, Finnish, French, Hungarian, Lithuanian, Norwegian, Polish,
    // Russian, Slovak, Spanish, Swedish and Ukrainian.
    constexpr std::array<std::string_view, 15> withBlank{"3",  "4",  "7",  "11", "13", "14", "18", "25",
                                                         "26", "27", "30", "32", "34", "35", "38"};
    if (std::ranges::find(withPoint, language) != withPoint.end()) return {",", "."};
    if (std::ranges::find(withBlank, language) != withBlank.end()) return {"\u00A0", ","};
    return {};
}

// 12,5 for a number that a program wrote as 12.5.
inline std::string withDecimalMark(std::string number, std::string_view language) {
    const std::size_t point = number.find('.');
    return point == number.npos ? number : number.replace(point, 1, numberMarks(language).decimal);
}
