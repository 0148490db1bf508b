/*
 * Shows what a stage holds and sends the player into it. init() notes the stage and sets the price
 * and the sweep button; Refresh(), which is tied to the save, fills in the rest from the stage
 * table and sets up the chests. RefreshReward() lists the contents of one chest, chosen by
 * Refresh() or by a touch. PlayGame() takes the stamina and sets out.
 */
#include "game/ui/city/LevelDescriptionPanelCtrl.h"

#include "engine/base/lists.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/events/city.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tips/stages.h"
#include "game/core/names/tips/story.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/parts/RecvLockState.h"
#include "game/rules/stages.h"
#include "game/ui/city/LevelAwardItemCtrl.h"
#include "game/ui/city/stageFacts.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/growth/ResistanceView.h"

COMPONENT(LevelDescriptionPanelCtrl);
PANEL(panels::stageInfo, &LevelDescriptionPanelCtrl::init);

namespace {
// A line that is only there when it has something to say, with the ground that it stands on.
void showLine(Text& line, const std::string& words) {
    line.object().parent()->setActive(!words.empty());
    line.setText(words);
}
}  // namespace

void LevelDescriptionPanelCtrl::onCreated() {
    btnClearLevel->onClick([this] { open(panels::sweep, m_Stage); });
    imgMachIcon->find<Button>()->onClick([this] { explainRule(); });
}

void LevelDescriptionPanelCtrl::onStarted() {
    redrawWithSave(*this, &LevelDescriptionPanelCtrl::Refresh);
    // The other half of the click callback that Refresh() gives to each chest: that one stops the
    // touches, and this event from the box lets them through again. Without it the panel would
    // stay deaf after the first chest.
    listen(events::stageChestShown, [this] { cg->setCatchesTouches(true); });
    listen(events::stageChestTouched, [this](int chest) { RefreshReward(chest); });
}

void LevelDescriptionPanelCtrl::init(int stage) {
    m_Stage = stage;
    const bool isTooDear = ItemMng::ItemCount(items::stamina) < Config::PowerCost;
    btnPlayerGame->offer(
        Config::Testing && isTooDear ? Price::free() : Price::things(items::stamina, Config::PowerCost),
        [this] { PlayGame(); });
    // Only the stage that was won last on the road can be swept; errands and earlier stages do not
    // get the button.
    const bool isLastVictory =
        !errands::isBesideRoad(stage) && stage == SettingMng::Get(settings::highestStage);
    btnClearLevel->object().setActive(isLastVictory);
}

void LevelDescriptionPanelCtrl::Refresh() {
    const StageTable* const stage = ExcelDB::Instance().StageTable(m_Stage);
    if (!stage) return;
    levelName->setText(stages::name(*stage) + ". " + std::string(stage->Name));
    showLine(*stageAttr,
             stage->EnemyResistance.empty() ? "" : LocalLanguage::GetTipsFormat(tips::resistances, ""));
    resistance->Init(stage->EnemyResistance);
    // Preload goes before the region: with Map 3 and no Preload the picture is "lands/view-3".
    const std::string place = stage->Preload.empty() ? std::to_string(stage->Map) : stage->Preload;
    view->setPicture(Assets::get<Picture>("lands/view-" + place));
    // Compares places on the road, not Ids. With 12 as the highest order won, stage 12 no longer
    // names what it unlocks, while stage 13 still does.
    const bool isWon = SettingMng::Get(settings::highestStageOrder) >= stage->Order;
    const std::string unlocks = isWon ? "" : stageFacts::unlocksOf(*stage);
    showLine(*unlockDes, unlocks.empty() ? "" : LocalLanguage::GetTipsFormat(tips::unlocks, unlocks));
    showLine(*machText, stage->MadRule > 0 ? LocalLanguage::GetTips(tips::stageRule(stage->MadRule)) : "");
    if (stage->MadRule > 0)
        imgMachIcon->setPicture(AssetMng::LoadIcon("0" + std::to_string(stage->MadRule), icons::trap));
    showBoss(*stage);

    const bool isErrand = errands::isBesideRoad(m_Stage);
    showLine(*story, isErrand ? LocalLanguage::GetTips(::tips::errandStory(m_Stage)) : "");
    int shown = stageFacts::victoryChest;  // or the last one that is still to be had
    for (int chest = 0; chest < static_cast<int>(boxes.size()); ++chest) {
        LevelAwardItemCtrl& box = *boxes[chest];
        box.object().setActive(!isErrand || chest == stageFacts::victoryChest);
        box.init(m_Stage, chest, [this] { cg->setCatchesTouches(false); });
        // Later chests overwrite earlier ones: if only chest 2 is taken, shown ends at 1. If all
        // are taken it stays at victoryChest, and RefreshReward() lists what the stage pays
        // anyway. An errand keeps victoryChest too, its only visible chest.
        if (!isErrand && SettingMng::GetStageReward(m_Stage, chest) != stageFacts::rewardTaken) shown = chest;
    }
    // Comes after the loop, which has hidden the other chests, so the one that is left can move to
    // its new place.
    if (isErrand) showOneChest();
    RefreshReward(shown);
}

