/*
 * Shows the dragon's strength now and at the next level, and a row for each of his skills with the
 * price of its next level. Refresh draws everything from the save and the tables; the upgrades go
 * through DragonManager, and sound and movement follow only when it agrees. Each time the panel is
 * enabled, a routine also scrolls to the first skill that can rise. It finds the row by its index,
 * so rows and skillsByLevel must keep the same order.
 */
#include <algorithm>
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonManager.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/RedDot.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/items.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/tips/news.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/towers.h"
#include "game/core/parts/FigureStand.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/AttrRow.h"
#include "game/ui/parts/moves.h"
#include "game/ui/parts/rowLooks.h"
#include "game/ui/towers/DragonSkillItemCtrl.h"
#include "game/ui/towers/dragonSkills.h"
#include "game/ui/towers/strengthRows.h"

// What a dragon's skill does, and its next level for the price on the button.
class DragonSkillRow : public Component {
public:
    FIELDS(cell, title, words, btnRaise)
    void show(const DragonSkillInfoTable& skill);

private:
    DragonSkillItemCtrl* cell = nullptr;
    Text* title = nullptr;
    Text* words = nullptr;
    PriceButton* btnRaise = nullptr;
};
COMPONENT(DragonSkillRow);

void DragonSkillRow::show(const DragonSkillInfoTable& skill) {
    const bool isOpen = DragonManager::isOpen(skill);
    // Null for a locked skill as well as for one at its highest level; both then have no price and
    // no button.
    const DragonSkillTable* const next = isOpen ? DragonManager::nextLevel(skill) : nullptr;
    cell->init(skill.Id);
    find<Button>()->onClick([this] { cell->find<Button>()->click(); });  // all of it tells what comes next
    title->setText(skill.Name);
    const int level = SettingMng::Get(skill.LevelSet);
    // An open skill is told as a step from this level to the next one, a locked one by the level
    // that it needs.
    words->setText(isOpen ? whatItDoes(skill, level, level + 1)
                          : LocalLanguage::GetTipsFormat(tips::dragonSkillLocked, skill.UnlockLevel));
    const std::vector<rewards::Entry> price = rewards::read(next ? std::string_view(next->UpgradeCost) : "");
    btnRaise->object().setActive(!price.empty());
    // The look of a ready row needs a next level and enough to pay for it; an open skill without
    // either stays plain.
    setLook(*find<Image>(), !isOpen                                      ? RowLook::done
                            : next && ItemMng::canPay(next->UpgradeCost) ? RowLook::ready
                                                                         : RowLook::plain);
    // Below, the first entry of the price is read, so an empty one has to stop here.
    if (price.empty()) return;
    // The id is copied into the handler, which therefore doesn't hold on to the table row. The
    // price is the entry's thing and how many of it.
    btnRaise->offer(Price::things(price[0].number(0), price[0].number(1)), [this, id = skill.Id] {
        if (!DragonManager::DragonSkillUpgrade(id)) return;
        SoundManager::Instance().PlaySound(sounds::upgraded);
        moves::upgraded(cell->object());
    });
}

// Kettle: how strong he is, and what he can do.
class DragonPanelCtrl : public Component {
public:
    FIELDS(stand, stars, nameText, changes, roll, skills, skill, btnUpGrade, maxLevel)

private:
    // Runs at each showing of the panel, while onStarted binds the redraw.
    void onEnabled() override { start(showWhatCanRise()); }
    void onStarted() override;
    Routine showWhatCanRise();
    void Refresh();
    void Upgrade();

    FigureStand* stand = nullptr;
    Object* stars = nullptr;  // they fly when he has got something to wear
    Text* nameText = nullptr;
    // Attack first, then health, in the order that Refresh passes them.
    std::array<AttrRow*, 2> changes{};
    ScrollView* roll = nullptr;
    Object* skills = nullptr;
    const Template* skill = nullptr;
    PriceButton* btnUpGrade = nullptr;
    Text* maxLevel = nullptr;
};
COMPONENT(DragonPanelCtrl);

namespace {
constexpr float figureSize = 112.0f;  // of a unit, in pixels
}  // namespace

void DragonPanelCtrl::onStarted() {
    stand->show("Kettle", figureSize);
    redrawWithSave(*this, &DragonPanelCtrl::Refresh);
}

// Each trick keeps its place, or a tap would meet another one. The first that can be paid for comes into
// sight.
Routine DragonPanelCtrl::showWhatCanRise() {
    co_await nextFrame();  // the rows have their places
    const std::vector<const DragonSkillInfoTable*> all = skillsByLevel();
    // The first in skillsByLevel whose red dot is on; with none the list stays where it is.
    const auto ready = std::ranges::find_if(
        all, [](const DragonSkillInfoTable* one) { return RedDot::isOn(redDots::dragonSkill, one->Id); });
    if (ready == all.end()) co_return;
    const UiRect& row = *skills->child(static_cast<int>(ready - all.begin()))->find<UiRect>();
    // Only a row whose centre is out of sight moves the list, so one that is half visible may stay
    // as it is.
    if (!roll->viewport().contains(row.centre())) roll->showPart(row);
}

void DragonPanelCtrl::Refresh() {
    const int level = SettingMng::Get(settings::dragonLevel);
    // Null at the highest level. The strength to come is then the same as now, the price button
    // goes and the text for the highest level takes its place.
    const DragonUpgradeTable* const next = ExcelDB::Instance().DragonUpgradeTable(level + 1);
    const DragonAttr::Strength now = DragonAttr::Instance().GetDragonAtkHp();
    const DragonAttr::Strength then = next ? DragonAttr::Instance().GetDragonAtkHp(level + 1) : now;
    nameText->setText(LocalLanguage::GetTipsFormat(
        tips::together, LocalLanguage::GetTips(tips::featureName(UnlockFuncIdx::DragonHome)),
        LocalLanguage::GetTipsFormat(tips::levelNow, level)));
    showStrength(changes, level + 1, {static_cast<float>(now.attack), static_cast<float>(now.health)},
                 {static_cast<float>(then.attack), static_cast<float>(then.health)});
    // Must use skillsByLevel like showWhatCanRise, or that would scroll to a wrong row.
    showCopies<DragonSkillRow>(*skills, *skill, skillsByLevel(),
                               [](DragonSkillRow& row, const DragonSkillInfoTable* one) { row.show(*one); });
    btnUpGrade->object().setActive(next);
    maxLevel->object().setActive(!next);
    // The price is in the next level's row, so it may be read only when there is one.
    if (next) btnUpGrade->offer(Price::things(items::gold, next->UpgradeCoin), [this] { Upgrade(); });
}

void DragonPanelCtrl::Upgrade() {
    if (!DragonManager::DragonUpgrade()) return;
    SoundManager::Instance().PlaySound(sounds::upgraded);
    moves::squash(stand->object());
    // The level is read after the upgrade, so it is the one just reached. Were levelsForClothes
    // 10, reaching 20 would go on to the stars, while 21 would stop here.
    if (SettingMng::Get(settings::dragonLevel) % DragonManager::levelsForClothes != 0) return;
    SoundManager::Instance().PlaySound(sounds::rewardShows);
    // Switched off first, because they may still be active from the last time and would not start
    // anew.
    stars->setActive(false);
    stars->setActive(true);
}
