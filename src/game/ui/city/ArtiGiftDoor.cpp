#include "engine/ui/Button.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/panels/artifacts.h"
#include "game/growth/ArtiManager.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/parts/Countdown.h"

// Beside the map: leads to the boxes, once there are any. While the bought ones are open it says how long.
class ArtiGiftDoor : public Component {
public:
    FIELDS(btnArtiGift, label, ends)

private:
    void onStarted() override {
        btnArtiGift->onClick([] { open(panels::artifactBoxes); });
        redrawWithSave(*this, &ArtiGiftDoor::redraw);
    }

    void redraw() {
        const bool isBought = ArtiManager::IsBuyArtiGift();
        btnArtiGift->object().setActive(UnlockFuncMng::IsUnlockByRoleLv(UnlockFuncIdx::ArtiGift));
        label->setActive(!isBought);
        ends->object().setActive(isBought);
        if (isBought) ends->until(TimeMng::Now() + ArtiManager::CheckArtiGiftTimes(), [this] { redraw(); });
    }

    Button* btnArtiGift = nullptr;
    Object* label = nullptr;
    Countdown* ends = nullptr;
};
COMPONENT(ArtiGiftDoor);
