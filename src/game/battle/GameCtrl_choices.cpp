#include "game/battle/GameCtrl.h"
#include "game/core/names/panels/battle.h"
#include "game/core/panels/PanelMng.h"

namespace {
constexpr int cardsOfDraft = 2;  // at each pick
}

// What is chosen by itself comes card by card, as soon as play goes on.
void GameCtrl::draftSkills(int picks) {
    const auto letLevelsRise = [this, picks] {
        draftTowerSkills(picks);
        choices.LevelUp(cardsOfDraft * picks);
    };
    choices.Skip_RoleSkill
        ? letLevelsRise()
        : openOr(choices.waitForChoice(letLevelsRise), panels::challengeSkillChoice, picks, false);
}

void GameCtrl::draftTowerSkills(int picks, bool keepsMarked) {
    const auto letLevelsRise = [this, picks] { choices.CrystalLevelUp(cardsOfDraft * picks, true); };
    choices.Skip_TowerSkill
        ? letLevelsRise()
        : openOr(choices.waitForChoice(letLevelsRise), panels::challengeTowerSkillChoice, picks, keepsMarked);
}
