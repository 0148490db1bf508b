#include "engine/ui/Button.h"
#include "game/core/names/events.h"
#include "game/core/names/features.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

// The page with the places of the capital. Each opens its door when the player has come far enough.
class PanelMainCityCtrl : public Component {
public:
    FIELDS(btnPvp, btnPetPasture, btnChallenge)

private:
    void onEnabled() override;
    void onStarted() override;
    static void enter(int feature, const Panel<>& panel);

    Button* btnPvp = nullptr;
    Button* btnPetPasture = nullptr;
    Button* btnChallenge = nullptr;
};
COMPONENT(PanelMainCityCtrl);

namespace {
void showLock(const Button& place, bool isOpen) { place.object().child("lock")->setActive(!isOpen); }
}  // namespace

void PanelMainCityCtrl::onEnabled() {
    showLock(*btnPvp, UnlockFuncMng::IsUnlockByRoleLv(features::arena));
    showLock(*btnPetPasture, UnlockFuncMng::IsUnlockByGameStage(features::pasture));
    showLock(*btnChallenge, UnlockFuncMng::IsUnlockByGameStage(features::dailyChallenges));
}

void PanelMainCityCtrl::onStarted() {
    btnPvp->onClick([] { enter(features::arena, panels::arena); });
    btnPetPasture->onClick([] { enter(features::pasture, panels::pasture); });
    btnChallenge->onClick([] { enter(features::dailyChallenges, panels::challenges); });
    if (!UnlockFuncMng::IsUnlockByGameStage(features::pasture)) return;
    for (const int mark : {redDots::pastureFull, redDots::petTalent, redDots::pasture})
        fire(events::redDotChanged, mark);
}

void PanelMainCityCtrl::enter(int feature, const Panel<>& panel) {
    if (UnlockFuncMng::checkOpen(feature)) open(panel);
}
