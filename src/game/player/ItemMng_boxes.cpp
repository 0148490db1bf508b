#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/boxes.h"
#include "game/core/names/patterns.h"
#include "game/player/ItemMng.h"
#include "game/player/rewards.h"

namespace {
constexpr int mostDrawn = 1000;  // at once: sweeps bring thousands, and a mail could ask for any number
enum BoxType { EquipBox = 12, GemBox = 19, ArtifactBox = 20 };  // ItemTable::Type

// So many that chance would hardly tell hold as many of each.
std::vector<std::string> openPatternBox(const ItemMng::Box& box) {
    constexpr int patterns = 6;
    std::array<int, patterns> drawn;
    drawn.fill(std::max(box.count - mostDrawn, 0) / patterns);
    for (int i = patterns * drawn[0]; i < box.count; ++i) ++drawn[ItemMng::chance.below(patterns)];
    std::vector<std::string> entries;
    for (int place = 0; place < patterns; ++place) {
        const int id = items::weaponPattern + place, count = drawn[place];
        if (count == 0) continue;
        entries.push_back(rewards::text(id, count));
        if (box.isGranted) ItemMng::AddItem(id, count, box.source, false);
    }
    return entries;
}

// Null for what is no box.
const ItemMng::Opener* openerOf(int id) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
    const int type = item ? item->Type : 0;
    if (type == EquipBox) return &ItemMng::openEquipBox;
    if (type == GemBox) return &ItemMng::openGemBox;
    const bool isArtifactBox = id == items::artifactBox4 || id == items::artifactBox5 || type == ArtifactBox;
    return isArtifactBox ? &ItemMng::openArtifactBox : nullptr;
}
}  // namespace

bool ItemMng::canOpen(int id) {
    const Opener* const opener = openerOf(id);
    return opener && opener->isAnswered();
}

// A box that nobody can open yet stays one, and so do those that are too many.
std::vector<std::string> ItemMng::CheckChangeItem(int id, int count, int src, bool ownItem) {
    count = std::max(count, 0);  // a reward never takes
    const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
    const int quality = item ? item->Quality : 0;
    std::vector<std::string> entries;
    if (id == items::patternBox) {
        entries = openPatternBox({id, quality, count, src, ownItem});
        count = 0;
    } else if (canOpen(id)) {
        const int opened = std::min(count, mostDrawn);
        entries = (*openerOf(id))({id, quality, opened, src, ownItem});
        if (!entries.empty()) count -= opened;
    }
    if (!entries.empty() && count == 0) return entries;
    if (ownItem) AddItem(id, count, src, false);
    entries.push_back(rewards::text(id, count));
    return entries;
}
