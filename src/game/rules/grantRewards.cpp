#include "game/rules/grantRewards.h"

#include "engine/base/Log.h"
#include "game/player/ItemMng.h"
#include "game/player/rewards.h"

namespace {
std::string textOf(const rewards::Entry& entry) {
    std::string text = std::to_string(entry.kind);
    for (const std::string_view field : entry.fields) text.append("|").append(field);
    return text;
}

std::vector<std::string> grant(const rewards::Entry& entry, int source) {
    switch (entry.kind) {
        case rewards::Item: {
            const int count = rewards::drawCount(entry.fields[1], ItemMng::chance);
            return ItemMng::CheckChangeItem(entry.number(0), count, source, true);
        }
        case rewards::Equip:
            return ItemMng::grantEquip(entry, source);
        case rewards::Artifact:
            return ItemMng::grantArtifact(entry, source);
        case rewards::Gem:
            return ItemMng::grantGem(entry, source);
        case rewards::Pet:
        case rewards::Skin:
        case rewards::Attribute:
            return {textOf(entry)};
        default:
            Log::errorOnce("There is no reward like " + textOf(entry));
            return {};
    }
}
}  // namespace

std::vector<std::string> grantRewards(std::string_view reward, int source) {
    std::vector<std::string> shown;
    for (const rewards::Entry& entry : rewards::read(reward)) {
        if (entry.fields.size() < 2 && entry.kind == rewards::Item) continue;
        for (std::string& one : grant(entry, source)) shown.push_back(std::move(one));
    }
    return shown;
}
