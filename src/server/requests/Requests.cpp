#include "server/requests/Requests.h"

#include <fmt/format.h>

#include "engine/storage/Hash.h"
#include "game/core/names/tips.h"
#include "server/requests/answers.h"
#include "server/world/calendar.h"

namespace {
constexpr std::string_view welcomeGift = "1|1|100,1|2|2000,1|25|1";
constexpr int slowSeconds = 3;
constexpr int silentSeconds = 60;  // longer than the game waits

Caller callerOf(const Query& query) { return {query.text("userId"), query.text("deviceId")}; }

// When Lost Property is open, then the Thank-You Shelf: start and end of each.
std::string eventTimes(std::int64_t now) {
    const std::int64_t treasure = eventWeek(now, 0), thanks = eventWeek(now, 1);
    return fmt::format("{}|{}|{}|{}", weekStart(treasure), weekStart(treasure + 1) - 1, weekStart(thanks),
                       weekStart(thanks + 1) - 1);
}

PlayerAnswers::mapped_type findAnswer(std::string_view name) {
    for (const PlayerAnswers* answers : {&accountAnswers(), &friendAnswers(), &arenaAnswers()}) {
        if (const auto found = answers->find(name); found != answers->end()) return found->second;
    }
    return nullptr;
}
}  // namespace

Requests::Reply Requests::answer(std::string_view target, const std::string& body, std::string_view address) {
    const std::size_t mark = std::min(target.find('?'), target.size());
    const std::string_view name = target.substr(1, mark - 1);
    const std::string_view query = target.substr(std::min(mark + 1, target.size()));
    if (isTest && name.starts_with("test/")) return setTest(name, Query(query));
    if (isTest) wish = std::exchange(wishes[std::string(name)], "");
    if (isWished("500")) return {500, "wished"};
    if (isWished("rubbish")) return {200, "<html>Please sign in to this network.</html>"};
    if (isWished("over")) return {200, "1"};
    if (isWished("refuse")) return {200, refuse("wished").compact()};

    people.live();
    world.store.begin();
    Reply reply = answerByName(name, query, body, address);
    // The game sends an upload again until it is stored.
    if (!world.store.finish()) return {500, "storage"};
    reply.delay = isWished("slow") ? slowSeconds : isWished("silent") ? silentSeconds : 0;
    return reply;
}

Requests::Reply Requests::answerByName(std::string_view name, std::string_view text, const std::string& body,
                                       std::string_view address) {
    if (name == "datachange") return {200, takeUpload(body)};
    const OpenAnswers& open = openAnswers();
    if (const auto found = open.find(name); found != open.end()) {
        return {200, found->second({world, Query(text), address})};
    }
    const PlayerAnswer answer = findAnswer(name);
    if (!answer && name != "login" && name != "ioslogin") return {404, "unknown"};
    return {200, answerSigned(name, text, answer)};
}

// ---- signed requests ----

std::string Requests::answerSigned(std::string_view name, std::string_view text, PlayerAnswer answer) {
    const Query query(text);
    if (!Query::isSigned(text, keys.request)) return refuse("sign").compact();
    // Whoever has seen a request must not be able to send it again.
    if (!world.takeRand(query.text("rand"))) return refuse("rand").compact();
    Json members = membersFor(name, query, answer);
    if (members.has("rlt")) return members.compact();
    const std::string rand = newRand();
    return accept(members.set("rand", rand), rand).compact();
}

Json Requests::membersFor(std::string_view name, const Query& query, PlayerAnswer answer) {
    if (isWished("ban")) return Json().set("isban", 1);
    if (name == "login") return login(query);
    if (name == "ioslogin") return signIn(query);
    const int uid = world.players.find(callerOf(query));
    if (!uid) return refuse("Please log in again.");
    if (world.players.isBanned(uid)) return Json().set("isban", 1);
    return answer({world, query, uid});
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
    return code.empty() ? refuse("No code.") : Json().set("other", world.players.accountOf(code));
}

Json Requests::login(const Query& query) {
    const Caller caller = callerOf(query);
    if (caller.deviceId.empty()) return refuse("No device.");
    const Players::Entry player = world.players.login(caller, world.now());
    if (world.players.isBanned(player.uid)) return Json().set("isban", 1);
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
    greet(player.uid);
    return reply;
}

// What waits for him, and what he has earned since the week before.
void Requests::greet(int uid) {
    world.mails.tellAgain(uid);
    world.gossip.skipOld(uid);
    world.store.write("delete from upload where uid = ?", uid);
    if (!world.players.beginWeek(uid, weekOf(world.now()))) return;
    const std::string rewards = world.boards.rewards(uid);
    if (!rewards.empty()) world.mails.send(uid, tips::rankingLetter, rewards, world.now());
}

// ---- uploads ----

// "1": this login is over, the game goes back to its start. "2": stored.
std::string Requests::takeUpload(const std::string& body) {
    const Json upload = Json::parse(body);
    const std::string data = upload["data"].toText(), sign = upload["sign"].toText();
    if (data.empty() || Hash::md5Hex(data + keys.request) != sign) return "1";
    const Json changes = Json::parse(data);
    const int uid = world.players.find({changes["userId"].toText(), changes["deviceId"].toText()});
    if (!uid) return "1";
    world.saves.change(uid, changes);
    world.presents.sendLeftChests(uid, world.now());
    const std::string deliveries = deliveriesFor(uid, sign);
    if (deliveries.empty()) return "2";
    return accept(Json().set("rand", newRand()).set("data", deliveries), deliveries).compact();
}

// News for the player, as JSON. An upload that comes again, since its answer was lost, gets the same ones.
std::string Requests::deliveriesFor(int uid, const std::string& upload) {
    Statement last =
        world.store.rows("select deliveries from upload where uid = ? and sign = ?", uid, upload);
    if (last.next()) return std::string(last.toText(0));
    people.talk();
    Json news;
    if (Json mails = world.mails.takeNew(uid, world.now()); !mails.items().empty())
        news.set("mails", std::move(mails));
    if (Json tips = world.gossip.takeNew(uid); !tips.items().empty()) news.set("tips", std::move(tips));
    std::string deliveries = news.isNull() ? "" : news.compact();
    world.store.write("insert or replace into upload values (?, ?, ?)", uid, upload, deliveries);
    return deliveries;
}

// ---- trouble on demand ----

// /test/clock?offset=SECONDS, and /test/next?request=login&answer=... with 500, rubbish, refuse, over (of the
// login), slow, silent, badsign, oldrand or ban.
Requests::Reply Requests::setTest(std::string_view name, const Query& query) {
    if (name == "test/clock") world.clockOffset = query.number("offset");
    if (name == "test/next") wishes[query.text("request")] = query.text("answer");
    return {200, "ok"};
}
