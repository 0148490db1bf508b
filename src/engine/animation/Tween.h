#pragma once
#include "engine/animation/Tweens.h"
#include "engine/object/OwnedCall.h"

// Changes that take time. One follows the other, or runs with() the one before it:
//
//     tween(card).moveTo({0, 100}, 0.3f).ease(Ease::Out).with().scaleTo(2, 0.3f).then([this] { close(); });
//
// They run on game time and begin with the end of the statement; what takes no time is over by then. They
// belong to the object or component that is named first: when it is gone, or back in its pool, they end and
// call nobody. Places are in the world, the local ones within the parent, as with Object. A Routine waits for
// the end with co_await.

// A started tween.
class Tween {
public:
    Tween() = default;
    explicit Tween(TweenRun& started) : run(&started), number(started.number) {}
    bool isRunning() const { return run && run->number == number && run->isAlive(); }
    void kill() const;  // where it stands, without its completion

private:
    TweenRun* run = nullptr;
    unsigned number = 0;
};

void killTweens(const Object& object);
void killMoves(const Object& object);  // only those that change its place
void killAllTweens();

inline Object& objectOf(Object& object) { return object; }
inline Object& objectOf(const Component& component) { return component.object(); }

// A tween that is being written down. Starts by itself where the statement ends.
template <class Target>
class TweenPlan {
public:
    TweenPlan(TweenRun& made, Target& changed) : run(&made), target(&changed) {}
    TweenPlan(const TweenPlan&) = delete;
    TweenPlan& operator=(const TweenPlan&) = delete;
    ~TweenPlan() { start(); }
    operator Tween() const { return Tween(*run); }
    auto operator co_await() {
        start();
        return waitUntil([started = Tween(*run)] { return !started.isRunning(); });
    }

    // ---- places ----
    TweenPlan& moveTo(Vec2 place, Pace pace) {
        return move(
            place, pace, [](Object& o) { return o.position(); },
            [](Object& o, Vec2 at) { o.setPosition(at); });
    }
    TweenPlan& moveXTo(float x, Pace pace) {
        return move(
            x, pace, [](Object& o) { return o.position().x; },
            [](Object& o, float at) { o.setPosition({at, o.position().y}); });
    }
    TweenPlan& moveLocalTo(Vec2 place, Pace pace) {
        return move(
            place, pace, [](Object& o) { return o.localPosition(); },
            [](Object& o, Vec2 at) { o.setLocalPosition(at); });
    }
    TweenPlan& moveLocalXTo(float x, Pace pace) {
        return move(
            x, pace, [](Object& o) { return o.localPosition().x; },
            [](Object& o, float at) { o.setLocalPosition({at, o.localPosition().y}); });
    }
    TweenPlan& moveLocalYTo(float y, Pace pace) {
        return move(
            y, pace, [](Object& o) { return o.localPosition().y; },
            [](Object& o, float at) { o.setLocalPosition({o.localPosition().x, at}); });
    }
    TweenPlan& moveAnchoredTo(Vec2 place, Pace pace) {  // of a rectangle, from its anchors
        change(
            *target, place, pace, [](Target& t) { return t.anchoredPosition(); },
            [](Target& t, Vec2 at) { t.setAnchoredPosition(at); });
        return marksMove();
    }
    // Adds to whatever else moves it meanwhile.
    TweenPlan& moveLocalBy(Vec2 way, Pace pace) {
        return move(
            way, pace, [](Object&) { return Vec2{}; },
            [done = Vec2{}](Object& o, Vec2 now) mutable {
                o.setLocalPosition(o.localPosition() + now - done);
                done = now;
            });
    }
    TweenPlan& follow(std::span<const Vec2> points, Pace pace) {
        return add(new PathStep(object(), points, pace));
    }
    TweenPlan& jumpTo(Vec2 place, float power, Pace pace, int hops = 1) {
        return add(new JumpStep(object(), place, power, pace, hops));
    }

