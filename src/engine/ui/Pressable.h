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
    // It has only just appeared and costs something: for a moment it hears no finger, since that one was on
    // its way to what stood there before. If it goes on tapping or steering, the moment lasts until it rests.
    // Who has used this very one before and `mayGoOn` need not rest: two seconds later it hears him, too.
    void ignoreHaste(bool mayGoOn = false);
    // The same for what is free: only a second, whatever the finger does.
    void waitToBeSeen();
    bool isListening() const;  // whoever taps before sees it pale, and fill until it does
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
    float readiness() const;
    void setHeld(bool isHeld);

    std::string sound = "click";
    double changedAt = -1.0;  // real time
    double hearsFrom = 0.0;   // see Attention::secondsSeen()
    double hearsAll = 0.0;    // also those who have not rested
    float scaleThen = 1.0f;
    bool held = false;
    bool isWaiting = false;  // somebody has tapped while it heard nothing
    bool isUsable = true;
    bool grey = false;
};
