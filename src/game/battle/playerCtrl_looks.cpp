#include "engine/animation/Animator.h"
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/skillChoices.h"
#include "game/core/AssetMng.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int weaponSlot = 1;  // of SaveRole1Table
// Of EquipTable.
constexpr int quillBow = 1, pencilCrossbow = 3, swallowtail = 6, trialSword = 37;
constexpr int plainSkill = 1;
}  // namespace

int playerCtrl::heldWeapon() const {
    const SaveRole1Table* const slot = ExcelDB::Instance().SaveRole1Table(weaponSlot);
    const SaveEquipTable* const worn =
        slot && slot->Value > 0 ? ExcelDB::Instance().SaveEquipTable(slot->Value) : nullptr;
    return worn && ExcelDB::Instance().EquipTable(worn->EquipId) ? worn->EquipId : quillBow;
}

// None where a trial gives him one.
int playerCtrl::startSkill() const {
    if (GameCtrl::isTrialStage()) return 0;
    const EquipTable* const weapon = ExcelDB::Instance().EquipTable(heldWeapon());
    const int skill = weapon ? weapon->SkillId : 0;
    const int worn = skill == plainSkill ? skillChoices::wornInstead(plainSkill) : 0;
    return worn > 0 ? worn : skill;
}

void playerCtrl::trySkillWeapon() {
    const EquipTable* const weapon = ExcelDB::Instance().EquipTable(heldWeapon());
    const SkillTable* const skill = weapon ? ExcelDB::Instance().SkillTable(weapon->SkillId) : nullptr;
    if (skill && isSkillTypeExist(skill->Type)) RemoveSkill(skill->Type);
    SetRoleWeaponAni(true);
    if (GameCtrl* const battle = GameCtrl::Instance) battle->isExperience = false;
}

void playerCtrl::SetDressUp(int ofUser) {
    const int skin = SettingMng::Get(settings::wornSkin, ofUser);
    const Template* const figure =
        AssetMng::LoadMonsterAsset(skin > 0 ? "Zhujue/pifu0" + std::to_string(skin) : "Zhujue/zhujueqietu2");
    if (!figure) return;
    while (playerScale->childCount() > 0) destroyNow(playerScale->child(0));
    Object& made = figure->create(playerScale);
    animator = made.findInChildren<Animator>();
    SetRoleWeaponAni(false);
    InitSpriteRenderers();
}

void playerCtrl::SetRoleWeaponAni(bool isExperience) {
    isExperience |= GameCtrl::isTrialStage() && !CacheUserData::GameData().empty();
    const int weapon = !isExperience                         ? heldWeapon()
                       : BaseGameCtrl::stage == GameCtrl::swordTrial ? trialSword
                                                             : swallowtail;
    if (Object* const wind = playerScale->descendant("wuqi06")) wind->setActive(weapon == swallowtail);
    if (animator) animator->setInt("State", weapon == pencilCrossbow);
    Object* const held = playerScale->descendant("weapon");
    const EquipTable* const row = ExcelDB::Instance().EquipTable(weapon);
    if (held && row) held->find<Sprite>()->setPicture(Assets::get<Picture>("figures/weapons/" + row->Icon));
}
