/*
 * Settles the game's language and finds its texts by number. GetCurrentLanguageIndex decides from
 * the stored choice or the device, and ResetLanguage passes the result on to Config, the tables,
 * the fonts and the canvas. The first component created does this for all, through the shared
 * isReady; each component then translates the texts below its own object. The lookups share
 * tipText, so a gap in the table is logged in one place.
 */
#include "game/core/language/LocalLanguage.h"

#include <fmt/format.h>
#include <unicode/uloc.h>

#include <algorithm>
#include <set>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/letters.h"
#include "engine/base/numbers.h"
#include "engine/object/Object.h"
#include "engine/platform/Device.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/text/Fonts.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/textTables.h"
#include "game/core/Config.h"
#include "game/core/language/languages.h"

COMPONENT(LocalLanguage);

namespace {
constexpr std::string_view choiceKey = "CurLanguage";

// Nothing, and a line in the log, when the tip is missing or empty.
std::string_view tipText(int tip) {
    const TipsTable* const row = ExcelDB::Instance().TipsTable(tip);
    if (row && !row->Name.empty()) return row->Name;
    Log::errorOnce(fmt::format("Tip {} has no text", tip));
    return {};
}

// Cuts at each '#': "12#Wren#7" gives "12", "Wren" and "7". There is at least one field, even for
// an empty text, so callers may read the first unasked. The fields are views into the text and
// must not outlive it.
std::vector<std::string_view> fieldsOf(std::string_view text) {
    std::vector<std::string_view> fields;
    std::size_t from = 0;
    for (std::size_t end = 0; end != std::string_view::npos; from = end + 1) {
        end = text.find('#', from);
        fields.push_back(text.substr(from, end - from));
    }
    return fields;
}

// Turns a language's number into its place in the list, or -1 if it is not there.
int placeOf(int languageNumber) {
    const auto& all = Config::SuppportLanguage;
    const auto at =
        std::find_if(all.begin(), all.end(), [=](const auto& one) { return one.number == languageNumber; });
    return at == all.end() ? -1 : static_cast<int>(at - all.begin());
}

// The first panel with a new script would have to wait for it.
void drawLettersAhead() {
    // A set, so that a letter used in many tips is asked for once. Its views point into the
    // table's rows.
    std::set<std::string_view> letters;
    for (const TipsTable& tip : ExcelDB::Instance().TipsTable()) {
        for (std::string_view rest = tip.Name; !rest.empty();) {
            // Starts at 1, so that each round takes at least one byte and the loop ends. The bytes
            // that follow belong to the same letter until another begins.
            std::size_t end = 1;
            while (end < rest.size() && !beginsLetter(rest[end])) ++end;
            letters.insert(rest.substr(0, end));
            rest.remove_prefix(end);
        }
    }
    const std::string all = fmt::format("{}", fmt::join(letters, ""));
    for (const char* font : {"title", "strong", "body"}) Fonts::warmLater(all, font);
    for (const Config::LanguageInfo& language : Config::SuppportLanguage)
        Fonts::warmLater(language.name, "title");
}

// Only texts that begin with '#' are keys; others stay, so words already translated are left
// alone. A key whose tip has no text stays visible, too.
void translate(Text& text) {
    const std::string& words = text.text();
    if (!words.starts_with('#')) return;
    const std::optional<int> tip = parseInt(std::string_view(words).substr(1));
    if (!tip) return Log::errorOnce(fmt::format("{}: tipId error: {}", text.name(), words));
    if (const std::string_view found = tipText(*tip); !found.empty()) text.setText(found);
}
}  // namespace

std::string LocalLanguage::GetTips(int tip) {
    const std::string_view text = tipText(tip);
    return text.empty() ? fmt::format("#{}", tip) : std::string(text);
}

std::string LocalLanguage::GetTipsFromString(std::string_view text) {
    const std::vector<std::string_view> fields = fieldsOf(text);
    const std::optional<int> tip = parseInt(fields[0]);
    // Plain words come back whole, with any '#' in them.
    if (!tip) return std::string(text);
    // The number of values is fixed when compiling, so each count has its own call: "12#Wren#7"
    // fills {0} with "Wren" and {1} with "7". With no values, or more than four, the tip comes
    // back unfilled.
    switch (fields.size()) {
        case 2:
            return GetTipsFormat(*tip, fields[1]);
        case 3:
            return GetTipsFormat(*tip, fields[1], fields[2]);
        case 4:
            return GetTipsFormat(*tip, fields[1], fields[2], fields[3]);
        case 5:
            return GetTipsFormat(*tip, fields[1], fields[2], fields[3], fields[4]);
        default:
            return GetTips(*tip);
    }
}

int LocalLanguage::GetCurrentLanguageIndex() {
    const int wanted = KeyValueStore::instance().number(choiceKey, Device::languageNumber());
    // A language needs both texts and a place in the list. If either is missing, any kind of
    // Chinese falls back to the simplified one and the rest to English.
    if (languages::isSupportLanguage(wanted) && placeOf(wanted) >= 0) return placeOf(wanted);
    const bool isChinese = wanted == languages::anyChinese || wanted == languages::simplifiedChinese ||
                           wanted == languages::traditionalChinese;
    // Both must stand in Config::SuppportLanguage, because callers use the result as an index.
    return placeOf(isChinese ? languages::simplifiedChinese : languages::english);
}

void LocalLanguage::choose(int index) {
    // Stores the number and not the place, so the choice survives a new order of the list.
    KeyValueStore::instance().set(choiceKey, Config::SuppportLanguage.at(index).number);
    ResetLanguage();
}

void LocalLanguage::ResetLanguage() {
    const Config::LanguageInfo& language = Config::SuppportLanguage[GetCurrentLanguageIndex()];
    Config::Language = languages::columnEnding(language.number);
    ExcelDB::Instance().SetLanguage(Config::Language);
    Fonts::setLanguage(language.tag);
    // ICU wants a string that ends in a null, hence the copy. Languages such as Arabic turn the
    // layout round.
    Canvas::setMirrored(uloc_isRightToLeft(std::string(language.tag).c_str()));
    // Comes after the tables and fonts have been set, as it reads the tips and draws their
    // letters.
    drawLettersAhead();
    isReady = true;
}

void LocalLanguage::onCreated() {
    // Has to come before the texts are replaced, or they would be looked up before the language is
    // set.
    if (!isReady) ResetLanguage();
    ReplaceLanguage();
}

void LocalLanguage::ReplaceLanguage() const {
    for (Text* text : object().findAllInChildren<Text>(true)) translate(*text);
}
