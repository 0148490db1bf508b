#include "server/requests/GameServer.h"

#include <fmt/format.h>
#include <httplib.h>

#include "engine/base/Log.h"
#include "engine/storage/Hash.h"

namespace {
constexpr int threads = 16;
constexpr int longestSilence = 5;               // seconds
constexpr std::size_t largestUpload = 4 << 20;  // a whole save takes a tenth

Caller callerOf(const Query& query) { return {query.text("userId"), query.text("deviceId")}; }
}  // namespace

GameServer::GameServer(World& world, Keys keys)
    : world(world), keys(std::move(keys)), http(std::make_unique<httplib::Server>()) {
    http->new_task_queue = [] { return new httplib::ThreadPool(threads); };
    http->set_tcp_nodelay(true);
    http->set_keep_alive_max_count(1000);
    http->set_read_timeout(longestSilence);
    http->set_write_timeout(longestSilence);
    http->set_payload_max_length(largestUpload);
    // Two servers must not share a port, which the library would allow.
    http->set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    const auto handle = [this](const httplib::Request& request, httplib::Response& response) {
        const Answer result = answer(request.method, request.target, request.body);
        response.status = result.status;
        response.set_content(result.text, result.text.starts_with('{') ? "application/json" : "text/plain");
    };
    http->Get(".*", handle);
    http->Post(".*", handle);
}

GameServer::~GameServer() = default;

bool GameServer::open(int wish) {
    port = wish ? wish : http->bind_to_any_port("127.0.0.1");
    return wish ? http->bind_to_port("127.0.0.1", wish) : port > 0;
}

void GameServer::run() { http->listen_after_bind(); }
void GameServer::stop() { http->stop(); }

GameServer::Answer GameServer::answer(std::string_view method, std::string_view target,
                                      const std::string& body) {
    const std::size_t mark = target.find('?');
    const std::string_view name = target.substr(1, mark - 1);
    const std::string_view query = mark == target.npos ? "" : target.substr(mark + 1);
    const std::lock_guard lock(guard);
    world.store.begin();
    std::string text = method == "POST" && name == "datachange" ? takeUpload(body) : answerQuery(name, query);
    // The game sends an upload again until it is stored.
    if (!world.store.finish()) return {500, "storage"};
    if (text.empty()) return {404, "unknown"};
    return {200, std::move(text)};
}

std::string GameServer::answerQuery(std::string_view name, std::string_view text) {
    const Query query(text);
    if (const OpenAnswer answer = findOpenAnswer(name)) return answer({world, query, address()});
    const PlayerAnswer answer = findPlayerAnswer(name);
    const bool isLogin = name == "login";
    if (!answer && !isLogin) return "";
    if (!Query::isSigned(text, keys.request)) return refuse("sign").compact();
    Json members = isLogin ? login(query) : answerPlayer(answer, query);
    if (members.has("rlt")) return members.compact();
    const std::string rand = Hash::hex(Hash::randomBytes(16));
    members.set("rand", rand);
    return accept(std::move(members), rand).compact();
}

Json GameServer::answerPlayer(PlayerAnswer answer, const Query& query) {
    const int uid = world.players.find(callerOf(query));
    if (!uid) return refuse("Please log in again.");
    if (world.players.isBanned(uid)) return Json().set("isban", 1);
    return answer({world, query, uid});
}

Json GameServer::login(const Query& query) {
    const Caller caller = callerOf(query);
    if (caller.deviceId.empty()) return refuse("No device.");
    const Players::Entry player = world.players.login(caller, world.now());
    if (world.players.isBanned(player.uid)) return Json().set("isban", 1);
    Json reply;
    reply.set("time", world.now()).set("uid", player.uid).set("nickName", world.players.nickName(player.uid));
    reply.set("other", "").set("param", "");
    // A new player's game has the same first rows and needs none of them.
    if (player.isNew) {
        world.saves.begin(player.uid);
    } else {
        reply.set("data", world.saves.read(player.uid));
    }
    return reply;
}

// "2": stored. "1": this login is over, the game goes back to its start.
std::string GameServer::takeUpload(const std::string& body) {
    const Json upload = Json::parse(body);
    const std::string data = upload["data"].toText();
    if (data.empty() || Hash::md5Hex(data + keys.request) != upload["sign"].toText()) return "1";
    const Json changes = Json::parse(data);
    const int uid = world.players.find({changes["userId"].toText(), changes["deviceId"].toText()});
    if (!uid) return "1";
    world.saves.change(uid, changes);
    return "2";
}

// As a text, "1" tells the game to check the digest.
Json GameServer::accept(Json members, std::string_view signedText) const {
    members.set("rlt", "1").set("err", "");
    if (!members.has("isban")) members.set("isban", 0);
    return members.set("sign", Hash::md5Hex(std::string(signedText) + keys.reply));
}

Json refuse(std::string_view reason, int result) {
    return Json().set("rlt", result).set("isban", 0).set("err", reason);
}
