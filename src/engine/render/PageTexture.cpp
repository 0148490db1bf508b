#include "engine/render/PageTexture.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cassert>
#include <utility>

namespace {
Pages* current = nullptr;

constexpr int spares = 1;  // for what a scene asks for once it has begun: a boss, a tower, faces

// Hands out numbers where nothing is drawn, as in tests of the rules.
class NoPages final : public Pages {
public:
    explicit NoPages(PageSpace space = PageSpace(size)) : space(std::move(space)) {}

private:
    Strip add(int height) override { return space.take(height); }
    void remove(const Strip& strip) override { space.giveBack(strip); }
    // There is no texture that could have been replaced.
    bool reserve(const std::vector<int>&) override { return false; }
    void fit(const std::vector<int>&) override {}
    void write(int, int, int, int, int, const std::uint8_t*) override {}
    void fill(const Strip&, const std::uint8_t*) override {}
    PageSpace space;
};

// The mean of four pixels each.
std::vector<std::uint8_t> halved(const std::uint8_t* pixels, int width, int height) {
    // An odd last row or column is left out.
    std::vector<std::uint8_t> half(4ull * (width / 2) * (height / 2));
    std::uint8_t* to = half.data();
    for (int y = 0; y + 1 < height; y += 2) {
        for (int x = 0; x + 1 < width; x += 2) {
            const std::uint8_t* const upper = pixels + 4ull * (static_cast<std::size_t>(y) * width + x);
            const std::uint8_t* const lower = upper + 4ull * width;
            // Adding 2 rounds to the nearest: 1, 1, 2 and 2 give 8 / 4 = 2, where 6 / 4 would give
            // 1.
            for (int i = 0; i < 4; ++i) {
                *to++ =
                    static_cast<std::uint8_t>((upper[i] + upper[i + 4] + lower[i] + lower[i + 4] + 2) / 4);
            }
        }
    }
    return half;
}

// Writes to the array texture that is bound at the time; resize leaves the new one bound.
void writeLevel(int level, int layer, int x, int y, int width, int height, const std::uint8_t* pixels) {
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, x, y, layer, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                    pixels);
}

// Lets the calls read from or draw to one level of one layer after the other.
class LayerTarget {
public:
    LayerTarget(unsigned way, unsigned texture) : way(way), texture(texture) {
        glGenFramebuffers(1, &target);
        glBindFramebuffer(way, target);
    }
    ~LayerTarget() {
        // This binds the default framebuffer, not the one that was bound before.
        glBindFramebuffer(way, 0);
        glDeleteFramebuffers(1, &target);
    }
    template <class Call>
    void eachLevel(int layer, Call call) const {
        for (int level = 0; level < Pages::levels; ++level) {
            glFinish();  // as in Renderer::show; before the first one, too, or old pages stay for good
            glFramebufferTextureLayer(way, GL_COLOR_ATTACHMENT0, texture, level, layer);
            call(level);
        }
    }

private:
    unsigned way, texture, target = 0;
};
}  // namespace

Pages& Pages::current() {
    static NoPages none;
    return ::current ? *::current : none;
}

void PageTexture::leaveToParent() {
    // The account of strips is copied, so that those handed out earlier can still be given back.
    // The old object is not deleted, and no OpenGL call is made. The cast requires that current is
    // a PageTexture.
    if (::current) ::current = new NoPages(static_cast<PageTexture*>(::current)->space);
}

PageTexture::PageTexture() {
    layerOf.fill(-1);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    ::current = this;
}

PageTexture::~PageTexture() {
    ::current = nullptr;
    glDeleteTextures(1, &texture);
}

// ---- room ----

int PageTexture::pagesWith(const std::vector<int>& heights) const {
    // Tried on a copy, so nothing is really taken. The result also counts the pages already in
    // use.
    PageSpace trial = space;
    for (const int height : heights) trial.take(height);
    return trial.pagesInUse();
}

bool PageTexture::reserve(const std::vector<int>& heights) {
    const int wanted = pagesWith(heights);
    // Only ever grows, and answers true when the texture was replaced.
    if (wanted <= layerCount) return false;
    resize(wanted);
    return true;
}

// What is not needed goes before anything new comes: both at once may be more than the phone has.
void PageTexture::fit(const std::vector<int>& heights) {
    const int wanted = pagesWith(heights);
    if (layerCount >= wanted && layerCount <= wanted + spares) return;
    // With 6 layers, 2 of them in use and 3 wanted, going to 2 first means at most 6 + 2 layers
    // exist at once; going straight to 4 would need 6 + 4.
    if (space.pagesInUse() < layerCount) resize(space.pagesInUse());
    resize(wanted + spares);
}

