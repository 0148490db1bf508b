// What it takes to show 2,900 sprites that all move: a battle with a thousand enemies, their shadows and what
// flies between them. Prints "name value unit".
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
// The operator new below raises this on each call; main takes the difference across one measured
// run and divides it by the frames.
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
        // Every third sprite is a creature, i = 0, 3, 6 and so on: 967 of the 2,900. The other
        // 1,933 are small and lie on the ground.
        const bool isEnemy = i % 3 == 0;
        sprite.setSorting(isEnemy ? "creature" : "ground", 0);
        if (!isEnemy) sprite.setSize({0.25f, 0.25f});
        sprites.push_back(&sprite);
    }
    return sprites;
}

void scatter(const std::vector<Sprite*>& sprites, int frame) {
    // The frame's number is the seed, so frame 17 puts the sprites in the same places in each run,
    // and the runs can be compared.
    Random chance(static_cast<std::uint64_t>(frame));
    for (Sprite* sprite : sprites) {
        sprite->setPosition({chance.between(-3.5f, 3.5f), chance.between(-6.0f, 6.0f)});
    }
}

// Means of a frame in milliseconds: until all is handed to the graphics card, and until that has drawn it.
struct FrameTime {
    double handedOver = 0.0;
    double drawn = 0.0;
};

FrameTime frameTime(World& world, const std::vector<Sprite*>& sprites, bool isMoving) {
    using Clock = std::chrono::steady_clock;
    // The division is done here already, so that adding up the frames gives the mean: 200 frames
    // of 3 ms add 0.015 each and end at 3.
    const auto since = [](Clock::time_point start) {
        return std::chrono::duration<double, std::milli>(Clock::now() - start).count() / frameCount;
    };
    FrameTime sum;
    for (int frame = 0; frame < frameCount; ++frame) {
        if (isMoving) scatter(sprites, frame);
        // The clock starts after scatter, so moving the sprites is not part of the figures.
        const Clock::time_point start = Clock::now();
        world.advance(0.0f);
        sum.handedOver += since(start);
        // This blocks until the card has finished. Both times count from the same start, so drawn
        // includes handedOver.
        glFinish();
        sum.drawn += since(start);
    }
    return sum;
}
}  // namespace

// Only ours: the driver takes memory in every frame.
void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// What malloc gave has to go back through free, so both forms of delete are replaced together with
// new.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

int main() {
    // The 0 leaves a driver that the environment names already as it is.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    const std::unique_ptr<Window> window = Window::open("draw");
    if (!window) return 1;
    Renderer renderer(*window);
    World world;
    Object::create("camera").add<Camera>();
    const std::vector<Sprite*> sprites = makeSprites();
    Stage::current();
    frameTime(world, sprites, true);  // warm
    // The renderer is handed to the stage only after this run.
    std::printf("draw.walk_and_list %.3f ms\n", frameTime(world, sprites, true).handedOver);

    Stage::current().setRenderer(&renderer);
    // The result is dropped: what the renderer does just once should not count below.
    frameTime(world, sprites, true);
    const long allocationsBefore = allocations;
    const int callsBefore = renderer.drawCalls();
    const FrameTime moving = frameTime(world, sprites, true);
    const auto eachFrame = [](long count) { return static_cast<double>(count) / frameCount; };
    std::printf("draw.allocations %.2f each frame\n", eachFrame(allocations - allocationsBefore));
    std::printf("draw.calls %.2f each frame\n", eachFrame(renderer.drawCalls() - callsBefore));
    std::printf("draw.walk_sort_upload %.3f ms\n", moving.handedOver);
    std::printf("draw.frame %.3f ms\n", moving.drawn);
    // The sprites stay where the last frame of the run before has put them.
    std::printf("draw.still_frame %.3f ms\n", frameTime(world, sprites, false).drawn);
}
