#pragma once
#include <cstdint>
#include <vector>

#include "engine/render/DrawList.h"
#include "engine/render/PageTexture.h"
#include "engine/render/Pixels.h"
#include "engine/render/Window.h"

// Draws a list of shapes into the window with a few calls, and where only little has changed since the last
// picture, no more than that.
class Renderer {
public:
    explicit Renderer(Window& window);
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    const Screen& screen() const { return window.screen(); }
    // False when the window shows just that already.
    bool show(DrawList& list);
    // What the window shows.
    Pixels capture();
    int drawCalls() const { return calls; }  // since the start

private:
    struct Program {
        explicit Program(const char* fragmentShader);
        unsigned number;
        int scale, unitsPerPixel, layers;
    };
    void makeBuffers();
    void wipe();
    void draw(const Rect& area);
    void collectTriangles(const Rect& area);
    void drawTriangles(const Program& program, std::size_t from, std::size_t to);

    Window& window;
    PageTexture pages;
    const Program plainPictures, everything;
    unsigned vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
    DrawnShapes shown;
    std::vector<Rect> areas;  // that change with this frame
    std::vector<std::uint32_t> triangles;
    std::vector<std::size_t> turns;  // where among them plain pictures begin and end in turn
    bool isStale = true;
    int calls = 0;
};
