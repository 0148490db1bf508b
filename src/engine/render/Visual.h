#pragma once
#include "engine/object/Component.h"
#include "engine/object/Object.h"
#include "engine/render/DrawList.h"

// Where something stands in the draw list. An empty layer and order 0 are those of its surroundings: of the
// canvas or group that it lies in.
struct Sorting {
    Name layer;
    int order = 0;
    float shine = 0.0f;  // how much of it is seen through whatever stands before it

    void applyTo(DrawList::State& state) const;
    // Creatures further down are nearer, if the camera wants it so.
    static float depth(const DrawList::State& state, const Component& component);
    void visitFields(FieldVisitor& visitor);
};

// What everything that shows itself in the world has in common: sprites, particles, trails and markers.
class Visual : public Component {
public:
    const Color& color() const { return tint; }
    void setColor(const Color& color) { tint = color; }
    float alpha() const { return tint.alpha; }
    void setAlpha(float alpha) { tint.alpha = alpha; }
    // See looks.
    const Look& look() const { return appearance; }
    void setLook(const Look& look) { appearance = look; }

    const Sorting& sorting() const { return standing; }
    void setSorting(Name layer, int order) { standing = {layer, order, standing.shine}; }
    void setOrder(int order) { standing.order = order; }
    void setShine(float shine) { standing.shine = shine; }

    void visitFields(FieldVisitor& visitor) override;

protected:
    virtual void draw(DrawList& list, const Look& look, float depth) = 0;

private:
    void onDraw(DrawList& list) final;

    Color tint;
    Look appearance;
    Sorting standing;
};

// Gives all that is active below the object this order.
void setOrderOfAll(Object& object, int order);
