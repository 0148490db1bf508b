#pragma once
#include "engine/object/Component.h"

class Button;
class FigureStand;
class PetFavorCtrl;
class PetMovementCtrl;

// A pet in the garden. A touch shows how it likes the player, and it stands still meanwhile. Sometimes it has
// a box.
class CheckPetTouchCtrl : public Component {
public:
    FIELDS(petMovement, stand, wish, btnBox, favour)
    void Init(int id);
    float nearness() const;  // to whoever looks at the garden

private:
    void onStarted() override;
    void onDisabled() override;
    void redraw();
    void show(bool isShowFavor);
    void ReceiveThreeBox();

    int petId = 0;
    bool hasBox = false;          // and keeps it while the player is here
    Object* forgotten = nullptr;  // the figure's sign that it feels so

    PetMovementCtrl* petMovement = nullptr;
    FigureStand* stand = nullptr;
    Object* wish = nullptr;  // to be stroked
    Button* btnBox = nullptr;
    PetFavorCtrl* favour = nullptr;
};
