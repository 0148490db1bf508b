/*
 * Shows the button that opens the artifact boxes once the player's level unlocks them, and decides
 * when their red dot is lit.
 */
#include "engine/ui/Button.h"
#include "game/core/RedDot.h"
#include "game/core/names/panels.h"
#include "game/growth/ArtiManager.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"

// Beside the map: leads to the boxes, once there are any.
class ArtiGiftDoor : public Component {
public:
    FIELDS(btnArtiGift)

private:
    void onStarted() override {
        btnArtiGift->onClick([] { open(panels::artifactBoxes); });
        redrawWithSave(*this, [this] {
            btnArtiGift->object().setActive(UnlockFuncMng::IsUnlockByRoleLv(features::artifactBoxes));
        });
    }

    Button* btnArtiGift = nullptr;
};
COMPONENT(ArtiGiftDoor);

RED_DOT(redDots::artifactBoxes) {
    // Boxes of the first track light the dot by themselves; those of the second count only while
    // IsBuyArtiGift holds.
    return ArtiManager::boxesLeft(ArtiManager::Level4) > 0 ||
           (ArtiManager::IsBuyArtiGift() && ArtiManager::boxesLeft(ArtiManager::Level5) > 0);
}
