/*
 * Writes how many of an item are owned beside how many are needed; owning exactly enough already
 * counts as good.
 */
#include "game/ui/parts/CostView.h"

#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/names/colours.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"

COMPONENT(CostView);

void CostView::onStarted() { redrawWithSave(*this, &CostView::redraw); }

void CostView::show(int id, int count) {
    // Both are stored before drawing, since redraw reads them here and again when it follows the
    // save.
    item = id;
    need = count;
    redraw();
}

void CostView::redraw() {
    const int owned = ItemMng::ItemCount(item);
    icon->setPicture(AssetMng::LoadItemIcon(item));
    amount->setText(Util::GetRichText(Util::FormatNum(owned), owned < need ? colours::bad : colours::good) +
                    " / " + Util::FormatNum(need));
}
