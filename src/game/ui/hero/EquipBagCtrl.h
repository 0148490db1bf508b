#pragma once
#include <functional>
#include <set>
#include <utility>

#include "engine/object/Component.h"

class Button;
class MyScrollView;
class Text;
struct SaveEquipTable;

// The gear that the hero has, but does not wear.
class EquipBagCtrl : public Component {
public:
    FIELDS(btnSort, sortText, btnAll, slotText, btnFusion, package, note)
    void showSlot(int slot);  // only what belongs there; 0: all
    void onWantsAll(std::function<void()> call) { wantsAll = std::move(call); }

private:
    void onEnabled() override;
    void onStarted() override;
    void BtnSortClick();
    void RefreshPackage();
    void fill(Object& place, const SaveEquipTable& piece) const;

    int slot = 0;
    std::function<void()> wantsAll;
    int sortType = 1;     // EquipManager::SortType
    int seen = 0;         // the last piece that was there when the player looked before
    std::set<int> tried;  // what he has worn since is not new to him
    Button* btnSort = nullptr;
    Text* sortText = nullptr;
    Button* btnAll = nullptr;  // in its place while one slot is shown: says which, and leads back to all
    Text* slotText = nullptr;
    Button* btnFusion = nullptr;
    MyScrollView* package = nullptr;
    Object* note = nullptr;
};
