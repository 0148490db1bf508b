/*
 * Serves HTTP on the loopback address with libmicrohttpd and turns each request into an Exchange.
 * Events::begin creates it, read fills its body, and pass suspends the connection and hands the
 * exchange to take. answer resumes the connection, so that read is called once more and sends the
 * reply; end frees the exchange. Meanwhile the sweeper shuts down connections that bring no whole
 * request in time, going by lastRequests, which guard protects.
 */
#include "server/requests/Connections.h"

#include <arpa/inet.h>
#include <microhttpd.h>
#include <sys/resource.h>
#include <sys/socket.h>

#include <algorithm>
#include <csignal>
#include <memory>
#include <utility>

#include "engine/base/numbers.h"
#include "engine/platform/Settings.h"

namespace {
constexpr unsigned threads = 8;
constexpr unsigned mostConnections = 10000;
constexpr unsigned otherFiles = 64;  // that the program has open
constexpr std::size_t largestHeaders = 16 << 10;
constexpr std::size_t largestBody = 4 << 20;      // a whole save takes a tenth
constexpr std::size_t mostBytesHeld = 256 << 20;  // by all bodies together; usual ones always find room
// Without a whole request. The library's own time-out would begin anew with every byte.
constexpr std::chrono::seconds longestWait{60}, sweepPause{5};

std::string headerOf(MHD_Connection* connection, const char* name) {
    const char* const value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
    return value ? value : "";
}

// 0 for a request that we read. A packed body could unfold to any size, and one in chunks does not tell its
// own.
int refusal(MHD_Connection* connection, std::string_view method) {
    if (method != "GET" && method != "POST") return MHD_HTTP_METHOD_NOT_ALLOWED;
    if (!headerOf(connection, "Transfer-Encoding").empty()) return MHD_HTTP_LENGTH_REQUIRED;
    if (!headerOf(connection, "Content-Encoding").empty()) return MHD_HTTP_UNSUPPORTED_MEDIA_TYPE;
    const std::string length = headerOf(connection, "Content-Length");
    // Checked before the body is collected: a length of 4194304 still passes, 4194305 does not.
    const bool isTooLarge = !length.empty() && parseLong(length).value_or(-1) > std::int64_t{largestBody};
    return isTooLarge ? MHD_HTTP_CONTENT_TOO_LARGE : 0;
}

MHD_Result send(MHD_Connection* connection, const Reply& reply) {
    // The response gets its own copy, as the reply may be a temporary, like that of a refusal.
    MHD_Response* const response = MHD_create_response_from_buffer(
        reply.text.size(), const_cast<char*>(reply.text.data()), MHD_RESPMEM_MUST_COPY);
    const char* const kind = reply.text.starts_with('{') ? "application/json" : "text/plain";
    MHD_add_response_header(response, "Content-Type", kind);
    if (reply.session) MHD_add_response_header(response, "Session", std::to_string(reply.session).c_str());
    const MHD_Result result = MHD_queue_response(connection, static_cast<unsigned>(reply.status), response);
    MHD_destroy_response(response);
    return result;
}

int socketOf(MHD_Connection* connection) {
    return MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd;
}

// Each connection is an open file. A program may have few of them unless it asks for more.
unsigned connectionLimit() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    // With a hard limit of 4096 files this leaves 4032 connections, with a high one 10000.
    files.rlim_cur = std::min<rlim_t>(files.rlim_max, mostConnections + otherFiles);
    setrlimit(RLIMIT_NOFILE, &files);
    return static_cast<unsigned>(files.rlim_cur) - otherFiles;
}
}  // namespace

// ---- requests ----

struct Connections::Events {
    // Called before the headers are parsed, and with the query still in the target. What it
    // returns comes back as *request in read and end; the library holds it until end takes it
    // over.
    static void* begin(void*, const char* target, MHD_Connection* connection) {
        auto exchange = std::make_unique<Exchange>();
        exchange->target = target;
        exchange->connection = connection;
        return exchange.release();
    }

    // Comes with the headers, with each piece of the body, with its end, and again when we have answered.
    static MHD_Result read(void* self, MHD_Connection* connection, const char*, const char* method,
                           const char*, const char* piece, std::size_t* size, void** request) {
        Connections& connections = *static_cast<Connections*>(self);
        Exchange& exchange = *static_cast<Exchange*>(*request);
        // Must come first: after resuming, *size is 0 as at the end of a body, and the exchange
        // would be passed on a second time.
        if (exchange.state == Exchange::Answered)
            return exchange.reply.status ? send(connection, exchange.reply) : MHD_NO;
        if (exchange.state == Exchange::New) {
            exchange.state = Exchange::Arriving;
            const int status = refusal(connection, method);
            return status ? send(connection, {status, "refused"}) : MHD_YES;
        }
        // Setting *size to 0 tells the library that the whole piece was used. MHD_NO closes the
        // connection.
        if (*size) return connections.keep(exchange, {piece, std::exchange(*size, 0)}) ? MHD_YES : MHD_NO;
        connections.pass(exchange);
        return MHD_YES;
    }

