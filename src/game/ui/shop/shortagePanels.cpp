/*
 * Tells the player how much of something is missing and offers the smallest purchase that covers
 * it, with arrows to larger ones. A panel's Init hands its shelf of offers and the missing amount
 * to ShortageView::offer, which picks the starting offer and sets up the buttons. From then on
 * turnTo changes the offer shown, and redraw derives the rest of the view from it. For gold, an
 * exchange for diamonds is added when it is enough and the player can afford it.
 */
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/items.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/tips/payments.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/offerDelivery.h"
#include "game/rules/offers/storeGoods.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"

// Whoever lacks something reads what brings it today, and what it costs to skip that: the smallest offer that
// is enough, and behind the arrows the larger ones.
class ShortageView : public Component {
public:
    FIELDS(words, pile, packName, bonus, rewards, btnLeft, btnRight, price)

protected:
    struct Shelf {
        int item, first, last;  // offers side by side, the smallest first
    };
    // To be called once for each opened panel: it puts its sentence in front of the text already
    // in words, so a second call would repeat it.
    void offer(const Shelf& shelf, int missing);

private:
    void turnTo(int offer);
    void redraw();

    Shelf shelf{};
    // Both are offer ids, not positions on the shelf. The arrows never go below smallest, even
    // where the shelf has cheaper offers.
    int smallest = 0, shown = 0;

    Text* words = nullptr;      // how much is missing, and what brings it
    std::vector<Object*> pile;  // the larger the offer, the more of it is seen
    Text* packName = nullptr;
    Text* bonus = nullptr;
    RewardRow* rewards = nullptr;
    Button* btnLeft = nullptr;
    Button* btnRight = nullptr;
    PriceButton* price = nullptr;
};

void ShortageView::offer(const Shelf& offers, int missing) {
    shelf = offers;
    smallest = smallestOffer(shelf.first, shelf.last, missing);
    Util::HideTips();  // it says the same itself
    const ItemTable* const lacking = ExcelDB::Instance().ItemTable(shelf.item);
    words->setText(LocalLanguage::GetTipsFormat(tips::lack, lacking ? std::string(lacking->Name) : "",
                                                Util::FormatPower(missing)) +
                   ". " + words->text());
    btnLeft->onClick([this] { turnTo(shown - 1); });
    btnRight->onClick([this] { turnTo(shown + 1); });
    // Comes before redrawWithSave, because shown is still 0 until turnTo gives it a real offer.
    turnTo(smallest);
    redrawWithSave(*this, &ShortageView::redraw);
    // Only buying the offer on display closes the panel; the purchase of another one leaves it
    // open.
    listen(events::offerBought, [this](int bought) {
        if (bought == shown) GameMng::GoBack(object().name());
    });
}

void ShortageView::turnTo(int offer) {
    // Stepping past either end stays on the last valid offer. smallest must not be greater than
    // shelf.last, as std::clamp demands.
    shown = std::clamp(offer, smallest, shelf.last);
    price->offer(Price::money(shown));
    redraw();
}

void ShortageView::redraw() {
    const IapTable* const row = ExcelDB::Instance().IapTable(shown);
    const bool hasBonus = row && isDoubled(*row);
    // While the offer is doubled, amountInOffer already contains the bonus. A total of 200 gives
    // 100 here, shown as two rewards of 100 and a bonus of +100.
    const int amount = amountInOffer(shown) / (hasBonus ? 2 : 1);
    const std::string reward = rewards::text(shelf.item, amount);
    rewards->show(hasBonus ? reward + "," + reward : reward);
    packName->setText(GameMng::GetIapName(shown));
    bonus->object().parent()->setActive(hasBonus);
    bonus->setText(LocalLanguage::GetTips(tips::firstTimeBonus) + " +" + Util::FormatNum(amount));
    // The first offer shows one piece of the pile and the third shows three; an offer further
    // along than the pile is long shows all of it.
    for (int i = 0; i < static_cast<int>(pile.size()); ++i) pile[i]->setActive(i <= shown - shelf.first);
    btnLeft->object().setActive(shown > smallest);
    btnRight->object().setActive(shown < shelf.last);
}

class GemLackCtrl : public ShortageView {
public:
    void Init(int gem) { offer({items::diamonds, offers::smallestPurse, offers::largestPurse}, gem); }
};
COMPONENT(GemLackCtrl);
PANEL(panels::lackDiamonds, &GemLackCtrl::Init);

// Whoever has diamonds needs no money.
class GoldLackCtrl : public ShortageView {
public:
    FIELDS_AFTER(ShortageView, exchange, exchanged, diamonds)
    void Init(int gold);

private:
    Object* exchange = nullptr;
    Text* exchanged = nullptr;
    PriceButton* diamonds = nullptr;
};
COMPONENT(GoldLackCtrl);

void GoldLackCtrl::Init(int gold) {
    offer({items::gold, offers::firstGold, offers::lastGold}, gold);
    const auto [few, many] = storeGoods::goldPrices;
    // Takes the cheaper exchange if it covers the shortage. If it brought 1000 gold and 1500 were
    // missing, the dearer one would be chosen, whether or not it is enough; the next line tests
    // that.
    const int asked = storeGoods::goldFor(few) >= gold ? few : many, amount = storeGoods::goldFor(asked);
    exchange->setActive(amount >= gold && ItemMng::ItemCount(items::diamonds) >= asked);
    exchanged->setText(Util::FormatNum(amount));
    diamonds->offer(Price::things(items::diamonds, asked), [this, asked, amount] {
        // The panel's name is read before it closes, and the purchase then uses only the captured
        // numbers.
        GameMng::GoBack(object().name());
        storeGoods::BuyGold(asked, amount);
    });
}
PANEL(panels::lackGold, &GoldLackCtrl::Init);
