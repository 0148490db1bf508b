// The game server with many players at once, each with a connection of his own. First everybody sends an
// upload each second, then the next one as soon as the last one is answered. Beside it the same uploads,
// written to the database one by one. Then the same with one, two and four servers that share a PostgreSQL.
// "server 100000" does all that among so many players who are away.
#include <arpa/inet.h>
#include <fmt/format.h>
#include <sys/epoll.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <queue>

#include "engine/base/numbers.h"
#include "engine/storage/Hash.h"
#include "game/configdb/ExcelDB.h"
#include "memory.h"
#include "server/requests/GameServer.h"
#include "times.h"

namespace {
using Clock = std::chrono::steady_clock;
// Both sides use these: the players sign with the request key, and startServer hands the same set
// to Requests.
const Keys keys{"bench-request", "bench-reply", "bench-account"};
constexpr std::chrono::seconds length{5};

// What a battle changes: some things, marks and statistics.
std::string changes(const std::string& device, int round) {
    // The quotes keep a backslash because each list is JSON text within a JSON string. In round 3,
    // rows(1, 4, "") gives the entries 1,4 and 2,5 and 3,6 and 4,7, so the values change with
    // every round.
    const auto rows = [round](int first, int count, std::string_view rest) {
        std::string list;
        for (int id = first; id < first + count; ++id) {
            list += fmt::format(R"({}\"{},{}{}\")", id == first ? "" : ",", id, round + id, rest);
        }
        return list;
    };
    return fmt::format(
        R"({{"item":"{{\"upd\":[{}]}}","setting":"{{\"upd\":[{}]}}","stat":"{{\"upd\":[{}]}}","userId":"","deviceId":"{}"}})",
        rows(1, 4, ""), rows(80, 8, ""), rows(1, 12, ",5,6,7"), device);
}

class Player {
public:
    Player(int port, int number)
        : device(fmt::format("phone-{}", number)), socket(::socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_port = htons(static_cast<std::uint16_t>(port));
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        if (connect(socket, reinterpret_cast<sockaddr*>(&place), sizeof place)) std::perror("connect");
        // Only sends. measure creates all players before it calls logIn on the first, so that the
        // logins reach the servers together.
        askToLogIn();
    }
    ~Player() { close(socket); }
    // A copy would close the same socket a second time.
    Player(const Player&) = delete;

    // Many ask at once, and then wait.
    void logIn() {
        while (!receive()) {
        }
        // Has to be kept now, since the next request clears the reply.
        session = header("Session");
    }
    void upload() {
        // The number goes up with each upload. It makes the contents differ and follows the
        // session in the Upload header.
        const std::string text = changes(device, ++count);
        const std::string body =
            Json().set("sign", Hash::md5Hex(text + keys.request)).set("data", text).compact();
        send(fmt::format(
            "POST /datachange HTTP/1.1\r\nHost: x\r\nUpload: {}.{}\r\nContent-Length: {}\r\n\r\n{}", session,
            count, body.size(), body));
    }
    // Reads what has come. True once the answer is whole.
    bool receive() {
        // One read per call, of 16384 bytes at most. It blocks when nothing has come, which logIn
        // wants; play calls it only for sockets that epoll has reported, and what is left over is
        // reported again.
        char piece[1 << 14];
        const ssize_t size = read(socket, piece, sizeof piece);
        if (size <= 0) throw std::runtime_error("the server has hung up");
        reply.append(piece, static_cast<std::size_t>(size));
        const std::size_t end = reply.find("\r\n\r\n");
        // Whole means the head, its blank line and the announced body: with the head ending at 100
        // and a length of 20, 124 bytes. A missing length counts as 0.
        return end != reply.npos &&
               reply.size() >=
                   end + 4 + static_cast<std::size_t>(parseInt(header("Content-Length")).value_or(0));
    }

