/*
 * Sends a player's problem report to the server as one text with its fields divided by "#". Before
 * that, submit turns away an unknown clock, an empty message and a report too soon after the last
 * one, each with a tip. Only the server's "1" starts the next pause and calls `sent`.
 */
#include "game/net/problemReport.h"

#include <fmt/format.h>

#include "engine/base/letters.h"
#include "engine/platform/Device.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/SceneBase.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/letters.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/SdkMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"

namespace problemReport {
namespace {
constexpr int pause = 300;  // seconds
constexpr int mostLetters = 300;
constexpr std::string_view lastTime = "lastSubmitTime";

// Without the signs that divide a report's fields.
std::string shortened(std::string_view message) {
    std::string text;
    int letters = 0;
    for (const char byte : message) {
        // Counts letters, not bytes, and stops where the 301st begins, so a letter of several
        // bytes is never cut in two. Dropped signs count too.
        if (beginsLetter(byte) && ++letters > mostLetters) break;
        if (byte != '&' && byte != '#') text += byte;
    }
    return text;
}
}  // namespace

void submit(Category category, std::string_view message, OwnedCall<> sent) {
    KeyValueStore& store = KeyValueStore::instance();
    const int now = TimeMng::Now();
    if (now <= 0) return Util::ShowTip(tips::clockUnknown);
    if (message.find_first_not_of(" \n") == message.npos) return Util::ShowTip(tips::reportHint);
    // Rounded up to minutes: 61 seconds left are shown as 2, a single one as 1.
    if (const int next = store.number(lastTime) + pause; !storedTimes::isOver(next, pause))
        return Util::ShowTip(LocalLanguage::GetTipsFormat(tips::reportWait, (next - now + 59) / 60));
    const int language = LocalLanguage::GetCurrentLanguageIndex();
    // The message comes last; a guest's empty UserId leaves the first field empty.
    const std::string content =
        fmt::format("{}#{}#{}{}#{}#{}#{}#{}", *ServerMng::UserId, static_cast<int>(category),
                    MPackageSetting::bundleversion, SceneBase::ShowVersionTxt2(), Device::languageNumber(),
                    Config::SuppportLanguage[language].number, store.number(lastOffer), shortened(message));
    const auto end = [now, sent = std::move(sent)](const std::string& reply) {
        PanelMng::HideLoading();
        if (reply != "1") return Util::ShowTip(tips::noConnection);
        // Stored only after success, so a failed report can be repeated at once.
        KeyValueStore::instance().set(lastTime, now);
        Util::ShowTip(tips::reportThanks);
        sent();
    };
    PanelMng::ShowLoadinguiPanel();
    // Silence is passed to `end` as an empty reply, which hides the cover and shows the same tip
    // as a refusal.
    NetMng::Instance().HttpSendUrlNoCheckSign(
        NetMng::address(ServerMng::ServerUrl(), "report", {{"content", content}}), {noOwner, end},
        {noOwner, [end] { end(""); }}, SdkMng::IsLogin);
}
}  // namespace problemReport
