#pragma once
#include "engine/object/Component.h"

class Image;
class Text;

// What something takes: how many the player has, green while that is enough, and how many it needs. It
// follows the save by itself.
class CostView : public Component {
public:
    FIELDS(item, need, icon, amount)
    void show(int id, int count);  // see names/items.h

private:
    void onStarted() override;
    void redraw();

    int item = 0;
    int need = 0;
    Image* icon = nullptr;
    Text* amount = nullptr;
};