    const std::string device;
    const int socket;

private:
    void askToLogIn() {
        const std::string text =
            "deviceId=" + device + "&rand=" + Hash::hex(Hash::randomBytes(16)) + "&userId=";
        send(fmt::format("GET /login?{}&sign={} HTTP/1.1\r\nHost: x\r\n\r\n", text,
                         Hash::md5Hex(text + keys.request)));
    }
    void send(const std::string& request) {
        // Otherwise receive would find the last answer still there and take it for the new one.
        reply.clear();
        if (write(socket, request.data(), request.size()) < 0) std::perror("send");
    }
    std::string header(const std::string& name) const {
        // When the header is missing, find returns npos. Both limits then bring the start to the
        // end of the reply, and the result is empty instead of an exception from substr.
        const std::size_t place = std::min(reply.find(name + ": "), reply.size());
        const std::size_t start = std::min(place + name.size() + 2, reply.size());
        return reply.substr(start, reply.find('\r', start) - start);
    }

    std::string session, reply;
    int count = 0;
};
using Players = std::vector<std::unique_ptr<Player>>;

// How long each upload took. Everybody sends one each `pause`, or later when he still waits for an answer:
// that counts, too.
std::vector<double> play(Players& players, std::chrono::microseconds pause) {
    using Turn = std::pair<Clock::time_point, std::size_t>;
    // The earliest turn is on top. A player is either in here or waiting for an answer, so he
    // never has two uploads under way.
    std::priority_queue<Turn, std::vector<Turn>, std::greater<>> turns;
    std::vector<Clock::time_point> since(players.size());
    std::vector<double> times;
    const int events = epoll_create1(0);
    const Clock::time_point start = Clock::now();
    for (std::size_t i = 0; i < players.size(); ++i) {
        epoll_event event{EPOLLIN, {.u64 = i}};
        epoll_ctl(events, EPOLL_CTL_ADD, players[i]->socket, &event);
        // Spreads the first uploads over the pause: 100 players with a second between uploads
        // start 10 ms apart. Without a pause all start at once.
        turns.emplace(start + pause * i / players.size(), i);
    }
    // Goes on after the time is up until the last answer is in, so slow ones are counted as well.
    for (std::size_t waiting = 0; waiting || Clock::now() < start + length;) {
        for (; !turns.empty() && turns.top().first <= Clock::now(); turns.pop(), ++waiting) {
            // The time at which the upload was due, not the one at which it was sent.
            since[turns.top().second] = turns.top().first;
            players[turns.top().second]->upload();
        }
        std::array<epoll_event, 256> ready;
        // Does not sleep, so that a turn that falls due meanwhile is sent without delay.
        const int count = epoll_wait(events, ready.data(), ready.size(), 0);
        for (int i = 0; i < count; ++i) {
            const std::size_t player = ready[i].data.u64;
            if (!players[player]->receive()) continue;
            --waiting;
            times.push_back(millisecondsSince(since[player]));
            // Keeps to the timetable however late the answer was. If an upload due at 1.0 s is
            // answered at 2.3 s, the next was due at 2.0 s and goes out at once, with 300 ms
            // already on its clock.
            const Clock::time_point next = pause.count() ? since[player] + pause : Clock::now();
            if (next < start + length) turns.emplace(next, player);
        }
    }
    close(events);
    return times;
}

double percentile(std::vector<double>& times, int percent) {
    // Needs at least one time, and changes their order. Of 200 times, 99 percent picks place 199 *
    // 99 / 100 = 197, counted from 0.
    const auto place = times.begin() + static_cast<std::ptrdiff_t>(times.size() - 1) * percent / 100;
    std::nth_element(times.begin(), place, times.end());
    return *place;
}

struct Server {
    pid_t process = 0;
    int port = 0;
};
using Servers = std::vector<Server>;

void measure(const std::string& kind, const Servers& servers, int connections) {
    Players players;
    for (int i = 0; i < connections; ++i) {
        // Deals the players out in turn: with four servers, player 5 goes to server 1.
        players.push_back(std::make_unique<Player>(servers[i % servers.size()].port, i));
    }
    for (const auto& player : players) player->logIn();
    std::vector<double> times = play(players, std::chrono::seconds(1));
    const std::string name = fmt::format("{}.{}-players", kind, connections);
    fmt::print("{}-half-within {:.1f} ms\n", name, percentile(times, 50));
    fmt::print("{}-99-of-100-within {:.1f} ms\n", name, percentile(times, 99));
    // The same players stay connected and logged in. Without a pause each sends again as soon as
    // he has his answer, which shows the most that the servers can do.
    times = play(players, std::chrono::seconds(0));
    fmt::print("{}-most {:.0f} uploads/s\n", name, static_cast<double>(times.size()) / length.count());
    fmt::print("{}-memory {} MB\n", name, memoryInMegabytes(std::to_string(servers[0].process)));
}

