#pragma once
#include "engine/object/Component.h"
#include "game/growth/Companion.h"

class Button;
class FigureStand;
class PriceButton;
class StarRow;
class Template;
class Text;
class UpgradeView;

// All pets, or all clothes, and everything about the one that is looked at: it can be asked to stay, rise,
// and come along.
class PetInfo2Ctrl : public Component {
public:
    FIELDS(isOfClothes, content, cell, stand, textName, stars, words, hint, textDes, gifts, btnGarden,
           btnActive, btnRiseStar, btnRequire, btnUnReq)

private:
    void onStarted() override;
    void onEnabled() override;
    std::vector<Companion> all() const;
    void choose(Companion companion);
    void RefreshUI();
    void showButtons();
    void ActivePet();
    void activate();
    void RequirePet(bool comesAlong);

    bool isOfClothes = false;
    Companion curSelect = Companion::pet(1);
    Object* content = nullptr;
    const Template* cell = nullptr;
    FigureStand* stand = nullptr;
    Text* textName = nullptr;
    StarRow* stars = nullptr;
    Text* words = nullptr;  // what it lends
    Text* hint = nullptr;   // and when
    Text* textDes = nullptr;
    UpgradeView* gifts = nullptr;
    Button* btnGarden = nullptr;  // only pets have one
    PriceButton* btnActive = nullptr;
    PriceButton* btnRiseStar = nullptr;
    Button* btnRequire = nullptr;
    Button* btnUnReq = nullptr;
};
