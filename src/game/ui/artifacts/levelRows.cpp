#include "game/ui/artifacts/levelRows.h"

#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips.h"
#include "game/growth/artifactEntries.h"
#include "game/ui/artifacts/artifactWords.h"

std::vector<AttrRow::Facts> levelRows(const SaveArtiTable& artifact, int before, int after) {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artifact.ArtiId);
    const ArtifactEntry main = mainEntry(artifact, before);
    const ArtifactEntryTable* const entry = ExcelDB::Instance().ArtifactEntryTable(main.entry);
    if (!kind || !entry) return {};
    const auto textOf = [](int level) {
        return level < 0 ? std::string() : LocalLanguage::GetTipsFormat(tips::level, level);
    };
    return {{AssetMng::LoadIcon(kind->Icon, icons::artifact), std::string(kind->Name), textOf(before),
             textOf(after), ""},
            {AssetMng::LoadEntryIcon(entry->Icon), nameOf(main), amountOf(main),
             after < 0 ? "" : amountOf(mainEntry(artifact, after)), ""}};
}
