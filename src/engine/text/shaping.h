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

bool readsRightToLeft(std::u16string_view text);
// Adds the glyphs of one line from left to right.
void shapeLine(std::u16string_view text, const TextPart& line, const FontRow& fonts,
               std::vector<Glyph>& glyphs);

// Cuts a paragraph into lines that are at most this wide. `ends[i]` is how far the text reaches before
// character i. Answers false if a word had to be cut.
bool breakLines(std::u16string_view text, const TextPart& paragraph, const std::vector<float>& ends,
                float width, std::vector<TextPart>& lines);
// The end of a line without the blanks that nobody sees.
int visibleEnd(std::u16string_view text, int from, int to);