Pages::Strip PageTexture::add(int height) {
    const Strip strip = space.take(height);
    assert(strip.page < mostPages);
    if (layerOf[strip.page] < 0) layerOf[strip.page] = freeLayer();
    // The rows may still hold an earlier strip's pixels, and new storage has undefined content.
    clear(strip);
    return strip;
}

void PageTexture::remove(const Strip& strip) {
    space.giveBack(strip);
    // With its last strip gone, the page frees its layer for another page; the pixels stay until a
    // strip there is cleared.
    if (!space.isInUse(strip.page)) layerOf[strip.page] = -1;
}

int PageTexture::freeLayer() {
    for (int layer = 0; layer < layerCount; ++layer) {
        if (std::ranges::find(layerOf, layer) == layerOf.end()) return layer;
    }
    // All layers are taken here. The copy packs them from 0 on, so the added last one is free.
    resize(layerCount + 1);
    return layerCount - 1;
}

// A texture keeps its size: another one takes over what the old one holds.
void PageTexture::resize(int count) {
    // Without layers, texture stays 0, which glDeleteTextures ignores.
    const unsigned old = std::exchange(texture, 0);
    layerCount = count;
    if (count > 0) {
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
        glTexStorage3D(GL_TEXTURE_2D_ARRAY, levels, GL_RGBA8, size, size, count);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        // Has to follow the binding above, as glCopyTexSubImage3D writes to the bound texture. The
        // old one is deleted only after the copy.
        takeOver(old);
    }
    glDeleteTextures(1, &old);
}

void PageTexture::takeOver(unsigned old) {
    constexpr unsigned kind = GL_TEXTURE_2D_ARRAY;
    const bool copiesDirectly = epoxy_has_gl_extension("GL_EXT_copy_image");  // several times as fast
    const LayerTarget reader(GL_READ_FRAMEBUFFER, old);
    int next = 0;
    for (int& layer : layerOf) {
        if (layer < 0) continue;
        // Used layers move together in the order of their pages: 4, -1, 0 become 0, -1, 1. The new
        // texture therefore needs at least as many layers as there are pages in use.
        const int from = std::exchange(layer, next);
        reader.eachLevel(from, [&](int level) {
            const int side = size >> level;
            if (copiesDirectly) {
                glCopyImageSubDataEXT(old, kind, level, 0, 0, from, texture, kind, level, 0, 0, next, side,
                                      side, 1);
            } else {
                glCopyTexSubImage3D(kind, level, 0, 0, next, 0, 0, side, side);
            }
        });
        ++next;
    }
}

// ---- pixels ----

void PageTexture::clear(const Strip& strip) const {
    const LayerTarget target(GL_DRAW_FRAMEBUFFER, texture);
    glClearColor(0.0f, 0.0f, 0.0f, 0.0f);
    // The scissor keeps glClear to the strip's rows; without it the neighbours on the same layer
    // would be wiped, too.
    glEnable(GL_SCISSOR_TEST);
    target.eachLevel(layerOf[strip.page], [&strip](int level) {
        glScissor(0, strip.y >> level, size >> level, strip.height >> level);
        glClear(GL_COLOR_BUFFER_BIT);
    });
    glDisable(GL_SCISSOR_TEST);
}

void PageTexture::write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) {
    assert(page >= 0 && layerOf[page] >= 0);
    assert(x >= 0 && y >= 0 && x + width <= size && y + height <= size);
    hasNews = true;
    writeLevel(0, layerOf[page], x, y, width, height, pixels);
    std::vector<std::uint8_t> smaller;
    for (int level = 1; level < levels && width > 1 && height > 1; ++level) {
        // Each level is made from the one before, the first from the given pixels. A picture of 12
        // by 4 gives 6 by 2, then 3 by 1, and ends there at the latest, as a single row cannot be
        // halved.
        smaller = halved(level == 1 ? pixels : smaller.data(), width, height);
        width /= 2;
        height /= 2;
        writeLevel(level, layerOf[page], x >> level, y >> level, width, height, smaller.data());
    }
}

void PageTexture::fill(const Strip& strip, const std::uint8_t* allLevels) {
    assert(layerOf[strip.page] >= 0);
    hasNews = true;
    for (int level = 0; level < levels; ++level) {
        // The data holds the levels one after the other without gaps, each as wide as the page at
        // that level and with 4 bytes to a pixel. Nothing is halved here.
        const int width = size >> level, height = strip.height >> level;
        writeLevel(level, layerOf[strip.page], 0, strip.y >> level, width, height, allLevels);
        allLevels += 4ull * width * height;
    }
}
