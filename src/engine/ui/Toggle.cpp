/*
 * Keeps an on/off state, shows it by a mark and a label colour, and lets the toggles of a group
 * exclude one another. Turning one on first shows it, then turns off the others in its group, then
 * calls its own handlers, so theirs run before its own. A toggle is listed in its group only while
 * it is enabled.
 */
#include "engine/ui/Toggle.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

COMPONENT(Toggle);
COMPONENT(ToggleGroup);

void Toggle::setOn(bool isOn) {
    if (on == isOn) return;
    setOnQuietly(isOn);
    if (isOn) switchOthersOff();
    tell();
}

void Toggle::switchOthersOff() {
    if (!group) return;
    // A handler that disables a toggle makes onDisabled() erase it from members, which would upset
    // a loop over that list, so the loop runs over a copy.
    std::vector<Ref<Toggle>> others;  // handlers may open and close pages
    for (Toggle* member : group->members) {
        if (member != this) others.emplace_back(member);
    }
    for (const Ref<Toggle>& other : others) {
        if (other) other->setOn(false);
    }
}

void Toggle::setOnQuietly(bool isOn) {
    on = isOn;
    showMark();
}

void Toggle::setGroup(ToggleGroup* next) {
    // Erasing first keeps a toggle from being listed twice when onEnabled() passes the group it
    // already has.
    if (group) std::erase(group->members, this);
    group = next;
    if (group && isWorking()) group->members.push_back(this);
}

void Toggle::visitFields(FieldVisitor& visitor) {
    Pressable::visitFields(visitor);
    object().findOrAdd<Image>().visitFields(visitor);
    visitor.value("mark", mark);
    visitor.value("label", label);
    visitor.value("labelOn", labelOn);
    visitor.value("labelOff", labelOff);
    visitor.value("on", on);
    showMark();
}

void Toggle::onCreated() {
    object().findOrAdd<Image>();
    if (!mark) mark = object().child("mark");
    showMark();
}

void Toggle::onEnabled() {
    setGroup(group ? group.get() : object().findInParents<ToggleGroup>());
    // One that arrives already on wins: the others go off and tell their handlers, while its own
    // are not called.
    if (on) switchOthersOff();
}

void Toggle::onDisabled() {
    Pressable::onDisabled();
    // Only the listing ends here; group stays set, so onEnabled() can join it again.
    if (group) std::erase(group->members, this);
}

void Toggle::onTap(const Pointer&) {
    if (isInteractable() && !(on && group && !group->allowsNone)) setOn(!on);
}

void Toggle::showMark() {
    if (mark) mark->setActive(on);
    if (label && labelOn != labelOff) label->setColor(on ? labelOn : labelOff);
}

Toggle* ToggleGroup::firstActive() const {
    const auto found =
        std::find_if(members.begin(), members.end(), [](const Toggle* toggle) { return toggle->isOn(); });
    return found == members.end() ? nullptr : *found;
}
