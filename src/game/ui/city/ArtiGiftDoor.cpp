#include "engine/ui/Button.h"
#include "game/core/names/panels.h"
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
