/*
 * Chooses the drawings for a hero from her saved skin, or else from the gear she wears. dress
 * redraws the limbs and ends with hold, which puts the weapon in her hand. nameOf and pictureOf
 * follow the same skin, and faceOf does so while no other head is chosen. A skin replaces the look
 * of hat, coat and boots, but not the weapon.
 */
#include "game/rules/parts/heroFigure.h"

#include "engine/animation/Animator.h"
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/skins.h"
#include "game/core/parts/limbs.h"
#include "game/growth/EquipManager.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int hatSlot = 2, coatSlot = 3, bootsSlot = 5;

// A part of the figure, its drawing, and the slot whose gear changes it.
struct Garment {
    const char *part, *drawing;
    int slot = 0;
};
// Several parts may share a slot: one coat redraws the coat and both arms. Scarf and feather name
// no slot, so theirs is 0.
constexpr Garment garments[] = {
    {"hat", "hat", hatSlot},
    {"coat", "coat", coatSlot},
    {"arm", "arm-right", coatSlot},
    {"arm-left", "arm-left", coatSlot},
    {"leg-left", "leg-left", bootsSlot},
    {"leg-right", "leg-right", bootsSlot},
    {"scarf", "scarf"},
    {"feather", "feather"},
};

// Empty both when the slot is bare and when the tables don't have the piece, so callers need one
// test only.
std::string_view wornIn(int slot, int uid) {
    const SaveEquipTable* const piece = EquipManager::wornIn(slot, uid);
    const EquipTable* const row = piece ? ExcelDB::Instance().EquipTable(piece->EquipId) : nullptr;
    return row ? std::string_view(row->Icon) : std::string_view();
}

// 0: none. A newer game may have some that this one doesn't know.
int coatOf(int uid) {
    const int coat = SettingMng::Get(settings::wornSkin, uid);
    return ExcelDB::Instance().SkinUpgradeTable(coat, 1) ? coat : 0;
}
}  // namespace

std::string heroFigure::nameOf(int uid) {
    const int skin = coatOf(uid);
    return skin > 0 ? "Zhujue/pifu0" + std::to_string(skin) : "Zhujue/zhujueqietu2";
}

void heroFigure::dress(Object& figure, int uid) {
    const int skin = coatOf(uid);
    for (const auto& [part, drawing, slot] : garments) {
        Object* const limb = figure.descendant(part);
        const std::string_view worn = skin > 0 ? std::string_view() : wornIn(slot, uid);
        // For the hat, skin 2 gives figures/hero-2/hat, gear gives figures/gear/ with its Icon and
        // then /hat, and neither gives figures/hero/hat.
        const std::string clothes = skin > 0       ? "hero-" + std::to_string(skin)
                                    : worn.empty() ? "hero"
                                                   : "gear/" + std::string(worn);
        if (limb) limbs::redraw(*limb, "figures/" + clothes + "/" + drawing);
    }
    hold(figure, weaponOf(uid));
}

std::string heroFigure::pictureOf(const std::string& picture, int uid) {
    const int skin = coatOf(uid);
    if (skin > 0) return picture + "-" + std::to_string(skin);
    std::string dressed = picture;
    // The hat's icon comes before the coat's, and the pictures must be named in that order. Boots
    // add nothing.
    for (const int slot : {hatSlot, coatSlot})
        if (const std::string_view worn = wornIn(slot, uid); !worn.empty()) dressed.append("-").append(worn);
    return dressed;
}

const Picture* heroFigure::faceOf(int uid) {
    const int head = SettingMng::Get(settings::headIcon, uid);
    return head <= 1 ? Assets::get<Picture>(pictureOf("icons/hero", uid)) : AssetMng::LoadHead(head);
}

int heroFigure::weaponOf(int uid) {
    const SaveEquipTable* const worn = EquipManager::wornIn(EquipManager::weaponSlot, uid);
    // Worn gear without a table row counts as none.
    return worn && ExcelDB::Instance().EquipTable(worn->EquipId) ? worn->EquipId : quillBow;
}

void heroFigure::hold(Object& figure, int weapon) {
    // Set either way, so a figure that changes to another weapon loses it again.
    if (Object* const wind = figure.descendant("wuqi06")) wind->setActive(weapon == swallowtail);
    Animator* const animator = figure.findInChildren<Animator>(true);
    // An animator without State is left alone; otherwise the pencil crossbow sets 1 and other
    // weapons 0.
    if (animator && animator->hasParameter("State", Machine::Kind::Int))
        animator->setInt("State", weapon == pencilCrossbow);
    Object* const held = figure.descendant("weapon");
    const EquipTable* const row = ExcelDB::Instance().EquipTable(weapon);
    if (held && row) limbs::redraw(*held, "figures/weapons/" + row->Icon);
}
