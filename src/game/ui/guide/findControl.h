#pragma once
#include <string_view>

class Object;

// The part of an open panel, or of the menu below: "Panel_Role/slot1". Its place in the panel does not
// matter. A name alone may stand anywhere in the scene. One that is shown comes first; a part that is
// switched off is found, too. None while its panel is not there.
Object* findControl(std::string_view path);

// The panel that holds it is shown. So is what belongs to none.
bool isPanelThere(std::string_view path);

// Whether the content has such a panel with such a button. Of other parts nobody knows: lists are filled
// later.
bool isKnownControl(std::string_view path);

// Switched off on a panel that is shown, or it leads to a page that is open: the player does not need it now.
bool isLeftOut(const Object& control);

// A finger on its middle would meet it, and nothing above it but what belongs to the one who points at it.
bool isFree(const Object& control, const Object* pointer = nullptr);
// The same, after a look at where its list has been scrolled to.
bool bringIntoView(const Object& control);

// As if a finger had met its middle.
void press(Object& control);