    // ---- shape ----
    TweenPlan& scaleTo(Vec2 scale, Pace pace) {
        return change(
            object(), scale, pace, [](Object& o) { return o.scale(); },
            [](Object& o, Vec2 now) { o.setScale(now); });
    }
    TweenPlan& scaleTo(float scale, Pace pace) { return scaleTo({scale, scale}, pace); }
    // Of the size it has, whatever else scales it meanwhile.
    TweenPlan& scaleBy(Vec2 factor, Pace pace) {
        return change(
            object(), factor, pace, [](Object&) { return Vec2{1.0f, 1.0f}; },
            [done = Vec2{1.0f, 1.0f}](Object& o, Vec2 now) mutable {
                o.setScale(o.scale() * Vec2{now.x / done.x, now.y / done.y});
                done = now;
            });
    }
    TweenPlan& rotateTo(float degrees, Pace pace) {
        return change(
            object(), degrees, pace, [](Object& o) { return o.rotation(); },
            [](Object& o, float now) { o.setRotation(now); });
    }

    // ---- look: of a target that has alpha() and setAlpha(), and so on ----
    TweenPlan& fadeTo(float alpha, Pace pace) {
        return change(
            *target, alpha, pace, [](Target& t) { return t.alpha(); },
            [](Target& t, float now) { t.setAlpha(now); });
    }
    TweenPlan& colorTo(const Color& color, Pace pace) {
        return change(
            *target, color, pace, [](Target& t) { return t.color(); },
            [](Target& t, const Color& now) { t.setColor(now); });
    }
    TweenPlan& fillTo(float fill, Pace pace) {
        return change(
            *target, fill, pace, [](Target& t) { return t.fillAmount(); },
            [](Target& t, float now) { t.setFillAmount(now); });
    }

    // Any float, Vec2, Color, int or long long: count(0LL, gold, 0.5f, [this](long long now) { ... })
    template <class Value, class Set>
    TweenPlan& count(Value from, std::type_identity_t<Value> to, Pace pace, Set set) {
        return change(
            *target, to, pace, [from](Target&) { return from; },
            [set = std::move(set)](Target&, const Value& now) mutable { set(now); });
    }

    // ---- the last change ----
    TweenPlan& ease(Ease ease) {
        if (!run->steps.empty()) run->steps.back()->ease = ease;
        return *this;
    }

    // ---- their order ----
    TweenPlan& wait(float seconds) { return add(new WaitStep(seconds)); }
    template <class Call>
    TweenPlan& call(Call call) {  // whenever the row comes by
        return add(new CallStep<Call>(std::move(call)));
    }
    TweenPlan& with() {  // the next change runs together with the last one
        joinsNext = !run->steps.empty();
        return *this;
    }

    // ---- the whole row ----
    static constexpr int endless = -1;
    TweenPlan& loop(int times = endless) {
        run->loops = times;
        return *this;
    }
    TweenPlan& swing(int times = endless) {  // there and back
        run->turnsBack = true;
        return loop(times < 0 ? endless : 2 * times);
    }
    TweenPlan& inRealTime() {  // also while the game is paused
        run->isReal = true;
        return *this;
    }
    TweenPlan& onChange(std::function<void()> call) {
        run->onChange = std::move(call);
        return *this;
    }
    TweenPlan& then(std::function<void()> call) {  // once, after all of it
        run->onEnd = std::move(call);
        return *this;
    }
    // For somebody else than the target: then({this, [this] { land(); }}).
    TweenPlan& then(OwnedCall<> call) { return then(std::function<void()>(std::move(call))); }

private:
    Object& object() const { return objectOf(*target); }
    void start() {
        if (!std::exchange(isStarted, true)) World::current().part<Tweens>().start(*run);
    }
    TweenPlan& add(TweenStep* step) {
        step->isWithLast = std::exchange(joinsNext, false);
        run->steps.emplace_back(step);
        return *this;
    }
    template <class Changed, class Value, class Get, class Set>
    TweenPlan& change(Changed& changed, Value to, Pace pace, Get get, Set set) {
        return add(
            new ChangeStep<Changed, Value, Get, Set>(changed, to, pace, std::move(get), std::move(set)));
    }
    template <class Value, class Get, class Set>
    TweenPlan& move(Value to, Pace pace, Get get, Set set) {
        change(object(), to, pace, std::move(get), std::move(set));
        return marksMove();
    }
    TweenPlan& marksMove() {
        run->steps.back()->moved = &object();
        return *this;
    }

    TweenRun* run;
    Target* target;
    bool joinsNext = false;
    bool isStarted = false;
};

template <class Target>
TweenPlan<Target> tween(Target& target) {
    return {World::current().part<Tweens>().make(target, objectOf(target)), target};
}
