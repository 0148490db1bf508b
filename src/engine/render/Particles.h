#pragma once
#include <functional>
#include <vector>

#include "engine/base/Random.h"
#include "engine/render/Visual.h"

// Many small pictures that fly, grow and fade: sparks, smoke, beams. It plays as soon as it is switched on.
class Particles final : public Visual {
public:
    // Two numbers are the least and the most; each particle draws its own between them.
    struct Settings {
        const Picture* picture = nullptr;  // none: a soft dot
        float duration = 1.0f;             // seconds for which new ones come
        bool loops = true;
        bool playsAtOnce = true;
        int most = 64;              // alive at a time
        float delay = 0.0f;         // before the first one comes
        float rate = 10.0f;         // new ones a second
        int burst = 0;              // new ones at the start of each round
        Vec2 life{1.0f, 1.0f};      // seconds
        Vec2 speed{1.0f, 1.0f};     // units a second
        float direction = 90.0f;    // degrees, 90 is up
        float spread = 360.0f;      // degrees around the direction
        Vec2 area;                  // where they are born: anywhere in an ellipse of this size
        Vec2 gravity;               // units a second, each second
        float drag = 0.0f;          // the share of the speed that is lost in a second
        Vec2 size{0.3f, 0.3f};      // units
        Vec2 stretch{1.0f, 1.0f};   // width and height as shares of the size: a beam is thin and long
        std::vector<float> sizes;   // shares of the size over life, evenly spread; none: it stays
        std::vector<Color> colors;  // the same for the colour
        Vec2 rotation;              // degrees at birth
        Vec2 spin;                  // degrees a second
        bool turnsAlong = false;    // points to where it flies
        float glow = 0.0f;          // see Look
        float pace = 0.0f;          // steps a second, where nobody looks closely; 0: one in each frame
        bool staysInWorld = false;  // does not move along with the object
    };
    struct Particle {
        Vec2 place;  // in the object's space, or in the world if they stay there
        Vec2 speed;
        float age, life, size, rotation, spin;
    };

    Settings settings;

    // With all particles on objects below it.
    void play();
    void stop();   // no new ones; those that live go on
    void clear();  // all are gone
    bool isPlaying() const { return playing; }
    void setLuck(Random luck) { random = luck; }  // for what more hangs on than looks
    std::vector<Vec2> places() const;             // in the world, of each that lives
    // How many seconds they live, also those that have been born.
    void setLife(float seconds);
    // Calls when it has ended by itself or by stop(), and the last particle here and below it is gone.
    void onStopped(std::function<void()> call) { whenStopped = std::move(call); }

    void visitFields(FieldVisitor& visitor) override;

private:
    void onCreated() override;
    void onEnabled() override;
    void onDisabled() override { clear(); }
    void onFrame(float seconds) override;
    void draw(DrawList& list, const Look& look, float depth) override;

    bool isStill() const;  // here and below
    void restart();
    void move(float seconds);
    void emit(float seconds);
    void bear(int count);

    std::vector<Particle> particles;  // the oldest first
    std::function<void()> whenStopped;
    Random random;
    const Picture* dot = nullptr;
    float time = 0.0f;    // since the round began, below 0 during the delay
    float owed = 0.0f;    // parts of particles that are due
    float waited = 0.0f;  // since the last step
    bool playing = false;
    bool isRunning = false;  // until the end has been told
};
