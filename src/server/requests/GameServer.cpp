#include "server/requests/GameServer.h"

#include <httplib.h>

namespace {
constexpr int threads = 16;
constexpr int longestSilence = 5;               // seconds that a connection may say nothing
constexpr std::size_t largestUpload = 4 << 20;  // a whole save takes a tenth
}  // namespace

GameServer::GameServer(Requests& requests) : requests(requests), http(std::make_unique<httplib::Server>()) {
    http->new_task_queue = [] { return new httplib::ThreadPool(threads); };
    http->set_tcp_nodelay(true);
    http->set_keep_alive_max_count(1000);
    http->set_read_timeout(longestSilence);
    http->set_write_timeout(longestSilence);
    http->set_payload_max_length(largestUpload);
    // The library would let two servers share a port.
    http->set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    const auto handle = [this](const httplib::Request& request, httplib::Response& response) {
        const Requests::Reply reply = answer(request.target, request.body);
        response.status = reply.status;
        response.set_content(reply.text, reply.text.starts_with('{') ? "application/json" : "text/plain");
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

void GameServer::stop() {
    http->stop();
    const std::lock_guard lock(guard);
    isStopped = true;
    stopped.notify_all();
}

Requests::Reply GameServer::answer(const std::string& target, const std::string& body) {
    std::unique_lock lock(guard);
    const Requests::Reply reply = requests.answer(target, body, address());
    if (reply.delay) stopped.wait_for(lock, std::chrono::seconds(reply.delay), [this] { return isStopped; });
    return reply;
}
