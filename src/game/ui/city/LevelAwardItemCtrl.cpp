/*
 * Turns what the save knows about one chest of a stage into the state, the contents and the
 * caption of its box. The panel calls init() at each redraw, and taking the chest writes the new
 * state back into the save.
 */
#include "game/ui/city/LevelAwardItemCtrl.h"

#include "engine/base/numbers.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/city.h"
#include "game/core/names/tips/stages.h"
#include "game/player/SettingMng.h"
#include "game/ui/city/stageFacts.h"
#include "game/ui/parts/offers/NormalBoxCtrl.h"

COMPONENT(LevelAwardItemCtrl);

void LevelAwardItemCtrl::init(int stage, int index, std::function<void()> clickCb) {
    m_Stage = stage;
    m_Index = index;
    m_clickCb = std::move(clickCb);
    Refresh();
}

void LevelAwardItemCtrl::setShown(bool isShown) { mark->setActive(isShown); }

void LevelAwardItemCtrl::Refresh() {
    const StageTable* const row = ExcelDB::Instance().StageTable(m_Stage);
    if (!row) return;
    const int earned = SettingMng::GetStageReward(m_Stage, m_Index);
    // Only rewardTaken is translated. Other saved values go to the box as they are, so they must
    // mean the same to NormalBoxCtrl.
    boxCtrl->init(
        earned == stageFacts::rewardTaken ? NormalBoxCtrl::Claimed : earned,
        stageFacts::rewardOf(*row, m_Index), [this] { GetAward(); }, m_clickCb,
        [] { fire(events::stageChestShown); });
    boxCtrl->SetMainBox(m_Index);
    timeTips->setText(
        m_Index == stageFacts::victoryChest
            ? LocalLanguage::GetTips(tips::chestAtVictory)
            : LocalLanguage::GetTipsFormat(tips::chestAfter, stageFacts::minutesFor(*row, m_Index)));
}

// Only sets the mark in the save; RefreshReward() in the panel reads it to tell taken chests from
// others.
void LevelAwardItemCtrl::GetAward() { SettingMng::SetStageReward(m_Stage, m_Index, stageFacts::rewardTaken); }
