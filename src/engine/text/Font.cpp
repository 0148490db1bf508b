#include "engine/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <fmt/format.h>
#include <hb-ot.h>
#include <unicode/uchar.h>

#include <array>
#include <map>
#include <memory>
#include <unordered_map>

#include "engine/base/Log.h"

bool Font::has(char32_t character) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(shaper(), character, &glyph) != 0;
}

hb_font_t* Font::shaper() const {
    if (openShaper) return openShaper;
    hb_blob_t* blob = hb_blob_create_from_file_or_fail(file.path);
    if (!blob) {
        Log::errorOnce(fmt::format("Font {} is missing: install the package {}", file.path, file.package));
        return openShaper = hb_font_get_empty();
    }
    hb_face_t* face = hb_face_create(blob, static_cast<unsigned>(file.face));
    openShaper = hb_font_create(face);
    hb_face_destroy(face);  // the font keeps both
    hb_blob_destroy(blob);
    return openShaper;
}

FT_FaceRec_* Font::outlines() const {
    static const FT_Library library = [] {
        FT_Library opened = nullptr;
        FT_Init_FreeType(&opened);
        return opened;
    }();
    if (!openOutlines) FT_New_Face(library, file.path, file.face, &openOutlines);
    return openOutlines;
}

float Font::unit() const {
    return 1.0f / static_cast<float>(hb_face_get_upem(hb_font_get_face(shaper())));
}

namespace {
// Black for titles, bold for sentences, then what other scripts and signs need.
enum FontNumber {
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
    fontCount
};

#define FONTS "/usr/share/fonts/"
constexpr std::array<Font::File, fontCount> fontFiles{{
    {FONTS "opentype/league-spartan/LeagueSpartan-Black.otf", 0, "fonts-league-spartan", true},
    {FONTS "truetype/lato/Lato-Black.ttf", 0, "fonts-lato", true},
    {FONTS "truetype/lato/Lato-Bold.ttf", 0, "fonts-lato", false},
    {FONTS "truetype/noto/NotoSans-Bold.ttf", 0, "fonts-noto-core", false},
    {FONTS "truetype/noto/NotoSansArabic-Bold.ttf", 0, "fonts-noto-core", false},
    {FONTS "truetype/noto/NotoSansHebrew-Bold.ttf", 0, "fonts-noto-core", false},
    {FONTS "truetype/noto/NotoSansThai-Bold.ttf", 0, "fonts-noto-core", false},
    {FONTS "opentype/noto/NotoSansCJK-Bold.ttc", 0, "fonts-noto-cjk", false},
    {FONTS "opentype/noto/NotoSansCJK-Bold.ttc", 1, "fonts-noto-cjk", false},
    {FONTS "opentype/noto/NotoSansCJK-Bold.ttc", 2, "fonts-noto-cjk", false},
    {FONTS "opentype/noto/NotoSansCJK-Bold.ttc", 3, "fonts-noto-cjk", false},
    {FONTS "truetype/noto/NotoSansSymbols-Bold.ttf", 0, "fonts-noto-core", false},
    {FONTS "truetype/noto/NotoSansSymbols2-Regular.ttf", 0, "fonts-noto-core", false},
}};
#undef FONTS

const Font& fontOf(FontNumber number) {
    static std::array<std::unique_ptr<Font>, fontCount> opened;
    if (!opened[number]) opened[number] = std::make_unique<Font>(fontFiles[number], number);
    return *opened[number];
}

// The same Chinese sign is written differently from land to land.
FontNumber chineseFont(std::string_view language) {
    if (language.starts_with("ja")) return japanese;
    if (language.starts_with("ko")) return korean;
    return language == "zh-Hant" ? traditional : simplified;
}

FontRow fontRow(bool isTitle, std::string_view language) {
    FontRow row;
    if (isTitle) row = {{&fontOf(spartan), &fontOf(latoBlack)}, 0.02f};
    for (const FontNumber number :
         {latoBold, latin, arabic, hebrew, thai, chineseFont(language), signs, pictures}) {
        if (!isTitle || number != latoBold) row.fonts.push_back(&fontOf(number));
    }
    return row;
}

struct NamedFont {
    Name role;
    std::string language;  // empty: the player's
};

std::string currentLanguage = "en";
std::unordered_map<Name, NamedFont> fontNames{{"title", {"title", ""}}, {"body", {"body", ""}}};
std::unordered_map<Name, FontRow> fontRows;  // as the names were asked for in this language
}  // namespace

const Font& FontRow::fontFor(char32_t character, const Font* before) const {
    const auto kind = U_GET_GC_MASK(static_cast<UChar32>(character));
    const bool isMark = kind & (U_GC_M_MASK | U_GC_CF_MASK);
    // Quotes and dots are wide in Chinese texts, and blanks should fit the word before them.
    const bool isShared = character == ' ' || (character > 0x7F && (kind & (U_GC_P_MASK | U_GC_Z_MASK)));
    if (before && (isMark || isShared) && (before->has(character) || (kind & U_GC_CF_MASK))) return *before;
    for (const Font* font : fonts) {
        if (font->has(character)) return *font;
    }
    return before && isMark ? *before : *fonts.front();
}

const FontRow& Fonts::named(Name name) {
    if (const auto at = fontRows.find(name); at != fontRows.end()) return at->second;
    const auto font = fontNames.find(name);
    if (font == fontNames.end()) {
        Log::errorOnce(fmt::format("There is no font \"{}\"", name.text()));
        return named("body");
    }
    const auto& [role, language] = font->second;
    return fontRows[name] = fontRow(role == "title", language.empty() ? currentLanguage : language);
}

void Fonts::addName(Name name, Name role, std::string_view language) {
    fontNames[name] = {role, std::string(language)};
    fontRows.erase(name);
}

void Fonts::setLanguage(std::string_view tag) {
    currentLanguage = tag;
    fontRows.clear();
}

const std::string& Fonts::language() {
    return currentLanguage;
}
