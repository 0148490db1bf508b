#pragma once
#include "engine/object/Component.h"

class Image;
class Text;
class UiRect;

// How many of something the player has. What he claims flies here, and is counted once it has landed.
class ItemCounter : public Component {
public:
    FIELDS(item, icon, amount)
    // The one that is seen: of the topmost panel, or of a bar that no page covers. None when nobody counts
    // such things.
    static ItemCounter* of(int item);

    UiRect& place() const;     // of its icon
    void land(float seconds);  // something will, after that time
    void tellAll() const;      // to the last one, since large numbers are shown shortened

private:
    void onStarted() override;
    void redraw();

    int item = 0;  // see names/items.h
    Image* icon = nullptr;
    Text* amount = nullptr;  // none: somebody else writes it
    int shown = 0;
    bool isAwaited = false;
};
