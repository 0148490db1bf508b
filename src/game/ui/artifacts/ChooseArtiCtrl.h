#pragma once
#include <array>
#include <map>
#include <vector>

#include "engine/object/Component.h"
#include "game/configdb/PlayerValue.h"
#include "game/growth/artifactFlags.h"

class ArtiBreakUpView;
class ArtiInfoView;
class Button;
class FigureStand;
class MyScrollView;
class Text;
struct SaveArtiTable;

// The artifacts of one tower: what it has in its four parts, the bag, and all about the chosen one.
class ChooseArtiCtrl : public Component {
public:
    FIELDS(stand, towerName, artiBg, myScrollView, empty, card, infoObj, btnUpgrade, lockSign, btnRequire,
           btnRemove, breakUp, btnSort, btnMore, btnDecompose, btnAutoDecompose)
    void Init(int tower, int part);

private:
    void onCreated() override;
    void redraw();
    void listBag();
    void showParts();
    void showBag();
    void showCell(Object& cell, const SaveArtiTable& artifact);
    void showChosen();

    void setPart(int part);
    void choosePart(int part);
    void touch(const SaveArtiTable& artifact);
    void ChoosenLockState();
    void OnRequireClick();
    void OnRemoveClick();

    static inline PlayerValue<bool> hasAutoShowArtiGift;  // once, to whoever has nothing that fits
    int m_Towerid = 1, m_Partid = 1;
    int ChoosenArtiId = 0;  // 0: none
    int seenBefore = 0;     // whatever has come since then is new
    ArtiChoosenValues sortValues;
    std::vector<const SaveArtiTable*> m_artilst;  // as the bag shows them
    std::map<int, int> gains;                     // of each: percent by which the tower would get better

    FigureStand* stand = nullptr;
    Text* towerName = nullptr;
    std::array<Button*, 4> artiBg{};  // the parts
    MyScrollView* myScrollView = nullptr;
    Object* empty = nullptr;
    Object* card = nullptr;
    ArtiInfoView* infoObj = nullptr;
    Button* btnUpgrade = nullptr;
    Button* lockSign = nullptr;
    Button* btnRequire = nullptr;
    Button* btnRemove = nullptr;
    ArtiBreakUpView* breakUp = nullptr;  // in the place of the card
    Button* btnSort = nullptr;
    Button* btnMore = nullptr;
    Button* btnDecompose = nullptr;
    Button* btnAutoDecompose = nullptr;
};
