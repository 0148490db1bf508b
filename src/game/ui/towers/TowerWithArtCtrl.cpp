/*
 * Runs the page of one tower type at a time. towerId says which, and Refresh draws the page from
 * it. Cells send towerTouched, the arrows call turn, and both end in init, which tells the cells
 * by towerTurnedTo and redraws. Buying a level and filling all places change the save first and
 * then call Refresh, so that their animations play on the new state.
 */
#include <algorithm>
#include <array>

#include "engine/animation/Animator.h"
#include "engine/base/numbers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/artifactChoice.h"
#include "game/battle/towers/towerFigures.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/RedDot.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/city.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/towers.h"
#include "game/core/parts/FigureStand.h"
#include "game/core/tour/marks.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/AttrRow.h"
#include "game/ui/parts/moves.h"
#include "game/ui/towers/TowerScrollCtrl.h"
#include "game/ui/towers/TowerValueView.h"
#include "game/ui/towers/strengthRows.h"

// Everything about one type of tower. The player turns to the others by their cells or with two arrows, and
// raises each for gold.
class TowerWithArtCtrl : public Component {
public:
    FIELDS(stand, towerName, btnTowerArrow, equipBg, btnFill, towers, towerCell, desText, btnMore, btnTips,
           info, changes, values, LockPanel, unlockText, btnUpgrade, maxLvText, bigLevel)
    void init(int id);

private:
    void onCreated() override {
        // Listening starts at creation, before onStarted, so that a touch before then can already
        // set towerId.
        listen(events::towerTouched, [this](int id) { init(id); });
    }
    void onStarted() override;
    void turn(int steps);
    void Refresh();
    void RefreshTowerPrefab();
    void RefreshTowerEquip();
    void OnClickArti(int part);
    void fillAll();
    void showValues(const TowerInfoTable& tower);
    void showBigLevel(const TowerInfoTable& tower);
    void UpgradeTower();

    std::vector<int> towerlst;  // all types, in their order
    int towerId = 0;
    // The look now on the stand. RefreshTowerPrefab compares with it.
    std::string shownLook;

    FigureStand* stand = nullptr;
    Text* towerName = nullptr;
    std::array<Button*, 2> btnTowerArrow{};
    std::array<Button*, artifactParts> equipBg{};
    Button* btnFill = nullptr;  // all towers, with what lies in the bag
    Object* towers = nullptr;
    const Template* towerCell = nullptr;
    Text* desText = nullptr;
    Button* btnMore = nullptr;
    Button* btnTips = nullptr;
    Object* info = nullptr;
    std::array<AttrRow*, 2> changes{};
    // Together with the two of changes they take up all eight facts.
    std::array<TowerValueView*, 6> values{};
    Object* LockPanel = nullptr;
    Text* unlockText = nullptr;
    PriceButton* btnUpgrade = nullptr;
    Text* maxLvText = nullptr;
    Text* bigLevel = nullptr;
};
COMPONENT(TowerWithArtCtrl);

namespace {
constexpr float figureSize = 165.0f;  // of a unit, in pixels

// Sorts pointers, as the rows belong to the table and stay in place there.
std::vector<int> allInOrder() {
    std::vector<const TowerInfoTable*> rows;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) rows.push_back(&tower);
    std::ranges::sort(rows, {}, &TowerInfoTable::Order);
    std::vector<int> ids;
    for (const TowerInfoTable* tower : rows) ids.push_back(tower->Id);
    return ids;
}
}  // namespace

void TowerWithArtCtrl::onStarted() {
    towerlst = allInOrder();
    btnTowerArrow[0]->onClick([this] { turn(-1); });
    btnTowerArrow[1]->onClick([this] { turn(1); });
    for (int part = 1; part <= artifactParts; ++part)
        equipBg[part - 1]->onClick([this, part] { OnClickArti(part); });
    btnFill->onClick([this] { fillAll(); });
    btnMore->onClick([] { open(panels::artifactBoxes); });
    btnTips->onClick([] { open(panels::towerAttributes); });
    // An id that init stored earlier is kept; otherwise the first tower is shown.
    if (towerId == 0) towerId = towerlst.front();
    // The cells get their first mark here, so towerId has to be settled by now.
    showCopies<TowerScrollCtrl>(*towers, *towerCell, towerlst, [this](TowerScrollCtrl& one, int id) {
        one.object().setName("TowerScroll-" + std::to_string(id));
        one.Init(id, id == towerId);
    });
    redrawWithSave(*this, &TowerWithArtCtrl::Refresh);
}

