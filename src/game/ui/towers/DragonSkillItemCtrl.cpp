/*
 * Shows a dragon skill as an icon with its level and a mark while it is closed. What a tap does
 * depends on Uid: with 0 it opens the skill's panel or tells what is missing, with another number
 * it only describes the skill beside the icon. That same number goes along when the level and the
 * opening are asked for.
 */
#include "game/ui/towers/DragonSkillItemCtrl.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/tips/towers.h"
#include "game/core/tour/marks.h"
#include "game/player/SettingMng.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"
#include "game/ui/towers/dragonSkills.h"

COMPONENT(DragonSkillItemCtrl);

void DragonSkillItemCtrl::onCreated() {
    // Uid is looked at when tapped, not here, since init may set it later or change it.
    find<Button>()->onClick([this] { Uid == 0 ? OpenSkillPanel() : describe(); });
}

void DragonSkillItemCtrl::init(int skillId, int uid) {
    m_SkillId = skillId;
    Uid = uid;
    const DragonSkillInfoTable* const skill = ExcelDB::Instance().DragonSkillInfoTable(skillId);
    // An unknown skill leaves the picture and level as they were, though its id and Uid are
    // already kept.
    if (!skill) return;
    const bool isOpen = DragonManager::isOpen(*skill, uid);
    icon->setPicture(AssetMng::LoadIcon(skill->Icon, icons::skill));
    showMark(object(), Mark::Closed, !isOpen);
    const int level = SettingMng::Get(skill->LevelSet, uid);
    // No number for a closed skill, nor for an open one still at level 0.
    lvText->setText(isOpen && level > 0 ? std::to_string(level) : "");
}

void DragonSkillItemCtrl::OpenSkillPanel() const {
    const DragonSkillInfoTable* const skill = ExcelDB::Instance().DragonSkillInfoTable(m_SkillId);
    if (DragonManager::isOpen(*skill)) return open(panels::dragonSkill, m_SkillId);
    Util::ShowTip(LocalLanguage::GetTipsFormat(tips::dragonSkillNeeds, skill->UnlockLevel));
}

void DragonSkillItemCtrl::describe() const {
    const DragonSkillInfoTable* const skill = ExcelDB::Instance().DragonSkillInfoTable(m_SkillId);
    if (!skill) return;
    // At least 1, so a skill at level 0 is described as it would be at its first level.
    const int level = std::max(SettingMng::Get(skill->LevelSet, Uid), 1);
    // The note may be null, and then nothing is described.
    if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(find<Button>()->rect()))
        note->initText(skill->Name, whatItDoes(*skill, level));
}
