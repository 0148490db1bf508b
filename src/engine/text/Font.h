#pragma once
#include <hb.h>

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Name.h"

struct FT_FaceRec_;

// One face of a font file. It is opened when a text needs it first and stays for the whole run.
class Font {
public:
    struct File {
        const char* path;     // below the system's folder of fonts
        int face;             // within a collection
        const char* package;  // the Debian package that brings it
        float bolder;         // how far its edges move out in titles, as a share of the size
    };

    Font(const File& file, int number) : number(number), file(file) {}
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    unsigned glyph(char32_t character) const;  // 0: it has none
    bool has(char32_t character) const { return glyph(character) != 0; }
    hb_font_t* shaper() const;      // measures in font units, see unit
    FT_FaceRec_* outlines() const;  // none if the file is missing
    float unit() const;             // a font unit as a share of the text's size
    float bolder() const { return file.bolder; }

    const int number;

private:
    struct Closing {
        void operator()(hb_font_t* font) const { hb_font_destroy(font); }
        void operator()(FT_FaceRec_* face) const;
    };

    std::string path() const;

    File file;
    mutable std::unique_ptr<hb_font_t, Closing> openShaper;
    mutable std::unique_ptr<FT_FaceRec_, Closing> openOutlines;
};

// The fonts of one role, the preferred one first.
struct FontRow {
    std::vector<const Font*> fonts;
    bool isTitle = false;

    // Signs that belong to the letter before them stay with its font, so that marks find their letter.
    const Font& fontFor(char32_t character, const Font* before) const;
    float bolderFor(const Font& font) const { return isTitle ? font.bolder() : 0.0f; }
};

// "title", "strong" or "body".
const FontRow& fontsFor(Name role);
// As Fonts::setLanguage has it.
const std::string& textLanguage();
