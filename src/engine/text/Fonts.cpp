/*
 * Decides which fonts a role uses in the current language and lets glyphs be drawn ahead of need.
 * fontsFor builds a row of fonts at the first request and keeps it until setLanguage clears the
 * rows. The Font objects themselves live in fontOf for the whole run, so rows and waiting glyphs
 * can point to them. warmLater turns text into glyphs and puts them on a shared list, which warmUp
 * empties into the glyph atlas bit by bit.
 */
#include "engine/text/Fonts.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <memory>
#include <unordered_map>
#include <utility>

#include "engine/base/Log.h"
#include "engine/text/Font.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/richText.h"
#include "engine/text/shaping.h"

namespace {
// Black for titles and strong words, bold for sentences, then what other scripts and signs need.
enum FontNumber {
    // These numbers index fontFiles, so a new font needs the same place in both. They also become
    // Font::number, from which the glyph atlas makes its keys.
    spartan,
    latoBlack,
    latoBold,
    latin,
    arabic,
    hebrew,
    thai,
    japanese,
    korean,
    simplified,
    traditional,
    signs,
    pictures,
    // Has to stay last, as it gives the arrays their size.
    fontCount
};

constexpr std::array<Font::File, fontCount> fontFiles{{
    {"opentype/league-spartan/LeagueSpartan-Black.otf", 0, "fonts-league-spartan", 0.0f},
    {"truetype/lato/Lato-Black.ttf", 0, "fonts-lato", 0.0f},
    {"truetype/lato/Lato-Bold.ttf", 0, "fonts-lato", 0.0f},
    {"truetype/noto/NotoSans-Bold.ttf", 0, "fonts-noto-core", 0.02f},
    {"truetype/noto/NotoSansArabic-Bold.ttf", 0, "fonts-noto-core", 0.02f},
    {"truetype/noto/NotoSansHebrew-Bold.ttf", 0, "fonts-noto-core", 0.02f},
    {"truetype/noto/NotoSansThai-Bold.ttf", 0, "fonts-noto-core", 0.02f},
    {"opentype/noto/NotoSansCJK-Bold.ttc", 0, "fonts-noto-cjk", 0.008f},
    {"opentype/noto/NotoSansCJK-Bold.ttc", 1, "fonts-noto-cjk", 0.008f},
    {"opentype/noto/NotoSansCJK-Bold.ttc", 2, "fonts-noto-cjk", 0.008f},
    {"opentype/noto/NotoSansCJK-Bold.ttc", 3, "fonts-noto-cjk", 0.008f},
    {"truetype/noto/NotoSansSymbols-Bold.ttf", 0, "fonts-noto-core", 0.02f},
    {"truetype/noto/NotoSansSymbols2-Regular.ttf", 0, "fonts-noto-core", 0.02f},
}};

const Font& fontOf(FontNumber number) {
    static std::array<std::unique_ptr<Font>, fontCount> opened;
    // Making a Font opens no file yet, so fonts that no text needs cost next to nothing.
    if (!opened[number]) opened[number] = std::make_unique<Font>(fontFiles[number], number);
    return *opened[number];
}

// The same Chinese sign is written differently from land to land.
FontNumber chineseFont(std::string_view language) {
    if (language.starts_with("ja")) return japanese;
    if (language.starts_with("ko")) return korean;
    // Other languages, "en" among them, get the simplified forms; the traditional ones need
    // exactly this tag.
    return language == "zh-Hant" ? traditional : simplified;
}

// In Vietnamese, Spartan's letters push one another at the horns of ơ and ư. It has no Greek or Cyrillic
// ones, and among those of another font its numbers look too fat.
constexpr std::array<std::string_view, 7> withoutSpartan{"vi", "el", "be", "bg", "ru", "sr", "uk"};

FontRow fontRow(Name role, std::string_view language) {
    const bool isBlack = role != "body";
    // "strong" counts as a title here too, so its fonts are also made bolder by their share.
    FontRow row{{}, isBlack};
    const auto add = [&row](std::initializer_list<FontNumber> numbers) {
        for (const FontNumber number : numbers) row.fonts.push_back(&fontOf(number));
    };
    if (role == "title" && std::ranges::find(withoutSpartan, language) == withoutSpartan.end())
        add({spartan});
    // The order is the preference: a "title" in "en" tries Spartan, then Lato Black, then Noto,
    // while in "ru" it starts with Lato Black. Only one of the four Chinese, Japanese and Korean
    // faces is in a row, since they share signs and the first would win.
    add({isBlack ? latoBlack : latoBold, latin, arabic, hebrew, thai, chineseFont(language), signs,
         pictures});
    return row;
}

std::string currentLanguage = "en";
const std::array<Name, 3> roles{"title", "strong", "body"};
std::unordered_map<Name, FontRow> fontRows;             // as the roles were asked for in this language
std::vector<std::pair<const Font*, unsigned>> awaited;  // glyphs that warmUp will draw
}  // namespace

const FontRow& fontsFor(Name role) {
    if (const auto at = fontRows.find(role); at != fontRows.end()) return at->second;
    if (std::ranges::find(roles, role) == roles.end()) {
        Log::errorOnce(fmt::format("There is no font \"{}\"", role.text()));
        // "body" is one of the roles, so this goes just one step deep.
        return fontsFor("body");
    }
    return fontRows[role] = fontRow(role, currentLanguage);
}

void Fonts::setLanguage(std::string_view tag) {
    currentLanguage = tag;
    // References that fontsFor gave out end here, so callers must ask again after a change of
    // language.
    fontRows.clear();
}

const std::string& textLanguage() { return currentLanguage; }

void Fonts::warmLater(std::string_view text, Name font) {
    RichText rich;
    readRichText(text, {}, rich);
    const std::u16string& plain = rich.text;
    std::vector<Glyph> glyphs;
    // Glyphs depend on their neighbours and the direction, so the text is shaped as one whole line
    // instead of being looked up letter by letter. The fonts are those of the language set at this
    // moment.
    shapeLine(plain, {0, static_cast<int>(plain.size()), readsRightToLeft(plain)}, fontsFor(font), glyphs);
    for (const Glyph& glyph : glyphs) awaited.emplace_back(glyph.font, glyph.number);
}

bool Fonts::warmUp(float seconds) {
    using Clock = std::chrono::steady_clock;
    const auto end = Clock::now() + std::chrono::duration<float>(seconds);
    while (!awaited.empty() && Clock::now() < end) {
        const auto [font, glyph] = awaited.back();
        awaited.pop_back();
        // Called for its effect: the atlas keeps the drawn letter. A glyph that was noted twice is
        // merely looked up the second time.
        GlyphAtlas::shared().find(*font, glyph);
    }
    return !awaited.empty();
}
