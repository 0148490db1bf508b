#include "game/ui/battle/SkillsDisplayItem.h"

#include <algorithm>
#include <array>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/icons.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/kinds.h"
#include "game/player/SettingMng.h"
#include "game/ui/battle/skillLooks.h"

COMPONENT(SkillsDisplayItem);

namespace {
// What she does with her own hands or voice shows her, too.
constexpr int personalSpace = 8, paperCut = 11, hotAir = 18, fairPoint = 19;
constexpr std::array ofHerself{personalSpace, paperCut, hotAir, fairPoint};

std::string pictureOf(int skill, int level, const SkillTable* active) {
    if (skill >= skillChoices::tea) return "habit";
    if (!active) return "habit-" + std::to_string(skill - level + 1);
    const std::string picture = "skill-" + std::to_string(active->Type);
    return level < skillChoices::firstEvolved ? picture : picture + "-" + std::to_string(level);
}

bool isUnknown(int type) {
    const playerCtrl* const hero = playerCtrl::Instance;
    return hero && hero->SkillIdOfType(type) == 0;
}

int levelBefore(int card) {
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* const skill = skillChoices::isActive(card) ? tables.SkillTable(card) : nullptr;
    const PassiveSkillTable* const habit =
        skillChoices::isPassive(card) ? tables.PassiveSkillTable(card) : nullptr;
    return skillLooks::skill(skill ? skill->PreSkillId : habit ? habit->PreSkillId : 0).level;
}

// What it does from its first star on.
std::string firstEffect(const SkillTable& skill) {
    const SkillTable* first = &skill;
    while (const SkillTable* const before = ExcelDB::Instance().SkillTable(first->PreSkillId)) first = before;
    return std::string(first->Des);
}

// Some say it all again: whoever comes too near regrets it, whoever comes too near freezes.
bool beginAlike(std::string_view one, std::string_view other) {
    constexpr std::ptrdiff_t most = 5, alike = 2;  // so much of the shorter one
    const auto same = std::ranges::mismatch(one, other).in1 - one.begin();
    return most * same >= alike * std::min(std::ssize(one), std::ssize(other));
}

// All that it does where that is new to her, else only what changes.
std::string effectOf(int card, const skillLooks::Skill& skill, const SkillTable* active) {
    if (!active) return skill.effect;
    if (skill.level > 1 && isUnknown(active->Type)) {
        const std::string first = firstEffect(*active);
        return beginAlike(first, skill.effect) ? skill.effect : first + "\n" + skill.effect;
    }
    const skillLooks::Change step = skillLooks::change(card);
    if (step.now.empty() || skill.level > skillLooks::lastStar) return skill.effect;
    return LocalLanguage::GetTipsFormat(tips::newInsteadOfOld, step.what, step.next, step.now);
}
}  // namespace

void SkillsDisplayItem::init(int skillId, bool isScroll, bool isChallenge) {
    setUp(skillId, isScroll, isChallenge);
    skillChoices::meet(skillId);
    const skillLooks::Skill skill = skillLooks::skill(skillId);
    const bool isTea = skillId >= skillChoices::tea;
    const SkillTable* const active =
        skillChoices::isActive(skillId) ? ExcelDB::Instance().SkillTable(skillId) : nullptr;
    Face face{.name = skill.name, .effect = effectOf(skillId, skill, active), .quality = skill.quality};
    face.icon = isTea ? AssetMng::LoadItemIcon(items::tea) : AssetMng::LoadSkillIcon(skillId);
    face.peek = pictureOf(skillId, skill.level, active);
    face.hasWren = !active || std::ranges::count(ofHerself, active->Type) > 0;
    face.subject = isTea ? face.icon : nullptr;
    face.gain = cardGains::ofSkill(skillId);
    face.rank = LocalLanguage::GetTips(tips::qualityName(skill.quality));
    face.level = isTea ? 0 : skill.level;
    face.had = levelBefore(skillId);
    face.isNew = !isTea && (skill.level <= 1 || skill.level > skillLooks::lastStar);
    if (active) addUse(*active, face);
    addFuture(active, !isTea && skill.level <= 1, face);
    show(face);
}

void SkillsDisplayItem::addUse(const SkillTable& skill, Face& face) {
    const playerCtrl* const hero = playerCtrl::Instance;
    face.use = skill.GoodFor;
    face.isMissing = hero && skillChoices::isMissing(face.use, {hero->skillList, {}});
    for (const std::string_view element : split(skill.DamageType, ','))
        face.elements.push_back(parseInt(element).value_or(0));
}