void TowerWithArtCtrl::init(int id) {
    towerId = id;
    if (towerlst.empty())
        return;  // somebody was sent here before the page had been seen: it starts with that one
    fire(events::towerTurnedTo, towerId);
    Refresh();
}

void TowerWithArtCtrl::turn(int steps) {
    const auto shown = std::ranges::find(towerlst, towerId) - towerlst.begin();
    // Stops at both ends: with three towers, one step on from index 2 stays at 2, and one step
    // back from index 0 stays at 0.
    init(towerlst[std::clamp<std::ptrdiff_t>(shown + steps, 0, std::ssize(towerlst) - 1)]);
}

void TowerWithArtCtrl::Refresh() {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerId);
    if (!tower) return;
    TowerMng::beginAtBaseLevels();
    RefreshTowerPrefab();
    const bool isOpen = TowerMng::GetIsTowerUnlock(towerId);
    // Empty when nothing stands in the way. For a locked tower the text goes to the lock panel,
    // for an open one it takes the place of the upgrade button.
    const std::string trouble = TowerMng::whatHoldsBack(*tower);
    towerName->setText(isOpen ? LocalLanguage::GetTipsFormat(
                                    tips::together, std::string(tower->Name),
                                    LocalLanguage::GetTipsFormat(tips::levelNow, TowerMng::GetLevel(towerId)))
                              : std::string(tower->Name));
    desText->setText(tower->Des);
    btnTowerArrow[0]->object().setActive(towerId != towerlst.front());
    btnTowerArrow[1]->object().setActive(towerId != towerlst.back());
    info->setActive(isOpen);
    LockPanel->setActive(!isOpen);
    unlockText->setText(trouble);
    // Must come before showBigLevel, which asks whether this button is active.
    btnUpgrade->object().setActive(trouble.empty());
    maxLvText->setText(isOpen ? trouble : "");
    if (isOpen) showValues(*tower);
    showBigLevel(*tower);
    RefreshTowerEquip();
}

// Places are there as soon as the player can have something for them.
void TowerWithArtCtrl::RefreshTowerEquip() {
    const bool hasBoxes = UnlockFuncMng::isOpen(UnlockFuncIdx::ArtiGift);
    // Artifacts already owned keep the places visible even while the boxes are closed.
    const bool areThere = hasBoxes || !ExcelDB::Instance().SaveArtiTable().isEmpty();
    btnMore->object().setActive(hasBoxes);
    btnFill->object().setActive(areThere && artifactChoice::isAnyWaiting());
    for (int part = 1; part <= artifactParts; ++part) {
        Object& place = equipBg[part - 1]->object();
        Object& worn = *place.child("cell");
        const SaveArtiTable* const artifact = artifactIn(towerId, part);
        place.setActive(areThere && TowerMng::GetIsTowerUnlock(towerId));
        worn.setActive(artifact);
        if (artifact) worn.find<AwardItemView>()->InitArtiItem(*artifact);
        if (artifact) worn.find<AwardItemView>()->onTap([this, part] { OnClickArti(part); });
        const bool canImprove = RedDot::isOn(redDots::artifactPart(part), towerId);
        // One sign from RedDot, two marks: Ready for an empty place that could be filled, Better
        // for a worn artifact that could be improved on.
        showMark(place, Mark::Ready, !artifact && canImprove);
        showMark(place, Mark::Better, artifact && canImprove);
    }
}

