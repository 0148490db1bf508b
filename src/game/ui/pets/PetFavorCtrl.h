#pragma once
#include <functional>

#include "engine/object/Component.h"

class Button;
class Image;
class Text;

// How much a pet likes the player, with a hand to stroke it. It goes by itself after a while.
class PetFavorCtrl : public Component {
public:
    FIELDS(imgHeart, textFavorNum, btnHand)
    void Init(int petId) { m_petId = petId; }
    void onClosed(std::function<void()> call) { close = std::move(call); }

private:
    void onCreated() override;
    void onEnabled() override;
    void keepOnScreen();
    void SetPetFavorState(int favour);
    void showJoy();
    void closeSoon();
    void StrokePet();
    Routine stroke(int before, int after);

    int m_petId = 0;
    Vec2 home;  // of the hand
    std::function<void()> close;
    RoutineTicket cor;
    bool isStroking = false;
    Image* imgHeart = nullptr;
    Text* textFavorNum = nullptr;
    Button* btnHand = nullptr;
};
