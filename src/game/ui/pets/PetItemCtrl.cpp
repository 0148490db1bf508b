/*
 * Fills an award cell for a pet or for clothes, as the companion's kind says, and adds its stars,
 * a pale look at 0 stars and the hero's picture if it is in use. Selection and taps are set
 * separately.
 */
#include "game/ui/pets/PetItemCtrl.h"

#include "engine/template/Assets.h"
#include "game/core/tour/marks.h"
#include "game/rules/parts/AwardItemView.h"

COMPONENT(PetItemCtrl);

void PetItemCtrl::Init(Companion companion) {
    AwardItemView& cell = *find<AwardItemView>();
    companion.kind == Companion::Pet ? cell.InitPetItem(companion.id) : cell.InitSkinItem(companion.id);
    if (companion.star() == 0) cell.SetMissing();
    showStars(object(), companion.star());
    showOwner(object(), companion.isChosen() ? Assets::get<Picture>("icons/hero") : nullptr);
}

void PetItemCtrl::SetSelect(bool isSelected) { showMark(object(), Mark::Chosen, isSelected); }

void PetItemCtrl::onTap(std::function<void()> call) { find<AwardItemView>()->onTap(std::move(call)); }
