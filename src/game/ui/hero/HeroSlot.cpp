/*
 * Draws one place of the hero's gear, either for the player himself, uid 0, or for another one.
 * redraw reads the save and the open bag afresh each time and keeps nothing, so it has to be
 * called again when either changes.
 */
#include "game/ui/hero/HeroSlot.h"

#include "engine/object/Object.h"
#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/bags.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/tour/marks.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"
#include "game/ui/parts/moves.h"

COMPONENT(HeroSlot);

namespace {
Color colourOf(const SaveGemTable* gem) {
    // The names count from one above the gem's quality: a gem of quality 2 takes pure3. The fixed
    // colour marks an empty socket.
    return Theme::color(gem ? "pure" + std::to_string(gem->Quality + 1) : "#6E5A8C").value_or(Color());
}
}  // namespace

void HeroSlot::redraw(int uid) {
    const SaveEquipTable* const worn = EquipManager::wornIn(slot, uid);
    cell->object().setActive(worn);
    sign->object().setActive(!worn);
    if (worn) {
        cell->Init(worn->Id, uid);
        cell->view().SetNoTouch(true);                          // the place itself is touched
        const bool waits = RedDot::isOn(redDots::equip, slot);  // its dot lies there
        const bool opensGear = uid == 0 && GameMng::PackageType == bags::equip;
        // The arrow is only for the player's own gear while its bag is open, and it gives way to
        // the red dot.
        showMark(cell->object(), Mark::Better, opensGear && !waits && EquipManager::canRaise(slot));
    }
    for (int socket = 1; socket <= GemMng::sockets; ++socket)
        gems[socket - 1]->setColor(colourOf(GemMng::gemIn(slot, socket, uid)));
}

// Gems belong to the place and not to the piece, so a place with nothing worn may still be used.
bool HeroSlot::isUsed(int uid) const {
    bool hasGem = false;
    for (int socket = 1; socket <= GemMng::sockets; ++socket)
        hasGem |= GemMng::gemIn(slot, socket, uid) != nullptr;
    return hasGem || EquipManager::wornIn(slot, uid);
}

void HeroSlot::flyHere(const Object& piece, int slot) {
    for (const HeroSlot* one : sceneRoot().findAllInChildren<HeroSlot>()) {
        // Places on hidden pages are passed over, so without an open page nothing flies.
        if (one->slot == slot && one->object().isActive()) moves::putOn(*piece.child("icon"), one->object());
    }
}

// The gems are switched through the parent of the first, so all five must lie under it.
void HeroSlot::showGems(bool areShown) { gems.front()->object().parent()->setActive(areShown); }

void HeroSlot::setChosen(bool isChosen) { showMark(object(), Mark::Chosen, isChosen); }
