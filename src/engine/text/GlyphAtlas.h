#pragma once
#include <cstdint>
#include <map>
#include <unordered_map>
#include <vector>

#include "engine/render/DrawList.h"
#include "engine/render/Pages.h"
#include "engine/text/Font.h"

// The distance fields of all letters that were ever shown. Four letters of about the same size share a place
// on a page, one in each colour channel.
class GlyphAtlas {
public:
    struct Letter {
        GlyphArea glyph;  // page -1: nothing to be seen
        Rect place;       // around the pen, in shares of the text's size
    };

    static GlyphAtlas& shared();

    const Letter& find(const Font& font, unsigned glyph);

private:
    // A place of which some channels are still free.
    struct Slot {
        int page = -1;
        int x = 0;
        int y = 0;
        int channels = 4;  // used so far
        std::vector<std::uint8_t> pixels;
    };
    struct Shelf {
        int page = -1;
        int x = 0;
        int y = 0;
    };

    Letter draw(const Font& font, unsigned glyph);
    Slot& slotFor(int width, int height);
    void place(Slot& slot, int width, int height);

    int pages = 0;  // the number of the row that all this stands on
    std::unordered_map<std::uint64_t, Letter> letters;
    std::map<std::pair<int, int>, Slot> slots;  // by size
    std::map<int, Shelf> shelves;               // by height
    Pages::Strip strip;                         // the last one
    int used = 0;                               // its height that shelves take
};
