#include "engine/ui/Button.h"
#include "game/core/names/panels/arena.h"

// The page with the places of the capital. Most open by their template alone.
class PanelMainCityCtrl : public Component {
public:
    FIELDS(btnPvp)

private:
    void onStarted() override {
        btnPvp->onClick([] { open(panels::arena); });  // which hides the town
    }

    Button* btnPvp = nullptr;
};
COMPONENT(PanelMainCityCtrl);
