/*
 * Turns the id of a tower plan into the face of a card. A plan either brings a tower or improves
 * one, and both are read from the same row together with the tower it belongs to. An id without
 * such a tower is shown as tea. The battle only tells whether the plan was taken before, so a card
 * can be made without one.
 */
#include "game/ui/battle/TowerSkillsDisplayItem.h"

#include "game/battle/GameCtrl.h"
#include "game/battle/cards/heldCards.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/icons.h"
#include "game/core/names/pickups.h"
#include "game/ui/battle/skillLooks.h"

COMPONENT(TowerSkillsDisplayItem);

namespace {
constexpr int newTower = 4, improvement = 3;  // qualities
}

void TowerSkillsDisplayItem::init(int skillId, bool isScroll, bool isChallenge) {
    setUp(skillId, isScroll, isChallenge);
    ExcelDB& tables = ExcelDB::Instance();
    const TowerSkillTable* const row = tables.TowerSkillTable(skillId);
    const TowerInfoTable* const tower = row ? tables.TowerInfoTable(row->AdditionId) : nullptr;
    // Covers a missing row as well as a row whose tower is not found; below this both pointers can
    // be used freely.
    if (!tower) {
        const skillLooks::Skill tea = skillLooks::skill(skillId);
        return show({.name = tea.name,
                     .effect = tea.effect,
                     .peek = "habit",
                     .hasWren = true,
                     .subject = AssetMng::LoadItemIcon(items::tea),
                     .icon = AssetMng::LoadItemIcon(items::tea),
                     .quality = tea.quality});
    }
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const Picture* const look = AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(*tower), icons::smallTower);
    // Only whether there is an entry matters for isNew, not the count in it. Without a battle each
    // plan is new.
    const int* const taken = battle ? battle->side().dic_towerSkillTimes.find(skillId) : nullptr;
    const int attribute = skillLooks::changedAttribute(*row);
    // A plan with the id of its own tower brings that tower: id 4 for tower 4 does, id 41 for
    // tower 4 improves it.
    const bool isNewTower = row->Id == tower->Id;
    const Picture* const change =
        isNewTower ? nullptr : AssetMng::LoadIcon(std::to_string(attribute), icons::change);
    // Only an improvement names its tower separately. It leaves use at 0 unless the row has More
    // above 0, and counts as hurting only if it changes attackForNow.
    show({.name = row->Name,
          .effect = skillLooks::towerEffect(*row),
          .peek = (isNewTower ? "tower-" : "change-") + std::to_string(tower->Id),
          .subject = look,
          .deed = change,
          .icon = isNewTower ? look : change,
          .quality = isNewTower ? newTower : improvement,
          .tower = isNewTower ? "" : std::string(tower->Name),
          .isNew = !taken,
          .wasHeld = heldCards::hasPlan(skillId),
          .elements = {tower->DamageType},
          .use = isNewTower || row->More > 0 ? tower->GoodFor : 0,
          .hurts = isNewTower || attribute == attributes::attackForNow});
}

void TowerSkillsDisplayItem::tellChosen() {
    fire(events::towerSkillChosen, m_SkillId);
    // The guide hears of it in addition, after the usual event.
    if (GameCtrl::Instance && GameCtrl::Instance->newGuideMode) fire(events::guideTowerSkillChosen);
}
