// What came and went, in lines for the server. None is lost: what it does not take goes again.
#include <algorithm>
#include <iterator>

#include "engine/base/Log.h"
#include "game/core/names/rewards.h"
#include "game/core/panels/RewardTipCtrl.h"
#include "game/net/SdkMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int unloggedKind = 6;
constexpr std::size_t mostAtOnce = 40;  // they travel in an address, which has its limits

struct ChangeLog {
    Json::Items dataChangeList;
    bool isSendingChangeData = false;
};
}  // namespace

void GameMng::LogDataChange(int src, int kind, const std::string& what, int count) {
    if (kind != unloggedKind) {
        const std::string line[] = {std::to_string(src), std::to_string(kind), what, std::to_string(count),
                                    std::to_string(TimeMng::Now())};
        Player::part<ChangeLog>().dataChangeList.emplace_back(Json::Items(std::begin(line), std::end(line)));
    }
    // Others hear of it only if it is rare enough to be told.
    const std::string name = ServerMng::GetNickName();
    if (kind > rewards::Item && !RewardTipCtrl::GetTip(src, kind, what, name).empty()) {
        ServerMng::Instance().ReqAddTips(std::to_string(src) + "#" + std::to_string(kind) + "#" + what + "#" +
                                         name);
    }
    SdkMng::Instance().ReqServerUploadData(true);
}

void GameMng::CheckSendDataChangeLog() {
    ChangeLog& log = Player::part<ChangeLog>();
    if (log.isSendingChangeData || log.dataChangeList.empty()) return;
    log.isSendingChangeData = true;
    Json::Items& waiting = log.dataChangeList;
    const auto end = waiting.begin() + static_cast<std::ptrdiff_t>(std::min(waiting.size(), mostAtOnce));
    const Json lines{Json::Items(waiting.begin(), end)};
    waiting.erase(waiting.begin(), end);
    const auto putBack = [&log, lines] {
        log.dataChangeList.insert(log.dataChangeList.begin(), lines.items().begin(), lines.items().end());
        log.isSendingChangeData = false;
    };
    const auto take = [&log, putBack](const JsonCommonData& reply) {
        log.isSendingChangeData = false;
        if (reply.isFine()) return;
        Log::error("the server did not take the log of changes: " + reply.err);
        putBack();
    };
    // Answers end with the player, as the log does.
    ServerMng::Instance().ReqItemChange(lines, {noOwner, take}, {noOwner, putBack});
}
