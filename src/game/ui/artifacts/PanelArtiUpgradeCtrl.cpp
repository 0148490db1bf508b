/*
 * Shows one artifact and lets the player raise it by several levels at once. redraw() runs with
 * the save, and RefreshLvs() rebuilds the strip of levels when the artifact's own level has
 * changed. The cell in the middle of the strip sets targetLv through events::cellCentred, and
 * RefreshInfo() then works out the rows, price and gains for it. OnUpgrade() asks ArtiManager for
 * the difference between targetLv and the present level.
 */
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/colours.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/names/tips/buttons.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEntries.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/artifacts/ArtiEntryView.h"
#include "game/ui/artifacts/ArtiItemCtrl.h"
#include "game/ui/artifacts/CenterScrollView.h"
#include "game/ui/artifacts/levelRows.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/UpgradeView.h"

// One artifact gets better: by a level, or by as many as the player chooses on the strip.
class PanelArtiUpgradeCtrl : public Component {
public:
    FIELDS(title, curArtiItem, entries, entry, strip, centerView, numScroll, number, upgrade, willGetTxt,
           btnUpgrade, upgradeBtnTxt)
    void Init(int seq);

private:
    void onCreated() override;
    void redraw();
    void RefreshLvs(const SaveArtiTable& artifact);
    void RefreshInfo();
    void OnUpgrade();
    const SaveArtiTable* artifact() const { return ExcelDB::Instance().SaveArtiTable(m_Seq); }

    int m_Seq = 0;
    // -1 is no level yet, so the first redraw() builds the strip.
    int shownLv = -1, targetLv = 0;

    Text* title = nullptr;
    ArtiItemCtrl* curArtiItem = nullptr;
    Object* entries = nullptr;
    const Template* entry = nullptr;
    Object* strip = nullptr;  // of levels
    CenterScrollView* centerView = nullptr;
    Object* numScroll = nullptr;  // what it shows
    const Template* number = nullptr;
    UpgradeView* upgrade = nullptr;
    Text* willGetTxt = nullptr;
    Button* btnUpgrade = nullptr;
    Text* upgradeBtnTxt = nullptr;
};
COMPONENT(PanelArtiUpgradeCtrl);
PANEL(panels::artifactUpgrade, &PanelArtiUpgradeCtrl::Init);

namespace {
// What the further entries gain on the way there: a third one comes first.
std::string gainsOf(const SaveArtiTable& artifact, int targetLv) {
    const std::size_t count = furtherEntries(artifact.SubEntry).size();
    const int steps = ArtiManager::stepsBetween(artifact.SLevel, targetLv);
    if (count == 0 || steps <= 0) return "";
    // With no room for another entry, every step is a gain in levels.
    if (count >= mostFurtherEntries) return LocalLanguage::GetTipsFormat(tips::gainsLevels, steps);
    const std::string one = LocalLanguage::GetTips(tips::gainsEntry);
    if (steps == 1) return one;
    // The first step brings the new entry and the others raise levels: with room left, 3 steps
    // read as one entry and 2 gains.
    return LocalLanguage::GetTipsFormat(tips::andAlso, one,
                                        LocalLanguage::GetTipsFormat(tips::gainsLevels, steps - 1));
}
}  // namespace

void PanelArtiUpgradeCtrl::onCreated() {
    btnUpgrade->onClick([this] { OnUpgrade(); });
    listen(events::cellCentred, [this](Object* cell) {
        // RefreshInfo() dereferences the artifact without asking.
        if (!artifact()) return;
        // The first cell stands for the next level: at level 4 the third cell, index 2, aims at 4
        // + 1 + 2 = 7.
        targetLv = shownLv + 1 + cell->siblingIndex();
        RefreshInfo();
    });
}

void PanelArtiUpgradeCtrl::Init(int seq) {
    m_Seq = seq;
    redrawWithSave(*this, &PanelArtiUpgradeCtrl::redraw);
}

void PanelArtiUpgradeCtrl::redraw() {
    const SaveArtiTable* const shown = artifact();
    const ArtifactTable* const kind = shown ? ExcelDB::Instance().ArtifactTable(shown->ArtiId) : nullptr;
    if (!kind) return;
    title->setText(kind->Name);
    curArtiItem->Init(*shown);
    showCopies<ArtiEntryView>(*entries, *entry, furtherEntries(shown->SubEntry),
                              [](ArtiEntryView& one, const ArtifactEntry& facts) { one.show(facts); });
    // Rebuilding would put the strip back to its first level, so a redraw for another change in
    // the save leaves the player's target alone.
    if (shownLv != shown->SLevel) RefreshLvs(*shown);
    RefreshInfo();
}

void PanelArtiUpgradeCtrl::RefreshLvs(const SaveArtiTable& shown) {
    shownLv = shown.SLevel;
    targetLv = shownLv + 1;
    std::vector<int> levels;
    for (int level = shownLv + 1; level <= ArtiManager::levelCap(shown); ++level) levels.push_back(level);
    strip->setActive(!levels.empty());
    showCopies<Button>(*numScroll, *number, levels, [this](Button& one, int level) {
        one.object().findInChildren<Text>()->setText("+" + std::to_string(level));
        one.onClick([this, &one] { centerView->glideTo(one.object()); });
    });
    // Centring the first cell fires the event, whose listener needs shownLv as set above. At the
    // cap there are no cells, and the strip is hidden.
    if (!levels.empty()) centerView->Init();
}

void PanelArtiUpgradeCtrl::RefreshInfo() {
    const SaveArtiTable& shown = *artifact();
    const bool isMax = shown.SLevel >= ArtiManager::levelCap(shown);
    const std::string price = std::to_string(ArtiManager::upgradePrice(shown, targetLv - shown.SLevel));
    // Gold and polish are asked for in equal amounts, as pairs of item and count with a comma
    // between: a price of 300 stands in both.
    const std::string cost =
        std::to_string(items::gold) + "|" + price + "," + std::to_string(items::artifactPolish) + "|" + price;
    upgrade->show(levelRows(shown, shown.SLevel, isMax ? -1 : targetLv), isMax ? "" : cost);
    // At the cap the button only closes the panel, see OnUpgrade(), so it is not greyed for want
    // of means.
    btnUpgrade->setGrey(!isMax && !ItemMng::canPay(cost));  // a tap says what is short
    const std::string gains = gainsOf(shown, targetLv);
    willGetTxt->object().setActive(!gains.empty());
    willGetTxt->setText(gains);
    if (isMax) upgradeBtnTxt->setText(LocalLanguage::GetTips(tips::confirm));
}

void PanelArtiUpgradeCtrl::OnUpgrade() {
    const SaveArtiTable* const shown = artifact();
    if (!shown || shown->SLevel >= ArtiManager::levelCap(*shown)) return GameMng::GoBack(*this);
    // Levels to add, not the level to reach: from 4 to 7 it is 3.
    ArtiManager::EntryUpgrade(m_Seq, targetLv - shown->SLevel);
}