    static void end(void* self, MHD_Connection*, void** request, MHD_RequestTerminationCode) {
        const std::unique_ptr<Exchange> exchange(static_cast<Exchange*>(std::exchange(*request, nullptr)));
        // Gives back what keep has counted, so the body must keep its size until here.
        if (exchange) static_cast<Connections*>(self)->bytesHeld -= exchange->body.size();
    }

    static void comeOrGo(void* self, MHD_Connection* connection, void**,
                         MHD_ConnectionNotificationCode what) {
        Connections& connections = *static_cast<Connections*>(self);
        const int socket = socketOf(connection);
        const std::lock_guard lock(connections.guard);
        if (what == MHD_CONNECTION_NOTIFY_STARTED) {
            connections.lastRequests[socket] = std::chrono::steady_clock::now();
        } else {
            connections.lastRequests.erase(socket);
        }
    }
};

bool Connections::keep(Exchange& exchange, std::string_view piece) {
    // A body of up to 64 KiB is kept however much is held. One of 60 KiB that gets 8 more is
    // refused if all bodies together already exceed 256 MiB.
    if (exchange.body.size() + piece.size() > usualBody && bytesHeld > mostBytesHeld) return false;
    bytesHeld += piece.size();
    exchange.body += piece;
    return true;
}

void Connections::pass(Exchange& exchange) {
    exchange.state = Exchange::Waiting;
    exchange.upload = headerOf(exchange.connection, "Upload");
    exchange.once = headerOf(exchange.connection, "Once");
    exchange.passage = headerOf(exchange.connection, "Passage");
    {
        const std::lock_guard lock(guard);
        // Single bytes don't renew the time, only a whole request does. It then covers the wait
        // for the answer and for the next request.
        lastRequests[socketOf(exchange.connection)] = std::chrono::steady_clock::now();
    }
    // Suspend before take: another thread may answer at once, and resuming must not come first.
    // After take the exchange may be gone already.
    MHD_suspend_connection(exchange.connection);
    take(exchange);
}

void Connections::answer(Exchange& exchange) {
    // The state must be set before resuming, because from then on a library thread may call read,
    // send the reply and free the exchange.
    exchange.state = Exchange::Answered;
    MHD_resume_connection(exchange.connection);
}

// ---- connections ----

bool Connections::open(int port) {
    std::signal(SIGPIPE, SIG_IGN);  // a game that hangs up before its answer must not end us
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<std::uint16_t>(port));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const int eachAddress = Settings::number("server.connections_per_address");
    // These arguments pass through an ellipsis, so nothing converts them: the library reads the
    // counts as unsigned and the memory limit as std::size_t. 0 connections per address means no
    // limit.
    daemon = MHD_start_daemon(
        MHD_USE_EPOLL_INTERNAL_THREAD | MHD_USE_TURBO | MHD_ALLOW_SUSPEND_RESUME, 0, nullptr, nullptr,
        &Events::read, this, MHD_OPTION_SOCK_ADDR, reinterpret_cast<sockaddr*>(&place),
        MHD_OPTION_THREAD_POOL_SIZE, threads, MHD_OPTION_CONNECTION_LIMIT, connectionLimit(),
        MHD_OPTION_PER_IP_CONNECTION_LIMIT, static_cast<unsigned>(std::max(eachAddress, 0)),
        MHD_OPTION_CONNECTION_MEMORY_LIMIT, largestHeaders, MHD_OPTION_URI_LOG_CALLBACK, &Events::begin, this,
        MHD_OPTION_NOTIFY_COMPLETED, &Events::end, this, MHD_OPTION_NOTIFY_CONNECTION, &Events::comeOrGo,
        this, MHD_OPTION_END);
    if (!daemon) return false;
    ownPort = MHD_get_daemon_info(daemon, MHD_DAEMON_INFO_BIND_PORT)->port;
    sweeper = std::jthread([this](const std::stop_token& end) { sweep(end); });
    return true;
}

void Connections::close() {
    // May be called twice, as the destructor does so too: the second time the daemon is null.
    // Assigning an empty thread then asks the sweeper to stop and joins it.
    if (daemon) MHD_stop_daemon(std::exchange(daemon, nullptr));
    sweeper = {};
}

void Connections::sweep(const std::stop_token& end) {
    std::unique_lock lock(guard);
    // Waiting releases guard, so connections can come and go between rounds. A stop request ends
    // the wait at once.
    while (!ended.wait_for(lock, end, sweepPause, [&end] { return end.stop_requested(); })) {
        const auto oldest = std::chrono::steady_clock::now() - longestWait;
        for (const auto& [socket, last] : lastRequests) {
            // Only shuts the socket down, since the library owns it and will close it. The entry
            // stays until comeOrGo erases it, so the map does not change during this loop.
            if (last < oldest) shutdown(socket, SHUT_RDWR);
        }
    }
}
