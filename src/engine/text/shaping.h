#pragma once
#include <string_view>
#include <vector>

#include "engine/base/Vec2.h"
#include "engine/text/Font.h"

// One drawn form of one or more characters. Lengths are shares of the text's size.
struct Glyph {
    const Font* font;
    unsigned number;  // 0: the font has none
    int from;         // the first character that it stands for
    float advance;
    Vec2 offset;
};

// A part of a text that is read in one main direction.
struct TextPart {
    int from;
    int to;
    bool isRightToLeft = false;
};

// Hebrew, Arabic and their neighbours. Most texts have none and need no ordering.
bool hasRightToLeft(std::u16string_view text);
bool readsRightToLeft(std::u16string_view text);
// Adds the glyphs of one line from left to right.
void shapeLine(std::u16string_view text, const TextPart& line, const FontRow& fonts,
               std::vector<Glyph>& glyphs);
