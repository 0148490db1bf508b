/*
 * Shows the saved items that pass isShown in a grid, and a notice in its place when none pass. A
 * toggle that goes on sets m_Index and draws anew; redrawWithSave ties the same Refresh to the
 * save. Each Refresh builds its list from the save table, so nothing of an earlier list remains.
 */
#include <array>

#include "engine/ui/Toggle.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/parts/MyScrollView.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"

// The player's bag: all items that are meant to be seen, or one of their kinds.
class MyPackageCtrl : public Component {
public:
    FIELDS(togs, content, empty)

private:
    void onStarted() override;
    void ActivateTog(int idx);
    void Refresh();
    bool isShown(const SaveItemTable& item) const;

    int m_Index = 0;
    std::array<Toggle*, 3> togs{};
    MyScrollView* content = nullptr;
    Object* empty = nullptr;  // says that there is nothing
};
COMPONENT(MyPackageCtrl);

namespace {
// Must stay in the order of togs and as long as it, for m_Index counts in both.
constexpr std::array itemTypes{0, 7, 8};  // ItemTable::Type behind each toggle: all, of stages, to be used up
constexpr int columns = 4;
}  // namespace

void MyPackageCtrl::onStarted() {
    for (int i = 0; i < static_cast<int>(togs.size()); ++i) {
        togs[i]->onChange([this, i](bool isOn) {
            // A toggle that goes off changes nothing, so m_Index keeps the last one that went on.
            if (isOn) ActivateTog(i);
        });
    }
    redrawWithSave(*this, &MyPackageCtrl::Refresh);
}

void MyPackageCtrl::ActivateTog(int idx) {
    m_Index = idx;
    Refresh();
}

bool MyPackageCtrl::isShown(const SaveItemTable& item) const {
    const ItemTable* const row = ExcelDB::Instance().ItemTable(item.Id);
    const int type = itemTypes[m_Index];
    // The row is checked first, as an Id without one gives null. With the second toggle the type
    // is 7: an item of Type 7 with Show 1 and a Count of 3 passes, one with a Count of 0 does not.
    return row && row->Show == 1 && item.Count > 0 && (type == 0 || row->Type == type);
}

void MyPackageCtrl::Refresh() {
    std::vector<SaveItemTable> items;
    for (const SaveItemTable& item : ExcelDB::Instance().SaveItemTable()) {
        if (isShown(item)) items.push_back(item);
    }
    empty->setActive(items.empty());
    // Must come after items.empty() above, for the list is moved away here. The start index is
    // handed back to the view, so that a change of the save does not throw the player to the top.
    content->SetParam(
        std::move(items),
        [](Object& cell, const SaveItemTable& item) {
            AwardItemView* const view = cell.find<AwardItemView>();
            view->InitAwardItem(item.Id, item.Count);
            view->CanUse(true);
        },
        columns, content->GetStartIndex());
}
