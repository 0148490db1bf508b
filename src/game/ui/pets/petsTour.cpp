/*
 * Leads a tour through the pet panels, with stops numbered 640 to 657. Stops write values into the
 * save, open a panel or press something in it. Some build on what came before: they need the panel
 * that an earlier stop opened, or the stars it gave. ClearPanels takes away the panels only, so
 * values set by earlier stops stay in the save.
 */
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/skins.h"
#include "game/core/tour/Tour.h"
#include "game/growth/Pasture.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

namespace {
void ownPets(int count) {
    // The first pets get the most stars: ownPets(3) gives pets 1, 2 and 3 the stars 5, 4 and 3.
    // The others are set to 0 explicitly, because an earlier stop may have given them some.
    for (int pet = 1; pet <= 5; ++pet) SettingMng::Set(settings::petStar(pet), pet <= count ? 6 - pet : 0);
}

// They have dug for some hours.
void digFor(int hours) {
    for (int place = 0; place < Pasture::places; ++place) {
        // Moving the start back makes the digging look hours old. Only pets that already have a
        // place are touched, so the places must be filled before digFor is called.
        if (const int pet = Pasture::petAt(place); pet > 0)
            SettingMng::Set(settings::petCollectStart(pet), TimeMng::Now() - hours * TimeMng::hourSeconds);
    }
}
}  // namespace

TOUR_STOP("pasture-empty", 640) {
    ownPets(0);
    open(panels::pasture);
}
TOUR_STOP("pasture", 641, 4.0f) {
    GameMng::ClearPanels();
    ownPets(5);
    for (int crown = 46; crown <= 48; ++crown) SettingMng::AddIapCount(crown);
    for (int pet = 1; pet <= 5; ++pet) Pasture::RequirePet(pet);
    SettingMng::Set(settings::petStroke(2), TimeMng::Now());
    SettingMng::Set(settings::petFavour(4), 100);
    SettingMng::Set(settings::petBoxTime(4), 1);
    digFor(7);
    ItemMng::SetItem(items::petFood, 312, false);
    open(panels::pasture);
}
TOUR_STOP("pasture-favour", 642, 0.5f) {
    // Works on the panel left open by the stop "pasture".
    sceneRoot().descendant("meadow")->child(0)->find<Button>()->click();
}
TOUR_STOP("pasture-stroked", 643, 1.2f) {
    Object* const meadow = sceneRoot().descendant("meadow");  // its last one is in front
    // The index is childCount() - 1, so the meadow needs at least one child in it.
    meadow->child(meadow->childCount() - 1)->descendant("btnHand")->find<Button>()->click();
}
TOUR_STOP("pasture-help", 644) { Tour::press("btnHelp"); }
TOUR_STOP("pasture-shed", 645) {
    GameMng::ClearPanels();
    open(panels::shed);
}
TOUR_STOP("pasture-places", 646) {
    GameMng::ClearPanels();
    // Pet 3 keeps its stars and only loses its place, so the panel has an owned pet without one to
    // show.
    Pasture::UnRequirePet(3);
    open(panels::pasturePlaces);
}
TOUR_STOP("pasture-lessons", 647) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::petTalent(1), 12);
    SettingMng::Set(settings::petTalent(2), 0);
    open(panels::petTalents);
}
TOUR_STOP("pasture-lessons-garden", 648) {
    // Children count from 0, so this is the second toggle of the panel opened by the stop before.
    sceneRoot().descendant("places")->child(1)->find<Toggle>()->setOn(true);
}
TOUR_STOP("pasture-lesson-learned", 649, 0.3f) { Tour::press("btnUpgrade"); }
TOUR_STOP("pet-star", 650) {
    GameMng::ClearPanels();
    ItemMng::SetItem(items::petToken(3), 14, false);
    // After ownPets(5) pet 3 has 6 - 3 = 3 stars, and pet 1 in the next stop has 5, the most that
    // ownPets gives.
    open(panels::petStar, 3, 0);
}
TOUR_STOP("pet-star-highest", 651) {
    GameMng::ClearPanels();
    open(panels::petStar, 1, 0);
}
TOUR_STOP("clothes", 652) {
    GameMng::ClearPanels();
    ItemMng::SetItem(items::skinToken(1), 12, false);
    open(panels::skins);
}
TOUR_STOP("clothes-skills", 653) {
    SettingMng::Set(settings::skinStar(1), 2);
    SettingMng::Set(settings::skinStar(4), 1);
    SettingMng::Set(settings::skinSkill(0), 141);
    sceneRoot().descendant("places")->child(1)->find<Toggle>()->setOn(true);
}
TOUR_STOP("pet-offer", 654) {
    GameMng::ClearPanels();
    // Pets 1 and 2 are owned, which leaves pet 3 without a star for its offer.
    ownPets(2);
    open(panels::petOffer, 3);
}
TOUR_STOP("pet-list", 655) {
    GameMng::ClearPanels();
    open(panels::pets);
}
TOUR_STOP("wren-pets", 656) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::highestStageOrder, 40);
    ownPets(3);
    // Pet 4 has no star after ownPets(3) and gets a single token, the others 14 each; the next
    // stop presses this pet.
    for (int pet = 1; pet <= 5; ++pet) ItemMng::SetItem(items::petToken(pet), pet == 4 ? 1 : 14, false);
    SettingMng::Set(settings::battlePet, 1);
    Tour::press("btnRole");
    // Some time must pass between the press and the search, since btnPets is looked up in the
    // scene as it stands at that moment.
    World::current().run(0.2f);
    sceneRoot().descendant("btnPets")->find<Toggle>()->setOn(true);
}
TOUR_STOP("wren-pets-new", 657) { Tour::press("pet4"); }
