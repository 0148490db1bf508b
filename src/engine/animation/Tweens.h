#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <vector>

#include "engine/animation/TweenStep.h"
#include "engine/object/World.h"

// One started tween. Its place is used again; the number tells one use from the next.
struct TweenRun {
    LifeRef<Living> owner;   // it ends with this object or component ...
    LifeRef<Object> object;  // ... and this is where that belongs
    std::vector<std::unique_ptr<TweenStep>> steps;
    std::function<void()> onChange, onEnd;
    // The steps that run now: from the first up to, but not including, the last.
    std::size_t first = 0, last = 0;
    float time = 0.0f;    // since they began
    float length = 0.0f;  // until all of them are over
    int loops = 1;        // those still to come, this one included; endless below 0
    unsigned number = 1;
    bool turnsBack = false;  // every second loop runs backwards
    bool isBackwards = false;
    bool isReal = false;
    bool isFresh = false;  // made within this frame, so its time begins with the next one
    bool isRunning = false;
    bool isOver = false;  // while running: it ends as soon as it is back

    bool isAlive() const { return !steps.empty() && !isOver; }
};

// Moves all tweens, after the hooks of each frame, in the order in which they were started.
class Tweens : public WorldPart {
public:
    int order() const override { return -10; }
    void beforeFrame(float) override { isBeforeMoves = true; }
    void onFrame(float seconds, float realSeconds) override;

    TweenRun& make(Living& owner, Object& object);
    void start(TweenRun& run);
    void kill(TweenRun& run);
    template <class IsMeant>
    void killWhere(IsMeant isMeant) {
        for (std::size_t i = 0; i < runs.size(); ++i) {
            if (runs[i]->isAlive() && isMeant(*runs[i])) kill(*runs[i]);
        }
    }

private:
    void makeRoom();
    void advance(TweenRun& run, float seconds);
    void play(TweenRun& run);
    void end(TweenRun& run);

    std::deque<TweenRun> places;
    std::vector<TweenRun*> freePlaces;
    std::vector<TweenRun*> runs;  // those that are over leave with the next frame
    bool isBeforeMoves = false;
};
