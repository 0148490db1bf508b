/*
 * Lists the arena goods that are of use to the player and sells them for arena coins, up to a
 * limit for each kind. The panel filters the table with isOfUse() and fills one cell per row left;
 * a cell's button leads to buy(), which takes the coins, raises the stored count and shows the
 * goods. goodsLeft() reads that count both for the cell and for the check at the moment of buying.
 */
#include <algorithm>

#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/itemTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/arenaCoins.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/common.h"
#include "game/growth/Companion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureKeys.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/copies.h"

// One kind of goods, so many a day.
class PvpShopItemCtrl : public Component {
public:
    FIELDS(goods, itemName, today, price)
    void show(const BattleshopTable& row);

private:
    void buy() const;

    // The cell keeps the id, not the row; buy() looks the row up afresh and does nothing if it is
    // gone.
    int id = 0;
    AwardItemView* goods = nullptr;
    Text* itemName = nullptr;
    Text* today = nullptr;
    PriceButton* price = nullptr;
};
COMPONENT(PvpShopItemCtrl);

namespace {
// Tags are for pets that live here and still grow.
bool isOfUse(const BattleshopTable& row) {
    const OrderedMap<int, int> goods = ItemMng::GetSureItem(row.Item);
    // The first pet whose token is among the goods decides alone. Goods without a pet token fall
    // through to the treasure check.
    for (const Companion& pet : Companion::all(Companion::Pet)) {
        if (goods.find(items::petToken(pet.id))) return pet.star() > 0 && !pet.price().empty();
    }
    return treasureKeys::isOfUse(row.Item);
}

int goodsLeft(const BattleshopTable& row) {
    // Held at 0 if more was bought than the row allows: a Buynum of 5 with 6 bought gives 0, not
    // -1.
    return std::max(row.Buynum - SettingMng::Get(settings::arenaGoodsBought(row.Id)), 0);
}
}  // namespace

void PvpShopItemCtrl::show(const BattleshopTable& row) {
    id = row.Id;
    const OrderedMap<int, int> inside = ItemMng::GetSureItem(row.Item);
    // Goods with several things inside are called by the first of them. Without a sure item, or
    // with one the item table lacks, the name stays blank.
    const ItemTable* const item =
        inside.empty() ? nullptr : ExcelDB::Instance().ItemTable((*inside.begin()).first);
    goods->InitWithString(row.Item);
    itemName->setText(item ? std::string(item->Name) : "");
    const int left = goodsLeft(row);
    // Tells how many are used up, not how many are left: with a Buynum of 5 and 2 left it gets 3
    // and 5.
    today->setText(LocalLanguage::GetTipsFormat(tips::usedToday, row.Buynum - left, row.Buynum));
    price->offer(Price::things(items::arenaCoins, row.Consume), [this] { buy(); });
    price->limit(left);
}

// All in one go: whoever taps twice pays twice and gets two.
void PvpShopItemCtrl::buy() const {
    const BattleshopTable* const row = ExcelDB::Instance().BattleshopTable(id);
    if (!row) return;
    // Asked again here, as the button's limit dates from the last show(). This check and the next
    // come before anything changes, so a refused purchase costs nothing.
    if (goodsLeft(*row) <= 0) return Util::ShowTip(tips::limitReached);
    if (!ItemMng::CheckItem(items::arenaCoins, row->Consume, true)) return;
    ItemMng::AddItem(items::arenaCoins, -row->Consume, sources::arenaCoupon, false);
    // Coins and count are both booked before the goods are shown, so the next tap is measured
    // against the new count.
    SettingMng::Add(settings::arenaGoodsBought(id), 1);
    GameMng::ShowRewardPanel(row->Item, sources::arenaCoupon);  // the cell below tells how many are left
}

// The tuck shop of the Debate Club takes applause.
class PanelPvpShopCtrl : public Component {
public:
    FIELDS(shelf, goods)

private:
    void onStarted() override { redrawWithSave(*this, &PanelPvpShopCtrl::redraw); }
    void redraw() {
        std::vector<const BattleshopTable*> rows;
        // Rows are picked anew at each redraw, so the tags of a pet that has no further price drop
        // off the shelf.
        for (const BattleshopTable& row : ExcelDB::Instance().BattleshopTable())
            if (isOfUse(row)) rows.push_back(&row);
        showCopies<PvpShopItemCtrl>(
            *shelf, *goods, rows, [](PvpShopItemCtrl& cell, const BattleshopTable* row) { cell.show(*row); });
    }

    Object* shelf = nullptr;
    const Template* goods = nullptr;
};
COMPONENT(PanelPvpShopCtrl);
