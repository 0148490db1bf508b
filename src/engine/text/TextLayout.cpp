#include "engine/text/TextLayout.h"

#include <algorithm>
#include <utility>

#include "engine/text/GlyphAtlas.h"
#include "engine/text/LineBreaker.h"
#include "engine/text/distanceField.h"
#include "engine/text/richText.h"
#include "engine/text/shaping.h"

namespace {
constexpr float baseline = 0.34f;  // below a line's middle, so that capitals stand in the middle
constexpr float slack = 0.01f;     // a box that was measured for a text must hold it again
constexpr float shrinkStep = 0.05f;
constexpr std::size_t lettersOfNumber = 8;  // room for the next one, which may be longer

// Where the field ends for edges that are moved out by a share of the size.
float edgeMovedBy(float share) { return 0.5f - share * DistanceField::size / (2.0f * DistanceField::reach); }
}  // namespace

class TextLayout::Maker {
public:
    Maker(const TextStyle& style, Vec2 box, TextLayout& layout, bool isDrawn = true)
        : style(style), box(box), fonts(fontsFor(style.font)), layout(layout), isDrawn(isDrawn) {}

    void make(std::string_view text) {
        (style.isRich ? readRichText : readPlainText)(text, style.color, rich);
        findParagraphs();
        shape(paragraphs);
        breaker.read(rich.text, glyphs);
        lines = paragraphs;
        if (box.x > 0.0f) style.wraps ? wrap() : shrink();
        if (lines.size() != paragraphs.size()) cutGlyphs();
        place();
    }

private:
    // Neighbours on a line that look alike.
    struct Stretch {
        const RichText::Span* span;
        float from;
        float to;
    };

    void findParagraphs() {
        paragraphs.clear();
        const std::u16string_view text = rich.text;
        for (std::size_t from = 0; from <= text.size();) {
            const std::size_t to = std::min(text.find(u'\n', from), text.size());
            const bool isRightToLeft = readsRightToLeft(text.substr(from, to - from));
            paragraphs.push_back({static_cast<int>(from), static_cast<int>(to), isRightToLeft});
            from = to + 1;
        }
    }

    void shape(const std::vector<TextPart>& parts) {
        glyphs.clear();
        glyphEnds.clear();
        for (const TextPart& part : parts) {
            shapeLine(rich.text, part, fonts, glyphs);
            glyphEnds.push_back(glyphs.size());
        }
    }

    // Letters that run to the left are in another order on each line; the others stay as they are.
    void cutGlyphs() {
        if (hasRightToLeft(rich.text)) return shape(lines);
        glyphEnds.clear();
        std::size_t next = 0;
        for (const TextPart& line : lines) {
            while (next < glyphs.size() && glyphs[next].from < line.to) ++next;
            glyphEnds.push_back(next);
        }
    }

    // Without wrapping, only a smaller size helps.
    void shrink() {
        float widest = slack;
        for (const TextPart& line : lines) widest = std::max(widest, breaker.width(line.from, line.to));
        size *= std::clamp(box.x / (widest * size), style.smallest, 1.0f);
    }

    // A word that is too long, or a line too many, makes the text smaller as long as that may help.
    void wrap() {
        for (float scale = 1.0f;; scale -= shrinkStep) {
            size = style.size * std::max(scale, style.smallest);
            lines.clear();
            bool areWordsWhole = true;
            for (const TextPart& paragraph : paragraphs) {
                areWordsWhole &= breaker.addLines(paragraph, box.x / size + slack, lines);
            }
            layout.isFitting = areWordsWhole;
            if ((areWordsWhole && isLowEnough()) || scale <= style.smallest) break;
        }
        if (style.align == Align::Center && lines.size() > paragraphs.size()) evenOut();
    }

    // A last word alone in the middle looks forgotten. As many lines as before, but of about the same length.
    void evenOut() {
        const std::vector<TextPart> full = std::exchange(lines, {});
        const float widest = box.x / size + slack;
        for (const TextPart& paragraph : paragraphs) {
            const auto isOurs = [&](const TextPart& line) {
                return line.from >= paragraph.from && line.to <= paragraph.to;
            };
            const auto count = static_cast<std::size_t>(std::count_if(full.begin(), full.end(), isOurs));
            const std::size_t before = lines.size();
            float width = breaker.width(paragraph.from, paragraph.to) / static_cast<float>(count);
            while (true) {
                const bool areWordsWhole = breaker.addLines(paragraph, std::min(width, widest), lines);
                if (width >= widest || (areWordsWhole && lines.size() - before <= count)) break;
                lines.resize(before);
                width *= 1.04f;
            }
        }
    }

    bool isLowEnough() const {
        const float height = (static_cast<float>(lines.size() - 1) * style.lineHeight + 1.0f) * size;
        return box.y <= 0.0f || lines.size() == 1 || height <= box.y;
    }

    void place() {
        const float pitch = style.lineHeight * size;
        const float height = pitch * static_cast<float>(lines.size());
        float middle = height / 2.0f - pitch / 2.0f;
        if (style.vertical == VerticalAlign::Top) middle += (box.y - height) / 2.0f;
        if (style.vertical == VerticalAlign::Bottom) middle -= (box.y - height) / 2.0f;
        layout.measured = {0.0f, height};
        layout.lines = static_cast<int>(lines.size());
        const std::size_t count = isDrawn ? std::max(glyphs.size(), lettersOfNumber) : 0;
        layout.letters.reserve(count);
        if (style.outline > 0.0f) layout.outlines.reserve(count);
        std::size_t first = 0;
        for (std::size_t line = 0; line < lines.size(); ++line, middle -= pitch) {
            placeLine(lines[line], std::span(glyphs).subspan(first, glyphEnds[line] - first), middle);
            first = glyphEnds[line];
        }
        layout.isFitting &=
            isLowEnough() && (box.x <= 0.0f || layout.measured.x <= box.x + 2.0f * slack * size);
    }

