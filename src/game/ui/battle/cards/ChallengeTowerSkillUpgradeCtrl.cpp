#include "game/core/names/panels/battle.h"
#include "game/ui/battle/cards/DraftPanel.h"

// What his towers can do on an errand.
class ChallengeTowerSkillUpgradeCtrl : public DraftPanel {
public:
    ChallengeTowerSkillUpgradeCtrl() : DraftPanel(towerDeck(), panels::challengeTowerSkillChoice) {}
};
COMPONENT(ChallengeTowerSkillUpgradeCtrl);
PANEL(panels::challengeTowerSkillChoice, &DraftPanel::init);
