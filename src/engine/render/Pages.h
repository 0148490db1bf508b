#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/render/PageSpace.h"

// The row of equal pages on the graphics card that pictures and letters are drawn from. Four bytes a pixel,
// premultiplied; the first row is the top one, and x and y count from the upper left corner.
class Pages {
public:
    using Strip = PageSpace::Strip;  // its height and place are multiples of 8

    static constexpr int roundedUp(int length) { return (length + 7) / 8 * 8; }  // to what a strip can have

    static constexpr int size = 1024;
    static constexpr int levels = 4;  // the page itself, then each half as wide and high as the one before
    // What so many rows take with all their levels.
    static constexpr std::size_t bytesOf(int rows) { return 4ull * size * rows * 85 / 64; }

    Pages() : number(++made) {}
    virtual ~Pages() = default;
    virtual Strip add(int height) = 0;  // clear
    virtual void remove(const Strip& strip) = 0;
    // Makes room for strips of these heights at once: growing takes 5 ms a page, old ones included. Answers
    // whether it had to.
    virtual bool reserve(const std::vector<int>& heights) = 0;
    // The same between two scenes, when pages that nobody needs any more give back their memory, too.
    virtual void fit(const std::vector<int>& heights) = 0;
    // The smaller levels follow by themselves, for which x, y, width and height want to be multiples of 8.
    virtual void write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) = 0;
    // A whole strip with all its levels, one behind the other.
    virtual void fill(const Strip& strip, const std::uint8_t* allLevels) = 0;

    // The renderer's. Without one it hands out numbers and forgets the pixels.
    static Pages& current();

    const int number;  // never used again, so that whoever keeps places on pages knows when they are gone

private:
    static inline int made = 0;
};
