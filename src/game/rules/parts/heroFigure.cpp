#include "game/rules/parts/heroFigure.h"

#include "engine/animation/Animator.h"
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/pets.h"
#include "game/core/parts/limbs.h"
#include "game/growth/EquipManager.h"
#include "game/player/SettingMng.h"

int heroFigure::coatOf(int uid) {
    const int coat = SettingMng::Get(settings::wornSkin, uid);
    return ExcelDB::Instance().SkinUpgradeTable(coat, 1) ? coat : 0;  // a newer game may have others
}

std::string heroFigure::nameOf(int uid) {
    const int skin = coatOf(uid);
    return skin > 0 ? "Zhujue/pifu0" + std::to_string(skin) : "Zhujue/zhujueqietu2";
}

const Picture* heroFigure::faceOf(int uid) {
    const int head = SettingMng::Get(settings::headIcon, uid), skin = coatOf(uid);
    const Picture* const dressed =
        head <= 1 && skin > 0 ? Assets::get<Picture>("icons/hero-" + std::to_string(skin)) : nullptr;
    return dressed ? dressed : AssetMng::LoadHead(head);
}

int heroFigure::weaponOf(int uid) {
    const SaveEquipTable* const worn = EquipManager::wornIn(EquipManager::weaponSlot, uid);
    return worn && ExcelDB::Instance().EquipTable(worn->EquipId) ? worn->EquipId : quillBow;
}

void heroFigure::hold(Object& figure, int weapon) {
    if (Object* const wind = figure.descendant("wuqi06")) wind->setActive(weapon == swallowtail);
    Animator* const animator = figure.findInChildren<Animator>(true);
    if (animator && animator->hasParameter("State", Machine::Kind::Int))
        animator->setInt("State", weapon == pencilCrossbow);
    Object* const held = figure.descendant("weapon");
    const EquipTable* const row = ExcelDB::Instance().EquipTable(weapon);
    if (held && row) limbs::redraw(*held, "figures/weapons/" + row->Icon);
}
