#include "engine/text/LineBreaker.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>

#include <algorithm>
#include <string>

#include "engine/text/Font.h"

namespace {
UBreakIterator* breaksOfLanguage() {
    static UBreakIterator* breaker = nullptr;
    static std::string language;
    if (breaker && language == textLanguage()) return breaker;
    language = textLanguage();
    if (breaker) ubrk_close(breaker);
    // Japanese may break everywhere, but reads better in whole phrases.
    const std::string locale = language == "ja" ? "ja@lw=phrase" : language;
    UErrorCode error = U_ZERO_ERROR;
    return breaker = ubrk_open(UBRK_LINE, locale.c_str(), nullptr, 0, &error);
}

// Small Japanese words belong to the number or name before them, as in "71%に", and endings to their number,
// as in the Hungarian "40%-ával".
bool isEndingBehindNumber(std::u16string_view text, int place) {
    const char16_t before = text[place - 1], next = text[place];
    if (before == '-' && place > 1 && u_isalpha(next))
        return text[place - 2] == '%' || u_isdigit(text[place - 2]);
    return before > ' ' && before < 0x80 && next > 0x3040 && next < 0x30A0;
}
}  // namespace

void LineBreaker::read(std::u16string_view next, std::span<const Glyph> glyphs) {
    text = next;
    ends.assign(text.size() + 1, 0.0f);
    breaks.clear();
    for (const Glyph& glyph : glyphs) ends[glyph.from + 1] += glyph.advance;
    for (std::size_t i = 1; i < ends.size(); ++i) ends[i] += ends[i - 1];
}

int LineBreaker::visibleEnd(int from, int to) const {
    while (to > from && u_isUWhiteSpace(text[to - 1])) --to;
    return to;
}

void LineBreaker::findBreaks(const TextPart& paragraph) {
    const int length = paragraph.to - paragraph.from;
    const bool isKorean = textLanguage() == "ko";  // written with blanks, and only they end its lines
    UBreakIterator* breaker = breaksOfLanguage();
    UErrorCode error = U_ZERO_ERROR;
    ubrk_setText(breaker, text.data() + paragraph.from, length, &error);
    for (int next = ubrk_next(breaker); next != UBRK_DONE; next = ubrk_next(breaker)) {
        const int place = paragraph.from + next;
        if (next < length && isKorean && !u_isUWhiteSpace(text[place - 1])) continue;
        if (next < length && isEndingBehindNumber(text, place)) continue;
        breaks.push_back(place);
    }
}

// As many letters as fit, but at least one. Marks have no width of their own and stay with their letter.
int LineBreaker::cutWord(int from, int to, float width) const {
    int cut = from + 1;
    while (cut < to && ends[cut + 1] - ends[from] <= width) ++cut;
    while (cut < to && ends[cut + 1] == ends[cut]) ++cut;
    return cut;
}

bool LineBreaker::addLines(const TextPart& paragraph, float limit, std::vector<TextPart>& lines) {
    const auto fits = [&](int from, int to) { return width(from, visibleEnd(from, to)) <= limit; };
    if (fits(paragraph.from, paragraph.to)) {
        lines.push_back(paragraph);
        return true;
    }
    if (breaks.empty() || breaks.back() < paragraph.to) findBreaks(paragraph);
    bool areWordsWhole = true;
    int start = paragraph.from;
    int end = start;  // of the words that fit so far
    for (auto place = std::upper_bound(breaks.begin(), breaks.end(), start); end < paragraph.to; ++place) {
        while (!fits(start, *place)) {
            if (end == start) {
                end = cutWord(start, *place, limit);
                areWordsWhole = false;
            }
            lines.push_back({start, end, paragraph.isRightToLeft});
            start = end;
        }
        end = *place;
    }
    if (start < end) lines.push_back({start, end, paragraph.isRightToLeft});
    return areWordsWhole;
}
