/*
 * Sets up the hero's page and the panels around it for the stops of a tour. Each stop writes what
 * it needs straight into the save and settings, then opens a panel or presses a button by its
 * name. Many stops build on what earlier ones have left, such as an open panel or pieces in the
 * bag, so their order matters. The helpers give pieces, open the page and choose pieces for a
 * fusion.
 */
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/patterns.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/progress.h"
#include "game/core/tour/Tour.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/UserData.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int neighbour = 9, hat = 2;

void openPage(int wonOrder) {
    GameMng::ClearPanels();
    // The progress is written before the press, so that the page already opens with it.
    SettingMng::Set(settings::highestStageOrder, wonOrder);
    Tour::press("btnRole");
}

int own(int kind, int quality, bool isWorn = false) {
    const SaveEquipTable piece = EquipManager::CreateEquip(kind, quality);
    EquipManager::AddEquip(piece, 0);
    // The slot comes from the kind's own row, which is read unchecked, so a kind that is to be
    // worn must be in the table.
    if (isWorn) EquipManager::ChangeRoleEquip(ExcelDB::Instance().EquipTable(kind)->Type, piece.Id);
    return piece.Id;
}

// The first ones of the list that are not chosen yet.
void pickForFusion(int count) {
    for (int i = 0; i < count; ++i) {
        // The world runs on for a moment before each choice, so that the last click can take
        // effect, and the cells are then looked up anew. Otherwise the same piece might be clicked
        // again, which could undo the choice.
        World::current().run(0.1f);
        for (Object* cell : GameMng::GetPanel(panels::equipMerge)
                                ->descendant("package")
                                ->descendant("Content")
                                ->children()) {
            if (const Object* const tick = cell->child("Ticked"); tick && tick->isActive()) continue;
            cell->find<Button>()->click();
            break;
        }
    }
}
}  // namespace

// A newcomer has three things, one of them on.
TOUR_STOP("wren-first", 200, 1.5f) {
    // The places are emptied along with the bag, or they would still hold the ids of pieces that
    // are gone.
    ExcelDB::Instance().SaveEquipTable().clear();
    for (int slot = 1; slot <= EquipManager::slots; ++slot) EquipManager::ChangeRoleEquip(slot, 0);
    own(1, 1, true);
    own(14, 2);
    own(26, 1);
    openPage(1);
}
TOUR_STOP("wren-first-better", 200, 1.5f) {
    SettingMng::Set(settings::equipGuided, 0);
    open(panels::equip, SettingMng::Get(settings::lastEquip), 0, 0);
}
TOUR_STOP("wren", 201, 1.5f) {
    // One piece for each of the six slots, as every six kinds in a row belong to one slot.
    for (const auto& [kind, quality] : {std::pair(2, 7), {7, 6}, {14, 4}, {20, 5}, {26, 3}, {36, 10}})
        own(kind, quality, true);
    for (int slot = 1; slot <= EquipManager::slots; ++slot)
        SettingMng::Set(settings::equipSlotLevel(slot), 13 - slot);
    // The qualities are spread over 1 to 9: kind 1 gets 1 + 5 = 6, kind 2 gets 1 + 10 % 9 = 2, and
    // kind 9 gets 1. Any nine kinds in a row show all nine.
    for (int kind = 1; kind <= 36; ++kind) own(kind, 1 + kind * 5 % 9);
    openPage(40);
}
TOUR_STOP("wren-finger", 202) {
    SettingMng::Set(settings::equipGuided, 0);
    open(panels::equip, own(6, 9), 0, 0);
}
// Goes on from the stop before: only the finger's panel is closed here, and nothing new is opened.
TOUR_STOP("wren-better", 202) { GameMng::GoBack(panels::finger); }
TOUR_STOP("wren-worn", 203) {
    GameMng::ClearPanels();
    for (const int item : {items::gold, items::hatPattern}) ItemMng::SetItem(item, 30'000, false);
    Tour::press("slot2");
}
TOUR_STOP("wren-hats", 203) { GameMng::ClearPanels(); }
// The same kind of hat as the one put on above with quality 6, but of quality 1, so that the two
// can be compared.
TOUR_STOP("wren-worse", 203) { open(panels::equip, own(7, 1), 0, 0); }
// Somebody else's, with her gems.
TOUR_STOP("wren-others", 228) {
    UserDataStruct& other = Player::part<UserDataStruct>(neighbour);
    // A piece with id 1, kind 8 and quality 5, written into the other player's part and not
    // through own, which serves the player himself.
    other.saveEquipTable.Insert({1, 8, 5, 0});
    for (int socket = 1; socket <= 3; ++socket) {
        other.saveGemTable.Insert({socket, 10 + socket, 1 + socket, hat, 0});
        // The key joins slot and socket: for the hat, slot 2, the sockets 1 to 3 give 21, 22 and
        // 23.
        other.saveRole1Table.Insert({10 * hat + socket, socket});
    }
    GameMng::ClearPanels();
    open(panels::equip, 1, neighbour, 0);
}
TOUR_STOP("wren-others-empty", 229) {
    GameMng::ClearPanels();
    // With 0 there is no piece to tell the slot from, so the slot is given as well.
    open(panels::equip, 0, neighbour, hat);
}
TOUR_STOP("wren-fuses", 204) {
    GameMng::ClearPanels();
    // Three equal pieces make sure that there is enough for one fusion, which the next two stops
    // fill with two choices and then one.
    for (int i = 0; i < 3; ++i) own(14, 3);
    Tour::press("btnFusion");
}
TOUR_STOP("wren-fuses-coats", 205) { pickForFusion(2); }
TOUR_STOP("wren-fused", 206, 2.6f) {
    pickForFusion(1);
    Tour::press("btnDoFusion");
}
TOUR_STOP("wren-preview", 207) {
    GameMng::ClearPanels();
    open(panels::buyEquip, 18, 4, 950, {});
}
TOUR_STOP("wren-wish", 208) {
    GameMng::ClearPanels();
    // More than one box is needed here, as the panel hides the control for the number otherwise.
    ItemMng::SetItem(items::chosenEquipBox, 3, false);
    open(panels::chooseEquip);
}
TOUR_STOP("wren-parcel", 209) {
    GameMng::ClearPanels();
    open(panels::limitedDrawPreview, 1);
}
TOUR_STOP("wren-advice", 210) {
    GameMng::ClearPanels();
    open(panels::skillAdvice);
}
TOUR_STOP("wren-advice-skills", 210) {
    // Needs the panel that the stop before has opened. The second toggle, at index 1, stands for
    // the hero's own skills.
    GameMng::GetPanel(panels::skillAdvice)->findAllInChildren<Toggle>()[1]->setOn(true);
}
