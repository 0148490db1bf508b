#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

// A text without its tags, and what they said about its letters.
struct RichText {
    struct Span {
        int from;  // up to the next span
        Color color;
        bool isUnderlined = false;
        int link = -1;  // in links
    };

    std::u16string text;
    std::vector<Span> spans;  // at least one, the first from 0
    std::vector<std::string> links;

    const Span& at(int character) const;
};

// <color=...>, <u> and <link=...> may stand within one another. What is no proper tag stands as it is
// written. Both replace what `rich` held, so that one of them serves many texts.
void readRichText(std::string_view text, const Color& color, RichText& rich);
void readPlainText(std::string_view text, const Color& color, RichText& rich);
