#pragma once
#include <array>

#include "engine/object/Component.h"

class Button;
class EquipItemCtrl;
class Image;

// One of the six places of what the hero wears, with the gems that are set into it.
class HeroSlot : public Component {
public:
    FIELDS(slot, btn, sign, cell, gems)

    int number() const { return slot; }
    Button& button() const { return *btn; }
    const EquipItemCtrl& piece() const { return *cell; }
    void redraw(int uid = 0);    // what that player wears there
    bool isUsed(int uid) const;  // whether he has anything there, be it a gem
    void showGems(bool areShown);
    void setChosen(bool isChosen);
    // From its cell on a panel that closes to its place on the page, if that is open.
    static void flyHere(const Object& piece, int slot);

private:
    int slot = 0;  // 1 to 6
    Button* btn = nullptr;
    Image* sign = nullptr;  // what belongs there, as long as nothing does
    EquipItemCtrl* cell = nullptr;
    std::array<Image*, 5> gems{};
};
