/*
 * Builds the hero's figure, puts a weapon into its hand and moves it. SetDressUp() creates a new
 * figure under playerScale and then calls SetRoleWeaponAni(), which chooses the weapon and
 * remembers it in shownWeapon and its skill type in weaponSkill. showCast() reads both to pick a
 * gesture. sitDown() and getUp() take the same figure out from under playerScale and put it back.
 */
#include "engine/animation/Animator.h"
#include "engine/template/Template.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/parts/limbs.h"
#include "game/player/CacheUserData.h"
#include "game/rules/parts/heroFigure.h"

namespace {
constexpr int trialSword = 37;  // of EquipTable
constexpr int plainSkill = 1;
}  // namespace

int playerCtrl::heldWeapon() const { return heroFigure::weaponOf(uid); }

// The weapon's own skill, unless that is plainSkill and wornInstead() names a positive id to take
// its place. A weapon without a row yields 0, which InitFightSkills() skips.
int playerCtrl::skillOf(int weapon) {
    const EquipTable* const row = ExcelDB::Instance().EquipTable(weapon);
    const int skill = row ? row->SkillId : 0;
    const int worn = skill == plainSkill ? skillChoices::wornInstead(plainSkill) : 0;
    return worn > 0 ? worn : skill;
}

// None where a trial gives him one.
void playerCtrl::InitFightSkills() {
    const int skill = GameCtrl::isTrialStage() ? 0 : skillOf(heldWeapon());
    if (skill > 0) addSkill(skill);
}

void playerCtrl::trySkillWeapon() {
    const EquipTable* const weapon = ExcelDB::Instance().EquipTable(heldWeapon());
    const SkillTable* const skill = weapon ? ExcelDB::Instance().SkillTable(weapon->SkillId) : nullptr;
    if (skill && isSkillTypeExist(skill->Type)) RemoveSkill(skill->Type);
    SetRoleWeaponAni(true);
    if (GameCtrl* const battle = GameCtrl::Instance) battle->isExperience = false;
}

void playerCtrl::SetDressUp(int ofUser) {
    const Template* const looks = AssetMng::LoadMonsterAsset(heroFigure::nameOf(ofUser));
    // Without a template he keeps the figure that he has.
    if (!looks) return;
    if (figure) destroyNow(figure);
    figure = &looks->create(playerScale);
    animator = figure->findInChildren<Animator>();
    Object* const torso = figure->descendant("torso");
    gestures = torso ? torso->find<Animator>() : nullptr;
    heroFigure::dress(*figure, ofUser);
    limbs::showRims(*figure, InTeam1());
    // The new figure holds nothing yet. A remembered weapon would make SetRoleWeaponAni() return
    // early and leave the hand empty.
    shownWeapon = 0;
    SetRoleWeaponAni(false);
    InitSpriteRenderers();
}

void playerCtrl::SetRoleWeaponAni(bool isExperience) {
    isExperience |= GameCtrl::isTrialStage() && !CacheUserData::GameData().empty();
    const int weapon = !isExperience                                   ? heldWeapon()
                       : BaseGameCtrl::stage() == GameCtrl::swordTrial ? trialSword
                                                                       : heroFigure::swallowtail;
    // The figure is checked first, so that shownWeapon never names a weapon that no figure was
    // given.
    if (!figure || std::exchange(shownWeapon, weapon) == weapon) return;
    const SkillTable* const skill = ExcelDB::Instance().SkillTable(skillOf(weapon));
    weaponSkill = skill ? skill->Type : 0;
    heroFigure::hold(*figure, weapon);
}

// ---- what the figure does ----

void playerCtrl::lookOn(Vec2 place) {
    face((place - position()).normalised());
    // Just playerScale stays visible, under which SetDressUp() creates the figure.
    for (Object* part : object().children()) part->setActive(part == playerScale);
}

void playerCtrl::gesture(Name movement) {
    if (gestures) gestures->trigger(movement);
}

void playerCtrl::showCast(int skillType) {
    if (skillType != weaponSkill) return;
    gesture(heroFigure::isBow(shownWeapon) ? "shoot" : "answer");
}

void playerCtrl::sitDown() {
    if (!figure) return;
    figure->setParent(object().parent());
    animator->trigger("sit");
}

void playerCtrl::getUp() {
    // A figure still under playerScale has not sat down, so a call without sitDown() changes
    // nothing.
    if (!figure || figure->parent() == playerScale) return;
    figure->setParent(playerScale, false);
    figure->setLocalPosition({});
    figure->setRotation(0.0f);
    figure->setScale(1.0f);
    animator->trigger("rise");
}
