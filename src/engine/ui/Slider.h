#pragma once
#include "engine/ui/UiPart.h"
#include "engine/ui/touch/Handlers.h"

class Image;

// A value between two ends, set by a finger or shown as a bar. Its part "fill" shows how much, "handle"
// stands there.
class Slider final : public UiPart {
public:
    float value() const { return now; }
    void setValue(float value);         // cut to its ends
    void setValueQuietly(float value);  // tells nobody
    void setEnds(float low, float high);
    float share() const { return high > low ? (now - low) / (high - low) : 0.0f; }
    void setInteractable(bool isInteractable);
    void onChange(std::function<void(float)> call) { changed.set(std::move(call)); }

    void visitFields(FieldVisitor& visitor) override;

private:
    void onCreated() override;
    void onPointerDown(const Pointer& pointer) override { follow(pointer); }
    void onDrag(const Pointer& pointer) override { follow(pointer); }
    void follow(const Pointer& pointer);
    void show();

    Image* fill = nullptr;
    Object* handle = nullptr;
    Handlers<float> changed;
    float low = 0.0f, high = 1.0f, now = 0.0f;
    bool isWhole = false;
    bool isUsable = true;
};
