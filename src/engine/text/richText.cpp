/*
 * Turns UTF-8 into UTF-16 text and a row of spans that say how its letters look. Without any '<'
 * the text is only converted; otherwise TagReader walks from one '<' to the next, appends what
 * lies between and starts a new span at each proper tag. Spans count UTF-16 units of the finished
 * text, so tags take up no places.
 */
#include "engine/text/richText.h"

#include <unicode/utf8.h>

#include <algorithm>
#include <optional>

namespace {
// Texts come from files and other players: broken bytes become a sign that says so.
void appendText(std::u16string& to, std::string_view text) {
    const auto length = static_cast<int>(text.size());
    for (int at = 0; at < length;) {
        UChar32 character = 0;
        U8_NEXT_OR_FFFD(text.data(), at, length, character);
        if (character == '\r') continue;
        if (character == '\t') character = ' ';
        // Beyond 0xFFFF a character takes two units; 0xD7C0 is 0xD800 less the 0x40 that 0x10000
        // >> 10 would add. U+1F600 becomes 0xD83D, 0xDE00.
        if (character > 0xFFFF) to.push_back(static_cast<char16_t>(0xD7C0 + (character >> 10)));
        to.push_back(static_cast<char16_t>(character > 0xFFFF ? 0xDC00 | (character & 0x3FF) : character));
    }
}

std::string_view withoutQuotes(std::string_view value) {
    const bool isQuoted = value.size() >= 2 && value.front() == '"' && value.back() == '"';
    return isQuoted ? value.substr(1, value.size() - 2) : value;
}

// Does all its work in the constructor. Colours, links and underlines are counted apart, so tags
// of different kinds may close in any order.
class TagReader {
public:
    TagReader(std::string_view text, const Color& color, RichText& rich) : rich(rich), colors{color} {
        readPlainText("", color, rich);
        while (!text.empty()) {
            const std::size_t start = text.find('<');
            appendText(rich.text, text.substr(0, start));
            if (start == std::string_view::npos) break;
            const std::size_t end = text.find_first_of("<>", start + 1);
            const bool isTag = end != std::string_view::npos && text[end] == '>' &&
                               apply(text.substr(start + 1, end - start - 1));
            // Only the sign itself is written and passed over, so what follows is read again: in
            // "a < b <u>c" the second '<' still opens a tag.
            if (!isTag) appendText(rich.text, "<");
            text.remove_prefix(isTag ? end + 1 : start + 1);
        }
    }

private:
    bool apply(std::string_view tag) {
        if (!open(tag) && !close(tag)) return false;
        const RichText::Span span{static_cast<int>(rich.text.size()), colors.back(), underlines > 0,
                                  links.empty() ? -1 : links.back()};
        // Tags side by side would leave an empty span. Replacing it keeps the starts strictly
        // rising, as the search in at() needs, and the first one at 0.
        if (rich.spans.back().from == span.from) rich.spans.pop_back();
        rich.spans.push_back(span);
        return true;
    }

    bool open(std::string_view tag) {
        if (tag == "u") {
            ++underlines;
            return true;
        }
        if (tag.starts_with("color=")) {
            const std::optional<Color> color = Color::parse(withoutQuotes(tag.substr(6)));
            // The front is the text's own colour, which is never popped: at its alpha of 0.5, a
            // tag's 0.8 becomes 0.4.
            if (color) colors.push_back(color->withAlpha(color->alpha * colors.front().alpha));
            return color.has_value();
        }
        if (!tag.starts_with("link=")) return false;
        links.push_back(static_cast<int>(rich.links.size()));
        rich.links.emplace_back(withoutQuotes(tag.substr(5)));
        return true;
    }

    bool close(std::string_view tag) {
        if (tag == "/u" && underlines > 0) {
            --underlines;
        } else if (tag == "/color" && colors.size() > 1) {
            colors.pop_back();
        } else if (tag == "/link" && !links.empty()) {
            links.pop_back();
        } else {
            return false;
        }
        return true;
    }

    RichText& rich;
    std::vector<Color> colors;
    std::vector<int> links;
    int underlines = 0;
};
}  // namespace

const RichText::Span& RichText::at(int character) const {
    if (spans.size() == 1) return spans.front();
    // Finds the first span that starts later; the one before it holds the character. With starts
    // 0, 2 and 5, character 2 belongs to the second.
    const auto next = std::upper_bound(spans.begin(), spans.end(), character,
                                       [](int place, const Span& span) { return place < span.from; });
    return *std::prev(next);
}

void readRichText(std::string_view text, const Color& color, RichText& rich) {
    if (text.find('<') == std::string_view::npos) return readPlainText(text, color, rich);
    TagReader(text, color, rich);
}

void readPlainText(std::string_view text, const Color& color, RichText& rich) {
    rich.text.clear();
    rich.spans.assign(1, {0, color});
    rich.links.clear();
    appendText(rich.text, text);
}
