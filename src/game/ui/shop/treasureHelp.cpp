#include <fmt/format.h>

#include <algorithm>

#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/tips/draws.h"
#include "game/rules/events/treasureBoard.h"
#include "game/rules/offers/advertWheel.h"
#include "game/rules/parts/AwardItemView.h"

namespace {
// One place behind the point is all that chances need.
std::string percent(float share) { return localNumbers::text(fmt::format("{:.3g}", share * 100.0f)); }
}  // namespace

// How the Cake Wheel works, and how likely each slice is.
class PanelGuanYingDesCtrl : public Component {
public:
    FIELDS(slices, shares)

private:
    void onCreated() override;

    std::vector<AwardItemView*> slices;
    std::vector<Text*> shares;
};
COMPONENT(PanelGuanYingDesCtrl);

void PanelGuanYingDesCtrl::onCreated() {
    for (int i = 0; i < static_cast<int>(slices.size()); ++i) {
        slices[i]->InitWithString(advertWheel::slice(i));
        shares[i]->setText(localNumbers::percent(percent(advertWheel::chanceOf(i))));
    }
}

// How Lost Property works, and how likely the next thing is from where.
class PanelMizhangDesCtrl : public Component {
public:
    FIELDS(next, rows)

private:
    void onCreated() override;

    Object* next = nullptr;  // as long as there is one
    std::vector<Text*> rows;
};
COMPONENT(PanelMizhangDesCtrl);

void PanelMizhangDesCtrl::onCreated() {
    next->setActive(treasureBoard::placesLeft() > 0);
    const std::array<float, 4> shares = treasureBoard::chances();
    for (std::size_t i = 0; i < std::min(rows.size(), shares.size()); ++i)
        rows[i]->setText(
            LocalLanguage::GetTipsFormat(tips::chanceOfRow(static_cast<int>(i) + 1), percent(shares[i])));
}
