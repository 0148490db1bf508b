#pragma once
#include "engine/ui/UiPart.h"
#include "engine/ui/touch/Handlers.h"

// A window onto something larger that fingers push about: "Viewport" cuts off what "Viewport/Content" shows.
// If its template has just one part, that is the content, and the viewport is put around it.
class ScrollView final : public UiPart {
public:
    enum class Movement { Elastic, Clamped, Free };  // at the edges: gives way and returns, stops, goes on

    UiRect& viewport();
    UiRect& content();
    void setDirections(bool horizontal, bool vertical) { isHorizontal = horizontal, isVertical = vertical; }
    void setMovement(Movement kind) { movement = kind; }

    // 0 shows the left and lower end, 1 the right and upper one. Beyond that it springs back.
    Vec2 normalizedPosition();
    void setNormalizedPosition(Vec2 share);
    void setVerticalPosition(float share) { setNormalizedPosition({normalizedPosition().x, share}); }
    void stop() { velocity = {}; }
    // Brings a part of the content into the middle, as far as the content reaches.
    void showPart(const UiRect& part);

    void onScroll(std::function<void(Vec2)> call) { scrolled.set(std::move(call)); }
    void onScrollBegin(std::function<void()> call) { begun.set(std::move(call)); }
    void onScrollEnd(std::function<void()> call) { ended.set(std::move(call)); }  // the finger is gone

    // For the view that this object stands in, if there is one.
    static void turnWheel(Object& object, Vec2 notches);

    void visitFields(FieldVisitor& visitor) override;

private:
    friend class ScrollViewport;
    void onCreated() override { build(); }
    void onDisabled() override;
    void onDragBegin(const Pointer& pointer) override;
    void onDrag(const Pointer& pointer) override;
    void onDragEnd(const Pointer& pointer) override;

    void build();
    Object& findOrMakeViewport();
    UiRect& findOrMakeContent(Object& view);
    Rect contentPlace();
    Vec2 wayBack(Vec2 offset = {});
    void moveBy(Vec2 way);
    void settle();
    void startGliding();
    Routine glide();
    Vec2 glideStep(float seconds);

    UiRect* window = nullptr;
    UiRect* moving = nullptr;
    Handlers<Vec2> scrolled;
    Handlers<> begun, ended;
    Ref<Object> outer;  // takes a drag that does not go our way
    Vec2 velocity;
    Vec2 pulled;  // how far the finger is beyond the edge
    Movement movement = Movement::Elastic;
    bool isHorizontal = false;
    bool isVertical = true;
    bool isHeld = false;
    bool isGliding = false;
};
