#pragma once
#include "engine/object/Component.h"
#include "game/growth/Companion.h"

class AwardItemView;

// The cell of a pet or of clothes: its picture in the colour of its quality, and its stars. Those that are
// not ours are pale.
class PetItemCtrl : public Component {
public:
    void Init(Companion companion);
    void SetSelect(bool isSelected);
    void onTap(std::function<void()> call);
};
