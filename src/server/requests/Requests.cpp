#include "server/requests/Requests.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "engine/storage/Hash.h"
#include "game/core/names/protocol.h"
#include "game/core/names/settings/keptForLater.h"
#include "game/core/names/tips/serverLetters.h"
#include "server/requests/accountProof.h"
#include "server/requests/answers.h"
#include "server/world/calendar.h"

namespace {
constexpr std::string_view welcomeGift = "1|1|100,1|2|2000,1|25|1";
// They prove who somebody is.
constexpr std::array<std::string_view, 3> signIns{"login", "ioslogin", "linkaccount"};
constexpr std::size_t wishLength = 32;
constexpr int slowSeconds = 3;
constexpr int silentSeconds = 60;  // longer than the game waits

bool isWish(const Request& request) {
    return request.once.size() == wishLength && protocol::happensOnce(request.name);
}

Caller callerOf(const Query& query) { return {query.text("userId"), query.text("deviceId")}; }

// When Lost Property is open, then the Thank-You Shelf: start and end of each.
std::string eventTimes(std::int64_t now) {
    const std::int64_t treasure = eventWeek(now, 0), thanks = eventWeek(now, 1);
    return fmt::format("{}|{}|{}|{}", weekStart(treasure), weekStart(treasure + 1) - 1, weekStart(thanks),
                       weekStart(thanks + 1) - 1);
}

// Of the answers that have got into this save, see onceMark.
std::vector<int> marksIn(const SaveChanges& changes) {
    std::vector<int> marks;
    for (const SaveChange& change : changes) {
        if (change.list != &saveList::setting) continue;
        for (const SaveRow& row : change.rows) {
            const int place = row.numbers[0] - settings::booked(0);
            if (place >= 0 && place < settings::bookedMarks) marks.push_back(row.numbers[1]);
        }
    }
    return marks;
}

PlayerAnswers::mapped_type findAnswer(std::string_view name) {
    for (const PlayerAnswers* answers : {&accountAnswers(), &friendAnswers(), &arenaAnswers()}) {
        if (const auto found = answers->find(name); found != answers->end()) return found->second;
    }
    return nullptr;
}
}  // namespace

void Requests::begin(std::string_view owners) {
    people.live();
    world.store.begin(owners);
}

Reply Requests::answer(const Request& request) {
    if (isTest && request.name.starts_with("test/")) return setTest(request);
    if (isTest) wish = std::exchange(wishes[request.name], "");
    if (isWished("500")) return {500, "wished"};
    if (isWished("rubbish")) return {200, "<html>Please sign in to this network.</html>"};
    if (isWished("over")) return {200, "1"};
    if (isWished("refuse")) return {200, refuse("wished").compact()};

    Reply reply;
    const bool isStored = world.store.attempt([&] { reply = answerByName(request); });
    // The game sends an upload again until it is stored.
    if (!isStored) return {500, "storage"};
    if (isWished("lost")) reply.status = 0;
    reply.delay = isWished("slow") ? slowSeconds : isWished("silent") ? silentSeconds : 0;
    return reply;
}

Reply Requests::answerByName(const Request& request) {
    if (request.name == "datachange") return {200, takeUpload(request.upload)};
    const OpenAnswers& open = openAnswers();
    if (const auto found = open.find(request.name); found != open.end()) {
        const int uid = request.isSigned ? world.players.find(callerOf(request.query)) : 0;
        return {200, found->second({world, request.query, address, uid})};
    }
    const PlayerAnswer answer = findAnswer(request.name);
    if (!answer && std::ranges::find(signIns, request.name) == signIns.end()) return {404, "unknown"};
    return answerSigned(request, answer);
}

// ---- signed requests ----

Reply Requests::answerSigned(const Request& request, PlayerAnswer answer) {
    if (!request.isSigned) return {200, refuse("sign").compact()};
    // Whoever has seen a request must not be able to send it again. A wish is safe, and its answer may be
    // what a broken connection has lost.
    if (!world.takeRand(request.query.text("rand"), request.passage) && !isAnswered(request))
        return {200, refuse(protocol::repeated).compact()};
    Json members = membersFor(request, answer);
    if (members.has("rlt")) return {200, members.compact()};
    const int session = request.name == "login" ? world.players.session(members["uid"].toInt()) : 0;
    const std::string rand = newRand();
    return {200, accept(members.set("rand", rand), rand).compact(), session};
}

Json Requests::membersFor(const Request& request, PlayerAnswer answer) {
    if (isWished("ban")) return Json().set("isban", 1);
    if (request.name == "login") return login(request.query);
    if (request.name == "ioslogin") return signIn(request.query);
    if (request.name == "linkaccount") return link(request.query);
    const int uid = world.players.find(callerOf(request.query));
    if (!uid) return refuse("Please log in again.").set("isover", 1);
    if (world.players.isBanned(uid)) return Json().set("isban", 1);
    return answerOnce(request, uid, answer);
}

bool Requests::isAnswered(const Request& request) {
    return isWish(request) &&
           !world.receipts.find(world.players.find(callerOf(request.query)), request.once).empty();
}

// Whose answer was lost asks again, and gets the same one instead of a second present.
Json Requests::answerOnce(const Request& request, int uid, PlayerAnswer answer) {
    if (!isWish(request)) return answer({world, request.query, uid});
    const std::string known = world.receipts.find(uid, request.once);
    if (!known.empty()) return Json::parse(known);
    Json members = answer({world, request.query, uid, request.once});
    world.receipts.keep(uid, request.once, members.compact(), world.now());
    if (const std::string item = members["item"].toText(); !item.empty())
        world.mails.expect(uid, item, request.once, world.now());
    return members;
}

