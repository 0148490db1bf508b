#pragma once
#include "engine/ui/Pressable.h"
#include "engine/ui/touch/Handlers.h"

class Image;

// Calls its handler when it is tapped. While it is pressed, it and all on it shrink a little, then spring
// back.
class Button : public Pressable {
public:
    Image& image() const;  // its face, on the same object
    // In place of what it did before.
    void onClick(std::function<void()> call) { clicked.set(std::move(call)); }
    // For others than its panel.
    void alsoOnClick(OwnedCall<> call) { clicked.join(std::move(call)); }
    // As if it had been tapped, but without a sound.
    void click() { clicked.call(); }

    void visitFields(FieldVisitor& visitor) override;

private:
    void onCreated() override { image(); }
    void onTap(const Pointer& pointer) override;

    Handlers<> clicked;
};