// What it brings on, or else what brings it on: there is room for one of them, and for none beside a note.
void SkillsDisplayItem::addFuture(const SkillTable* active, bool isFirstLevel, Face& face) const {
    if (isFirstLevel) face.related = relatedSkills(m_SkillId);
    face.future =
        active && !face.related.empty() ? futureOf(*active, face.related) : futureWith(face.related);
    const bool hasNote =
        isFirstLevel && !face.elements.empty() && skillLooks::resistanceHere(face.elements.front()) != 0;
    if (active && face.related.empty() && !hasNote) {
        face.isHelped = true;
        face.related = habitFor(m_SkillId);
        face.future = futureOf(*active, face.related);
    }
    face.isNearer = !active || active->Level >= skillLooks::lastStar ||
                    (!face.related.empty() && face.related.front().isLastStep);
}

void SkillsDisplayItem::tellChosen() {
    fire(events::skillChosen, m_SkillId);
    if (GameCtrl::Instance && GameCtrl::Instance->newGuideMode) fire(events::guideSkillChosen);
}

// Which skills of the hero will evolve with the new one. Those for which it is the last step come first.
std::vector<SkillsDisplayItem::Related> SkillsDisplayItem::relatedSkills(int offered) {
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return {};
    ExcelDB& tables = ExcelDB::Instance();
    if (const SkillTable* const row =
            skillChoices::isActive(offered) ? tables.SkillTable(offered) : nullptr) {
        using namespace skillChoices;
        const int other = row->Type == rightCloudType  ? leftCloudType
                          : row->Type == leftCloudType ? rightCloudType
                                                       : 0;
        const int known = other ? hero->SkillIdOfType(other) : 0;
        return known ? std::vector<Related>{{known, true}} : std::vector<Related>{};
    }
    const PassiveSkillTable* const passive = tables.PassiveSkillTable(offered);
    std::vector<Related> first, others;
    for (const int known : hero->skillList) {
        const SkillTable* const evolved = tables.SkillTable(getRefSkills(known));
        if (!passive || !evolved || evolved->NeedAttr != passive->AttrId) continue;
        const bool isLastStep = evolved->Level == skillLooks::lastStar + 1;
        (isLastStep ? first : others).push_back({known, isLastStep});
    }
    first.insert(first.end(), others.begin(), others.end());
    return first;
}

// The habit that it will ask for, as far as that can be had by now.
std::vector<SkillsDisplayItem::Related> SkillsDisplayItem::habitFor(int skill) {
    const playerCtrl* const hero = playerCtrl::Instance;
    const SkillTable* const evolved = ExcelDB::Instance().SkillTable(getRefSkills(skill));
    if (!hero || !evolved || evolved->NeedAttr == 0) return {};
    for (const PassiveSkillTable& habit : ExcelDB::Instance().PassiveSkillTable()) {
        if (habit.AttrId != evolved->NeedAttr) continue;
        if (habit.UnlockLevel > SettingMng::Get(settings::highestStageOrder)) return {};
        const skillChoices::Known known{{}, hero->passiveSkillList};
        return {{habit.Id, known.ofAttribute(habit.AttrId) > 0}};
    }
    return {};
}

// What the card will become, and what it still lacks for that.
std::string SkillsDisplayItem::futureOf(const SkillTable& offered, const std::vector<Related>& habit) {
    if (offered.Level > skillLooks::lastStar) {  // a page may bring what has never been anything else
        if (isUnknown(offered.Type)) return "";
        return LocalLanguage::GetTipsFormat(tips::wasBefore, skillLooks::skill(offered.PreSkillId).name);
    }
    if (habit.empty()) return "";
    const std::string needed = skillLooks::skill(habit.front().skill).name,
                      form = skillLooks::skill(getRefSkills(offered.Id)).name;
    const bool hasStars = offered.Level == skillLooks::lastStar, hasHabit = habit.front().isLastStep;
    if (hasHabit)
        return LocalLanguage::GetTipsFormat(hasStars ? tips::nextItBecomes : tips::starsMakeIt, form);
    return LocalLanguage::GetTipsFormat(hasStars ? tips::habitMakesIt : tips::starsAndHabitMakeIt, needed,
                                        form);
}

// What a habit makes of the skill that has come furthest.
std::string SkillsDisplayItem::futureWith(const std::vector<Related>& skills) {
    if (skills.empty()) return "";
    const auto levelOf = [](const Related& one) { return skillLooks::skill(one.skill).level; };
    const Related& furthest = *std::ranges::max_element(skills, {}, levelOf);
    const int words = levelOf(furthest) < skillLooks::lastStar ? tips::letsBecome : tips::turnsInto;
    return LocalLanguage::GetTipsFormat(words, skillLooks::skill(furthest.skill).name,
                                        skillLooks::skill(getRefSkills(furthest.skill)).name);
}

int SkillsDisplayItem::getRefSkills(int skillId) {
    if (!skillChoices::isActive(skillId)) return skillChoices::isPassive(skillId) ? skillId : 0;
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* const known = tables.SkillTable(skillId);
    for (const SkillTable* row = known; row && row->Type == known->Type;
         row = tables.SkillTable(row->Id + 1)) {
        if (row->Level >= skillLooks::lastStar) return row->NextSkillId;
    }
    return 0;
}
