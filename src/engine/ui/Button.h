#pragma once
#include "engine/ui/Handlers.h"
#include "engine/ui/Pressable.h"

class Image;

// Calls its handlers when it is tapped. While it is pressed, it and all on it shrink a little, then spring
// back.
class Button : public Pressable {
public:
    Image& image() const;  // its face, on the same object
    int onClick(std::function<void()> call) { return clicked.add(std::move(call)); }
    int onClick(Component& owner, std::function<void()> call) { return clicked.add(owner, std::move(call)); }
    void removeClick(int number) { clicked.remove(number); }
    void removeAllClicks() { clicked.clear(); }
    // As if it had been tapped, but without a sound.
    void click() { clicked.call(); }
    // Tapped while it can't be used: tell why.
    int onRefused(std::function<void()> call) { return refused.add(std::move(call)); }

    void visitFields(FieldVisitor& visitor) override;

private:
    void onCreated() override { image(); }
    void onTap(const Pointer& pointer) override;

    Handlers<> clicked, refused;
};
