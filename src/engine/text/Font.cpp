/*
 * Opens a font file on demand in two forms, one for HarfBuzz to measure and shape with and one for
 * FreeType to take outlines from, and picks the font for each character of a text. Both forms are
 * kept in mutable fields, so const methods can open them at first use. Glyph lookup and units go
 * through the HarfBuzz form, which fontFor thus opens for each font it asks.
 */
#include "engine/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <fmt/format.h>
#include <hb-ot.h>
#include <unicode/uchar.h>

#include "engine/base/Log.h"

std::string Font::path() const { return std::string("/usr/share/fonts/") + file.path; }

unsigned Font::glyph(char32_t character) const {
    hb_codepoint_t glyph = 0;
    hb_font_get_nominal_glyph(shaper(), character, &glyph);
    return glyph;
}

hb_font_t* Font::shaper() const {
    if (openShaper) return openShaper.get();
    hb_blob_t* blob = hb_blob_create_from_file_or_fail(path().c_str());
    if (!blob) {
        Log::errorOnce(fmt::format("Font {} is missing: install the package {}", path(), file.package));
        // HarfBuzz's empty font stands in for a missing file: it has no glyphs, so fontFor moves
        // on to the next font, and the file is not tried again.
        openShaper.reset(hb_font_get_empty());
        return openShaper.get();
    }
    hb_face_t* face = hb_face_create(blob, static_cast<unsigned>(file.face));
    openShaper.reset(hb_font_create(face));
    hb_face_destroy(face);  // the font keeps both
    hb_blob_destroy(blob);
    return openShaper.get();
}

FT_FaceRec_* Font::outlines() const {
    static const FT_Library library = [] {
        FT_Library opened = nullptr;
        FT_Init_FreeType(&opened);
        return opened;
    }();
    if (!openOutlines) {
        FT_Face opened = nullptr;
        FT_New_Face(library, path().c_str(), file.face, &opened);
        openOutlines.reset(opened);
    }
    return openOutlines.get();
}

void Font::Closing::operator()(FT_FaceRec_* face) const { FT_Done_Face(face); }

float Font::unit() const { return 1.0f / static_cast<float>(hb_face_get_upem(hb_font_get_face(shaper()))); }

const Font& FontRow::fontFor(char32_t character, const Font* before) const {
    const auto kind = U_GET_GC_MASK(static_cast<UChar32>(character));
    const bool isMark = kind & (U_GC_M_MASK | U_GC_CF_MASK);
    // Quotes and dots are wide in Chinese texts, and blanks should fit the word before them.
    const bool isShared = character == ' ' || (character > 0x7F && (kind & (U_GC_P_MASK | U_GC_Z_MASK)));
    // Format characters such as the zero width joiner stay with the font before even if it lacks
    // them, since a change of font would part the letters they join.
    if (before && (isMark || isShared) && (before->has(character) || (kind & U_GC_CF_MASK))) return *before;
    for (const Font* font : fonts) {
        if (font->has(character)) return *font;
    }
    // No font has it: a mark still stays with its letter, the rest go to the first font, so a row
    // must not be empty.
    return before && isMark ? *before : *fonts.front();
}
