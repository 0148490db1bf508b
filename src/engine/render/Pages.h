#pragma once
#include <cstddef>
#include <cstdint>

// The row of equal pages on the graphics card that pictures and letters are drawn from. Four bytes a pixel,
// premultiplied; the first row is the top one, and x and y count from the upper left corner.
class Pages {
public:
    static constexpr int size = 1024;
    static constexpr int levels = 4;  // the page itself, then each half as wide and high as the one before
    static constexpr std::size_t bytes =
        4ull * (size * size + size * size / 4 + size * size / 16 + size * size / 64);

    Pages() : number(++made) {}
    virtual ~Pages() = default;
    // Makes room for so many new pages at once: growing takes 5 ms a page, old ones included.
    virtual void reserve(int count) = 0;
    // The same between two scenes, where removed pages give back their memory, too.
    virtual void fit(int count) = 0;
    virtual int add() = 0;  // a new, clear page
    virtual void remove(int page) = 0;
    // The smaller levels follow by themselves, for which x, y, width and height want to be multiples of 8.
    virtual void write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) = 0;
    // A whole page with all its levels, one behind the other.
    virtual void fill(int page, const std::uint8_t* allLevels) = 0;

    // The renderer's. Without one it hands out numbers and forgets the pixels.
    static Pages& current();

    const int number;  // never used again, so that whoever keeps places on pages knows when they are gone

private:
    static inline int made = 0;
};
