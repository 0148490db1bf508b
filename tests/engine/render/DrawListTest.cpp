/*
 * Checks the order in which DrawList hands out its shapes, how it cuts them to clip shapes,
 * trimmed edges and the canvas, and how scopes tint them. A test adds shapes, with push and pop
 * around those that need a state of their own, and then reads the sorted corners from drawn. The
 * first tests turn those corners back into letters, so that an order can be compared as a word.
 */
#include "engine/render/DrawList.h"

#include <gtest/gtest.h>

#include <string>

namespace {
constexpr Rect unit{{0.0f, 0.0f}, {10.0f, 10.0f}};

// Shapes are told apart by their tint.
void addMarked(DrawList& list, char mark, float depth = 0.0f, const Rect& place = unit) {
    Picture picture;
    picture.page = 0;
    picture.area = {{0.0f, 0.0f}, {1.0f, 1.0f}};
    // The mark becomes the lowest byte of the colour, which is blue: 'a' gives red 0, green 0,
    // blue 97.
    list.add(picture, {}, place, {Color::rgb(static_cast<unsigned>(mark))}, depth);
}

// Reads the mark from the blue byte of each corner. The corners of one shape give one letter, and
// so would two neighbouring shapes with the same mark.
std::string fromBackToFront(DrawList& list) {
    std::string marks;
    for (const DrawList::Vertex& corner : list.drawn().vertices) {
        const char mark = static_cast<char>(corner.tint[2]);
        if (marks.empty() || marks.back() != mark) marks += mark;
    }
    return marks;
}
}  // namespace

TEST(DrawList, SortsByLayerThenOrderThenDepthThenArrival) {
    DrawList list;
    const auto add = [&list](char mark, int layer, int order, float depth = 0.0f) {
        DrawList::State& state = list.push();
        state.layer = layer;
        state.order = order;
        addMarked(list, mark, depth);
        list.pop();
    };
    // Added almost in reverse, so arrival alone cannot give the result. The layer beats the order
    // of -1600, the order of -2000 beats the depth of 9, and d and e, equal in all three, keep
    // their arrival. Negative zero has to sort like zero, between -7.5 and 0.5.
    add('g', sortingLayers::ui, -1600);
    add('f', sortingLayers::creature, 1);
    add('d', sortingLayers::creature, 0, 0.5f);
    add('e', sortingLayers::creature, 0, 0.5f);
    add('c', sortingLayers::creature, 0, -0.0f);
    add('b', sortingLayers::creature, 0, -7.5f);
    add('a', sortingLayers::creature, -2000, 9.0f);
    EXPECT_EQ(fromBackToFront(list), "abcdefg");
}

TEST(DrawList, AGroupStandsTogether) {
    DrawList list;
    // Adds the front part first and lifts it by its order, which counts within the group only.
    // Without groups, a and c with order 0 would both come before b and d with order 5.
    const auto addFigure = [&list](const char* backAndFront, float depth) {
        list.beginGroup(sortingLayers::creature, 0, depth);
        list.push().order = 5;
        addMarked(list, backAndFront[1]);
        list.pop();
        addMarked(list, backAndFront[0]);
        list.endGroup();
    };
    addFigure("cd", 2.0f);
    addFigure("ab", 1.0f);
    EXPECT_EQ(fromBackToFront(list), "abcd");
}

TEST(DrawList, WhatIsHiddenShinesThrough) {
    DrawList list;
    list.beginGroup(sortingLayers::creature, 0, 1.0f);
    addMarked(list, 'a');
    // The strength at which the group is drawn once more on top of its layer, even above b, whose
    // depth is greater. Colours are scaled with it: 97 halved is 48.5, which rounds to 49.
    list.endGroup(0.5f);
    list.push().layer = sortingLayers::creature;
    addMarked(list, 'b', 2.0f);
    list.pop();
    EXPECT_EQ(fromBackToFront(list), std::string("ab") + static_cast<char>('a' / 2 + 1))
        << "once more, paler";
}

