#pragma once
#include <array>
#include <cstdint>
#include <deque>
#include <span>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Name.h"
#include "engine/base/Vec2.h"
#include "engine/render/DrawnShapes.h"
#include "engine/render/Picture.h"

// How a picture is shown.
struct Look {
    Color tint;
    float grey = 0.0f;  // 1: without colour
    float gain = 1.0f;  // above 1: brighter, while dark outlines stay dark
    float glow = 0.0f;  // 1: adds light instead of covering
};

namespace looks {
inline constexpr Look plain{};
inline constexpr Look grey{{}, 1.0f, 1.0f, 0.0f};
inline constexpr Look hit{{}, 1.0f, 3.2f, 0.0f};
inline constexpr Look brighter{{}, 0.0f, 1.35f, 0.0f};
inline constexpr Look warm{Color::rgb(0xFFC09A), 0.0f, 1.15f, 0.0f};
inline constexpr Look frozen{Color::rgb(0x99CCFF), 1.0f, 2.6f, 0.0f};
}  // namespace looks

// A letter in the atlas of distance fields, or its outline.
struct GlyphArea {
    int page = -1;
    Rect area;           // as in Picture
    int channel = 0;     // the letter's own channel of the four
    float edge = 0.5f;   // where the letter ends in the field; lower for outlines
    float sharp = 1.0f;  // how many steps from 0 to 1 lie within a unit of the given space
};

// Everything that is to be seen in one frame: world, controls, texts and effects in one list, sorted by
// layer, then order, then depth, then by who came first. One shader and one row of pages serve all of it.
class DrawList {
public:
    // What holds for everything that is added until the matching pop.
    struct State {
        Matrix view;    // from the space of the objects to the canvas
        int layer = 0;  // sorting layer, see sortingLayers
        int order = 0;  // within the layer: -2000 to 10000
        float alpha = 1.0f;
        bool isGrey = false;
        bool sortsByHeight = false;  // what stands lower in the world is nearer
        bool isMirrored = false;     // places are, pictures and letters must not be
        std::span<const Vec2> clip;  // convex, counter-clockwise, on the canvas; empty: everything is shown
    };
    struct Corner {
        Vec2 place;    // in the space of the objects
        Vec2 picture;  // from 0 to 1 within the whole picture, trimmed or not
        float alpha = 1.0f;
    };

    static constexpr Rect everywhere{{-1e6f, -1e6f}, {1e6f, 1e6f}};

    const State& state() const { return states.back(); }
    State& push();
    void pop();
    // Closes what has been left open since then.
    std::size_t depth() const { return states.size(); }
    void popTo(std::size_t depth);
    // Keeps a clip shape for this frame, already cut to the one that holds now.
    std::span<const Vec2> clipTo(std::span<const Vec2> shape);

    // What is added until endGroup is sorted among itself and stands in the list as one: a figure of parts.
    void beginGroup(int layer, int order, float depth = 0.0f);
    void endGroup(float shine = 0.0f);  // see Sorting

    // The whole picture, or a part of it, in a rectangle of the given space. What a picture draws beyond its
    // size (see Picture::drawn) comes along, beyond the rectangle, with each part that ends at that side.
    // More depth is nearer.
    void add(const Picture& picture, const Matrix& space, const Rect& place, const Look& look = {},
             float depth = 0.0f, const Rect& part = {{0.0f, 0.0f}, {1.0f, 1.0f}});
    // A convex shape that shows the picture: fill images, sectors, trails. White where there is none.
    void add(const Picture* picture, const Matrix& space, std::span<const Corner> corners,
             const Look& look = {}, float depth = 0.0f);
    void add(const GlyphArea& glyph, const Matrix& space, const Rect& place, const Color& color,
             float depth = 0.0f);

    // Begins the next frame. What lies outside of the canvas is left out.
    void clear(const Rect& canvas = everywhere, float unitsPerPixel = 1.0f);
    // How many shapes are in view, also those whose pictures are still being loaded.
    int size() const { return static_cast<int>(shapes.size()) + awaited; }

    // ---- for the renderer ----
    using Vertex = DrawnShapes::Vertex;
    DrawnShapes& drawn();  // the next call fills it anew

private:
    struct Shape {
        std::uint64_t key;  // layer, order, depth
        std::uint32_t number;
        std::uint32_t firstVertex;
        std::uint32_t vertexCount;
        bool operator<(const Shape& other) const {
            return key != other.key ? key < other.key : number < other.number;
        }
    };
    struct Group {
        std::size_t firstShape;
        std::size_t depth;
        std::uint64_t key;
    };
    static constexpr std::size_t mostClipCorners = 32;
    using ClipShape = std::array<Vec2, mostClipCorners>;

    void repeat(const Group& group, float alpha);
    Vertex paint(const Picture* picture, const Look& look) const;
    std::uint8_t levelAt(float area) const;
    bool isOutside(std::span<const Vertex> shape) const;
    bool isWithinClip(std::span<const Vertex> shape) const;
    void addRect(const Vertex& paint, const Matrix& space, const Rect& place, const Rect& area, float depth);
    void keep(std::span<const Vertex> shape, float depth);
    void cutToClip();

    std::vector<State> states{1};
    std::vector<Group> groups;
    int awaited = 0;  // shapes in view whose pictures are on their way
    std::vector<Shape> shapes;
    std::vector<Vertex> corners;
    DrawnShapes sorted;
    std::vector<Vertex> working, cut;  // a shape that is being clipped
    std::vector<Vec2> workingClip, cutClip;
    std::deque<ClipShape> clipShapes;
    std::size_t clipCount = 0;
    Rect bounds = everywhere;
    float pixel = 1.0f;  // its side on the canvas
};

// From the back to the front. Canvases stand on "UI".
namespace sortingLayers {
enum : int { ground, effectsDown, creature, effects, ui };
inline constexpr int shining = 1000;  // the order, within its layer, of what is seen through others
int number(Name name);                // "ground", "effects-down", "creature", "effects", "UI"
}  // namespace sortingLayers
