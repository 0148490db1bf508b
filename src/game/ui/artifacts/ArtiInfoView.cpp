/*
 * Shows one artifact in full: rank, main value, further entries, wearer and the progress of its
 * suit. The tower and part passed to show decide the view: part 0 lists the artifact's own
 * entries, a higher part lists what would change on that tower. Names and amounts come from the
 * shared helpers, so this class mainly chooses what is visible and in which colour.
 */
#include "game/ui/artifacts/ArtiInfoView.h"

#include "engine/object/Object.h"
#include "engine/template/Theme.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/names/tips/payments.h"
#include "game/core/names/tips/phrases.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/growth/artifactEntries.h"
#include "game/ui/artifacts/ArtiEntryView.h"
#include "game/ui/artifacts/ArtiItemCtrl.h"
#include "game/ui/artifacts/artifactWords.h"
#include "game/ui/artifacts/levelRows.h"
#include "game/ui/parts/copies.h"

COMPONENT(ArtiInfoView);

namespace {
constexpr int farHorizon = 4;  // its first number is a reach, all others are shares

std::string wordsOfFour(const ArtifactTable& kind) {
    // A share of 0.15 is written as 15, while a reach of 1.5 stays 1.5. The second number is a
    // share for each kind.
    const float first = kind.Artt4Value1 * (kind.Type == farHorizon ? 1.0f : 100.0f);
    return GString::Format(kind.Artt4, first, kind.Artt4Value2 * 100.0f);
}
}  // namespace

void ArtiInfoView::show(const SaveArtiTable& artifact, int tower, int part) {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artifact.ArtiId);
    // An unknown kind leaves the view as it was.
    if (!kind) return;
    // Limited to 1 to 7 because it becomes part of a colour's name, as in deep5.
    const std::string quality = std::to_string(std::clamp(artifact.Quality, 1, 7));
    const ArtifactEntry main = GetArtiAttr(artifact);
    title->setText(kind->Name);
    showOwner(artifact, tower);
    cell->Init(artifact);
    // If the theme lacks the colour, the present one stays.
    rank->setColor(Theme::color("deep" + quality).value_or(rank->color()));
    rank->object().findInChildren<Text>()->setText(
        LocalLanguage::GetTips(tips::qualityName(artifact.Quality)));
    amount->setText(amountOf(main));
    entryName->setText(nameOf(main));
    showCopies<ArtiEntryView>(*entries, *entry, furtherEntries(artifact.SubEntry),
                              [](ArtiEntryView& one, const ArtifactEntry& facts) { one.show(facts); });
    entries->setActive(part == 0);
    changes->setActive(part > 0);
    if (part > 0)
        showCopies<AttrRow>(*changes, *change, changeRows(artifact, tower, part),
                            [](AttrRow& one, const AttrRow::Facts& facts) { one.show(facts); });
    // Counts the parts worn by the tower that was passed in, not by the artifact's present wearer.
    showSuit(*kind, ArtiManager::GetMatchTimesBySuit(tower, kind->Type));
}

void ArtiInfoView::showOwner(const SaveArtiTable& artifact, int tower) {
    // For tower 3, an artifact worn by tower 7 names its wearer; one worn by tower 3 itself or by
    // nobody does not.
    const bool isElsewhere = artifact.Belongs > 0 && artifact.Belongs != tower;
    const TowerInfoTable* const row =
        isElsewhere ? ExcelDB::Instance().TowerInfoTable(artifact.Belongs) : nullptr;
    owner->object().setActive(row);
    if (row)
        owner->setText(LocalLanguage::GetTipsFormat(tips::valueOf, LocalLanguage::GetTips(tips::inUse),
                                                    std::string(row->Name)));
}

void ArtiInfoView::showSuit(const ArtifactTable& kind, int count) {
    suitName->setText(nameOfSuit(kind.Type));
    suitCount->setText(LocalLanguage::GetTipsFormat(tips::someOf, count, artifactParts));
    stepWords[0]->setText(kind.Artt2);
    stepWords[1]->setText(wordsOfFour(kind));
    for (std::size_t i = 0; i < steps.size(); ++i) {
        // The steps need 2 and 4 parts: with 3 parts the first is lit and the second is not.
        const bool isOn = count >= static_cast<int>(i + 1) * 2;
        steps[i]->setColor(*Theme::color(isOn ? "good" : "paperLine"));
        stepWords[i]->setColor(*Theme::color(isOn ? "good" : "textSoft"));
    }
}
