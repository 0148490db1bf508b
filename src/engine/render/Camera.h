#pragma once
#include "engine/object/Component.h"
#include "engine/object/Object.h"
#include "engine/render/Screen.h"

// Looks at the world from straight above its object. The one that was switched on last counts.
class Camera final : public Component {
public:
    // None in scenes that have only canvases; the world is then seen with a unit for each 100 of the canvas.
    static Camera* main();
    static Matrix view(const Screen& screen);  // from the world to the canvas

    // Half of the height that is seen, in units of the world.
    float size() const { return halfHeight; }
    void setSize(float size);
    // What it keeps in the middle as far as the bounds allow. None: it stays where it is put. With a pace it
    // glides there.
    void follow(Object* target) { followed = target; }
    Object* target() const { return followed; }
    // What it never looks beyond while it follows. Without any size: no bounds.
    const Rect& bounds() const { return confines; }
    void setBounds(const Rect& bounds) { confines = bounds; }
    // The nearest place from which it sees nothing beyond them, or no more than it may.
    Vec2 withinBounds(Vec2 place) const;
    void shake(float strength, float seconds);  // how far in units
    // Creatures that stand lower are nearer.
    bool sortsByHeight() const { return sortsCreatures; }

    Rect visible() const;  // the part of the world on the screen
    Vec2 toCanvas(Vec2 place) const { return matrix(currentScreen()) * place; }
    Vec2 toWorld(Vec2 placeOnCanvas) const { return matrix(currentScreen()).inverse() * placeOnCanvas; }

    void visitFields(FieldVisitor& visitor) override;

private:
    static const Screen& currentScreen();
    Matrix matrix(const Screen& screen) const;
    void onEnabled() override;
    void onLateFrame(float seconds) override;

    float halfHeight = 6.67f;
    Ref<Object> followed;
    Rect confines;
    float beyond = 0.0f;  // units that it may see below and above them: nobody fights at the screen's edge
    float above = 0.0f;   // units that it looks above what it follows, where bars cover the upper edge
    float pace = 0.0f;    // how much of the way it would go in a second; 0: at once
    bool sortsCreatures = true;
    float shakeStrength = 0.0f, shakeLength = 0.0f, shakeLeft = 0.0f;
    Vec2 shaken;
};
