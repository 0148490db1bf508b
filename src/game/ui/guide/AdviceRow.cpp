/*
 * Fills one row from a way to grow: icon, advice, gain if there is one, and a copy of `cost` for
 * each entry of the price, filled by fillCost().
 */
#include "game/ui/guide/AdviceRow.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/ui/guide/waysToGrow.h"
#include "game/ui/parts/copies.h"

COMPONENT(AdviceRow);

namespace {
void fillCost(UiRect& cost, const std::pair<int, int>& thing) {
    cost.object().child("icon")->find<Image>()->setPicture(AssetMng::LoadItemIcon(thing.first));
    cost.object().child("count")->find<Text>()->setText(Util::FormatNum(thing.second));
}
}  // namespace

void AdviceRow::show(const WayToGrow& way, std::function<void()> go) {
    icon->setPicture(way.icon);
    advice->setText(way.advice);
    gain->object().setActive(!way.gain.empty());
    gain->setText(way.gain);
    showCopies<UiRect>(*price, *cost, way.price, fillCost);
    // Asked before the move in the next line, after which `go` can no longer tell whether it was
    // empty.
    btnGo->object().setActive(go != nullptr);
    btnGo->onClick(std::move(go));
}
