#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/Tour.h"
#include "game/growth/EquipManager.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
void press(const char* name) {
    if (Object* const found = sceneRoot().descendant(name)) found->find<Button>()->click();
}

void openPage(int wonOrder) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::highestStageOrder, wonOrder);
    press("btnRole");
}

void own(int kind, int quality, bool isWorn = false) {
    const SaveEquipTable piece = EquipManager::CreateEquip(kind, quality);
    EquipManager::AddEquip(piece, 0);
    if (isWorn) EquipManager::ChangeRoleEquip(ExcelDB::Instance().EquipTable(kind)->Type, piece.Id);
}
}  // namespace

// A newcomer has three things, one of them on.
TOUR_STOP("wren-first", 200, 1.5f) {
    ExcelDB::Instance().SaveEquipTable().clear();
    for (int slot = 1; slot <= EquipManager::slots; ++slot) EquipManager::ChangeRoleEquip(slot, 0);
    own(1, 1, true);
    own(14, 2);
    own(26, 1);
    openPage(1);
}
TOUR_STOP("wren", 201, 1.5f) {
    for (const auto& [kind, quality] : {std::pair(2, 7), {7, 6}, {14, 4}, {20, 5}, {26, 3}, {36, 10}})
        own(kind, quality, true);
    for (int slot = 1; slot <= EquipManager::slots; ++slot)
        SettingMng::Set(settings::equipSlotLevel(slot), 13 - slot);
    for (int kind = 1; kind <= 36; ++kind) own(kind, 1 + kind * 5 % 9);
    openPage(40);
}
