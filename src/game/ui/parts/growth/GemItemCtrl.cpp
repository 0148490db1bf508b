/*
 * Fills the cell of a gem, either one that somebody has or just a kind, and sets what a tap opens.
 * Drawing is left to the AwardItemView on the same object.
 */
#include "game/ui/parts/growth/GemItemCtrl.h"

#include "engine/object/Object.h"
#include "game/core/names/panels/gems.h"
#include "game/player/UserData.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"

COMPONENT(GemItemCtrl);

AwardItemView& GemItemCtrl::view() const { return *find<AwardItemView>(); }

void GemItemCtrl::Init(int shown, bool inReward, int uid) {
    const SaveGemTable* const gem = UserData::saveOf(uid).saveGemTable.find(shown);
    // If the gem is not found, the cell keeps what it showed, and its tap.
    if (!gem) return;
    seq = shown;
    view().InitGem(*gem);
    // A gem in a reward or of another player opens the panel for looking; our own opens the other
    // one.
    view().onTap([this, isOnlySeen = inReward || uid > 0, uid] {
        isOnlySeen ? open(panels::gemInfo, seq, uid) : open(panels::gem, seq, 0);
    });
}

void GemItemCtrl::InitWithDetail(int entry, int quality, int part) {
    seq = 0;
    view().InitGemItem(part, quality, entry);
    // Clears the tap that an earlier Init may have left, since a mere kind has no seq to open.
    view().onTap({});
}
