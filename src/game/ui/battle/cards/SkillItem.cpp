/*
 * Fills a skill's slot with its frame, icon and level, or hides the object when the id is zero or
 * below.
 */
#include "game/ui/battle/cards/SkillItem.h"

#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/ui/battle/skillLooks.h"

COMPONENT(SkillItem);

void SkillItem::init(int skillId) {
    object().setActive(skillId > 0);
    if (skillId <= 0) return;
    const skillLooks::Skill skill = skillLooks::skill(skillId);
    frame->setPicture(Assets::get<Picture>("theme/slot-" + std::to_string(skill.quality)));
    icon->setPicture(AssetMng::LoadSkillIcon(skillId));
    txtLevel->setText(std::to_string(skill.level));
    // Only the name may be left unset, for layouts without a label.
    if (txtName) txtName->setText(skill.name);
}
