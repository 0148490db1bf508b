/*
 * Answers the requests that need no signature: the time, the server list, notices, another
 * player's save and reports. Unlike the answers to players, these return the finished text, so
 * those in JSON write "rlt", "isban" and "err" themselves where they are wanted. The uid is 0 when
 * nobody signed, and only takeReport() uses it. openAnswers() maps the request names to the
 * functions, two of them to the same start notice.
 */
#include <fmt/format.h>

#include "engine/platform/Settings.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/textTables.h"
#include "game/core/names/serverStates.h"
#include "game/core/names/tips/serverLetters.h"
#include "server/requests/answers.h"
#include "server/world/calendar.h"

namespace {
// Counts the whole content in bytes, with the account before the '#'.
constexpr std::size_t longestReport = 2000;

std::string serverTime(const OpenRequest& request) { return std::to_string(request.world.now()); }

std::string serverList(const OpenRequest& request) {
    Json self;
    self.set("serverId", 1).set("serverName", "Much Blotting").set("deleteVersion", "");
    self.set("status", Settings::isOn("server.for_testers") ? serverStates::test : serverStates::open);
    const std::string door = Settings::text("server.public_address");
    self.set("ip", door.empty() ? fmt::format("http://{}", request.address) : door);
    return Json().set("list", Json().add(self)).compact();
}

std::string startNotice(const OpenRequest& request) { return request.world.office.notice(); }

std::string textOf(int tip) {
    // A tip without a row gives an empty text, which notices() takes as nothing to tell.
    const TipsTable* const row = ExcelDB::Instance().TipsTable(tip);
    return row ? row->Name : "";
}

// One for each day of the week. Games that know the tips tell them in their player's language.
std::string notices(const OpenRequest& request) {
    // The zone is in hours and moves the clock to the player's own day: with zone 2, the next
    // day's notice begins two hours before midnight UTC.
    const std::int64_t there = request.world.now() + hourSeconds * request.query.number("zone");
    // Sunday is 0: day 0 gives 4, a Thursday, and day 3 gives 7 % 7 = 0.
    const int tip = tips::notice(static_cast<int>((dayOf(there) + 4) % 7));  // the clock began on a Thursday
    // Starts as an empty list, so that "list" is still a list when today has no text.
    Json notices{Json::Items{}};
    if (const std::string text = textOf(tip); !text.empty()) {
        Json notice;
        notice.set("contentid", "1").set("title", textOf(tips::noticeTitle)).set("content", text);
        notices.add(notice.set("titleTip", tips::noticeTitle).set("contentTip", tip));
    }
    return Json().set("rlt", 1).set("isban", 0).set("err", "").set("list", std::move(notices)).compact();
}

// Another player's save, to look at him or to fight him.
std::string playerData(const OpenRequest& request) {
    const int uid = request.query.number("uid");
    World& world = request.world;
    // Must come before the save is read, as any number may be asked for.
    if (!world.players.exists(uid)) return refuse("Nobody has this number.").compact();
    Json reply;
    reply.set("rlt", 1).set("isban", 0).set("err", "").set("time", world.now()).set("uid", uid);
    return reply.set("nickName", world.players.nickName(uid)).set("data", world.saves.read(uid)).compact();
}

// The first field is the sender's account, which must not lie about. His number tells as much.
std::string takeReport(const OpenRequest& request) {
    // Cut before the search, so a '#' beyond the first 2000 bytes is not found and the report is
    // turned down with "0".
    const std::string report = request.query.text("content").substr(0, longestReport);
    const std::size_t end = report.find('#');
    if (end == report.npos) return "0";
    // From "me#it broke" only "it broke" is kept, under the signer's uid, or 0 if nobody signed.
    request.world.office.takeReport(request.uid, report.substr(end + 1), request.world.now());
    return "1";
}
}  // namespace

const OpenAnswers& openAnswers() {
    static const OpenAnswers all{
        {"st", serverTime},
        {"serverlist", serverList},
        {"dl/NoticeAll.json", startNotice},
        {"NoticeStop.json", startNotice},
        {"noticelist", notices},
        {"downloaddata", playerData},
        {"report", takeReport},
    };
    return all;
}
