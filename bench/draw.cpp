// What it takes to show 2,900 sprites that all move: a battle with a thousand enemies. Prints "name value
// unit".
#include <epoxy/gl.h>
#include <stdlib.h>

#include <chrono>
#include <cstdio>
#include <new>

#include "engine/base/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Pictures.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"
#include "engine/render/Stage.h"

namespace {
long allocations = 0;

constexpr int spriteCount = 2900;
constexpr int frameCount = 200;

std::vector<Sprite*> makeSprites() {
    constexpr int side = 64;
    const Pixels square{side, side, std::vector<std::uint8_t>(4 * side * side, 200)};
    const Picture* const picture = Pictures::current().add("square", square);
    std::vector<Sprite*> sprites;
    for (int i = 0; i < spriteCount; ++i) {
        Sprite& sprite = Object::create("sprite").add<Sprite>();
        sprite.setPicture(picture);
        sprite.setSorting(i % 3 == 0 ? "ground" : "creature", 0);
        sprites.push_back(&sprite);
    }
    return sprites;
}

void scatter(const std::vector<Sprite*>& sprites, int frame) {
    Random chance(static_cast<std::uint64_t>(frame));
    for (Sprite* sprite : sprites) {
        sprite->setPosition({chance.between(-3.5f, 3.5f), chance.between(-6.0f, 6.0f)});
    }
}

// The mean of a frame in milliseconds, everything that the graphics card does for it included.
double frameTime(World& world, const std::vector<Sprite*>& sprites, bool isMoving) {
    std::chrono::duration<double, std::milli> sum{};
    for (int frame = 0; frame < frameCount; ++frame) {
        if (isMoving) scatter(sprites, frame);
        const auto start = std::chrono::steady_clock::now();
        world.advance(0.0f);
        glFinish();
        sum += std::chrono::steady_clock::now() - start;
    }
    return sum.count() / frameCount;
}
}  // namespace

void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

int main() {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    const Screen tiny{90, 160}, phone;
    for (const Screen& size : {tiny, phone}) {
        const bool isTiny = size.width == tiny.width;
        const std::unique_ptr<Window> window = Window::open("draw", &size);
        if (!window) return 1;
        Renderer renderer(*window);
        World world;
        Object::create("camera").add<Camera>();
        const std::vector<Sprite*> sprites = makeSprites();
        if (isTiny) {
            Stage::current();
            frameTime(world, sprites, true);  // warm
            std::printf("draw.walk_and_list %.3f ms\n", frameTime(world, sprites, true));
        }
        Stage::current().setRenderer(&renderer);
        frameTime(world, sprites, true);
        const long before = allocations;
        const int callsBefore = renderer.drawCalls();
        const double moving = frameTime(world, sprites, true);
        if (isTiny) {
            std::printf("draw.allocations %.2f each frame\n",
                        static_cast<double>(allocations - before) / frameCount);
            std::printf("draw.calls %.2f each frame\n",
                        static_cast<double>(renderer.drawCalls() - callsBefore) / frameCount);
        }
        std::printf("draw.frame_%dx%d %.3f ms\n", size.width, size.height, moving);
        std::printf("draw.still_frame_%dx%d %.3f ms\n", size.width, size.height,
                    frameTime(world, sprites, false));
    }
}
