#pragma once

class Button;

// Gold is the one thing to do on a screen: take what was earned, have what is free, do what the panel is for,
// pay. The first of these that is there gets it, so that a button may turn gold and back.
enum class ButtonKind { primary, secondary, danger, disabled };
void setKind(Button& button, ButtonKind kind);