    void placeLine(const TextPart& line, std::span<const Glyph> shown, float middle) {
        // Blanks at a break are not seen. Those at the end of a paragraph count, for whoever is typing them.
        const bool isBroken = line.to < static_cast<int>(rich.text.size()) && rich.text[line.to] != u'\n';
        const int end = isBroken ? breaker.visibleEnd(line.from, line.to) : line.to;
        float width = 0.0f;
        for (const Glyph& glyph : shown) width += glyph.from < end ? glyph.advance * size : 0.0f;
        layout.measured.x = std::max(layout.measured.x, width);

        Vec2 pen{-width / 2.0f, middle - baseline * size};
        if (style.align == Align::Left) pen.x = -box.x / 2.0f;
        if (style.align == Align::Right) pen.x = box.x / 2.0f - width;
        stretches.clear();
        for (const Glyph& glyph : shown) {
            if (glyph.from >= end) continue;
            const RichText::Span* span = &rich.at(glyph.from);
            if (stretches.empty() || stretches.back().span != span) stretches.push_back({span, pen.x, pen.x});
            placeGlyph(glyph, pen, span->color);
            pen.x = stretches.back().to = pen.x + glyph.advance * size;
        }
        lastLink = -1;
        for (const Stretch& stretch : stretches) {
            if (stretch.span->isUnderlined && isDrawn) underline(stretch, pen.y);
            if (stretch.span->link >= 0) placeLink(stretch, middle);
        }
    }

    void placeGlyph(const Glyph& glyph, Vec2 pen, const Color& color) {
        if (glyph.number == 0) ++layout.missing;
        if (!isDrawn) return;
        const auto& [area, around] = GlyphAtlas::shared().find(*glyph.font, glyph.number);
        if (area.page < 0) return;
        const Vec2 origin = pen + glyph.offset * size;
        add(area, {origin + around.min * size, origin + around.max * size}, color,
            fonts.bolderFor(*glyph.font));
    }

    void add(GlyphArea area, const Rect& place, const Color& color, float bolder) {
        area.sharp = 2.0f * DistanceField::reach * size / DistanceField::size;
        area.edge = edgeMovedBy(bolder);
        layout.letters.push_back({area, place, color});
        if (style.outline <= 0.0f) return;
        area.edge = edgeMovedBy(style.outline + bolder);
        const Color& outline = style.outlineColor;
        layout.outlines.push_back({area, place, outline.withAlpha(outline.alpha * color.alpha)});
    }

    // The middle of a low line, drawn out to the length that is needed.
    void underline(const Stretch& stretch, float y) {
        const Font& font = *fonts.fonts.front();
        auto [area, around] = GlyphAtlas::shared().find(font, font.glyph('_'));
        if (area.page < 0) return;
        area.area.min.x = area.area.max.x = area.area.centre().x;
        const Rect place{{stretch.from, y + around.min.y * size}, {stretch.to, y + around.max.y * size}};
        add(area, place, stretch.span->color, 0.0f);
    }

    // One place for each line, even if its colour changes in between.
    void placeLink(const Stretch& stretch, float middle) {
        const float half = style.lineHeight * size / 2.0f;
        if (stretch.span->link == lastLink) {
            layout.linkPlaces.back().place.max.x = stretch.to;
            return;
        }
        lastLink = stretch.span->link;
        layout.linkPlaces.push_back(
            {rich.links[lastLink], {{stretch.from, middle - half}, {stretch.to, middle + half}}});
    }

    const TextStyle& style;
    const Vec2 box;
    const FontRow& fonts;
    TextLayout& layout;
    const bool isDrawn;
    float size = style.size;
    int lastLink = -1;
    // Kept for the next text, so that numbers that change all the time allocate nothing.
    static inline RichText rich;
    static inline std::vector<TextPart> paragraphs, lines;
    static inline std::vector<Glyph> glyphs;           // line by line
    static inline std::vector<std::size_t> glyphEnds;  // of each line
    static inline LineBreaker breaker;
    static inline std::vector<Stretch> stretches;  // of the line that is being placed
};

TextLayout TextLayout::make(std::string_view text, const TextStyle& style, Vec2 box) {
    TextLayout made;
    made.set(text, style, box);
    return made;
}

TextLayout TextLayout::measure(std::string_view text, const TextStyle& style, Vec2 box) {
    TextLayout measured;
    Maker(style, box, measured, false).make(text);
    return measured;
}

void TextLayout::set(std::string_view text, const TextStyle& style, Vec2 box) {
    outlines.clear();
    letters.clear();
    linkPlaces.clear();
    missing = 0;
    isFitting = true;
    Maker(style, box, *this).make(text);
}

const std::string* TextLayout::linkAt(Vec2 point) const {
    for (const Link& link : linkPlaces) {
        if (link.place.contains(point)) return &link.id;
    }
    return nullptr;
}

void TextLayout::draw(DrawList& list, const Matrix& space, float alpha) const {
    for (const std::vector<Letter>* row : {&outlines, &letters}) {
        const float shown = row == &outlines ? alpha * alpha : alpha;  // or it would darken letters that fade
        for (const auto& [glyph, place, color] : *row) {
            list.add(glyph, space, place, color.withAlpha(color.alpha * shown));
        }
    }
}
