#pragma once
#include <functional>
#include <vector>

#include "engine/object/Component.h"
#include "game/rules/offers/discounts.h"

class AwardItemView;
class Button;
class OfferCard;

// A pack on Mrs Plover's table, on the same object as its OfferCard.
class DiscountGiftItemCtrl : public Component {
public:
    FIELDS(btnChoose, choices)
    void showFree(discounts::Page page);
    // `choose` asks the player for what belongs in one of the two places.
    void showPack(discounts::Page page, int pack, const discounts::Choice& chosen,
                  std::function<void(int place)> choose);

private:
    OfferCard& card() const;
    void showChoices(int pack, bool isBought, const discounts::Choice& chosen);
    void takeFree(discounts::Page page);

    std::vector<Button*> btnChoose;  // each with what was chosen there upon it
    std::vector<AwardItemView*> choices;
};
