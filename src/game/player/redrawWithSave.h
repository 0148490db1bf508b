#pragma once
#include <functional>

class Component;

// Draws a panel at once and again whenever the player's save has changed: once a frame at most, and not while
// the panel is hidden. Whoever buys or claims something books it and is done.
void redrawWithSave(Component& panel, std::function<void()> redraw);

template <class Panel>
void redrawWithSave(Panel& panel, void (Panel::*redraw)()) {
    redrawWithSave(panel, [&panel, redraw] { (panel.*redraw)(); });
}

// The same for what panels show beside the save, such as mails and friends: it has changed.
void redrawSoon();
