/*
 * Makes a button from the template inside the given place, labels it and ties the deed to its tap;
 * the template needs a Button and a Text for that.
 */
#pragma once
#include <functional>
#include <string_view>

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

// One more button of a panel for testers.
inline void addDeed(const Template& button, Object& place, std::string_view name, std::function<void()> act) {
    Button& made = *button.create(&place).find<Button>();
    made.object().findInChildren<Text>()->setText(name);
    made.onClick(std::move(act));
}
