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
    for (int i = 0; i < box.count; ++i) ++drawn[ItemMng::chance.below(6)];
    std::vector<std::string> entries;
    for (int place = 0; place < 6; ++place) {
        const int id = items::weaponPattern + place, count = drawn[place];
        if (count == 0) continue;
        entries.push_back(itemEntry(id, count));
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

// A box that nobody can open yet stays one.
std::vector<std::string> ItemMng::CheckChangeItem(int id, int count, int src, bool ownItem) {
    count = std::max(count, 0);  // a reward never takes
    const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
    const Box box{id, item ? item->Quality : 0, std::min(count, mostBoxes), src, ownItem};
    std::vector<std::string> inside;
    if (id == items::patternBox) inside = openPatternBox(box);
    if (canOpen(id)) inside = (*openerOf(id))(box);
    if (!inside.empty()) return inside;
    if (ownItem) AddItem(id, count, src, false);
    return {itemEntry(id, count)};
}
