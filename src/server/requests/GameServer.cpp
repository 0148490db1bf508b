/*
 * Takes exchanges from many threads and answers them in batches on the one that calls run.
 * Requests are parsed on the connections' threads, or on longReader if they take long, and gather
 * in waiting. run moves them into a batch, answers it between one begin and one finish, and only
 * then sends the replies, those with a delay by way of late. guard protects waiting, longOnes and
 * isStopped.
 */
#include "server/requests/GameServer.h"

#include <algorithm>
#include <utility>

namespace {
constexpr std::chrono::seconds longestRest{1};
constexpr std::size_t mostAtOnce = 200;  // requests: other servers may wait for the same players
constexpr int mostTries = 3;

void turnAway(Exchange& exchange) {
    exchange.reply = {503, "closed"};
    Connections::answer(exchange);
}
}  // namespace

bool GameServer::open(int port) {
    if (!connections.open(port)) return false;
    requests.address = "127.0.0.1:" + std::to_string(connections.port());
    longReader = std::thread([this] { readLongOnes(); });
    return true;
}

// ---- on the connections' threads, several at a time ----

void GameServer::take(Exchange& exchange) {
    // Must happen before guard is taken, because read locks it itself.
    if (!Request::takesLong(exchange)) return read(exchange);
    const std::lock_guard lock(guard);
    if (isStopped) return turnAway(exchange);
    // What somebody has played never waits for passwords, which anybody can send by the thousand.
    const auto isUpload = [](const Exchange* one) { return one->target.starts_with("/datachange"); };
    // Uploads go behind the earlier uploads but before the first other request: U1 U2 P1 becomes
    // U1 U2 U3 P1.
    const auto place = isUpload(&exchange) ? std::ranges::find_if_not(longOnes, isUpload) : longOnes.end();
    longOnes.insert(place, &exchange);
    longOneCame.notify_one();
}

void GameServer::readLongOnes() {
    std::unique_lock lock(guard);
    while (true) {
        longOneCame.wait(lock, [this] { return isStopped || !longOnes.empty(); });
        if (isStopped) return;
        Exchange& exchange = *longOnes.front();
        longOnes.pop_front();
        // read takes guard itself, and others must be able to queue while a long one is parsed.
        lock.unlock();
        read(exchange);
        lock.lock();
    }
}

void GameServer::read(Exchange& exchange) {
    // Parsed before locking, so that several threads can do so at a time.
    Request request(exchange, requests.keys);
    const std::lock_guard lock(guard);
    if (isStopped) return turnAway(exchange);
    waiting.push_back({std::move(request), &exchange});
    changed.notify_one();
}

// ---- on the world's thread ----

void GameServer::run() {
    std::vector<Waiting> batch;
    do {  // also when nobody has asked: so the world gets ready for a new day before somebody waits
        answer(batch);
        sendLateOnes();
    } while (requests.canGoOn() && next(batch));
    end();
}

bool GameServer::next(std::vector<Waiting>& batch) {
    std::unique_lock lock(guard);
    // After a second without requests this goes on with an empty batch, so run also gets to the
    // late answers, at most about a second after they are due.
    changed.wait_for(lock, longestRest, [this] { return isStopped || !waiting.empty(); });
    if (isStopped) return false;
    const auto end = waiting.begin() + static_cast<std::ptrdiff_t>(std::min(waiting.size(), mostAtOnce));
    batch.assign(std::move_iterator(waiting.begin()), std::move_iterator(end));
    waiting.erase(waiting.begin(), end);
    return true;
}

void GameServer::answer(const std::vector<Waiting>& batch) {
    // Each try overwrites all replies of the batch, so none may be sent before the last try is
    // over. If that fails too, everybody gets the 500, without delay.
    bool isStored = answerTogether(batch);
    for (int tries = 1; !isStored && requests.isWorthAnotherTry() && tries < mostTries; ++tries) {
        isStored = answerTogether(batch);
    }
    for (const auto& [request, exchange] : batch) {
        if (!isStored) exchange->reply = {500, "storage"};
        if (exchange->reply.delay) {
            late.emplace(Clock::now() + std::chrono::seconds(exchange->reply.delay), exchange);
        } else {
            Connections::answer(*exchange);
        }
    }
}

bool GameServer::answerTogether(const std::vector<Waiting>& batch) {
    std::string owners;
    for (const Waiting& one : batch) owners += one.request.owners + " ";
    requests.begin(owners);
    for (const auto& [request, exchange] : batch) exchange->reply = requests.answer(request);
    return requests.finish();
}

void GameServer::sendLateOnes() {
    while (!late.empty() && late.begin()->first <= Clock::now()) {
        Connections::answer(*late.begin()->second);
        late.erase(late.begin());
    }
}

void GameServer::stop() {
    const std::lock_guard lock(guard);
    isStopped = true;
    changed.notify_all();
    longOneCame.notify_all();
}

// Nobody may be left without an answer when the connections close.
void GameServer::end() {
    // Comes first: take and read check isStopped under guard and add nothing more, so once
    // longReader has ended the lists can be emptied without it.
    stop();
    if (longReader.joinable()) longReader.join();
    for (Exchange* const exchange : std::exchange(longOnes, {})) turnAway(*exchange);
    for (const Waiting& one : std::exchange(waiting, {})) turnAway(*one.exchange);
    for (const auto& [time, exchange] : std::exchange(late, {})) turnAway(*exchange);
    connections.close();
}
