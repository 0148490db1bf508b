/*
 * Puts pets up for sale in two places: a panel that offers a single pet together with its gifts,
 * and a list with a row for each pet of the table. Both look up a pet's offer by searching the
 * shop table for the pet's id, and both hand that offer to a price button. The panel goes away
 * when its own offer has been bought. The list is redrawn through redrawWithSave, and each row
 * then decides anew between a button and a text.
 */
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/petTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/pets.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/FigureStand.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/UpgradeView.h"
#include "game/ui/parts/offers/gifts.h"
#include "game/ui/pets/PetItemCtrl.h"
#include "game/ui/pets/companionLooks.h"

namespace {
// The first offer with that pet; 0 for none.
int GetIapFromPet(int petId) {
    // The table is searched from its beginning, so the earliest row wins if several offers bring
    // the same pet. The rows of the list rely on 0 being no offer: they test for offer > 0 before
    // they show a price.
    const auto& offers = ExcelDB::Instance().IapTable();
    const auto found = std::ranges::find(offers, petId, &IapTable::PetId);
    return found == offers.end() ? 0 : found->Id;
}

std::string wordsOf(int petId) {
    // An id without a row in the table gives an empty text instead of a read through null.
    const PetTable* const pet = ExcelDB::Instance().PetTable(petId);
    return pet ? std::string(pet->Des) : "";
}
}  // namespace

// One pet, and the offer with which it comes.
class PetPromoteCtrl : public Component {
public:
    FIELDS(nameText, desText, titleText, stand, gifts, btnBuy, btnMore)
    void Init(int id);

private:
    Text* nameText = nullptr;
    Text* desText = nullptr;
    Text* titleText = nullptr;
    FigureStand* stand = nullptr;
    UpgradeView* gifts = nullptr;
    PriceButton* btnBuy = nullptr;
    Button* btnMore = nullptr;
};
COMPONENT(PetPromoteCtrl);
PANEL(panels::petOffer, &PetPromoteCtrl::Init);

void PetPromoteCtrl::Init(int id) {
    const Companion pet = Companion::pet(id);
    const int offer = GetIapFromPet(id);
    nameText->setText(pet.name());
    desText->setText(wordsOf(id));
    titleText->setText(LocalLanguage::GetTipsFormat(tips::petOffer, GameMng::GetIapName(offer)));
    companionLooks::stand(*stand, pet);
    gifts->show(companionLooks::gifts(pet), "");
    btnBuy->offer(Price::money(offer));
    btnMore->onClick([] { open(panels::pets); });
    // The offer's number is copied into the callback because Init has long returned when the event
    // comes. Purchases of other offers leave the panel open.
    listen(events::offerBought, [offer](int bought) {
        if (bought == offer) PanelMng::GoBack(panels::petOffer);
    });
}

// A pet in the list: what it is like, and where it comes from.
class PetListItemCtrl : public Component {
public:
    FIELDS(petItem, nameText, desText, giftText, sourceText, btnBuy)
    void Init(int id);

private:
    PetItemCtrl* petItem = nullptr;
    Text* nameText = nullptr;
    Text* desText = nullptr;
    Text* giftText = nullptr;
    Text* sourceText = nullptr;
    PriceButton* btnBuy = nullptr;
};
COMPONENT(PetListItemCtrl);

void PetListItemCtrl::Init(int id) {
    constexpr int present = 1;  // this pet moves in by itself
    const Companion pet = Companion::pet(id);
    const int offer = GetIapFromPet(id);
    const bool isBought = SettingMng::GetIapCount(offer) > 0;
    // A pet with a star is owned already. One that is paid for but has no star yet must not be
    // sold a second time, which is what isBought prevents. So pet 3 with star 0, an offer and no
    // purchase is sold, while pet 1 never is.
    const bool isSold = pet.star() == 0 && id != present && offer > 0 && !isBought;
    petItem->Init(pet);
    nameText->setText(pet.name());
    desText->setText(wordsOf(id));
    std::string given;
    // The gifts are those of the pet's present star, which is 0 for a pet not yet owned. Two
    // blanks follow each gift and keep it apart from the next.
    for (const Gift& gift : readGifts(pet.gifts(pet.star()))) given += gift.name + " " + gift.value + "  ";
    giftText->setText(given);
    // Text and button take turns: isSold shows exactly one of them. Both states are set on each
    // call, so Init may run again on the same row.
    sourceText->object().setActive(!isSold);
    // A star counts more than a purchase, so an owned pet that was bought is called owned. The
    // last case takes in pet 1 and pets without an offer; while the pet is sold, it is written too
    // but stays hidden.
    sourceText->setText(LocalLanguage::GetTips(pet.star() > 0 ? tips::owned
                                               : isBought     ? tips::hasPetTag  // it waits to be used
                                                              : tips::petNotForSale));
    btnBuy->object().setActive(isSold);
    if (isSold) btnBuy->offer(Price::money(offer));
}

class PetListCtrl : public Component {
public:
    FIELDS(content, item)

private:
    void onStarted() override { redrawWithSave(*this, &PetListCtrl::redraw); }
    void redraw() {
        showCopies<PetListItemCtrl>(*content, *item, ExcelDB::Instance().PetTable(),
                                    [](PetListItemCtrl& row, const PetTable& pet) { row.Init(pet.Id); });
    }

    Object* content = nullptr;
    const Template* item = nullptr;
};
COMPONENT(PetListCtrl);
