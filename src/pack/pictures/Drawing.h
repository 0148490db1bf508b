#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "pack/pictures/Image.h"

// A picture as the modules in assets/pictures describe it, then drawn and trimmed.
struct Drawing {
    std::string path;
    std::string group;
    int width = 0;
    int height = 0;
    int margin = 0;                          // how far the drawing may reach beyond the size
    bool endsAtMargin = false;               // it goes on there, but only in the next picture
    std::array<float, 2> pivot{0.5f, 0.5f};  // from the lower left corner
    std::array<int, 4> borders{};            // left, bottom, right, top
    bool isDirected = false;  // arrows and the like, which are mirrored with what they stand on
    float detail = 1.0f;      // pixels a unit; all sizes here are pixels
    std::string svg;
    std::uint64_t source = 0;  // the fingerprint of all this

    Image image;   // without the clear edges
    int left = 0;  // where the image lies in the picture; below zero where it reaches beyond it
    int top = 0;
};

// From lines of JSON, one a picture.
std::vector<Drawing> readDrawings(const std::string& lines);
// Throws with the picture's name when it can't be drawn or nothing is to be seen.
void draw(Drawing& drawing);
