/*
 * Defines the parts of Config that are read from the settings or built from names in other
 * headers. The getters keep nothing: each call reads its setting again. The four keys go through
 * one helper that checks their length, while the address is returned as it stands.
 */
#include "game/core/Config.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/platform/Settings.h"
#include "game/core/names/patterns.h"
#include "game/core/names/road.h"

namespace {
// The other side cuts or refuses keys of another length. Say so, but never what the key is.
std::string secret(std::string_view name, std::size_t length) {
    std::string value = Settings::text(name);
    // A wrong length is reported, but the value is still returned, so callers can't take a
    // returned key as proof that its length is right.
    if (value.size() != length) {
        Log::errorOnce(fmt::format("{} must have {} characters, not {}", name, length, value.size()));
    }
    return value;
}
}  // namespace

std::string Config::AppKey() { return secret("secrets.request_key", 12); }
std::string Config::AppKey2() { return secret("secrets.reply_key", 14); }
std::string Config::EncryptKey() { return secret("secrets.file_key", 16); }
std::string Config::EncryptIv() { return secret("secrets.file_start", 16); }
std::string Config::HotUpdateCfgURL() { return Settings::text("update.address"); }

constexpr int Config::StageCount = road::lastStage;
// Slots count from 1 and the array from 0, so slot s is at [s - 1]: the coat of slot 3 is at [2].
constexpr std::array<int, 6> Config::EquipLevelItem{items::weaponPattern, items::hatPattern,
                                                    items::coatPattern,   items::glovePattern,
                                                    items::bootPattern,   items::ringPattern};

// The position in this list is not the language's number: Korean has number 23 but stands at index
// 4. Numbers also have gaps, such as 2 and 12, so look an entry up by its number field. The
// array's size is repeated in the header, and both must change together when a language is added.
constexpr std::array<Config::LanguageInfo, 36> Config::SuppportLanguage{{
    {10, "en", "English"},       {40, "zh-Hans", "简体中文"},
    {41, "zh-Hant", "繁體中文"}, {22, "ja", "日本語"},
    {23, "ko", "한국어"},        {28, "pt", "Português"},
    {30, "ru", "Русский"},       {1, "ar", "العربية"},
    {3, "be", "Беларуская"},     {4, "bg", "Български"},
    {7, "cs", "Čeština"},        {8, "da", "Dansk"},
    {9, "nl", "Nederlands"},     {11, "et", "Eesti keel"},
    {13, "fi", "Suomi"},         {14, "fr", "Français"},
    {15, "de", "Deutsch"},       {16, "el", "Ελληνικά"},
    {17, "he", "עברית"},         {18, "hu", "Magyar"},
    {19, "is", "Íslenska"},      {20, "id", "Bahasa Indonesia"},
    {21, "it", "Italiano"},      {25, "lt", "Lietuvių"},
    {26, "no", "Norsk"},         {27, "pl", "Polski"},
    {29, "ro", "Română"},        {31, "sr", "Српски"},
    {32, "sk", "Slovenčina"},    {33, "sl", "Slovenščina"},
    {34, "es", "Español"},       {35, "sv", "Svenska"},
    {36, "th", "ไทย"},           {37, "tr", "Türkçe"},
    {38, "uk", "Українська"},    {39, "vi", "Tiếng Việt"},
}};
