/*
 * Turns the id of a skill into the face of a card and hands it to show. An id can be an active
 * skill, a passive one (a habit here) or tea, and init fills the face from whichever table row
 * fits. Recipes tell what a card leads to: recipeOf starts from an offered active skill,
 * recipesWith from an offered habit, and both rely on getRefSkills to find the next form. The
 * hero's lists decide what counts as new, missing or already there, so a card has to be set up
 * again when they change.
 */
#include "game/ui/battle/SkillsDisplayItem.h"

#include <algorithm>
#include <array>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/cards/heldCards.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "game/ui/battle/cardWords.h"
#include "game/ui/battle/skillLooks.h"

COMPONENT(SkillsDisplayItem);

namespace {
// What she does with her own hands or voice shows her, too.
constexpr int personalSpace = 8, paperCut = 11, hotAir = 18, fairPoint = 19;
constexpr std::array ofHerself{personalSpace, paperCut, hotAir, fairPoint};

std::string pictureOf(int skill, int level, const SkillTable* active) {
    if (skill >= skillChoices::tea) return "habit";
    // All levels of a habit share the picture of its first: id 1003 at level 3 gives 1003 - 3 + 1,
    // so habit-1001. This needs the ids of one habit to follow each other.
    if (!active) return "habit-" + std::to_string(skill - level + 1);
    const std::string picture = "skill-" + std::to_string(active->Type);
    // Up to the last level before the first new form one picture serves; from there on each level
    // has its own.
    return level < skillChoices::firstEvolved ? picture : picture + "-" + std::to_string(level);
}

bool isKnown(const SkillTable& skill) {
    // Without a hero nothing is known. A true result therefore also promises that there is a hero,
    // which recipeOf relies on.
    return playerCtrl::Instance && playerCtrl::Instance->isSkillTypeExist(skill.Type);
}

int levelBefore(int card) {
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* const skill = skillChoices::isActive(card) ? tables.SkillTable(card) : nullptr;
    const PassiveSkillTable* const habit =
        skillChoices::isPassive(card) ? tables.PassiveSkillTable(card) : nullptr;
    // The level comes from the row's predecessor, not from what the hero holds. An id that is
    // neither active nor passive asks for skill 0.
    return skillLooks::skill(skill ? skill->PreSkillId : habit ? habit->PreSkillId : 0).level;
}
}  // namespace

void SkillsDisplayItem::init(int skillId, bool isScroll, bool isChallenge) {
    setUp(skillId, isScroll, isChallenge);
    skillChoices::meet(skillId);
    const skillLooks::Skill skill = skillLooks::skill(skillId);
    const bool isTea = skillId >= skillChoices::tea;
    ExcelDB& tables = ExcelDB::Instance();
    // At most one of the two rows is looked up, and for tea neither, so each use below tests its
    // pointer first.
    const SkillTable* const active = skillChoices::isActive(skillId) ? tables.SkillTable(skillId) : nullptr;
    const PassiveSkillTable* const habit =
        skillChoices::isPassive(skillId) ? tables.PassiveSkillTable(skillId) : nullptr;
    Face face{.name = skill.name, .effect = cardWords::ofSkill(skillId), .quality = skill.quality};
    face.icon = isTea ? AssetMng::LoadItemIcon(items::tea) : AssetMng::LoadSkillIcon(skillId);
    face.peek = pictureOf(skillId, skill.level, active);
    // She is seen on each card that is not an active skill, and on the four active types listed
    // above.
    face.hasWren = !active || std::ranges::count(ofHerself, active->Type) > 0;
    face.subject = isTea ? face.icon : nullptr;
    face.level = isTea ? 0 : skill.level;
    // An active skill is new while the hero has none of its type, whatever the level offered. A
    // habit is new at level 1, and tea never is.
    face.isNew = active ? !isKnown(*active) : habit && habit->Level == 1;
    face.had = face.isNew ? 0 : levelBefore(skillId);
    face.wasHeld = heldCards::hasSkill(skillId);
    if (active) addUse(*active, face);
    if (active) face.recipe = recipeOf(*active);
    // Only the first level of a habit matters to a recipe, because habitFor is content with any
    // level of it.
    if (habit && habit->Level == 1) face.recipe = recipesWith(*habit);
    show(face);
}

void SkillsDisplayItem::addUse(const SkillTable& skill, Face& face) {
    const playerCtrl* const hero = playerCtrl::Instance;
    face.use = skill.GoodFor;
    face.isMissing = hero && skillChoices::isMissing(face.use, {hero->skillList, {}});
    // A type of "1,3" gives the elements 1 and 3; a part that is no number becomes 0.
    for (const std::string_view element : split(skill.DamageType, ','))
        face.elements.push_back(parseInt(element).value_or(0));
}

void SkillsDisplayItem::tellChosen() {
    // SkillUpgradePanelCtrl listens for this and adds the skill with the id sent along.
    fire(events::skillChosen, m_SkillId);
    if (GameCtrl::Instance && GameCtrl::Instance->newGuideMode) fire(events::guideSkillChosen);
}

// ---- new forms ----

