/*
 * Draws one further entry of an artifact, alone or as a change from an earlier state. Both ways
 * end in write, which picks chip, icon and colour by the entry; they differ in the amount and in
 * whether the sign of growth is shown.
 */
#include "game/ui/artifacts/ArtiEntryView.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/growth/artifactEntries.h"
#include "game/ui/artifacts/artifactWords.h"

COMPONENT(ArtiEntryView);

void ArtiEntryView::show(const ArtifactEntry& entry) {
    write(entry, amountOf(entry));
    grown->setActive(false);
}

void ArtiEntryView::showChange(const ArtifactEntry& entry, const ArtifactEntry* before) {
    // Without an earlier state it counts as changed, yet just the new amount is written.
    const bool isSame = before && before->value == entry.value;
    // The spaces do not break, so old and new amount stay on one line.
    write(entry, before && !isSame ? amountOf(*before) + "\u00A0>\u00A0" + amountOf(entry) : amountOf(entry));
    grown->setActive(!isSame);
}

void ArtiEntryView::write(const ArtifactEntry& entry, std::string_view amount) {
    // Keeps the quality inside the colour list, which is indexed from 0: quality 1 takes the first
    // colour.
    const int quality = std::clamp(entry.quality, 1, static_cast<int>(Config::ArtiEntryQuaColor.size()));
    const ArtifactEntryTable* const row = ExcelDB::Instance().ArtifactEntryTable(entry.entry);
    chip->setPicture(AssetMng::LoadQualitySprite3(quality));
    icon->setPicture(row ? AssetMng::LoadEntryIcon(row->Icon) : nullptr);
    words->setText(
        Util::GetRichText(nameOf(entry) + " " + std::string(amount), Config::ArtiEntryQuaColor[quality - 1]));
}
