#pragma once
#include "engine/object/Component.h"

class UiRect;

// Brings a part of the scroll view on the same object into its middle, and points at it.
class ScrollViewNevigation : public Component {
public:
    void Nevigate(UiRect& item);  // as far as the content reaches
    // Nothing happens when that stage is not on this page of the map.
    void ShowHandToStage(int stage);
};