namespace {
using Needed = CardRecipe::Needed;

// Reaching the unlock level is enough: 5 is open once the highest stage order is 5.
bool isOpen(int unlockLevel) { return unlockLevel <= SettingMng::Get(settings::highestStageOrder); }

// Both clouds become one, once they have all their stars.
std::vector<Needed> otherCloud(const SkillTable& cloud, const playerCtrl& hero) {
    using namespace skillChoices;
    const bool isRight = cloud.Type == rightCloudType;
    const int last = isRight ? lastLeftCloud : lastRightCloud;
    const int known = hero.SkillIdOfType(isRight ? leftCloudType : rightCloudType);
    // Counts back from the last star to the first, whose row holds the unlock level. With five
    // stars and a last id of 25 this would be 25 - 5 + 1 = 21.
    const SkillTable* const first = ExcelDB::Instance().SkillTable(last - skillLooks::lastStar + 1);
    // A cloud the hero already has is shown even if its stage is not open; one he lacks is shown
    // only when he could get it.
    if (known == 0 && !(first && isOpen(first->UnlockLevel))) return {};
    // True only if this very card completes the pair: the other cloud has its last star, and the
    // offered one brings the last star here.
    const bool isLastStep = known == last && cloud.Level == skillLooks::lastStar;
    return {{.skill = known > 0 ? known : last, .isThere = known > 0, .isLastStep = isLastStep}};
}

// As far as it can be had by now.
std::vector<Needed> habitFor(const SkillTable& form, int level, const playerCtrl& hero) {
    for (const PassiveSkillTable& habit : ExcelDB::Instance().PassiveSkillTable()) {
        // The first row with the attribute decides for the whole habit, both by its unlock level
        // and by the id that is shown.
        if (habit.AttrId != form.NeedAttr) continue;
        if (!isOpen(habit.UnlockLevel)) return {};
        const bool isThere = skillChoices::Known{{}, hero.passiveSkillList}.ofAttribute(habit.AttrId) > 0;
        const bool isLastStep = isThere && level == skillLooks::lastStar;
        return {{.skill = habit.Id, .isThere = isThere, .isLastStep = isLastStep}};
    }
    return {};
}
}  // namespace

CardRecipe::Recipe SkillsDisplayItem::recipeOf(const SkillTable& offered) {
    const playerCtrl* const hero = playerCtrl::Instance;
    if (offered.Level > skillLooks::lastStar) {
        // Past the last star the card itself is the new form, so the recipe is done and at most
        // names the skill it grows out of.
        CardRecipe::Recipe done{.form = offered.Id, .isDone = true};
        // A page may bring what has never been anything else.
        if (isKnown(offered)) done.needed.push_back({.skill = hero->SkillIdOfType(offered.Type)});
        return done;
    }
    const SkillTable* const form = ExcelDB::Instance().SkillTable(getRefSkills(offered.Id));
    if (!hero || !form) return {};
    // The storm needs the other cloud, while other forms need a habit.
    return {.needed = form->Id == skillChoices::storm ? otherCloud(offered, *hero)
                                                      : habitFor(*form, offered.Level, *hero),
            .form = form->Id};
}

// Skills that get their first new form with it stand before those that get their second one.
CardRecipe::Recipe SkillsDisplayItem::recipesWith(const PassiveSkillTable& habit) {
    std::vector<Needed> first, second;
    int form = 0;
    const playerCtrl* const hero = playerCtrl::Instance;
    for (const int known : hero ? hero->skillList : std::vector<int>()) {
        const SkillTable* const next = ExcelDB::Instance().SkillTable(getRefSkills(known));
        if (!next || next->NeedAttr != habit.AttrId) continue;
        // The level of the form to come decides the group, not the level the hero has now.
        const bool isFirst = next->Level == skillChoices::firstEvolved;
        (isFirst ? first : second)
            .push_back({.skill = known,
                        .isLastStep = skillLooks::skill(known).level >= skillLooks::lastStar,
                        .mark = isFirst ? "icons/star" : "icons/great-star"});
        form = next->Id;
    }
    first.insert(first.end(), second.begin(), second.end());
    // The form is named only when one skill waits for the habit. With two or more, the variable
    // holds just the last one found, so 0 is given instead.
    return {.needed = first, .form = first.size() == 1 ? form : 0};
}

int SkillsDisplayItem::getRefSkills(int skillId) {
    // A passive id comes back unchanged, and anything else that is not active gives 0.
    if (!skillChoices::isActive(skillId)) return skillChoices::isPassive(skillId) ? skillId : 0;
    ExcelDB& tables = ExcelDB::Instance();
    const SkillTable* const known = tables.SkillTable(skillId);
    // Climbs by id until a row has the last star: from level 3 of 5 it reads the ids n, n + 1 and
    // n + 2. The type is compared at each step, or the walk would run into the next skill.
    for (const SkillTable* row = known; row && row->Type == known->Type;
         row = tables.SkillTable(row->Id + 1)) {
        // A row beyond the last star stops at once, so a first new form leads on to the second
        // one.
        if (row->Level >= skillLooks::lastStar) return row->NextSkillId;
    }
    return 0;
}
