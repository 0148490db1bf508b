#pragma once
#include <optional>
#include <vector>

#include "engine/object/World.h"
#include "engine/render/DrawList.h"
#include "engine/render/Pixels.h"

class Renderer;

// Shows the world at the end of each frame: asks everything that is active to draw itself, parents before
// their parts, and hands the list to the renderer. Without one, as in tests, the list is filled all the same.
class Stage final : public WorldPart {
public:
    static Stage& current() { return World::current().part<Stage>(); }

    void setRenderer(Renderer* renderer);
    DrawList& list() { return shapes; }
    std::optional<Pixels> capture() const;  // what the window shows; none without one

    int order() const override { return 100; }
    void beforeFrame(float realSeconds) override;
    void afterFrame() override;
    void onSceneEnd() override { framesOfScene = 0; }

private:
    bool isSceneReady();
    void draw(const Object& object);
    void drawOwn(const Object& object);
    bool openScopes(const Object& object);
    void closeScopes(const Object& object);
    void noteVisible(const Object& object);
    void tellVisible();

    struct Seen {
        int id;
        Ref<Component> component;
        bool operator<(const Seen& other) const { return id < other.id; }
    };

    Renderer* renderer = nullptr;
    int framesOfScene = 2;
    DrawList shapes;
    std::vector<Seen> seen, seenBefore;  // those that want to know, by id
};
