/*
 * Hands pages, language and font names on to the glyph atlas and the fonts, and draws letters
 * before they are shown. warmLater shapes a text into pairs of font and glyph number on a shared
 * list; warmUp takes them from its end and has the atlas draw them.
 */
#include "engine/text/Letters.h"

#include <chrono>
#include <utility>
#include <vector>

#include "engine/text/GlyphAtlas.h"
#include "engine/text/richText.h"
#include "engine/text/shaping.h"

namespace {
std::vector<std::pair<const Font*, unsigned>> awaited;
}

void Letters::setPages(Pages* pages) {
    GlyphAtlas::shared().setPages(pages);
}
void Letters::setLanguage(std::string_view tag) {
    Fonts::setLanguage(tag);
}
void Letters::addFont(Name name, Name role, std::string_view language) {
    Fonts::addName(name, role, language);
}

void Letters::warmLater(std::string_view text, Name font) {
    const std::u16string plain = parseRichText(text, {}).text;
    std::vector<Glyph> glyphs;
    shapeLine(plain, {0, static_cast<int>(plain.size()), readsRightToLeft(plain)}, Fonts::named(font),
              glyphs);
    // Only pointers to the fonts are kept, so these must outlive the wait.
    for (const Glyph& glyph : glyphs) awaited.emplace_back(glyph.font, glyph.number);
}

bool Letters::warmUp(float seconds) {
    using Clock = std::chrono::steady_clock;
    const auto end = Clock::now() + std::chrono::duration<float>(seconds);
    while (!awaited.empty() && Clock::now() < end) {
        const auto [font, glyph] = awaited.back();
        awaited.pop_back();
        GlyphAtlas::shared().find(*font, glyph);
    }
    // True while glyphs still wait, so the caller knows to come again.
    return !awaited.empty();
}