// Beside the road only the victory counts. Its chest stands next to what is in it.
void LevelDescriptionPanelCtrl::showOneChest() {
    way->setActive(false);
    chests->setHeight(164.0f);
    boxes[stageFacts::victoryChest]->object().setLocalPosition({-196.0f, 0.0f});
    prize->setSize({364.0f, 124.0f});
    prize->setAnchoredPosition({88.0f, 0.0f});
}

void LevelDescriptionPanelCtrl::showBoss(const StageTable& stage) {
    const EnemyTable* const boss = stages::bossOf(stage);
    // The parent goes as well, so that no empty frame is left on a stage without a boss.
    bossIcon->object().parent()->setActive(boss);
    if (!boss) return;
    bossIcon->setPicture(AssetMng::LoadIcon(std::to_string(boss->Id), icons::stageBoss));
    bossName->setText(boss->Name);
}

void LevelDescriptionPanelCtrl::RefreshReward(int chest) {
    const StageTable* const stage = ExcelDB::Instance().StageTable(m_Stage);
    if (!stage) return;
    const bool isTaken = SettingMng::GetStageReward(m_Stage, chest) == stageFacts::rewardTaken;
    const std::string inside = isTaken ? stageFacts::payOf(*stage) : stageFacts::rewardOf(*stage, chest);
    // The pieces are views into inside, which therefore has to live until the last slot is filled.
    const std::vector<std::string_view> rewards = split(inside, ',');
    for (std::size_t i = 0; i < award.size(); ++i) {
        // There are three slots. Two rewards fill the first two and hide the third; a fourth
        // reward would not be shown.
        award[i]->object().setActive(i < rewards.size());
        if (i < rewards.size()) award[i]->InitWithString(rewards[i]);
    }
    // At most one chest is marked as the source of the list. Once the chosen one is taken, the
    // list shows the pay of the stage and no chest is marked.
    for (std::size_t i = 0; i < boxes.size(); ++i)
        boxes[i]->setShown(!isTaken && static_cast<int>(i) == chest);
    if (isTaken) return tips->setText(LocalLanguage::GetTips(tips::paidAgain));
    tips->setText(
        chest == stageFacts::victoryChest
            ? LocalLanguage::GetTips(tips::rewardAtVictory)
            : LocalLanguage::GetTipsFormat(tips::rewardAfter, stageFacts::minutesFor(*stage, chest)));
}

void LevelDescriptionPanelCtrl::explainRule() const {
    const StageTable* const stage = ExcelDB::Instance().StageTable(m_Stage);
    if (stage && stage->MadRule > 0) open(panels::stageRule, stage->MadRule);
}

void LevelDescriptionPanelCtrl::PlayGame() {
    if (hasStarted) return;  // a second tap comes before the scene has changed
    hasStarted = true;
    // hasStarted is set before this and never cleared, so one panel takes the stamina and sets out
    // once at most.
    ItemMng::AddItem(items::stamina, -Config::PowerCost, sources::stage, true);
    Fight::at(m_Stage).setOut();
}
