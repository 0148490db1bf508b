#pragma once
#include <functional>
#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/object/Event.h"
#include "engine/object/Object.h"
#include "engine/object/Scheduler.h"

// A service that takes part in the loop, such as the physics. Made on first use with World::part.
class WorldPart {
public:
    virtual ~WorldPart() = default;
    // The smaller one has its turn first.
    virtual int order() const { return 0; }
    virtual void beforeFrame(float /*realSeconds*/) {}                 // input
    virtual void onStep(float /*seconds*/) {}                          // after the hooks of a step
    virtual void onFrame(float /*seconds*/, float /*realSeconds*/) {}  // after its hooks: animation
    virtual void afterFrame() {}                                       // all stands where it will be drawn
    virtual void beforeRelease() {}  // of what has ended since the last frame
    virtual void onSceneEnd() {}     // its objects are gone, the next come
};

// Everything that lives, and the loop that moves it. There is one at a time.
class World {
public:
    static constexpr int stepsPerSecond = 50;
    static constexpr float stepSeconds = 1.0f / stepsPerSecond;
    static constexpr float mostSeconds = 0.1f;  // what a slow frame catches up at the most

    World();
    ~World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;
    static World& current();

    // One frame: the steps that are due, then the frame itself.
    void advance(float realSeconds);
    // Whole steps, each with a frame of the same length: the same for every run.
    void run(float seconds);

    // Starts what has come since the last hook. Whoever brings taps and keys calls it first: nothing is
    // touched before it has started.
    void startWaiting();
    // What the system tells the whole game: tell("onPaused", [](Component& one) { one.onPaused(true); }).
    void tell(const char* hook, const std::function<void(Component&)>& call);

    float timeScale() const { return scale; }  // 0 to 3
    void setTimeScale(float value);
    double seconds() const { return gameTime; }      // game time
    double realSeconds() const { return realTime; }  // time that was played, pauses included
    float frameSeconds() const { return lastFrame; }
    // Also while the game is paused; at most mostSeconds.
    float realFrameSeconds() const { return lastRealFrame; }
    // Whether this frame begins one of `beats` a second. Who only enlivens a quiet screen moves with them,
    // together with the others: most frames then need no new picture.
    bool isBeat(float beats) const;

    template <class Part>
    Part& part() {
        std::unique_ptr<WorldPart>& known = parts[typeid(Part)];
        if (!known) addPart(known, std::make_unique<Part>());
        return static_cast<Part&>(*known);
    }

    Object& sceneRoot() { return *scene; }
    Object& keptRoot() { return *kept; }
    // Ends all objects of the scene at the end of the frame and switches the new ones on.
    void changeScene(Object& newRoot);
    // A root for a scene that is being loaded: nothing below it starts until changeScene.
    Object& prepareScene(Name name);

    Scheduler scheduler;
    EventBus events;

private:
    friend class Component;
    friend class Object;
    friend void destroy(Object* object);
    friend void destroyNow(Object* object);
    friend void destroy(Component* component);
    enum List { StepList, FrameList, LateList };

    void addPart(std::unique_ptr<WorldPart>& place, std::unique_ptr<WorldPart> part);
    template <class Call>
    void callParts(Call call);
    void step();
    void frame(float seconds, float realSeconds);
    template <class Hook>
    void callHooks(List list, const char* where, Hook hook);

    void activate(Object& top);
    void deactivate(Object& top);
    void collect(Object& top, bool active);
    void wake(Component& component);
    void enable(Component& component);
    void disable(Component& component);
    void join(Component& component, List list);
    void leave(Component& component, List list);
    void end(Object& top);
    void end(Component& component);
    void sweep();
    void endScene();

    Object* scene = nullptr;
    Object* kept = nullptr;
    Object* nextScene = nullptr;
    std::unordered_map<std::type_index, std::unique_ptr<WorldPart>> parts;
    std::vector<WorldPart*> partOrder;
    std::size_t turn = 0;              // in partOrder, while they are called
    std::vector<Component*> lists[3];  // holes are closed before the next round
    bool hasHoles[3] = {};
    std::vector<Ref<Component>> toStart, scratch;
    std::vector<Ref<Living>> toDestroy;
    std::vector<Living*> ended;
    float scale = 1.0f;
    float owed = 0.0f;
    float lastFrame = 0.0f;
    float lastRealFrame = 0.0f;
    double gameTime = 0.0;
    double realTime = 0.0;
    long steps = 0;
};
