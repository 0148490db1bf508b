/*
 * Fills two lists with copies of templates, one for what changes and one for the items of the
 * price. Where no item is needed the costs are hidden but the changes stay, so a thing at its
 * highest level can still list its numbers.
 */
#include "game/ui/parts/growth/UpgradeView.h"

#include "game/player/ItemMng.h"
#include "game/ui/parts/CostView.h"
#include "game/ui/parts/copies.h"

COMPONENT(UpgradeView);

void UpgradeView::show(const std::vector<AttrRow::Facts>& changes, std::string_view cost) {
    showCopies<AttrRow>(*rows, *row, changes,
                        [](AttrRow& one, const AttrRow::Facts& facts) { one.show(facts); });
    const OrderedMap<int, int> needed = ItemMng::GetSureItem(cost);
    showCopies<CostView>(*costs, *need, needed,
                         [](CostView& one, const auto& item) { one.show(item.first, item.second); });
    costs->setActive(!needed.empty());
}
