#include "game/battle/GameCtrl.h"
#include "game/core/names/panels/battle.h"
#include "game/ui/battle/cards/DraftPanel.h"

// What the hero brings along to an errand. His towers follow.
class ChallengeSkillUpgradeCtrl : public DraftPanel {
public:
    ChallengeSkillUpgradeCtrl() : DraftPanel(heroDeck(), panels::challengeSkillChoice) {}

private:
    void goOn() override { GameCtrl::Instance->draftTowerSkills(drafts, keepsMarked); }
};
COMPONENT(ChallengeSkillUpgradeCtrl);
PANEL(panels::challengeSkillChoice, &DraftPanel::init);
