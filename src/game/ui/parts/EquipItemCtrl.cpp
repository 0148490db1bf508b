/*
 * Shows a piece of equipment, either an owned one by its uid or just a kind and quality, and
 * decides what a tap does.
 */
#include "game/ui/parts/EquipItemCtrl.h"

#include "engine/object/Object.h"
#include "game/growth/EquipManager.h"
#include "game/player/UserData.h"
#include "game/rules/AwardItemView.h"
#include "game/rules/GameMng.h"

COMPONENT(EquipItemCtrl);

AwardItemView& EquipItemCtrl::view() const { return *find<AwardItemView>(); }

void EquipItemCtrl::Init(int shown, int uid) {
    const SaveEquipTable* const piece = EquipManager::GetEquip(shown, uid);
    if (!piece) return;
    view().InitEquipItem(piece->EquipId, piece->Quality, uid);
    seq = shown;
    // Looks for the callback at the time of the tap, and opens the equipment panel if there is
    // none.
    view().onTap([this, uid] { touchCb ? touchCb() : open(panels::equip, seq, uid, 0); });
}

void EquipItemCtrl::Init2(int equipId, int quality) {
    seq = 0;
    view().InitEquipItem(equipId, quality);
    // Handed on at once, so call SetTouchCallback before Init2.
    view().onTap(touchCb);
}

void EquipItemCtrl::SetTouchCallback(std::function<void()> call) { touchCb = std::move(call); }
