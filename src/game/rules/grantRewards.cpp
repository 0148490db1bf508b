#include "game/rules/grantRewards.h"

#include <algorithm>
#include <iterator>

#include "engine/base/Log.h"
#include "game/core/Util.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/account.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/keptRewards.h"

namespace {
constexpr int mostOffers = 100;  // opened at once; a mail could ask for any number

std::vector<std::string> grant(const rewards::Entry& entry, int source);

void append(std::vector<std::string>& all, std::vector<std::string> more) {
    std::move(more.begin(), more.end(), std::back_inserter(all));
}

// Null for what needs no rule of another room.
const Question<ItemMng::Grant>* ruleOf(int kind) {
    switch (kind) {
        case rewards::Equip:
            return &ItemMng::grantEquip;
        case rewards::Artifact:
            return &ItemMng::grantArtifact;
        case rewards::Gem:
            return &ItemMng::grantGem;
        default:
            return nullptr;
    }
}

// Many offers run for a time from now on, so somebody has to know what time it is.
bool isReady(int kind) {
    const auto* const rule = ruleOf(kind);
    return rule ? rule->isAnswered() : kind != rewards::Offer || TimeMng::Now() > 0;
}

std::string textOf(const rewards::Entry& entry) {
    std::string text = std::to_string(entry.kind);
    for (const std::string_view field : entry.fields) text.append("|").append(field);
    return text;
}

// All that lies in an offer. Offers within offers stay closed: a table could nest them without an end.
std::vector<std::string> openOffer(const rewards::Entry& entry) {
    std::string all;
    for (int i = 0; i < std::min(entry.number(1), mostOffers); ++i) {
        all += GameMng::IapBuyConfirm(entry.number(0), false) + ",";
    }
    std::vector<std::string> shown;
    for (const rewards::Entry& one : rewards::read(all)) {
        if (one.kind != rewards::Offer) append(shown, grant(one, sources::offer));
    }
    return shown;
}

// It comes once it is ready.
std::vector<std::string> keep(const rewards::Entry& entry) {
    keptRewards::keep(textOf(entry));
    Util::ShowTip(tips::rewardKept);
    return {};
}

std::vector<std::string> grant(const rewards::Entry& entry, int source) {
    if (!isReady(entry.kind)) return keep(entry);
    if (const auto* const rule = ruleOf(entry.kind)) return (*rule)(entry, source);
    switch (entry.kind) {
        case rewards::Item: {
            if (entry.fields.size() < 2) return {};
            const int count = rewards::drawCount(entry.fields[1], ItemMng::chance);
            return ItemMng::CheckChangeItem(entry.number(0), count, source, true);
        }
        case rewards::Pet:
        case rewards::Skin:
        case rewards::Attribute:
            return {textOf(entry)};
        case rewards::Offer:
            return openOffer(entry);
        default:
            Log::errorOnce("There is no reward like " + textOf(entry));
            return {};
    }
}
}  // namespace

bool canGrant(std::string_view entry) {
    const std::vector<rewards::Entry> read = rewards::read(entry);
    return read.empty() || isReady(read.front().kind);
}

std::vector<std::string> grantRewards(std::string_view reward, int source) {
    std::vector<std::string> shown;
    for (const rewards::Entry& entry : rewards::read(reward)) {
        append(shown, grant(entry, source));
    }
    return shown;
}
