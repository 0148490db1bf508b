// What came and went, in lines for the server. None is lost: what it does not take goes again.
#include <iterator>

#include "engine/base/Log.h"
#include "game/core/RewardTipCtrl.h"
#include "game/net/SdkMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int unloggedKind = 6;

Json::Items dataChangeList;
bool isSendingChangeData = false;
int logOfSession = 0;  // answers to an earlier login mean nothing
}  // namespace

void GameMng::LogDataChange(int src, int kind, const std::string& what, int count) {
    if (kind != unloggedKind) {
        const std::string line[] = {std::to_string(src), std::to_string(kind), what, std::to_string(count),
                                    std::to_string(TimeMng::Now())};
        dataChangeList.emplace_back(Json::Items(std::begin(line), std::end(line)));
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
    if (isSendingChangeData || dataChangeList.empty()) return;
    isSendingChangeData = true;
    const Json lines = std::exchange(dataChangeList, {});
    const auto putBack = [lines, sent = logOfSession] {
        if (sent != logOfSession) return;
        dataChangeList.insert(dataChangeList.end(), lines.items().begin(), lines.items().end());
        isSendingChangeData = false;
    };
    const auto take = [putBack, sent = logOfSession](const JsonCommonData& reply) {
        if (reply.isFine()) {
            if (sent == logOfSession) isSendingChangeData = false;
            return;
        }
        Log::error("the server did not take the log of changes: " + reply.err);
        putBack();
    };
    ServerMng::Instance().ReqItemChange(lines, take, putBack);
}

void GameMng::forgetChangeLog() {
    ++logOfSession;
    dataChangeList.clear();
    isSendingChangeData = false;
}
