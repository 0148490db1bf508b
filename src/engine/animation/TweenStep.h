#pragma once
#include <cmath>
#include <span>
#include <vector>

#include "engine/animation/Ease.h"
#include "engine/base/Color.h"
#include "engine/base/Vec2.h"
#include "engine/object/Object.h"

// How long a change takes: plain seconds, or as long as the way needs at a speed.
struct Pace {
    Pace(float length) : seconds(length) {}
    Pace(float length, float unitsPerSecond) : seconds(length), speed(unitsPerSecond) {}
    float secondsFor(float way) const { return speed > 0.0f ? way / speed : seconds; }

    float seconds;
    float speed = 0.0f;
};
// tween(coin).moveTo(bag, perSecond(10))
inline Pace perSecond(float units) { return {0.0f, units}; }

// ---- what can be tweened: whatever has a value in between and a length of the way ----

inline int between(int from, int to, float share) {
    return from + static_cast<int>(std::lround((static_cast<double>(to) - from) * share));
}
// Doubles miss the last digits of large amounts, so the ends are the given numbers themselves.
inline long long between(long long from, long long to, float share) {
    if (share == 0.0f || share == 1.0f) return share == 0.0f ? from : to;
    return std::llround(
        std::lerp(static_cast<double>(from), static_cast<double>(to), static_cast<double>(share)));
}
template <class Value>
Value between(const Value& from, const Value& to, float share) {
    return mix(from, to, share);
}

inline float wayBetween(Vec2 from, Vec2 to) { return distance(from, to); }
inline float wayBetween(const Color&, const Color&) { return 1.0f; }
template <class Number>
float wayBetween(Number from, Number to) {
    return static_cast<float>(std::abs(static_cast<double>(to) - static_cast<double>(from)));
}

// One change within a tween.
class TweenStep : public FromFreeLists {
public:
    virtual ~TweenStep() = default;
    virtual void begin() {}                // finds out where it starts and how long it takes
    virtual void show(float share) = 0;    // what it looks like there, from 0 to 1
    virtual void rewind() { show(0.0f); }  // for the next loop

    float seconds = 0.0f;
    Ease ease = Ease::Linear;
    bool isWithLast = false;  // runs together with the step before it
    bool hasBegun = false;
    float shown = -1.0f;    // the share of time that was shown last
    LifeRef<Object> moved;  // whose place it changes, if it does
};

class WaitStep final : public TweenStep {
public:
    explicit WaitStep(float length) { seconds = length; }
    void show(float) override {}
};

template <class Call>
class CallStep final : public TweenStep {
public:
    explicit CallStep(Call made) : call(std::move(made)) {}
    void show(float) override { call(); }
    void rewind() override {}

private:
    Call call;
};

// Changes a value of the target from what it is at the beginning.
template <class Target, class Value, class Get, class Set>
class ChangeStep final : public TweenStep {
public:
    ChangeStep(Target& changed, Value end, Pace length, Get getter, Set setter)
        : target(&changed), to(end), pace(length), get(std::move(getter)), set(std::move(setter)) {}

    void begin() override {
        if (Target* const living = target.get()) from = get(*living);
        seconds = pace.secondsFor(wayBetween(from, to));
    }
    void show(float share) override {
        if (Target* const living = target.get()) set(*living, between(from, to, share));
    }

private:
    LifeRef<Target> target;
    Value from{}, to;
    Pace pace;
    Get get;
    Set set;
};

// Straight legs from where the object stands through all points, with the same speed everywhere.
class PathStep final : public TweenStep {
public:
    PathStep(Object& object, std::span<const Vec2> way, Pace length)
        : points(way.begin(), way.end()), pace(length) {
        moved = &object;
    }
    void begin() override;
    void show(float share) override;

private:
    std::vector<Vec2> points;
    std::vector<float> ways;  // from the beginning to each point
    Pace pace;
};

// Hops from where the object stands to its end; the power is the height of a hop.
class JumpStep final : public TweenStep {
public:
    JumpStep(Object& object, Vec2 end, float power, Pace length, int count)
        : to(end), height(power), pace(length), hops(count) {
        moved = &object;
    }
    void begin() override;
    void show(float share) override;

private:
    Vec2 from, to;
    float height;
    Pace pace;
    int hops;
};
