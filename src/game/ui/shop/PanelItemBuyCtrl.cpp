/*
 * Asks the player to confirm buying an item at a given price. init fills in the texts and the
 * button, and OnConfirm pays, closes the panel, shows what was bought and calls back whoever
 * opened it. The callback runs only after a successful payment; leaving the panel without buying
 * does not call it.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/secondsToSee.h"
#include "game/player/ItemMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/PriceButton.h"

// Some pieces of one item, to be bought for another one.
class PanelItemBuyCtrl : public Component {
public:
    FIELDS(itemName, des, owned, itemView, btnConfirm)
    void init(int itemId, int itemCount, const std::string& price, const OwnedCall<>& cb);

private:
    void OnConfirm();

    int m_ItemId = 0, m_ItemCount = 0;
    std::string m_Price;  // as tables write it
    OwnedCall<> m_Cb;
    bool isBought = false;

    Text* itemName = nullptr;
    Text* des = nullptr;
    Text* owned = nullptr;
    AwardItemView* itemView = nullptr;
    PriceButton* btnConfirm = nullptr;
};
COMPONENT(PanelItemBuyCtrl);
PANEL(panels::buyItem, &PanelItemBuyCtrl::init);

void PanelItemBuyCtrl::init(int itemId, int itemCount, const std::string& price, const OwnedCall<>& cb) {
    m_ItemId = itemId;
    m_ItemCount = itemCount;
    m_Price = price;
    m_Cb = cb;
    const ItemTable* const item = ExcelDB::Instance().ItemTable(itemId);
    // An item without a row leaves the name and the description empty.
    itemName->setText(item ? item->Name : "");
    des->setText(item ? item->Des : "");
    owned->setText(LocalLanguage::GetTipsFormat(tips::valueOf, LocalLanguage::GetTips(tips::owned),
                                                Util::FormatNum(ItemMng::ItemCount(itemId))));
    itemView->InitAwardItem(itemId, itemCount);
    const std::vector<rewards::Entry> parts = rewards::read(price);
    // The first entry holds the item to pay with and then the amount. A price without entries
    // makes the button free.
    btnConfirm->offer(parts.empty() ? Price::free() : Price::things(parts[0].number(0), parts[0].number(1)),
                      [this] { OnConfirm(); });
    // It may lie under the finger that has opened this.
    btnConfirm->find<Button>()->wakeForNewTapsIn(secondsToSee);
}

void PanelItemBuyCtrl::OnConfirm() {
    // isBought is tested before pay, so a second tap costs nothing. A refused payment leaves it
    // false and the panel open, so the player can try again.
    if (isBought || !ItemMng::pay(m_Price, sources::shop)) return;
    isBought = true;  // a second tap comes before the panel has gone
    GameMng::GoBack(panels::buyItem);
    // The reward is written as item and count: 3 pieces of item 12 become "12|3".
    GameMng::ShowRewardPanel(std::to_string(m_ItemId) + "|" + std::to_string(m_ItemCount), sources::shop);
    m_Cb();
}
