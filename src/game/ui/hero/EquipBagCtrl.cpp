/*
 * Draws the bag of gear, either all of it in a chosen order or only what belongs to one slot.
 * Changes of the save, of the slot and of the order all end in the same redraw, which puts better
 * pieces first and marks the new ones.
 */
#include "game/ui/hero/EquipBagCtrl.h"

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/kinds.h"
#include "game/growth/EquipManager.h"
#include "game/growth/equipFusion.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"
#include "game/ui/parts/growth/bagList.h"

COMPONENT(EquipBagCtrl);

void EquipBagCtrl::onEnabled() { seen = lookInto(settings::lastEquipSeen, settings::lastEquip); }

void EquipBagCtrl::onStarted() {
    btnSort->onClick([this] { BtnSortClick(); });
    // Calls through the member, so a handler set later counts too. One has to be set before the
    // tap, since an empty std::function throws.
    btnAll->onClick([this] { wantsAll(); });
    btnFusion->onClick([] { open(panels::equipMerge); });
    redrawWithSave(*this, &EquipBagCtrl::RefreshPackage);
}

void EquipBagCtrl::showSlot(int wanted) {
    // The slot is remembered in any case. It is drawn only if it changed and the list is already
    // there.
    if (std::exchange(slot, wanted) == wanted || !package) return;
    RefreshPackage();
}

void EquipBagCtrl::BtnSortClick() {
    // Goes round: 1, 2, 3 and back to 1.
    sortType = sortType % 3 + 1;
    RefreshPackage();
}

void EquipBagCtrl::RefreshPackage() {
    // Gathered at each redraw, so that a piece taken off again does not return to the bag as new.
    for (int place = 1; place <= EquipManager::slots; ++place) {
        if (const SaveEquipTable* const piece = EquipManager::wornIn(place)) tried.insert(piece->Id);
    }
    btnSort->object().setActive(slot == 0);  // things of one slot have one order
    btnAll->object().setActive(slot > 0);
    btnFusion->setGrey(!equipFusion::isAnyReady());
    // Relies on the three texts having consecutive numbers: order 1 gives sortByQuality itself,
    // order 3 the second one after it.
    sortText->setText(LocalLanguage::GetTips(tips::sortByQuality - 1 + sortType));
    if (slot > 0) slotText->setText(LocalLanguage::GetTips(tips::slotName(slot)));
    showBag(
        *package, *note,
        betterFirst(EquipManager::GetEquipList(slot, sortType, false, false), EquipManager::isBetterThanWorn),
        panels::equipDraw, [this](Object& place, const SaveEquipTable& piece) { fill(place, piece); });
}

void EquipBagCtrl::fill(Object& place, const SaveEquipTable& piece) const {
    EquipItemCtrl* const cell = place.child("EquipItem")->find<EquipItemCtrl>();
    cell->object().setActive(piece.Id > 0);
    // An id of 0 or less stands for a place without a piece: its cell is hidden and nothing is
    // looked up.
    if (piece.Id <= 0) return;
    cell->Init(piece.Id);
    // Newer pieces need higher ids for this: with 40 seen last, 41 is new unless it has been worn
    // meanwhile.
    showNews(cell->object(), EquipManager::isBetterThanWorn(piece),
             piece.Id > seen && !tried.contains(piece.Id));
}
