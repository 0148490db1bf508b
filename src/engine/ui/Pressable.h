#pragma once
#include <functional>

#include "engine/ui/UiPart.h"

// What buttons and toggles have in common: they can be tapped or switched off, and they give way under the
// finger.
class Pressable : public UiPart {
public:
    // Itself, and all groups above it.
    bool isInteractable() const;
    // A finger on its middle would meet it, and nothing that lies over it.
    bool isReachable() const;
    void setInteractable(bool isInteractable) { isUsable = isInteractable; }
    // Only looks as if it could not be used.
    void setGrey(bool isGrey) { grey = isGrey; }
    // It has just come, and a finger may still be on its way to what stood there before: for so long it hears
    // none, and is seen to arrive. Taps don't lengthen it.
    void wakeIn(float seconds);
    // The same for what nobody shall take by accident: who has tapped on at one spot since before has to
    // pause, and a finger that slips means something else.
    void wakeForNewTapsIn(float seconds);
    bool isAwake() const { return wakefulness() >= 1.0f; }
    // Played by name for each tap on any of them. The game sets it once.
    static void setSound(std::function<void(const std::string& name)> play);

    void visitFields(FieldVisitor& visitor) override;

protected:
    virtual void onTap(const Pointer& pointer) = 0;  // also while it can't be used
    void onDisabled() override;

private:
    void onPointerDown(const Pointer& pointer) override;
    void onPointerUp(const Pointer& pointer) override;
    void onPointerClick(const Pointer& pointer) override;
    void onDrawBegin(DrawList& list) override;
    void onDrawEnd(DrawList& list) override;
    float shownScale() const;
    float wakefulness() const;
    void setHeld(bool isHeld);

    std::string sound = "click";
    double changedAt = -1.0;   // real time
    double asleepSince = 0.0;  // see Attention::secondsSeen()
    float sleepSeconds = 0.0f;
    float scaleThen = 1.0f;
    bool held = false;
    bool hearsNewTapsOnly = false;
    bool isUsable = true;
    bool grey = false;
};
