#pragma once
#include "engine/ui/Pressable.h"
#include "engine/ui/touch/Handlers.h"

class Text;
class ToggleGroup;

// Is on or off and tells when that changes, also by code. Its part "mark" is seen while it is on, and its
// words may change their colour.
class Toggle final : public Pressable {
public:
    bool isOn() const { return on; }
    void setOn(bool isOn);
    void setOnQuietly(bool isOn);  // tells nobody
    void onChange(std::function<void(bool)> call) { changed.set(std::move(call)); }
    void alsoOnChange(OwnedCall<bool> call) { changed.join(std::move(call)); }  // for others than its panel
    // Calls the handlers as if it had just changed.
    void tell() { changed.call(on); }
    void setGroup(ToggleGroup* group);

    void visitFields(FieldVisitor& visitor) override;

private:
    void onCreated() override;
    void onEnabled() override;
    void onDisabled() override;
    void onTap(const Pointer& pointer) override;
    void showMark();
    void switchOthersOff();

    Object* mark = nullptr;
    Text* label = nullptr;
    Color labelOn, labelOff;  // both the same: as it is
    Ref<ToggleGroup> group;
    Handlers<bool> changed;
    bool on = false;
};

// At most one of its toggles is on. Toggles below it belong to it by themselves.
class ToggleGroup final : public Component {
public:
    Toggle* firstActive() const;
    const std::vector<Toggle*>& toggles() const { return members; }
    // Else a tap on the one that is on leaves it so.
    bool mayAllBeOff() const { return allowsNone; }
    void setMayAllBeOff(bool may) { allowsNone = may; }

    void visitFields(FieldVisitor& visitor) override { visitor.value("mayAllBeOff", allowsNone); }

private:
    friend class Toggle;
    std::vector<Toggle*> members;
    bool allowsNone = false;
};
