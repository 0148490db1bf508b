#pragma once
#include <cstdint>
#include <vector>

#include "engine/text/Font.h"

// A letter as a picture that stays sharp at every size: 128 on its edge, 0 and 255 a reach away from it.
struct DistanceField {
    static constexpr int size = 48;  // pixels of the em square: enough for every stroke of a Chinese sign
    static constexpr int reach = 9;  // carries outlines of up to 0.16 of the size

    int width = 0;
    int height = 0;
    int left = 0;  // of the first pixel, seen from the pen
    int top = 0;
    std::vector<std::uint8_t> pixels;
};

// Overwrites the field, so that its memory serves again. Answers false if there is nothing to be seen.
bool drawField(const Font& font, unsigned glyph, DistanceField& field);
