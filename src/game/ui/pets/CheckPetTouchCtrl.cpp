/*
 * Joins the parts of one garden pet: its figure, its walk, its box and the bubble with its favour.
 * Init must give it an id first. Touches and changes of the save then end in redraw, which derives
 * from Pasture and from the open bubble whether the pet rests and which signs it shows.
 */
#include "game/ui/pets/CheckPetTouchCtrl.h"

#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/petTables.h"
#include "game/core/names/sources/presents.h"
#include "game/core/parts/FigureStand.h"
#include "game/growth/Pasture.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/parts/moves.h"
#include "game/ui/pets/PetFavorCtrl.h"
#include "game/ui/pets/PetMovementCtrl.h"

COMPONENT(CheckPetTouchCtrl);

namespace {
constexpr float figureSize = 170.0f;  // of a unit, in pixels
}

void CheckPetTouchCtrl::Init(int id) {
    petId = id;
    const PetTable* const pet = ExcelDB::Instance().PetTable(id);
    if (pet) stand->show(pet->Prefab, figureSize * pet->Scale);
    forgotten = stand->object().descendant("forgotten");
    // The figure must be shown by now: begin looks for its feet and its animator.
    petMovement->begin(stand->object());
    favour->Init(id);
}

void CheckPetTouchCtrl::onStarted() {
    // Its box comes first: what it feels would cover that.
    find<Button>()->onClick([this] { hasBox ? ReceiveThreeBox() : show(!favour->object().isActive()); });
    btnBox->onClick([this] { ReceiveThreeBox(); });
    favour->onClosed([this] { show(false); });
    redrawWithSave(*this, &CheckPetTouchCtrl::redraw);
    if (GuideMng::IsGuiding) show(true);  // a newcomer strokes it next
}

float CheckPetTouchCtrl::nearness() const {
    constexpr float inFront = 10'000.0f;  // nobody may stand on what is shown
    // Lower on the screen is nearer, so y is negated: -500 gives 500, far less than an open
    // bubble's value.
    return favour->object().isActive() ? inFront : -object().localPosition().y;
}

void CheckPetTouchCtrl::onDisabled() { favour->object().setActive(false); }

void CheckPetTouchCtrl::redraw() {
    const bool isForgotten = Pasture::favour(petId) <= 0;
    if (forgotten) forgotten->setActive(isForgotten);
    petMovement->rest(isForgotten || favour->object().isActive());
    // Once seen, a box stays as long as it is due, even if hasBox of Pasture no longer says so.
    hasBox = Pasture::hasBox(petId) || (hasBox && Pasture::isBoxDue(petId));
    btnBox->object().setActive(hasBox);
    wish->setActive(!hasBox && !isForgotten && Pasture::canStroke(petId) && !favour->object().isActive());
}

void CheckPetTouchCtrl::show(bool isShowFavor) {
    favour->object().setActive(isShowFavor);
    // Comes after the switch, because redraw reads whether the bubble is open.
    redraw();
}

void CheckPetTouchCtrl::ReceiveThreeBox() {
    // An empty answer means there was nothing to take, so nothing is claimed.
    const std::string box = Pasture::ReceiveThreeBox(petId);
    if (!box.empty()) moves::claim(btnBox->object(), box, sources::pasture);
}
