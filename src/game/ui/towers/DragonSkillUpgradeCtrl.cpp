/*
 * Puts one dragon skill into the shared upgrade dialog. Opening the panel calls init, which gives
 * the dialog one function that gathers the facts to show and another that buys the level. The
 * level is read from the settings on each call of the first, so facts gathered after a purchase
 * show the new level.
 */
#include "game/battle/dragon/DragonManager.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/tips/towers.h"
#include "game/player/SettingMng.h"
#include "game/ui/parts/growth/UpgradeDialog.h"
#include "game/ui/towers/dragonSkills.h"

// What the next level of a dragon's skill changes.
class DragonSkillUpgradeCtrl : public Component {
public:
    void init(int skillId);
};
COMPONENT(DragonSkillUpgradeCtrl);

PANEL(panels::dragonSkill, &DragonSkillUpgradeCtrl::init);

namespace {
UpgradeDialog::Facts factsOf(const DragonSkillInfoTable& skill) {
    const int level = SettingMng::Get(skill.LevelSet);
    // When this is null the cost is left empty, and the words for level + 1 are empty too if the
    // table has no row for it.
    const DragonSkillTable* const next = DragonManager::nextLevel(skill);
    return {.title = skill.Name,
            .words = whatItDoes(skill, level),
            .thing = AssetMng::LoadIcon(skill.Icon, icons::skill),
            .quality = 3,
            .level = std::to_string(level),
            .cost = next ? std::string(next->UpgradeCost) : "",
            .nextTitle = LocalLanguage::GetTipsFormat(tips::levelNext, level + 1),
            .nextWords = whatItDoes(skill, level + 1)};
}
}  // namespace

void DragonSkillUpgradeCtrl::init(int skillId) {
    const DragonSkillInfoTable* const skill = ExcelDB::Instance().DragonSkillInfoTable(skillId);
    if (!skill) return;
    find<UpgradeDialog>()->show([skill] { return factsOf(*skill); },
                                [skillId] { return DragonManager::DragonSkillUpgrade(skillId); });
}
