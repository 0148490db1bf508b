#pragma once
#include <cstdint>

// The row of equal pages on the graphics card that pictures and letters are drawn from.
class Pages {
public:
    static constexpr int size = 2048;

    virtual ~Pages() = default;
    virtual int add() = 0;             // a new, clear page
    virtual void remove(int page) = 0;
    // Four bytes a pixel, premultiplied; the first row is the top one, x and y count from the upper left corner.
    virtual void write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) = 0;
};
