#pragma once
#include "engine/ui/Layout.h"

class ScrollView;
class Template;

// A list of any length that scrolls. Only as many cells are made as fit into its window; those that leave it
// at one end come back at the other with another item.
//     <MyScrollView name="mails" size="640 800" rowDistance="12">
//       <Template name="itemPrefab"><Image style="row" size="620 90"
//       controller="MailItem">...</Image></Template>
//     </MyScrollView>
class MyScrollView final : public Layout {
public:
    // Shows these items. SetItemData gets a cell and an item, and sets up every part of the cell: it may have
    // shown another item before. Again with a changed list, and GetStartIndex() as the first index, what is
    // seen stays in its place.
    template <class Item, class SetItemData>
    void SetParam(std::vector<Item> list, SetItemData setItemData, int columnCount = 1, int startIndex = 0) {
        const int count = static_cast<int>(list.size());
        show(count, columnCount, startIndex, [list = std::move(list), setItemData](Object& cell, int index) {
            setItemData(cell, list[index]);
        });
    }
    int GetStartIndex() const;              // of the first item in the window
    Object* GetItemByIdx(int index) const;  // the cell of an item; none while it is far from the window

    void visitFields(FieldVisitor& visitor) override;

private:
    struct Cell {
        UiRect* rect;
        int index = -1;
    };

    void place(const std::vector<UiRect*>&, const Rect&) override;
    Vec2 contentSize(const std::vector<UiRect*>&, float) override { return {}; }

    void show(int count, int columnCount, int startIndex, std::function<void(Object&, int)> fillCell);
    void prepare();
    void addCell();
    void fitCells();
    void fillCells();
    void put(const Cell& cell) const;

    const Template* itemPrefab = nullptr;
    float rowDistance = 0.0f, columnDistance = 0.0f;
    float tail = 0.0f;  // free after the last row, for a button that lies over the list

    ScrollView* view = nullptr;
    UiRect* content = nullptr;
    std::vector<Cell> cells;  // item i stands in cell i % used
    int used = -1;            // none yet: the first cell only tells how large they are
    int itemCount = 0;
    int wantedColumns = 1, columns = 1;
    Vec2 step;  // from one cell to the next
    std::function<void(Object&, int)> fill;
};