// An empty place is filled from the bag. When other towers wear all that would fit, more is to be had in
// boxes, once there are any.
void TowerWithArtCtrl::OnClickArti(int part) {
    // Belongs is 0 for an artifact that no tower wears.
    const bool isAnyFree = std::ranges::any_of(ArtiManager::GetArtiList({}, part),
                                               [](const SaveArtiTable* one) { return one->Belongs == 0; });
    // The boxes open only if the place is empty, nothing for this part lies free and the boxes are
    // unlocked. Otherwise the artifacts for this part open, even when none of them is free.
    const bool needsMore = !isAnyFree && !artifactIn(towerId, part);
    if (needsMore && UnlockFuncMng::isOpen(UnlockFuncIdx::ArtiGift)) return open(panels::artifactBoxes);
    open(panels::artifacts, towerId, part);
}

void TowerWithArtCtrl::fillAll() {
    // Taken before fitAll changes the save, to tell afterwards which places got something else.
    const FittedArtifacts before = artifactsOf(ExcelDB::ownSave(), towerId);
    artifactChoice::fitAll();
    SoundManager::Instance().PlaySound(sounds::ring);
    Refresh();
    const FittedArtifacts after = artifactsOf(ExcelDB::ownSave(), towerId);
    for (int i = 0; i < artifactParts; ++i) {
        // Refresh has switched on the cells newly filled, so the animation has something to show.
        if (after[i] != before[i]) moves::upgraded(*equipBg[i]->object().child("cell"));
    }
}

void TowerWithArtCtrl::RefreshTowerPrefab() {
    const std::string look = TowerMng::GetTowerLook(towerId);
    // Refresh also runs when only the level or an artifact has changed; the figure already
    // standing then stays as it is.
    if (look == shownLook) return;
    shownLook = look;
    stand->show("Towers/" + look, figureSize);
}

void TowerWithArtCtrl::showValues(const TowerInfoTable& tower) {
    const int level = TowerMng::GetLevel(towerId);
    TowerMng::RefreshArtiAttr(towerId);
    const TowerFigures now = figuresOf(TowerMng::GetTowerAttr(towerId));
    // On the last level there is nothing to look ahead to, so next equals now.
    const TowerFigures next =
        level < tower.MaxLevel ? figuresOf(TowerMng::GetTowerAttr(towerId, 0, level + 1)) : now;
    showStrength(changes, level + 1, {now.attack.value, now.health.value},
                 {next.attack.value, next.health.value});
    const std::vector<TowerValueView::Facts> facts = factsOf(now);
    // The first two facts are attack and health, shown above in changes, so values[0] takes
    // facts[2].
    for (std::size_t i = 0; i < values.size(); ++i) values[i]->show(facts[i + changes.size()]);
    // Row 7 holds the price of going from 7 to 8.
    const TowerUpgradeTable* const price = ExcelDB::Instance().TowerUpgradeTable(level);
    if (price) btnUpgrade->offer(Price::things(items::gold, price->UpgradeCoin), [this] { UpgradeTower(); });
}

// Every tenth level is worth saving for.
void TowerWithArtCtrl::showBigLevel(const TowerInfoTable& tower) {
    // Whole division drops the last digit: level 23 gives 30, and level 30 gives 40, since the
    // step just reached no longer counts.
    const int level = TowerMng::GetLevel(towerId) / 10 * 10 + 10;
    const auto attackAt = [this](int one) {
        return figuresOf(TowerMng::GetTowerAttr(towerId, 0, one)).attack.value;
    };
    // With MaxLevel 35, level 31 would point to 40, so the hint is hidden.
    bigLevel->object().setActive(btnUpgrade->object().isSelfActive() && level <= tower.MaxLevel);
    if (!bigLevel->object().isSelfActive()) return;
    // The gain of the last step alone: attack 120 on level 29 and 150 on level 30 give 0.25, told
    // as 25.
    const float more = attackAt(level) / attackAt(level - 1) - 1.0f;
    bigLevel->setText(LocalLanguage::GetTipsFormat(tips::bigLevel, level, roundHalfEven(100.0f * more)));
}

void TowerWithArtCtrl::UpgradeTower() {
    // A purchase that fails changes nothing on the page and makes no sound.
    if (!TowerMng::BuyLevel(towerId)) return;
    SoundManager::Instance().PlaySound(sounds::upgraded);
    Refresh();
    // After Refresh, because that may have put up another figure, and the trigger has to reach the
    // one standing now.
    stand->object().findInChildren<Animator>()->trigger("grow");
}
