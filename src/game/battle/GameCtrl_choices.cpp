#include "game/battle/GameCtrl.h"
#include "game/core/PanelMng.h"

namespace {
constexpr int cardsOfDraft = 2;  // at each pick
}

// What is chosen by itself comes card by card, as soon as play goes on.
void GameCtrl::draftSkills(int picks) {
    PauseGame();
    const OwnedCall<> letLevelsRise{this, [this, picks] {
                                        choices.LevelUp(cardsOfDraft * picks);
                                        draftTowerSkills(picks);
                                    }};
    choices.Skip_RoleSkill ? letLevelsRise()
                           : openOr(letLevelsRise, panels::challengeSkillChoice, picks, false);
}

void GameCtrl::draftTowerSkills(int picks, bool keepsMarked) {
    const OwnedCall<> letLevelsRise{this, [this, picks] {
                                        choices.CrystalLevelUp(cardsOfDraft * picks, false);
                                        ResumeGame();
                                    }};
    choices.Skip_TowerSkill ? letLevelsRise()
                            : openOr(letLevelsRise, panels::challengeTowerSkillChoice, picks, keepsMarked);
}
