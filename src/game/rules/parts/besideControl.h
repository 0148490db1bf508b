#pragma once

class UiRect;

// Puts a small panel above a control, or below it where there is no room, and always on the screen.
void putBeside(UiRect& panel, const UiRect& control);