TEST(DrawList, ShowsOnlyWhatLiesWithinTheClipShape) {
    DrawList list;
    const Vec2 left[]{{0.0f, 0.0f}, {5.0f, 0.0f}, {5.0f, 10.0f}, {0.0f, 10.0f}};
    const Vec2 lower[]{{0.0f, 0.0f}, {10.0f, 0.0f}, {10.0f, 4.0f}, {0.0f, 4.0f}};
    const Vec2 elsewhere[]{{20.0f, 0.0f}, {30.0f, 0.0f}, {30.0f, 9.0f}};
    // The right side of an assignment is evaluated first, so clipTo runs in the outer scope before
    // push opens the new one.
    list.push().clip = list.clipTo(left);
    // Clip shapes add up: x up to 5 from the first and y up to 4 from this one leave a field of 5
    // by 4.
    list.push().clip = list.clipTo(lower);
    addMarked(list, 'a');
    for (const DrawList::Vertex& corner : list.drawn().vertices) {
        EXPECT_LE(corner.place.x, 5.0f);
        EXPECT_LE(corner.place.y, 4.0f);
        // A cut moves the place in the picture along with the corner: at x = 5 of 10 the picture
        // is cut at 0.5, not squeezed.
        EXPECT_NEAR(corner.at.x, corner.place.x / 10.0f, 1e-5f) << "the picture stays where it was";
    }
    EXPECT_EQ(list.size(), 1);
    // Begins at x = 20 and so shares nothing with the field of 5 by 4; the size stays 1.
    list.push().clip = list.clipTo(elsewhere);
    addMarked(list, 'b');
    list.push().clip = list.clipTo(left);  // nothing can be seen through a hole that is closed
    addMarked(list, 'c');
    EXPECT_EQ(list.size(), 1);
    for (int i = 0; i < 4; ++i) list.pop();
}

TEST(DrawList, LeavesOutTrimmedEdgesAndWhatIsBeyondTheCanvas) {
    DrawList list;
    list.clear({{0.0f, 0.0f}, {100.0f, 100.0f}});
    Picture picture;
    picture.page = 0;
    picture.area = {{0.0f, 1.0f}, {0.5f, 0.5f}};
    // Only the right half of the picture holds anything, so a place from 0 to 10 is filled from 5
    // to 10. The area on the page describes that half alone.
    picture.drawn = {{0.5f, 0.0f}, {1.0f, 1.0f}};
    list.add(picture, {}, unit);
    ASSERT_EQ(list.size(), 1);
    EXPECT_EQ(list.drawn().vertices[0].place, Vec2(5.0f, 0.0f));
    EXPECT_EQ(list.drawn().vertices[2].at, Vec2(0.5f, 0.5f));
    const DrawList::Corner triangle[]{
        {{0.0f, 0.0f}, {0.0f, 0.0f}}, {{8.0f, 0.0f}, {0.8f, 0.0f}}, {{0.0f, 8.0f}, {0.0f, 0.8f}}};
    list.add(&picture, {}, triangle);
    EXPECT_EQ(list.size(), 2);
    // The first four corners belong to the rectangle above; the rest come from the triangle, which
    // is cut at x = 5 as well.
    for (std::size_t i = 4; i < list.drawn().vertices.size(); ++i)
        EXPECT_GE(list.drawn().vertices[i].place.x, 5.0f);
    // Asks for the part up to 0.4, which lies wholly in the trimmed half. The next one is moved to
    // x = 200 on a canvas that ends at 100. Neither adds a shape.
    list.add(picture, {}, unit, {}, 0.0f, {{0.0f, 0.0f}, {0.4f, 1.0f}});
    list.add(picture, Matrix::of({200.0f, 0.0f}, 0.0f, {1.0f, 1.0f}), unit);
    EXPECT_EQ(list.size(), 2);
}

TEST(DrawList, AScopeFadesAndGreysEverythingInIt) {
    DrawList list;
    DrawList::State& state = list.push();
    state.alpha = 0.5f;
    state.isGrey = true;
    const Color red = Color::rgb(0xFF0000);
    Picture picture;
    GlyphArea letter;
    picture.page = letter.page = 0;
    list.add(picture, {}, unit, {red});
    list.add(letter, {}, unit, red);
    const DrawList::Corner triangle[]{{{}, {}}, {{8.0f, 0.0f}, {}}, {{0.0f, 8.0f}, {}}};
    list.add(nullptr, {}, triangle, {red});
    for (const DrawList::Vertex& corner : list.drawn().vertices) {
        // Red weighs about 0.3 in a grey, so 255 becomes about 76, and half of that is 38. Alpha
        // is 127.5, rounded to 128.
        const std::uint8_t light = corner.channel == 1 ? 69 : 38;  // letters are paler
        EXPECT_EQ(corner.tint, (std::array<std::uint8_t, 4>{light, light, light, 128}));
    }
    EXPECT_EQ(list.size(), 3);
    list.pop();
}
