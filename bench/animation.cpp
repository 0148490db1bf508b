// What a frame costs with 1,000 monsters on the march: their clips alone, and with the places that follow
// from them. Needs the built package.
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/render/Sprite.h"
#include "engine/storage/Files.h"

namespace {
constexpr int frames = 2000;

// Averages over all 2000 calls and reads the clock only before the first and after the last, so
// the clock's own cost hardly counts. 6 s in all would give 3 ms.
template <class Call>
double millisecondsPerFrame(Call call) {
    const auto begin = std::chrono::steady_clock::now();
    for (int i = 0; i < frames; ++i) call();
    const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - begin;
    return passed.count() / frames;
}

// Each monster is a chain of three objects: the root, a model with the Animator, and a body with
// the Sprite. The bodies are returned because they are the innermost, so their places depend on
// both objects above.
std::vector<Object*> makeMonsters(int count) {
    std::vector<Object*> bodies;
    for (int i = 0; i < count; ++i) {
        Object& monster = Object::create("monster");
        Object& model = Object::create("model", &monster);
        bodies.push_back(&Object::create("body", &model));
        bodies.back()->add<Sprite>();
        model.add<Animator>().setMachine("monster");
    }
    return bodies;
}
}  // namespace

int main() {
    Files::setPackageFolder("build/release/package");
    World world;
    // Without this machine the monsters would have no clips to play and the numbers would mean
    // nothing.
    if (!world.part<Machines>().find("monster")) return 1;
    // Measured before any monster exists, as the base to subtract from the later numbers.
    const double empty = millisecondsPerFrame([&] { world.advance(World::stepSeconds); });
    const std::vector<Object*> bodies = makeMonsters(1000);
    const double clips = millisecondsPerFrame([&] { world.advance(World::stepSeconds); });
    // Advances the world as well, so what the places cost is the difference from march_1000, not
    // this number itself.
    const double places = millisecondsPerFrame([&] {
        world.advance(World::stepSeconds);
        for (const Object* body : bodies) body->matrix();
    });
    std::printf("empty_frame %.4f ms\n", empty);
    std::printf("march_1000 %.4f ms\n", clips);
    std::printf("march_1000_with_places %.4f ms\n", places);

    // Added only now, as the tweens would burden the three measurements above. No matrices are
    // asked for here, so the number compares with march_1000.
    for (Object* body : bodies) tween(*body).moveLocalTo({1, 1}, 1).swing();
    std::printf("march_and_1000_tweens %.4f ms\n",
                millisecondsPerFrame([&] { world.advance(World::stepSeconds); }));
}
