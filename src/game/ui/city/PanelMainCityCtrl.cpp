#include "engine/ui/Button.h"
#include "game/core/names/panels/arena.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/panels/stages.h"
#include "game/rules/GameMng.h"

// The page with the places of the capital.
class PanelMainCityCtrl : public Component {
public:
    FIELDS(btnPvp, btnPetPasture, btnChallenge)

private:
    void onStarted() override;

    Button* btnPvp = nullptr;
    Button* btnPetPasture = nullptr;
    Button* btnChallenge = nullptr;
};
COMPONENT(PanelMainCityCtrl);

void PanelMainCityCtrl::onStarted() {
    btnPvp->onClick([] { open(panels::arena); });
    btnPetPasture->onClick([] { open(panels::pasture); });
    btnChallenge->onClick([] { open(panels::challenges); });
}
