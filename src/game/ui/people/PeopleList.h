#pragma once
#include <utility>
#include <vector>

#include "game/core/parts/MyScrollView.h"
#include "game/ui/people/FriendItemCtrl.h"
#include "game/ui/people/ListNote.h"

// People below each other, or a note when there is nobody.
class PeopleList : public Component {
public:
    FIELDS(rows, nobody)

    // What a tap on a button of a row does.
    void onAct(std::function<void(FriendItemCtrl::Act act, int uid)> call) { acted = std::move(call); }
    // Again with a changed list, what is seen stays in its place.
    template <class Item, class Fill>
    void show(std::vector<Item> people, Fill fill) {
        nobody->hide();
        const int first = rows->GetStartIndex();
        const auto fillRow = [this, fill](Object& cell, const Item& one) {
            FriendItemCtrl& row = *cell.find<FriendItemCtrl>();
            row.onAct(acted);
            fill(row, one);
        };
        rows->SetParam(std::move(people), fillRow, 1, first);
    }
    ListNote& note() const { return *nobody; }

private:
    std::function<void(FriendItemCtrl::Act, int)> acted;
    MyScrollView* rows = nullptr;
    ListNote* nobody = nullptr;
};
