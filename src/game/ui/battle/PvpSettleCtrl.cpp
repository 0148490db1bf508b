/*
 * Fills the result panel of an arena fight in two steps. init shows at once what follows from
 * winning or losing, then asks the server, whose reply may still replace the line about the
 * player's place. The rewards start with the panel, and leave sets the return flags before the
 * base class takes over.
 */
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PanelMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels.h"
#include "game/core/names/sounds.h"
#include "game/core/names/tips.h"
#include "game/net/ServerMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/SettlementCtrl.h"

// Ends a fight of the Debate Club: who was convinced, what it paid, and how far the player has risen.
class PvpSettleCtrl : public SettlementCtrl {
public:
    FIELDS_AFTER(SettlementCtrl, title, outcome, change, ifWon, ifLost)
    void init(bool win);

private:
    void onStarted() override;
    void leave() override;

    Text* title = nullptr;
    Text* outcome = nullptr;
    Text* change = nullptr;
    std::vector<Object*> ifWon, ifLost;  // what only one of the two ends shows
};
COMPONENT(PvpSettleCtrl);
PANEL(panels::arenaResult, &PvpSettleCtrl::init);

void PvpSettleCtrl::onStarted() {
    SettlementCtrl::onStarted();
    start(showRewards());
}

void PvpSettleCtrl::init(bool isWon) {
    for (Object* part : ifWon) part->setActive(isWon);
    for (Object* part : ifLost) part->setActive(!isWon);
    title->setText(LocalLanguage::GetTips(isWon ? tips::arenaWon : tips::arenaLost));
    outcome->setText(LocalLanguage::GetTips(isWon ? tips::attackWon : tips::attackLost));
    // This line stands until the reply comes. It stays for good after a loss, after a reply of 0
    // places, or when the rank is 0 and nothing is requested.
    change->setText(LocalLanguage::GetTips(tips::placeKept));
    if (isWon) SoundManager::Instance().PlaySound(sounds::victory);
    if (PvpSceneCtrl::rank == 0) return;
    const auto rise = [this, isWon](int places) {
        // Only the distance is told, not its sign: -3 and 3 both read as 3 places.
        if (isWon && places != 0)
            change->setText(LocalLanguage::GetTipsFormat(tips::placesWon, std::abs(places)));
    };
    ServerMng::Instance().RequestPvpResult(isWon, PvpSceneCtrl::rank, {this, rise});
}

void PvpSettleCtrl::leave() {
    // Written before the base class leaves, so that whatever it reaches already finds the new
    // values.
    GameMng::IsBackFromSucc = true;
    GameMng::IsBackFromFail = false;
    SettlementCtrl::leave();
}
