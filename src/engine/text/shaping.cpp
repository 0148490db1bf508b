/*
 * Turns a line of text into glyphs in the order in which they are seen, from left to right.
 * shapeLine lets ICU cut a line of mixed directions into runs, shapeRun cuts each run into pieces
 * of one font and script, and HarfBuzz shapes the pieces one by one. Places are always counted
 * from the start of the whole text, and glyphs are appended to what is there. The static buffers
 * serve all calls, so only one line can be shaped at a time.
 */
#include "engine/text/shaping.h"

#include <unicode/ubidi.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include <algorithm>
#include <cctype>
#include <vector>

namespace {
// A piece in one font and script, as HarfBuzz wants it.
struct Piece {
    int from;
    int to;
    const Font* font;
    hb_script_t script;
};

// Blanks, digits, most punctuation and combining marks belong to no script of their own, so they
// need not end a piece.
bool isShared(hb_script_t script) {
    return script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN;
}

void cutIntoPieces(std::u16string_view text, int from, int to, const FontRow& fonts,
                   std::vector<Piece>& pieces) {
    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    for (int next = from; next < to;) {
        const int start = next;
        UChar32 character = 0;
        U16_NEXT(text.data(), next, to, character);
        const auto letter = static_cast<char32_t>(character);
        Piece* last = pieces.empty() ? nullptr : &pieces.back();
        const Font& font = fonts.fontFor(letter, last ? last->font : nullptr);
        const hb_script_t script = hb_unicode_script(unicode, letter);
        const bool joins = last && last->font == &font &&
                           (last->script == script || isShared(script) || isShared(last->script));
        if (!joins) {
            pieces.push_back({start, next, &font, script});
            continue;
        }
        last->to = next;
        // A piece that began with a shared sign takes the script of what follows: in "(Да" the
        // bracket's piece becomes Cyrillic, if both have the same font.
        if (isShared(last->script)) last->script = script;
    }
}

void shapePiece(std::u16string_view text, const Piece& piece, bool isRightToLeft,
                std::vector<Glyph>& glyphs) {
    static hb_buffer_t* const buffer = hb_buffer_create();
    // This also forgets direction, script and language, so they are set anew for each piece.
    hb_buffer_clear_contents(buffer);
    // HarfBuzz gets the whole text and only shapes the piece: it sees the neighbours, which matter
    // for joined letters, and its clusters are places in the whole text, as Glyph::from must be.
    hb_buffer_add_utf16(buffer, reinterpret_cast<const std::uint16_t*>(text.data()),
                        static_cast<int>(text.size()), static_cast<unsigned>(piece.from),
                        piece.to - piece.from);
    hb_buffer_set_direction(buffer, isRightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_script(buffer, piece.script);
    hb_buffer_set_language(buffer, hb_language_from_string(textLanguage().c_str(), -1));
    hb_shape(piece.font->shaper(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    const float unit = piece.font->unit();
    for (unsigned i = 0; i < count; ++i) {
        const Vec2 offset{static_cast<float>(places[i].x_offset), static_cast<float>(places[i].y_offset)};
        glyphs.push_back({piece.font, infos[i].codepoint, static_cast<int>(infos[i].cluster),
                          static_cast<float>(places[i].x_advance) * unit, offset * unit});
    }
}

void shapeRun(std::u16string_view text, const TextPart& run, const FontRow& fonts,
              std::vector<Glyph>& glyphs) {
    static std::vector<Piece> pieces;
    pieces.clear();
    cutIntoPieces(text, run.from, run.to, fonts, pieces);
    // HarfBuzz already puts the glyphs within a piece in visual order; here the pieces follow, so
    // that the last one read stands leftmost.
    if (run.isRightToLeft) std::reverse(pieces.begin(), pieces.end());
    for (const Piece& piece : pieces) shapePiece(text, piece, run.isRightToLeft, glyphs);
}

// The limit comes first because std::isalnum must not be given values beyond a byte. It also lets
// a number end at an Arabic letter.
bool isDigitOrLetter(char16_t unit) { return unit < 0x80 && std::isalnum(unit); }
bool isDigit(char16_t unit) { return unit >= u'0' && unit <= u'9'; }

// Where a number begins and ends, with what belongs to it: "-2%", "$0.99", "12K/15".
TextPart numberAround(std::u16string_view text, int digit) {
    constexpr std::u16string_view signs = u"+-$€", joints = u".,:/-";
    const int end = static_cast<int>(text.size());
    int from = digit, to = digit + 1;
    // A sign after a letter or digit is no part of the number: "-2" takes its minus, "a-2" does
    // not.
    if (from > 0 && signs.find(text[from - 1]) != signs.npos && (from == 1 || !u_isalnum(text[from - 2])))
        --from;
    // A joint counts only before another digit, so "0.99" stays whole but the full stop after
    // "15." is left out.
    while (to < end && (isDigitOrLetter(text[to]) || text[to] == u'%' ||
                        (joints.find(text[to]) != joints.npos && to + 1 < end && isDigit(text[to + 1])))) {
        ++to;
    }
    return {from, to};
}

// Numbers read from the left, also where all around them reads from the right.
UBiDiLevel* levelsOf(std::u16string_view text) {
    // Odd levels read from the right, even ones from the left. None may be lower than the
    // paragraph's own level, which is 1 here.
    constexpr UBiDiLevel fromRight = 1, fromLeft = 2;
    static std::vector<UBiDiLevel> levels;
    levels.assign(text.size(), fromRight);
    for (int at = 0; at < static_cast<int>(text.size()); ++at) {
        if (!isDigit(text[at])) continue;
        const TextPart number = numberAround(text, at);
        std::fill(levels.begin() + number.from, levels.begin() + number.to, fromLeft);
        // The loop then steps over the character at number.to as well, which cannot be a digit, or
        // the number would have gone on.
        at = number.to;
    }
    return levels.data();
}
}  // namespace

bool hasRightToLeft(std::u16string_view text) {
    return std::any_of(text.begin(), text.end(), [](char16_t unit) {
        return (unit >= 0x0590 && unit < 0x0900) || (unit >= 0xFB1D && unit < 0xFEFF);
    });
}

bool readsRightToLeft(std::u16string_view text) {
    if (!hasRightToLeft(text)) return false;
    const std::string& language = textLanguage();
    // Names and numbers at the start of an Arabic sentence do not turn it around.
    if (language.starts_with("ar") || language.starts_with("he")) return true;
    // The first letter with a clear direction decides; a text without one reads from the left.
    return ubidi_getBaseDirection(text.data(), static_cast<int>(text.size())) == UBIDI_RTL;
}

void shapeLine(std::u16string_view text, const TextPart& line, const FontRow& fonts,
               std::vector<Glyph>& glyphs) {
    const std::u16string_view shown = text.substr(line.from, line.to - line.from);
    if (!line.isRightToLeft && !hasRightToLeft(shown)) return shapeRun(text, line, fonts, glyphs);
    static UBiDi* const order = ubidi_open();
    UErrorCode error = U_ZERO_ERROR;
    // ICU keeps pointers to the text and the levels instead of copies, so both must stay unchanged
    // until the last run is read.
    ubidi_setPara(order, shown.data(), static_cast<int>(shown.size()), line.isRightToLeft ? 1 : 0,
                  line.isRightToLeft ? levelsOf(shown) : nullptr, &error);
    // After an error this is -1, so the loop does not run and the line adds no glyphs.
    const int runs = ubidi_countRuns(order, &error);
    for (int run = 0; run < runs; ++run) {
        int from = 0;
        int length = 0;
        const UBiDiDirection direction = ubidi_getVisualRun(order, run, &from, &length);
        // ICU counts from the start of the line: a run at 3 in a line from 20 starts at 23 of the
        // text.
        from += line.from;
        shapeRun(text, {from, from + length, direction == UBIDI_RTL}, fonts, glyphs);
    }
}
