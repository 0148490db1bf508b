#pragma once
#include <array>
#include <utility>

#include "engine/render/Pages.h"

// The pages as one texture with a layer for each. It is as large as what it holds, give or take a few layers.
class PageTexture final : public Pages {
public:
    static constexpr int mostPages = 64;

    PageTexture();
    ~PageTexture() override;
    // A forked copy of the process does not reach the graphics card: there pages go on without pixels.
    static void leaveToParent();

    Strip add(int height) override;
    void remove(const Strip& strip) override;
    bool reserve(const std::vector<int>& heights) override;
    void fit(const std::vector<int>& heights) override;
    void write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) override;
    void fill(const Strip& strip, const std::uint8_t* allLevels) override;

    // Where each page lies; it may move, while its number stays. -1: nowhere.
    const std::array<int, mostPages>& layers() const { return layerOf; }
    // Whether pixels have changed since it was asked last.
    bool takeNews() { return std::exchange(hasNews, false); }

private:
    int pagesWith(const std::vector<int>& heights) const;
    int freeLayer();
    void resize(int count);
    void takeOver(unsigned from);
    void clear(const Strip& strip) const;

    PageSpace space{size};
    std::array<int, mostPages> layerOf;
    int layerCount = 0;
    unsigned texture = 0;
    bool hasNews = false;
};
