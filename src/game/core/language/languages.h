#pragma once
#include <string>

// Languages by the number that devices and Config::SuppportLanguage give them.
namespace languages {
inline constexpr int english = 10, simplifiedChinese = 40, traditionalChinese = 41;
inline constexpr int anyChinese = 6;  // devices that do not say which

std::string columnEnding(int language);  // of its texts in the tables
// Others are not offered until their texts are there.
bool isSupportLanguage(int language);
}  // namespace languages
