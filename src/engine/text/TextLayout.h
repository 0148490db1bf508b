#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Name.h"
#include "engine/base/Vec2.h"
#include "engine/render/DrawList.h"

enum class Align { Left, Center, Right };
constexpr Align opposite(Align align) { return static_cast<Align>(2 - static_cast<int>(align)); }
enum class VerticalAlign { Top, Middle, Bottom };

// Sizes are units; outline, line height and smallest are shares of the size.
struct TextStyle {
    Name font = "body";  // or "title", "strong"; other scripts come by themselves
    float size = 24.0f;
    Color color;
    float outline = 0.0f;  // on each side, up to 0.16
    Color outlineColor = Color::rgb(0x2A1633);
    Align align = Align::Center;
    VerticalAlign vertical = VerticalAlign::Middle;
    float lineHeight = 1.25f;
    bool wraps = true;
    float smallest = 0.8f;  // how far a text shrinks before it breaks a word or sticks out
    bool isRich = true;     // <color=...>, <u> and <link=...>; else the signs stand as they are
    bool operator==(const TextStyle&) const = default;
};

// A text, ready to draw: shaped, broken into lines and placed within a box around the origin.
class TextLayout {
public:
    struct Link {
        std::string id;
        Rect place;  // one for each line that it touches
    };

    // A text that is too long for its box sticks out, see fits. No width: never wrapped. No height: as high
    // as it gets. Only the main thread sets texts.
    static TextLayout make(std::string_view text, const TextStyle& style, Vec2 box);
    // Only to ask about: it has no letters to draw, and is made much faster when they are new.
    static TextLayout measure(std::string_view text, const TextStyle& style, Vec2 box);
    // The same in place of the text before, whose memory it uses again.
    void set(std::string_view text, const TextStyle& style, Vec2 box);

    Vec2 size() const { return measured; }  // what the lines need
    int lineCount() const { return lines; }
    // Into its box, without a broken word.
    bool fits() const { return isFitting; }
    // Those that no font has: boxes stand in their place.
    int missingLetters() const { return missing; }
    const std::vector<Link>& links() const { return linkPlaces; }
    const std::string* linkAt(Vec2 point) const;
    void draw(DrawList& list, const Matrix& space, float alpha = 1.0f) const;

private:
    class Maker;
    struct Letter {
        GlyphArea glyph;
        Rect place;
        Color color;
    };
    std::vector<Letter> outlines, letters;  // all outlines are drawn before the first letter
    std::vector<Link> linkPlaces;
    Vec2 measured;
    int lines = 0;
    int missing = 0;
    bool isFitting = true;
};