// The game takes each one once.
std::string Requests::newRand() {
    if (!isWished("oldrand")) lastRand = Hash::hex(Hash::randomBytes(16));
    return lastRand;
}

// As a text, "1" tells the game to check the digest.
Json Requests::accept(Json members, std::string_view signedText) {
    members.set("rlt", "1").set("err", "");
    if (!members.has("isban")) members.set("isban", 0);
    const std::string_view key = isWished("badsign") ? "another key" : std::string_view(keys.reply);
    return members.set("sign", Hash::md5Hex(std::string(signedText) + std::string(key)));
}

// ---- logins ----

// Stands in for the service that would tell whose code it is.
Json Requests::signIn(const Query& query) {
    const std::string code = query.text("authCode");
    if (code.empty()) return refuse("No code.");
    const std::string account = world.players.accountOf(code);
    return Json().set("other", account).set("token", accountToken(account, keys.account));
}

Json Requests::link(const Query& query) {
    const std::string account = query.text("account");
    if (account.empty() || !isProven(account, query.text("token"), keys.account))
        return refuse("Please sign in again.", protocol::signInAgain);
    const int uid = world.players.find(callerOf(query));
    if (!uid) return refuse("Please log in again.").set("isover", 1);
    if (world.players.isBanned(uid)) return Json().set("isban", 1);
    return doneIf(world.players.link(uid, account), "This account has a game already.");
}

Json Requests::login(const Query& query) {
    const Caller caller = callerOf(query);
    if (caller.deviceId.empty()) return refuse("No device.");
    if (!caller.userId.empty() && !isProven(caller.userId, query.text("token"), keys.account)) {
        return refuse("Please sign in again.", protocol::signInAgain);
    }
    const Players::Entry player = world.players.login(caller, world.now(), query.number("alone") != 0);
    if (world.players.isBanned(player.uid)) return Json().set("isban", 1).set("uid", player.uid);
    world.players.setZone(player.uid, query.number("zone"), world.now());
    Json reply;
    reply.set("time", world.now()).set("delete", 0).set("uid", player.uid);
    reply.set("other", eventTimes(world.now()))
        .set("nickName", world.players.nickName(player.uid))
        .set("param", "");
    if (player.isNew) {
        world.saves.begin(player.uid);  // the game has the same rows and needs none of them
        world.mails.send(player.uid, tips::welcomeLetter, welcomeGift, world.now());
    } else {
        reply.set("data", world.saves.read(player.uid));
    }
    // Whoever was away for so long may ask for what nobody remembers to have given him.
    const bool areReceiptsGone = world.now() - player.lastLogin > Receipts::keptSeconds;
    if (player.isElsewhere || areReceiptsGone) {
        for (const std::string& wish : world.mails.reopen(player.uid, world.now()))
            world.receipts.forget(player.uid, wish);
    }
    world.mails.welcome(player.uid, player.lastLogin, world.now());
    greet(player.uid);
    return reply;
}

// What waits for him, and what he has earned since the week before.
void Requests::greet(int uid) {
    world.mails.tellAgain(uid);
    world.gossip.skipOld(uid);
    world.uploads.forget(uid);
    world.presents.sendLetter(uid, world.now());
    const std::int64_t week = weekOf(world.now());
    world.boards.settle(week);
    if (!world.players.beginWeek(uid, week) || world.mails.wasSent(uid, tips::rankingLetter, week)) return;
    const std::string rewards = world.boards.rewards(uid);
    if (!rewards.empty()) world.mails.send(uid, tips::rankingLetter, rewards, world.now());
}

// ---- uploads ----

// "1": this login is over, the game goes back to its start. "2": stored.
std::string Requests::takeUpload(const Upload& upload) {
    const int uid = upload.sign.empty() ? 0 : world.players.find(upload.caller);
    if (!uid || (upload.session && upload.session != world.players.session(uid))) return "1";
    const LastUpload last = world.uploads.last(uid);
    // One that was overtaken by a newer one must not undo it, nor one that somebody has stripped of its
    // number.
    if (upload.number < last.number) return "2";
    const bool isAgain = upload.number ? upload.number == last.number : upload.sign == last.sign;
    const std::string news = isAgain ? last.news : store(uid, upload);
    if (news.empty()) return "2";
    return accept(Json().set("rand", newRand()).set("data", news), news).compact();
}

// Answers with the news for the player, as JSON.
std::string Requests::store(int uid, const Upload& upload) {
    world.saves.change(uid, upload.changes);
    for (const int mark : marksIn(upload.changes)) {
        const std::string wish = world.mails.arrived(uid, mark);
        // A phone that was away may ask once more when others have taken the place of its mark.
        if (!wish.empty()) world.receipts.change(uid, wish, refuse("").compact());
    }
    world.boards.update(uid);
    world.presents.sendLeftChests(uid, world.now());
    people.talk();
    Json news;
    if (Json mails = world.mails.takeNew(uid, world.now()); !mails.items().empty()) {
        news.set("mails", std::move(mails));
    }
    if (Json tips = world.gossip.takeNew(uid); !tips.items().empty()) news.set("tips", std::move(tips));
    const std::string text = news.isNull() ? "" : news.compact();
    world.uploads.keep(uid, {upload.number, upload.sign, text});
    return text;
}

// ---- trouble on demand ----

// /test/clock?offset=SECONDS, and /test/next?request=login&answer=... with 500, rubbish, refuse, over (of the
// login), slow, silent, lost (with its connection), badsign, oldrand or ban.
Reply Requests::setTest(const Request& request) {
    const Query& query = request.query;
    if (request.name == "test/clock") world.clockOffset = query.number("offset");
    if (request.name == "test/next") wishes[query.text("request")] = query.text("answer");
    return {200, "ok"};
}
