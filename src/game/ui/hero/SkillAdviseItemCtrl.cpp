/*
 * Draws the path of one skill as up to five steps with signs between them. Init asks wayOf for the
 * ids, where 0 means that a step is left out, and wordsOf and the icons then turn each id into
 * what is seen. Skills and passives share one row of ids and are told apart by firstPassive.
 */
#include "game/ui/hero/SkillAdviseItemCtrl.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/stages.h"
#include "game/growth/EquipManager.h"
#include "game/player/SettingMng.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"
#include "game/rules/stages.h"

COMPONENT(SkillAdviseItemCtrl);

namespace {
constexpr int firstPassive = 1000;
// These two need each other, and become one.
constexpr int stormCall = 29, stormReply = 36, stormArgument = 34;

// The skill at another level; 0 when it has none.
int atLevel(int skill, int level) {
    const SkillTable* const first = ExcelDB::Instance().SkillTable(skill);
    // The levels of a skill must follow each other by id and share its Type. For skill 10 the ids
    // 11 to 17 are tried, and the search ends at the first gap or other Type, so it can't run on
    // into the next skill.
    for (int id = skill + 1; first && id <= skill + 7; ++id) {
        const SkillTable* const row = ExcelDB::Instance().SkillTable(id);
        if (!row || row->Type != first->Type) break;
        if (row->Level == level) return id;
    }
    return 0;
}

int needOf(int skill) {
    const SkillTable* const row = ExcelDB::Instance().SkillTable(skill);
    if (!row || row->NeedAttr == 0) return 0;
    for (const PassiveSkillTable& passive : ExcelDB::Instance().PassiveSkillTable()) {
        // A skill names the attribute that it needs, not the passive, so the first passive that
        // gives this attribute stands for it.
        if (passive.AttrId == row->NeedAttr) return passive.Id;
    }
    return 0;
}

std::array<int, 5> wayOf(int skill) {
    // The sum less the skill gives the partner: for 29 it is 29 + 36 - 29 = 36, and for 36 it is
    // 29. Both lead to 34 and have no further step.
    if (skill == stormCall || skill == stormReply)
        return {skill, stormCall + stormReply - skill, stormArgument, 0, 0};
    // The second search starts at the sixth level's row, so without a sixth level no seventh is
    // looked for.
    const int better = atLevel(skill, 6), best = better > 0 ? atLevel(better, 7) : 0;
    return {skill, needOf(better), better, best > 0 ? needOf(best) : 0, best};
}

// A skill or a passive one.
std::pair<std::string, std::string> wordsOf(int skill) {
    if (skill < firstPassive) {
        const SkillTable* const row = ExcelDB::Instance().SkillTable(skill);
        return row ? std::pair<std::string, std::string>(row->Name, row->Des)
                   : std::pair<std::string, std::string>();
    }
    const PassiveSkillTable* const row = ExcelDB::Instance().PassiveSkillTable(skill);
    return row ? std::pair<std::string, std::string>(row->Name, row->Des)
               : std::pair<std::string, std::string>();
}

std::string nameOf(const SkillTable& skill) {
    // A skill that comes with a weapon names the first weapon that has it in brackets; others keep
    // their plain name.
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        if (kind.Type == EquipManager::weaponSlot && kind.SkillId == skill.Id)
            return std::string(skill.Name) + " (" +
                   LocalLanguage::GetTipsFormat(tips::skillOfWeapon, kind.Name) + ")";
    }
    return std::string(skill.Name);
}
}  // namespace

void SkillAdviseItemCtrl::Init(int skillId) {
    const SkillTable* const skill = ExcelDB::Instance().SkillTable(skillId);
    if (!skill) return;
    const bool isOpen = SettingMng::Get(settings::highestStageOrder) >= skill->UnlockLevel;
    textSkillName->setText(nameOf(*skill));
    // The parent is switched so that what surrounds the text goes with it.
    textUnlockTip->object().parent()->setActive(!isOpen);
    textUnlockTip->setText(
        LocalLanguage::GetTipsFormat(tips::stageNeeded, stages::GetStageNameFromOrder(skill->UnlockLevel)));
    const std::array<int, length> way = wayOf(skillId);
    for (int i = 0; i < length; ++i) {
        steps[i]->object().setActive(way[i] > 0);
        // A sign belongs to the step after it, so the first step has none. If the way is a skill,
        // 0 and a better one, the first sign is hidden and the second still leads to the better
        // skill.
        if (i > 0) signs[i - 1]->object().setActive(way[i] > 0);
        if (way[i] <= 0) continue;
        const auto [name, words] = wordsOf(way[i]);
        steps[i]->object().child("icon")->find<Image>()->setPicture(AssetMng::LoadSkillIcon(way[i]));
        steps[i]->object().descendant("name")->find<Text>()->setText(name);
        // Name and words are copied into the click, as the local ones are gone by the time of a
        // tap.
        steps[i]->onClick([step = steps[i], name, words] {
            if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(step->rect()))
                note->initText(name, words);
        });
    }
}