// Starts it as a process of its own, which answers with its port.
Server startServer(const std::string& place) {
    int words[2];
    if (pipe(words)) std::perror("pipe");
    Server started{fork()};
    if (started.process == 0) {
        // Opened after the fork, so that each process has a World of its own on the shared place.
        World world(place);
        Requests requests(world, keys, false);
        GameServer server(requests);
        server.open(0);
        const std::string address = server.address();
        const int own = parseInt(address.substr(address.find(':') + 1)).value_or(0);
        // Sent only once the server is open. The parent waits for these bytes, so no player
        // connects too early.
        if (write(words[1], &own, sizeof own) > 0) server.run();
        // Leaves without the cleanup of the parent's program, of which this process holds a copy.
        _exit(0);
    }
    if (read(words[0], &started.port, sizeof started.port) <= 0) std::perror("read");
    return started;
}

void measureServers(const std::string& kind, const std::string& place, int count) {
    Servers servers;
    for (int i = 0; i < count; ++i) servers.push_back(startServer(place));
    // The servers are not restarted in between, so the memory printed for 2000 players includes
    // what the smaller rounds left behind.
    for (const int connections : {1, 100, 2000}) measure(kind, servers, connections);
    for (const Server& server : servers) {
        kill(server.process, SIGKILL);
        waitpid(server.process, nullptr, 0);
    }
}

void fill(const std::string& place, int players) {
    World world(place);
    // One transaction around all players, as one for each would take far longer with 100000 of
    // them.
    world.store.begin();
    for (int i = 0; i < players; ++i) {
        world.saves.begin(world.players.login({"", fmt::format("away-{}", i)}, world.now()).uid);
    }
    world.store.finish();
}

void writeOneByOne(const std::string& kind, const std::string& place) {
    World world(place);
    const int uid = world.players.login({"", "alone"}, world.now()).uid;
    const auto start = Clock::now();
    int count = 0;
    for (; Clock::now() < start + length; ++count) {
        // Here each upload gets a transaction of its own, so the figure is that of single writes
        // without any network.
        world.store.begin();
        world.saves.change(uid, readSaveChanges(Json::parse(changes("alone", count))));
        world.store.finish();
    }
    fmt::print("{}.database-alone {} uploads/s\n", kind, count / length.count());
}

void measureShared(const std::string& folder, int away) {
    // A host that begins with a slash is the folder of PostgreSQL's socket, so nothing goes over a
    // network port.
    const std::string place = "postgresql:///postgres?user=postgres&host=" + folder;
    if (std::system(("tools/database start " + folder).c_str())) return;
    fill(place, away);
    writeOneByOne("postgres", place);
    for (const int count : {1, 2, 4}) measureServers(fmt::format("postgres.{}-servers", count), place, count);
    if (std::system(("tools/database stop " + folder).c_str())) std::perror("stop");
}
}  // namespace

int main(int count, char** arguments) {
    std::setvbuf(stdout, nullptr, _IOLBF, 0);  // it takes some minutes
    // Two levels above the program itself, whatever folder it is started from: for
    // build/bench/server that is build.
    const std::filesystem::path program =
        std::filesystem::canonical("/proc/self/exe").parent_path().parent_path();
    ExcelDB::Instance().LoadExcelDB(program / "package/excel.ldb");
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "quillmarch-server-bench";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    const std::string file = folder / "players.db";
    const int away = count > 1 ? parseInt(arguments[1]).value_or(0) : 0;
    // Comes first, so that the lone writer and the servers all work on a database that already
    // holds the players who are away.
    fill(file, away);
    writeOneByOne("server", file);
    measureServers("server", file, 1);
    if (openPostgres) measureShared(folder / "shared", away);
    std::filesystem::remove_all(folder);
}
