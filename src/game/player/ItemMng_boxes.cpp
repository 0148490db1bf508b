#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/player/ItemMng.h"

namespace {
constexpr int mostBoxes = 1000;  // opened at once; a mail could ask for any number
enum BoxType { EquipBox = 12, GemBox = 19, ArtifactBox = 20 };  // ItemTable::Type

std::string itemEntry(int id, int count) { return "1|" + std::to_string(id) + "|" + std::to_string(count); }

std::vector<std::string> openPatternBox(const ItemMng::Box& box) {
    std::array<int, 6> drawn{};
    for (int i = 0; i < box.count; ++i) ++drawn[static_cast<std::size_t>(ItemMng::chance.below(6))];
    std::vector<std::string> entries;
    for (int place = 0; place < 6; ++place) {
        const int id = items::weaponPattern + place, count = drawn[static_cast<std::size_t>(place)];
        if (count == 0) continue;
        entries.push_back(itemEntry(id, count));
        if (box.isGranted) ItemMng::AddItem(id, count, box.source, false);
    }
    return entries;
}
}  // namespace

std::vector<std::string> ItemMng::CheckChangeItem(int id, int count, int src, bool ownItem) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
    const int type = item ? item->Type : 0;
    const Box box{id, item ? item->Quality : 0, std::clamp(count, 0, mostBoxes), src, ownItem};
    if (id == items::patternBox) return openPatternBox(box);
    if (type == EquipBox) return openEquipBox(box);
    if (id == items::artifactBox4 || id == items::artifactBox5 || type == ArtifactBox)
        return openArtifactBox(box);
    if (type == GemBox) return openGemBox(box);
    count = std::max(count, 0);  // a reward never takes
    if (ownItem) AddItem(id, count, src, false);
    return {itemEntry(id, count)};
}
