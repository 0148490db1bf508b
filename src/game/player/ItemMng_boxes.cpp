#include <algorithm>
#include <array>

#include "engine/base/Log.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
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
    constexpr int mostBoxes = 1000;  // a mail could ask for any number
    const Box box{id, item ? item->Quality : 0, std::min(count, mostBoxes), src, ownItem};
    if (id == items::patternBox) return openPatternBox(box);
    if (type == EquipBox) return openEquipBox(box);
    if (id == items::artifactBox4 || id == items::artifactBox5 || type == ArtifactBox)
        return openArtifactBox(box);
    if (type == GemBox) return openGemBox(box);
    if (ownItem) AddItem(id, count, src, false);
    return {itemEntry(id, count)};
}
