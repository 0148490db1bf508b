#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "engine/text/shaping.h"

// Cuts the paragraphs of a text into lines. Widths are shares of the text's size.
class LineBreaker {
public:
    // Another text, which must outlive its lines.
    void read(std::u16string_view text, std::span<const Glyph> glyphs);

    float width(int from, int to) const { return ends[to] - ends[from]; }
    // Adds lines that are at most this wide, if only a letter fits. Answers false when a word had to be cut.
    // Paragraphs come in their order; they may come again with a larger width.
    bool addLines(const TextPart& paragraph, float width, std::vector<TextPart>& lines);
    // The end of a line without the blanks that nobody sees.
    int visibleEnd(int from, int to) const;

private:
    void findBreaks(const TextPart& paragraph);
    int cutWord(int from, int to, float width) const;

    std::u16string_view text;
    std::vector<float> ends;  // how far the text reaches before each character
    std::vector<int> breaks;  // where lines may end, as far as that was asked
};
