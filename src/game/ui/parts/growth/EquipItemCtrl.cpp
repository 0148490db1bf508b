/*
 * Fills the cell of a piece of equipment, either one that somebody has or just a kind with a
 * quality, and decides what a tap on it does. Drawing is left to the AwardItemView on the same
 * object.
 */
#include "game/ui/parts/growth/EquipItemCtrl.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Canvas.h"
#include "game/core/names/panels/gear.h"
#include "game/growth/EquipManager.h"
#include "game/player/UserData.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"

COMPONENT(EquipItemCtrl);

AwardItemView& EquipItemCtrl::view() const { return *find<AwardItemView>(); }

void EquipItemCtrl::Init(int shown, int uid) {
    const SaveEquipTable* const piece = EquipManager::GetEquip(shown, uid);
    // If the piece is not found, the cell keeps what it showed, with its seq and its tap.
    if (!piece) return;
    view().InitEquip(*piece, uid);
    seq = shown;
    // touchCb is looked up at the tap, so one that is set after Init counts too.
    view().onTap([this, uid] { touchCb ? touchCb() : describe(uid); });
}

// Above the panel in which it is shown, which may be a pop-up.
void EquipItemCtrl::describe(int uid) const {
    const Canvas* const shownOn = object().findInParents<Canvas>();
    // Takes the higher of two orders: if the panel has 10 and the canvas around this cell 30, it
    // opens at 30.
    const int order = std::max(panels::equip.order, shownOn ? shownOn->order() : 0);
    open(panels::equip.at(order), seq, uid, 0);
}

void EquipItemCtrl::Init2(int equipId, int quality) {
    seq = 0;
    view().InitEquipItem(equipId, quality);
    // A kind has no piece to describe, so without a touchCb a tap opens nothing. The callback is
    // handed over as it is now, so one set later needs another Init2.
    view().onTap(touchCb);
}

void EquipItemCtrl::SetTouchCallback(std::function<void()> call) { touchCb = std::move(call); }
