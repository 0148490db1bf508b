#pragma once
#include "engine/object/Component.h"

class Button;
class MyScrollView;
class Text;

// The gear that the hero has, but does not wear.
class EquipBagCtrl : public Component {
public:
    FIELDS(btnSort, sortText, btnFusion, package)
    void showSlot(int slot);  // only what belongs there; 0: all

private:
    void onStarted() override;
    void BtnSortClick();
    void RefreshPackage();

    int slot = 0;
    int sortType = 1;  // EquipManager::SortType
    Button* btnSort = nullptr;
    Text* sortText = nullptr;
    Button* btnFusion = nullptr;
    MyScrollView* package = nullptr;
};
