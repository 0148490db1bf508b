#pragma once
#include <array>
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
    void fit(int count) override;
    int add() override;
    void remove(int page) override;
    void write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) override;
    void fill(int page, const std::uint8_t* allLevels) override;

private:
    static constexpr int mostPages = 64;  // as the shader says, too

    void makeProgram();
    void makeBuffers();
    int freePages() const;
    void resize(int count);
    void takeOverPages();
    void clear(int layer);
    bool differs(const DrawList& list, const std::vector<std::uint32_t>& triangles) const;
    void upload();
    void draw();

    Window& window;
    unsigned program = 0, vertexArray = 0, vertexBuffer = 0, indexBuffer = 0, pagesTexture = 0;
    int scaleUniform = -1, unitsUniform = -1, layersUniform = -1;
    // Pages keep their numbers wherever in the texture they move. -1: not in use, and nothing there.
    std::array<int, mostPages> layerOf;
    std::vector<int> pageAt;
    std::vector<DrawList::Vertex> shownVertices;
    std::vector<std::uint32_t> shownTriangles;
    bool isStale = true;
    int calls = 0;
};
