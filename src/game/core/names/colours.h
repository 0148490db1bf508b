#pragma once
#include <string_view>

// For words within a text that has another colour: Util::GetRichText(text, colours::good). All else takes its
// colour from assets/theme.xml, which has the same ones.
namespace colours {

inline constexpr std::string_view good = "#00A038";  // on paper: there is enough, it gets better
inline constexpr std::string_view bad = "#D92525";
inline constexpr std::string_view lack = "#FF8E86";  // on dark
inline constexpr std::string_view gain = "#8BE86A";  // on dark

}  // namespace colours
