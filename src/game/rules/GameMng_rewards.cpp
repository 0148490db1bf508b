#include <algorithm>
#include <array>
#include <map>

#include "game/configdb/ExcelDB.h"
#include "game/core/LocalLanguage.h"
#include "game/core/RedDot.h"
#include "game/core/names/bags.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/net/OnceRequests.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/grantRewards.h"

namespace {
constexpr int highestQuickFusion = 3;  // quality; better ones are fused by hand

struct ThreeAlike {
    int equipId, quality;
    std::array<int, 3> pieces;
};

std::vector<ThreeAlike> findThreeAlike() {
    std::map<std::pair<int, int>, std::vector<int>> waiting;  // for a third
    std::vector<ThreeAlike> found;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        if (piece.Quality > highestQuickFusion) continue;
        std::vector<int>& alike = waiting[{piece.EquipId, piece.Quality}];
        alike.push_back(piece.Id);
        if (alike.size() < 3) continue;
        found.push_back({piece.EquipId, piece.Quality, {alike[0], alike[1], alike[2]}});
        alike.clear();
    }
    return found;
}

void showReceived(const Json& reply, int source) {
    GameMng::ShowRewardPanel(reply["item"].toText(), source, {}, orders::popUp,
                             LocalLanguage::GetTips(tips::received));
}
}  // namespace

void GameMng::ShowRewardPanel(std::string_view rewardItems, int src, OwnedCall<> cb, int sortingOrder,
                              std::string title) {
    const std::vector<std::string> shown = grantRewards(rewardItems, src);
    if (shown.empty()) return cb();
    openOr(cb, panels::rewards.at(sortingOrder), shown, std::move(title), cb);
}

BOOKING("usegift", const Json&, const Json& reply) { showReceived(reply, sources::giftCode); }

BOOKING("userefcode", const Json&, const Json& reply) {
    SettingMng::Set(settings::referralUsed, 1);
    showReceived(reply, sources::referral);
}

// Who takes the gifts of all his friends sees them together: that is up to his panel.
BOOKING("recvfrienditem", const Json&, const Json& reply) {
    const std::string gift = reply["item"].toText();
    if (!ServerMng::isFriendGift(gift)) return Log::error("a friend can't give " + gift);
    SettingMng::Add(settings::friendStamina, 1);
    grantRewards(gift, sources::spent);
}

std::string GameMng::SingleRewardItem(int id) {
    const SingleRewardTable* const row = ExcelDB::Instance().SingleRewardTable(id);
    return row ? row->Item : "";
}

std::string GameMng::doQuickFusion(bool doAct) {
    std::string results;
    for (const ThreeAlike& three : findThreeAlike()) {
        if (!results.empty()) results += ',';
        results += "2|" + std::to_string(three.equipId) + "|" + std::to_string(three.quality + 1) + "|0";
        if (!doAct) break;
        std::ranges::for_each(three.pieces, EquipManager::removeEquip);
    }
    return results;
}

// Better gear. A slot speaks of better gems while the page shows those.
RED_DOT(redDots::equip, int slot) {
    const bool showsGems = slot > 0 && GameMng::PackageType == bags::gems;
    return showsGems ? GemMng::HasBetterGem(slot) : EquipManager::HasBetterEquip(slot);
}
