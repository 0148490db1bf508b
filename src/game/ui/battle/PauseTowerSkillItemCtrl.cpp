/*
 * One tower's entry on the pause screen: Init fills in name, icon and the lines for its
 * improvements, and a tap on the button hides or shows those lines.
 */
#include "game/ui/battle/PauseTowerSkillItemCtrl.h"

#include <fmt/format.h>

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/icons.h"
#include "game/ui/battle/skillLooks.h"

COMPONENT(PauseTowerSkillItemCtrl);

void PauseTowerSkillItemCtrl::onCreated() {
    btn->onClick([this] {
        lines->setActive(!lines->isSelfActive());
        // Read after the switch: the sign is upright while the lines show and flipped while they
        // are hidden.
        tranSign->setScale({1.0f, lines->isSelfActive() ? 1.0f : -1.0f});
    });
}

void PauseTowerSkillItemCtrl::Init(int towerId, const Taken& cards) {
    int improvements = -1;  // the first card has built it
    for (const auto& [card, times] : cards) {
        // Cards taken 1, 2 and 1 times give -1 + 1 + 2 + 1 = 3, shown in brackets after the name.
        improvements += times;
        const TowerSkillTable* const row = ExcelDB::Instance().TowerSkillTable(card);
        // The card with the tower's own number gets no line; one without a table row gets none
        // either, but still counts.
        if (row && card != towerId)
            line->create(lines).find<Text>()->setText(skillLooks::towerEffect(*row, times));
    }
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerId);
    txtName->setText(fmt::format("{} ({})", tower ? std::string(tower->Name) : "", improvements));
    imgIcon->setPicture(AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(towerId), icons::smallTower));
}
