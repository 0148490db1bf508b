#include "game/battle/GameCtrl.h"
#include "game/core/PanelMng.h"

namespace {
constexpr int cardsOfDraft = 2;  // at each pick
}

void GameCtrl::LevelUp(int lv) {
    skillUpgradeQuene.insert(skillUpgradeQuene.end(), static_cast<std::size_t>(lv), oneLevel);
    showSkillPanelCheck();
}

void GameCtrl::showScroll(int count, bool isTowerScroll) {
    (isTowerScroll ? towerSkillUpgradeQuene : skillUpgradeQuene).push_back(count);
    showSkillPanelCheck();
}

// What is chosen by itself comes card by card, as soon as play goes on.
void GameCtrl::draftSkills(int picks) {
    PauseGame();
    const OwnedCall<> letLevelsRise{this, [this, picks] {
                                        LevelUp(cardsOfDraft * picks);
                                        draftTowerSkills(picks);
                                    }};
    Skip_RoleSkill ? letLevelsRise() : openOr(letLevelsRise, panels::challengeSkillChoice, picks, false);
}

void GameCtrl::draftTowerSkills(int picks, bool keepsMarked) {
    const OwnedCall<> letLevelsRise{this, [this, picks] {
                                        CrystalLevelUp(cardsOfDraft * picks, false);
                                        ResumeGame();
                                    }};
    Skip_TowerSkill ? letLevelsRise()
                    : openOr(letLevelsRise, panels::challengeTowerSkillChoice, picks, keepsMarked);
}
