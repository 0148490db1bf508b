/*
 * Shows one piece of equipment read from the reward text of an offer, and hands it over on a
 * press. onStarted keeps the id and quality that OnClaim later uses to create the piece, so what
 * is shown is what is given.
 */
#include "engine/ui/Button.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/sources/draws.h"
#include "game/growth/EquipManager.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"

// A beginner who has lost gets something to wear.
class HelpGiftCtrl : public Component {
public:
    FIELDS(btnClaim, ctrl)

private:
    void onStarted() override;
    void OnClaim();

    int equipId = 0, equipQuality = 0;
    Button* btnClaim = nullptr;
    EquipItemCtrl* ctrl = nullptr;
};
COMPONENT(HelpGiftCtrl);

void HelpGiftCtrl::onStarted() {
    const std::string gift = GameMng::SingleRewardItem(offers::helpGift);
    // Number 0 of the first entry is the id and number 1 the quality; further entries are ignored.
    // With no entry both stay 0.
    if (const std::vector<rewards::Entry> held = rewards::read(gift); !held.empty()) {
        equipId = held[0].number(0);
        equipQuality = held[0].number(1);
    }
    ctrl->Init2(equipId, equipQuality);
    btnClaim->onClick([this] { OnClaim(); });
    GameMng::ShowHand(btnClaim->rect());
}

void HelpGiftCtrl::OnClaim() {
    // Closed before anything is given, so a second press cannot add a second piece while the panel
    // goes away.
    btnClaim->setInteractable(false);
    SettingMng::SetFlag(settings::lastingFlags, settings::lastingFlag::helpGift, true);
    EquipManager::AddEquip(EquipManager::CreateEquip(equipId, equipQuality), sources::chest);
    // Set before GoBack, so that it can already be read by whatever comes into view.
    GameMng::IsBackWithGift = true;  // the city shows how to put it on
    GameMng::GoBack(*this);
}
