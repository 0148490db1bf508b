#pragma once
#include <cstdint>
#include <vector>

#include "engine/render/DrawList.h"
#include "engine/render/Pages.h"
#include "engine/render/Pixels.h"
#include "engine/render/Window.h"

// Draws a list of shapes into the window, all with one call, and only when it differs from what is shown.
class Renderer final : public Pages {
public:
    explicit Renderer(Window& window);
    ~Renderer() override;
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    const Screen& screen() const { return window.screen(); }
    // False when the window shows just that already.
    bool show(DrawList& list);
    // What the window shows.
    Pixels capture();
    int drawCalls() const { return calls; }  // since the start

    void reserve(int count) override;
    int add() override;
    void remove(int page) override;
    void write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) override;
    void fill(int page, const std::uint8_t* allLevels) override;

private:
    void makeProgram();
    void makeBuffers();
    void growTo(int count);
    void clear(int page);
    bool differs(const DrawList& list, const std::vector<std::uint32_t>& triangles) const;
    void upload();
    void draw();

    Window& window;
    unsigned program = 0, vertexArray = 0, vertexBuffer = 0, indexBuffer = 0, pagesTexture = 0;
    int scaleUniform = -1, unitsUniform = -1;
    std::vector<bool> pagesInUse;
    std::vector<DrawList::Vertex> shownVertices;
    std::vector<std::uint32_t> shownTriangles;
    bool isStale = true;
    int calls = 0;
};
