/*
 * Settles which weapon the hero holds, which skill belongs to it and how his figure shows it.
 * SetDressUp builds the figure and then calls SetRoleWeaponAni, which draws the weapon and notes
 * its skill type; showCast compares with that type to choose a gesture. Sitting down takes the
 * figure off playerScale, and getUp hangs it back.
 */
#include "engine/animation/Animator.h"
#include "engine/template/Template.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/skillChoices.h"
#include "game/core/AssetMng.h"
#include "game/core/limbs.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int weaponSlot = 1;  // of SaveRole1Table
// Of EquipTable.
constexpr int quillBow = 1, pencilCrossbow = 3, swallowtail = 6, trialSword = 37;
constexpr int plainSkill = 1;
}  // namespace

// Goes from the slot to the saved piece and from there to its EquipId. An empty slot, a piece that
// is not saved or an id that EquipTable lacks all end at the quill bow.
int playerCtrl::heldWeapon() const {
    const SaveRole1Table* const slot = ExcelDB::Instance().SaveRole1Table(weaponSlot);
    const SaveEquipTable* const worn =
        slot && slot->Value > 0 ? ExcelDB::Instance().SaveEquipTable(slot->Value) : nullptr;
    return worn && ExcelDB::Instance().EquipTable(worn->EquipId) ? worn->EquipId : quillBow;
}

// Only the plain skill can be replaced by a worn one; where wornInstead gives 0 or less, it stays.
// An unknown weapon has skill 0.
int playerCtrl::skillOf(int weapon) {
    const EquipTable* const row = ExcelDB::Instance().EquipTable(weapon);
    const int skill = row ? row->SkillId : 0;
    const int worn = skill == plainSkill ? skillChoices::wornInstead(plainSkill) : 0;
    return worn > 0 ? worn : skill;
}

// None where a trial gives him one.
int playerCtrl::startSkill() const { return GameCtrl::isTrialStage() ? 0 : skillOf(heldWeapon()); }

void playerCtrl::trySkillWeapon() {
    const EquipTable* const weapon = ExcelDB::Instance().EquipTable(heldWeapon());
    const SkillTable* const skill = weapon ? ExcelDB::Instance().SkillTable(weapon->SkillId) : nullptr;
    // Both calls go by type, not by skill id.
    if (skill && isSkillTypeExist(skill->Type)) RemoveSkill(skill->Type);
    SetRoleWeaponAni(true);
    if (GameCtrl* const battle = GameCtrl::Instance) battle->isExperience = false;
}

void playerCtrl::SetDressUp(int ofUser) {
    const int skin = SettingMng::Get(settings::wornSkin, ofUser);
    // Skin 2 loads "Zhujue/pifu02"; 0 or less loads the usual figure.
    const Template* const looks =
        AssetMng::LoadMonsterAsset(skin > 0 ? "Zhujue/pifu0" + std::to_string(skin) : "Zhujue/zhujueqietu2");
    // Without a template he keeps the figure he has.
    if (!looks) return;
    if (figure) destroyNow(figure);
    figure = &looks->create(playerScale);
    // The old pointers led into the destroyed figure, so animator and gestures are both found
    // anew.
    animator = figure->findInChildren<Animator>();
    Object* const torso = figure->descendant("torso");
    gestures = torso ? torso->find<Animator>() : nullptr;
    limbs::showRims(*figure, InTeam1());
    // Otherwise SetRoleWeaponAni would take the weapon for shown already and leave it undrawn on
    // the new figure.
    shownWeapon = 0;
    SetRoleWeaponAni(false);
    InitSpriteRenderers();
}

void playerCtrl::SetRoleWeaponAni(bool isExperience) {
    // In a trial that has saved battle data, he holds the trial's weapon even if the caller passes
    // false.
    isExperience |= GameCtrl::isTrialStage() && !CacheUserData::GameData().empty();
    const int weapon = !isExperience                                 ? heldWeapon()
                       : BaseGameCtrl::stage == GameCtrl::swordTrial ? trialSword
                                                                     : swallowtail;
    // Without a figure the exchange is not reached, so shownWeapon stays as it was and the weapon
    // is still drawn once there is a figure.
    if (!figure || std::exchange(shownWeapon, weapon) == weapon) return;
    const SkillTable* const skill = ExcelDB::Instance().SkillTable(skillOf(weapon));
    weaponSkill = skill ? skill->Type : 0;
    if (Object* const wind = figure->descendant("wuqi06")) wind->setActive(weapon == swallowtail);
    // 1 for the pencil crossbow, 0 for the others.
    if (animator) animator->setInt("State", weapon == pencilCrossbow);
    Object* const held = figure->descendant("weapon");
    const EquipTable* const row = ExcelDB::Instance().EquipTable(weapon);
    if (held && row) limbs::redraw(*held, "figures/weapons/" + row->Icon);
}

// ---- what the figure does ----

void playerCtrl::gesture(Name movement) {
    if (gestures) gestures->trigger(movement);
}

void playerCtrl::showCast(int skillType) {
    // Skills other than the weapon's own are cast without a gesture.
    if (skillType != weaponSkill) return;
    gesture(shownWeapon == quillBow || shownWeapon == pencilCrossbow ? "shoot" : "answer");
}

void playerCtrl::sitDown() {
    if (!figure) return;
    // Beside his object rather than under it, the figure no longer follows his steps or his
    // mirroring.
    figure->setParent(object().parent());
    animator->trigger("sit");
}

void playerCtrl::getUp() {
    // Hanging on playerScale means that he is not sitting, and there is nothing to rise from.
    if (!figure || figure->parent() == playerScale) return;
    figure->setParent(playerScale, false);
    // Place, turn and size still come from where he sat, and are reset to fit playerScale.
    figure->setLocalPosition({});
    figure->setRotation(0.0f);
    figure->setScale(1.0f);
    animator->trigger("rise");
}
