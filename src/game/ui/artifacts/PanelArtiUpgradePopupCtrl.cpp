/*
 * Fills the panel that shows how an artifact has changed, then plays its entrance. init() reads
 * the artifact as it is saved now and compares it with the level and the entry text that the
 * caller kept from before, so the upgrade has to be saved before the panel opens. show() then runs
 * as a routine and holds the buttons back until the ribbon has settled.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/sounds/growth.h"
#include "game/growth/artifactEntries.h"
#include "game/ui/artifacts/ArtiEntryView.h"
#include "game/ui/artifacts/ArtiItemCtrl.h"
#include "game/ui/artifacts/levelRows.h"
#include "game/ui/parts/copies.h"

// What has become of an artifact: its level, what it gives, and which further entries are new or have grown.
class PanelArtiUpgradePopupCtrl : public Component {
public:
    FIELDS(ribbon, title, curArtiItem, changes, change, entries, entry, buttons)
    void init(int seq, int levelBefore, std::string entriesBefore);

private:
    Routine show();

    Object* ribbon = nullptr;
    Text* title = nullptr;
    ArtiItemCtrl* curArtiItem = nullptr;
    Object* changes = nullptr;
    const Template* change = nullptr;
    Object* entries = nullptr;
    const Template* entry = nullptr;
    Object* buttons = nullptr;  // they come last
};
COMPONENT(PanelArtiUpgradePopupCtrl);
PANEL(panels::artifactUpgraded, &PanelArtiUpgradePopupCtrl::init);

void PanelArtiUpgradePopupCtrl::init(int seq, int levelBefore, std::string entriesBefore) {
    const SaveArtiTable* const artifact = ExcelDB::Instance().SaveArtiTable(seq);
    const ArtifactTable* const kind =
        artifact ? ExcelDB::Instance().ArtifactTable(artifact->ArtiId) : nullptr;
    // An unknown artifact, or one whose kind has no row, leaves the panel unfilled and silent.
    if (!kind) return;
    title->setText(kind->Name);
    curArtiItem->Init(*artifact);
    showCopies<AttrRow>(*changes, *change, levelRows(*artifact, levelBefore, artifact->SLevel),
                        [](AttrRow& row, const AttrRow::Facts& facts) { row.show(facts); });
    const std::vector<ArtifactEntry> before = furtherEntries(entriesBefore);
    std::size_t place = 0;
    showCopies<ArtiEntryView>(*entries, *entry, furtherEntries(artifact->SubEntry),
                              [&](ArtiEntryView& row, const ArtifactEntry& facts) {
                                  // Entries are matched by position: with two before and three
                                  // now, the third gets null, as nothing stood in its place.
                                  row.showChange(facts, place < before.size() ? &before[place] : nullptr);
                                  ++place;
                              });
    // The raw texts are compared, so a single grown value is enough to show the list.
    entries->setActive(artifact->SubEntry != entriesBefore);  // most levels change none of them
    SoundManager::Instance().PlaySound(sounds::upgraded);
    start(show());
}

Routine PanelArtiUpgradePopupCtrl::show() {
    buttons->setActive(false);
    // Real time keeps this at about 0.6 seconds even if the game's clock stands still.
    co_await tween(*ribbon).scaleTo(1.1f, 0.3f).scaleTo(1.0f, 0.3f).inRealTime();
    buttons->setActive(true);
}
