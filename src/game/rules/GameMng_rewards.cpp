/*
 * Grants rewards and shows them, and fuses common equipment three by three. ShowRewardPanel grants
 * first and opens the panel with what came of it, so the player has his rewards even if no panel
 * appears. The server's replies to gift and referral codes take that path, while a friend's gift
 * is checked, counted and granted without a panel. doQuickFusion finds all its groups before it
 * fuses any. The last rule lights the red dot of the equipment slots.
 */
#include <map>
#include <utility>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/RedDot.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/bags.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/people.h"
#include "game/core/names/sources.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/letters.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/growth/equipFusion.h"
#include "game/net/OnceRequests.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/grantRewards.h"

namespace {
constexpr int highestQuickFusion = 3;  // quality; better ones are fused by hand

std::vector<std::vector<int>> findThreeAlike() {
    std::map<std::pair<int, int>, std::vector<int>> waiting;  // for a third
    std::vector<std::vector<int>> found;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) {
        if (piece.Quality > highestQuickFusion) continue;
        std::vector<int>& alike = waiting[{piece.EquipId, piece.Quality}];
        alike.push_back(piece.Id);
        // The third piece closes a group and leaves an empty list for the next one, so 7 alike
        // give two groups and one piece left over. No piece is in two groups.
        if (alike.size() == 3) found.push_back(std::exchange(alike, {}));
    }
    return found;
}

void showReceived(const Json& reply, int source) {
    GameMng::ShowRewardPanel(reply["item"].toText(), source, {}, {}, LocalLanguage::GetTips(tips::received));
}
}  // namespace

void GameMng::ShowRewardPanel(std::string_view rewardItems, int src, OwnedCall<> cb,
                              std::optional<int> sortingOrder, std::string title) {
    const std::vector<std::string> shown = grantRewards(rewardItems, src);
    // With nothing to show there is no panel, but the caller still has to go on.
    if (shown.empty()) return cb();
    // cb is handed over twice, for a panel that does not open and for one that does; only one of
    // them runs.
    openOr(cb, panels::rewards.at(sortingOrder.value_or(panels::rewards.order)), shown, std::move(title), cb);
}

BOOKING("usegift", const Json&, const Json& reply) { showReceived(reply, sources::giftCode); }

BOOKING("userefcode", const Json&, const Json& reply) {
    // Noted before the reward is looked at, so the referral counts as used whatever the reply
    // holds.
    SettingMng::Set(settings::referralUsed, 1);
    showReceived(reply, sources::referral);
}

// Whoever takes the gifts of all his friends sees them together: that is up to his panel.
BOOKING("recvfrienditem", const Json&, const Json& reply) {
    const std::string gift = reply["item"].toText();
    // Any other text is refused as a whole: it is neither counted nor granted.
    if (!ServerMng::isFriendGift(gift)) return Log::error("a friend can't give " + gift);
    SettingMng::Add(settings::friendStamina, 1);
    grantRewards(gift, sources::spent);
}

std::string GameMng::SingleRewardItem(int id) {
    const SingleRewardTable* const row = ExcelDB::Instance().SingleRewardTable(id);
    // An unknown id gives an empty text.
    return row ? row->Item : "";
}

std::vector<std::string> GameMng::doQuickFusion(bool doAct) {
    const std::vector<std::vector<int>> groups = findThreeAlike();
    std::vector<std::string> results;
    for (const std::vector<int>& three : groups) {
        // Read before the groups are fused, as the pieces may be gone afterwards. Three of quality
        // 3 are announced as one of quality 4, which this fusion then leaves alone.
        const SaveEquipTable& piece = *EquipManager::GetEquip(three.front());
        results.push_back(rewards::text(rewards::Equip, {piece.EquipId, piece.Quality + 1}));
        if (!doAct) return results;
    }
    // What comes of it is not looked through again: 9 alike of quality 1 become 3 of quality 2,
    // and those wait for another call.
    equipFusion::fuseGroups(groups);
    return results;
}

// Better gear. A slot speaks of better gems while the page shows those.
RED_DOT(redDots::equip, int slot) {
    // Slot 0 stands for no single slot, so it goes by equipment whichever bag is open.
    const bool showsGems = slot > 0 && GameMng::PackageType == bags::gems;
    return showsGems ? GemMng::HasBetterGem(slot) : EquipManager::HasBetterEquip(slot);
}
