/*
 * Draws one letter with FreeType and turns its grey picture into signed distances from the edge,
 * packed into bytes. drawField copies the picture into a wider one with a margin, then asks
 * distances twice, for the pixels outside the letter and for those inside, and each pixel takes
 * its value from one of the two. The working buffers are static and shared by all calls, so only
 * one letter can be drawn at a time.
 */
#include "engine/text/distanceField.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include <algorithm>
#include <cmath>

namespace {
using Distances = std::vector<float>;
constexpr int reach = DistanceField::reach;

// The smallest sum of a value and its distance, within a column or a row.
void spread(Distances& to, const Distances& from, int width, int height, bool isDown, bool isSquared) {
    for (int y = 0; y < height; ++y) {
        for (int step = -reach; step <= reach; ++step) {
            if (isDown && (y + step < 0 || y + step >= height)) continue;
            const int side = isDown ? 0 : step;
            // Keeps x + side within the row: a step of -3 starts at x = 3, a step of 3 ends three
            // pixels early.
            const int first = std::max(0, -side);
            const int last = width - std::max(0, side);
            const auto add = static_cast<float>(isSquared ? step * step : std::abs(step));
            float* target = &to[y * width];
            const float* source = &from[(isDown ? y + step : y) * width];
            for (int x = first; x < last; ++x) target[x] = std::min(target[x], source[x + side] + add);
        }
    }
}

// How far each pixel is from the nearest one that is not `away`. Grey pixels hold the edge themselves.
const Distances& distances(const std::vector<std::uint8_t>& coverage, int width, int height, int away) {
    static Distances edge, column, row, round;
    const std::size_t count = coverage.size();
    edge.resize(count);
    column.assign(count, 1e3f);
    row.assign(count, 1e3f);
    round.assign(count, 1e6f);
    for (std::size_t i = 0; i < count; ++i) {
        // A full pixel holds -0.5, as the edge lies half a pixel before its centre. A coverage of
        // 51, seen from 0, holds 0.5 - 0.2 = 0.3.
        edge[i] =
            coverage[i] == away ? 1e3f : 0.5f - static_cast<float>(std::abs(coverage[i] - away)) / 255.0f;
    }
    spread(column, edge, width, height, true, false);
    spread(row, edge, width, height, false, false);
    for (float& value : column) value = std::max(value, 0.0f) * std::max(value, 0.0f);
    spread(round, column, width, height, false, true);
    // Clamping column at 0 lost the negative halves: three pixels beside a full one, round gives
    // 3, while row still has the right 2.5.
    for (std::size_t i = 0; i < count; ++i) row[i] = std::min(row[i], std::sqrt(round[i]));
    return row;
}

// The cast cuts off, so the extra half rounds: a distance of 3 gives 170.8 and is stored as 170, 0
// as 128.
std::uint8_t fieldValue(float distance) {
    const float value = 128.5f + distance * 127.0f / static_cast<float>(reach);
    return static_cast<std::uint8_t>(std::clamp(value, 0.0f, 255.0f));
}

// FreeType's plain picture of the letter, with a margin for the field.
const std::vector<std::uint8_t>& coverageOf(const FT_Bitmap& bitmap, int width, int height) {
    static std::vector<std::uint8_t> coverage;
    coverage.assign(static_cast<std::size_t>(width * height), 0);
    for (int y = 0; y < static_cast<int>(bitmap.rows); ++y) {
        const std::uint8_t* row = bitmap.buffer + y * bitmap.pitch;
        std::copy_n(row, bitmap.width, &coverage[(y + reach) * width + reach]);
    }
    return coverage;
}
}  // namespace

bool drawField(const Font& font, unsigned glyph, DistanceField& field) {
    FT_Face face = font.outlines();
    if (!face || FT_Set_Pixel_Sizes(face, 0, DistanceField::size) != 0) return false;
    constexpr int plainly = FT_LOAD_RENDER | FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP;
    if (FT_Load_Glyph(face, glyph, plainly) != 0) return false;
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    if (bitmap.width == 0 || bitmap.rows == 0 || bitmap.pixel_mode != FT_PIXEL_MODE_GRAY) return false;

    // Every way to fail lies above, so a false answer leaves the field as it was.
    field.width = static_cast<int>(bitmap.width) + 2 * reach;
    field.height = static_cast<int>(bitmap.rows) + 2 * reach;
    field.left = face->glyph->bitmap_left - reach;
    field.top = face->glyph->bitmap_top + reach;
    const std::vector<std::uint8_t>& coverage = coverageOf(bitmap, field.width, field.height);
    field.pixels.resize(coverage.size());
    const Distances& outside = distances(coverage, field.width, field.height, 0);
    for (std::size_t i = 0; i < coverage.size(); ++i) {
        if (coverage[i] <= 127) field.pixels[i] = fieldValue(-outside[i]);
    }
    // This refills the very vector that `outside` refers to, so the dark pixels must be written
    // before.
    const Distances& inside = distances(coverage, field.width, field.height, 255);
    for (std::size_t i = 0; i < coverage.size(); ++i) {
        if (coverage[i] > 127) field.pixels[i] = fieldValue(inside[i]);
    }
    return true;
}
