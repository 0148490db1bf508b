#pragma once
#include <cstdint>
#include <vector>

#include "engine/render/DrawList.h"
#include "engine/render/PageTexture.h"
#include "engine/render/Pixels.h"
#include "engine/render/Window.h"

// Draws a list of shapes into the window: those that all fill it with one call, and where only little has
// changed since the last picture, no more than that.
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
    void makeProgram();
    void makeBuffers();
    void draw(const Rect& area);
    void collectTriangles(const Rect& area);

    Window& window;
    PageTexture pages;
    unsigned program = 0, vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
    int scaleUniform = -1, unitsUniform = -1, layersUniform = -1;
    DrawnShapes shown;
    std::vector<std::uint32_t> triangles;
    bool isStale = true;
    int calls = 0;
};
