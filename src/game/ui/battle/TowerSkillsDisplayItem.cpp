#include "game/ui/battle/TowerSkillsDisplayItem.h"

#include "game/battle/GameCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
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
    if (!tower) {
        const skillLooks::Skill tea = skillLooks::skill(skillId);
        return show({.name = tea.name,
                     .effect = tea.effect,
                     .icon = AssetMng::LoadIcon(tables.ItemTable(items::tea)->Icon, icons::item),
                     .quality = tea.quality});
    }
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    show({.name = row->Name,
          .effect = skillLooks::towerEffect(*row),
          .icon = AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(*tower), icons::smallTower),
          .quality = row->Id == tower->Id ? newTower : improvement,
          .rank = tower->Name,
          .isNew = !battle || !battle->dic_towerSkillTimes.contains(skillId),
          .elements = {tower->DamageType}});
}

void TowerSkillsDisplayItem::tellChosen() {
    fire(events::towerSkillChosen, m_SkillId);
    if (GameCtrl::Instance && GameCtrl::Instance->GuideMode) fire(events::guideTowerSkillChosen);
}
