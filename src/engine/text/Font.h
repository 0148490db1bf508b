#pragma once
#include <hb.h>

#include <string_view>
#include <vector>

#include "engine/base/Name.h"

struct FT_FaceRec_;

// One face of a font file. It is opened when a text needs it first and stays for the whole run.
class Font {
public:
    struct File {
        const char* path;
        int face;             // within a collection
        const char* package;  // the Debian package that brings it
        bool isHeavy;         // as bold as titles are; the others are drawn a little bolder there
    };

    Font(const File& file, int number) : number(number), file(file) {}
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    bool has(char32_t character) const;
    hb_font_t* shaper() const;      // measures in font units, see unit
    FT_FaceRec_* outlines() const;  // none if the file is missing
    float unit() const;             // a font unit as a share of the text's size
    bool isHeavy() const { return file.isHeavy; }

    const int number;

private:
    File file;
    mutable hb_font_t* openShaper = nullptr;
    mutable FT_FaceRec_* openOutlines = nullptr;
};

// The fonts of one role, the preferred one first.
struct FontRow {
    std::vector<const Font*> fonts;
    float bolder = 0.0f;  // how far the edges of light fonts move out, as a share of the size

    // Signs that belong to the letter before them stay with its font, so that marks find their letter.
    const Font& fontFor(char32_t character, const Font* before) const;
    float bolderFor(const Font& font) const { return font.isHeavy() ? 0.0f : bolder; }
};

namespace Fonts {
// "title" and "body", or a name given by addName.
const FontRow& named(Name name);
void addName(Name name, Name role, std::string_view language);

// "en", "ja", "ko", "zh-Hant": chooses the forms of Chinese signs and where lines may break.
void setLanguage(std::string_view tag);
const std::string& language();
}  // namespace Fonts
