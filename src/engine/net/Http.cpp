/*
 * Runs web requests through one curl multi handle without blocking the frame. send() prepares a
 * Transfer and queues it even when it has already failed, so the caller hears of every outcome in
 * the same way. In beforeFrame() curl moves the data, its callbacks fill the answer, and finish()
 * turns curl's result into a status or an error. Ended transfers then leave the list, and their
 * handles leave curl, before their answers are delivered. hasEnded decides who comes first: a
 * cancelled transfer is not finished again.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>

#include "engine/base/letters.h"
#include "engine/base/lists.h"
#include "engine/storage/Url.h"

namespace {
constexpr std::size_t mostBytes = 256 << 20;  // a server that never stops must not fill the memory
constexpr long connectSeconds = 10;
constexpr long silentSeconds = 30;
constexpr long mostConnectionsToOneHost = 6;
constexpr long mostRedirects = 5;

// A line break inside a name or a value would end the header early and begin another one.
bool hasLineBreak(const std::pair<std::string, std::string>& header) {
    return (header.first + header.second).find_first_of("\r\n") != std::string::npos;
}
}  // namespace

std::string_view HttpAnswer::header(std::string_view name) const {
    // The first match counts when a name occurs more than once. The view points into this answer
    // and must not outlive it.
    for (const auto& [known, value] : headers) {
        if (isSameWord(known, name)) return value;
    }
    return "";
}

std::int64_t HttpAnswer::time() const {
    // curl_getdate() returns -1 for what it can't read, and that becomes 0 here.
    return std::max<std::int64_t>(curl_getdate(std::string(header("Date")).c_str(), nullptr), 0);
}

// ---- one request under way ----

struct Http::Transfer {
    Transfer(Ticket ticket, HttpRequest request, OwnedCall<const HttpAnswer&> done)
        : ticket(ticket), request(std::move(request)), done(std::move(done)) {}

    // Why it can't even be tried, or nothing.
    const char* prepare();
    void finish(CURLcode result);
    bool openFile();
    void end(std::string error) {
        answer.error = std::move(error);
        hasEnded = true;
    }

    Ticket ticket;
    HttpRequest request;
    OwnedCall<const HttpAnswer&> done;
    HttpAnswer answer;
    std::ofstream file;
    bool hasEnded = false;
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers{nullptr, curl_slist_free_all};
    char errorText[CURL_ERROR_SIZE] = "";
    // Members are destroyed in reverse order, so this one must stay last: the handle holds bare
    // pointers to the header list, the error text and the body of the request.
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl{nullptr, curl_easy_cleanup};  // goes first

private:
    void setAddress(const Url& url);
    void setTimes();
    void setHeaders();
    void setBody();
    static std::size_t takeBody(char* bytes, std::size_t, std::size_t count, void* self);
    static std::size_t takeHeader(char* bytes, std::size_t, std::size_t count, void* self);
};

// The checks come before the handle is made, so a refused request has a null curl. Code that walks
// over all transfers has to test for that.
const char* Http::Transfer::prepare() {
    const std::optional<Url> url = Url::parse(request.url);
    if (!url) return "not a web address";
    if (url->scheme == "http" && !url->isThisMachine()) return "the address is not encrypted";
    if (std::any_of(request.headers.begin(), request.headers.end(), hasLineBreak)) return "a broken header";
    if (!request.file.empty() && !openFile()) return "its file can't be written";
    curl.reset(curl_easy_init());
    setAddress(*url);
    setTimes();
    setHeaders();
    setBody();
    return nullptr;
}

bool Http::Transfer::openFile() {
    std::error_code problem;  // then it can't be opened, either
    std::filesystem::create_directories(std::filesystem::path(request.file).parent_path(), problem);
    file.open(request.file, std::ios::binary);
    return file.is_open();
}

void Http::Transfer::setAddress(const Url& url) {
    // As we have understood it: two readers of one text may see two hosts.
    curl_easy_setopt(curl.get(), CURLOPT_URL, url.text().c_str());
    curl_easy_setopt(curl.get(), CURLOPT_PROTOCOLS_STR, "http,https");
    // A request that began encrypted can't be led to an unencrypted address.
    curl_easy_setopt(curl.get(), CURLOPT_REDIR_PROTOCOLS_STR, url.scheme == "https" ? "https" : "http,https");
    // A request with a body does not follow redirects. A 302 therefore ends it with the error
    // "HTTP 302".
    curl_easy_setopt(curl.get(), CURLOPT_FOLLOWLOCATION, request.body ? 0L : 1L);
    curl_easy_setopt(curl.get(), CURLOPT_MAXREDIRS, mostRedirects);
    if (url.isThisMachine()) curl_easy_setopt(curl.get(), CURLOPT_PROXY, "");
}

void Http::Transfer::setTimes() {
    // Without it a silent name server freezes the game when the request ends.
    curl_easy_setopt(curl.get(), CURLOPT_QUICK_EXIT, 1L);
    // Keeps curl from using signals for its timeouts, which would disturb other threads.
    curl_easy_setopt(curl.get(), CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_CONNECTTIMEOUT, connectSeconds);
    // For curl 0 means no limit, and negative seconds are treated the same. What still ends such a
    // request is the rule below: less than one byte per second for silentSeconds.
    curl_easy_setopt(curl.get(), CURLOPT_TIMEOUT, static_cast<long>(std::max(request.seconds, 0)));
    curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_TIME, silentSeconds);
}

void Http::Transfer::setHeaders() {
    const auto add = [this](const std::string& line) {
        // Appending returns the head of the list, so ownership is let go for the call and taken
        // back after it. curl does not copy the list, which is why it lives in the transfer.
        headers.reset(curl_slist_append(headers.release(), line.c_str()));
    };
    add("Expect:");  // large bodies go out at once
    // To curl "name:" means leaving that header out. "name;" is its way to send one without a
    // value.
    for (const auto& [name, value] : request.headers) add(value.empty() ? name + ";" : name + ": " + value);
    curl_easy_setopt(curl.get(), CURLOPT_HTTPHEADER, headers.get());
    // Smaller ways to pack take small servers too long: 80 ms for a save.
    curl_easy_setopt(curl.get(), CURLOPT_ACCEPT_ENCODING, "gzip");
}

void Http::Transfer::setBody() {
    curl_easy_setopt(curl.get(), CURLOPT_ERRORBUFFER, errorText);
    // curl keeps this pointer, so a Transfer must not move in memory. The list holds it by
    // unique_ptr and can grow without moving it.
    curl_easy_setopt(curl.get(), CURLOPT_PRIVATE, this);
    curl_easy_setopt(curl.get(), CURLOPT_WRITEFUNCTION, takeBody);
    curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, this);
    curl_easy_setopt(curl.get(), CURLOPT_HEADERFUNCTION, takeHeader);
    curl_easy_setopt(curl.get(), CURLOPT_HEADERDATA, this);
    if (!request.body) return;
    curl_easy_setopt(curl.get(), CURLOPT_POST, 1L);
    // The size is given because curl would otherwise stop at the first zero byte.
    curl_easy_setopt(curl.get(), CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body->size()));
    // curl reads the body from here without copying it, so request.body must stay unchanged until
    // the transfer is over.
    curl_easy_setopt(curl.get(), CURLOPT_POSTFIELDS, request.body->data());
}

std::size_t Http::Transfer::takeBody(char* bytes, std::size_t, std::size_t count, void* self) {
    Transfer& transfer = *static_cast<Transfer*>(self);
    // Returning fewer bytes than came makes curl break off with a write error. That is how a
    // failed write and a body beyond mostBytes both end the request. The limit is for memory and
    // does not apply to files.
    if (transfer.file.is_open())
        return transfer.file.write(bytes, static_cast<std::streamsize>(count)) ? count : 0;
    std::string& body = transfer.answer.body;
    if (body.size() + count > mostBytes) return 0;
    body.append(bytes, count);
    return count;
}

std::size_t Http::Transfer::takeHeader(char* bytes, std::size_t, std::size_t count, void* self) {
    auto& known = static_cast<Transfer*>(self)->answer.headers;
    std::string_view line(bytes, count);
    if (line.starts_with("HTTP/")) known.clear();  // those before were a redirect's
    const std::size_t colon = line.find(':');
    // The status line and the empty line at the end usually have no colon and are passed over. The
    // split is at the first colon, so "Range: a:b" keeps "a:b" as its value.
    if (colon == std::string_view::npos) return count;
    known.emplace_back(line.substr(0, colon), trimmed(line.substr(colon + 1)));
    return count;
}

void Http::Transfer::finish(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
    // Closing writes out what is still buffered, so it has to come before the check of the stream.
    // A stream that was never opened passes that check.
    if (file.is_open()) file.close();
    if (result == CURLE_OK && !file) result = CURLE_WRITE_ERROR;  // the disk is full
    if (result != CURLE_OK) {
        answer.body.clear();  // half of it helps nobody
        end(errorText[0] ? errorText : curl_easy_strerror(result));
    } else {
        answer.status = static_cast<int>(status);
        // Integer division sorts by the first digit: 204 / 100 is 2 and fine, 404 / 100 is 4 and
        // gives "HTTP 404". The body stays in both cases, so a server's explanation can be read.
        end(status / 100 == 2 ? "" : "HTTP " + std::to_string(status));
    }
}

// ---- all of them ----

void Http::CloseMulti::operator()(void* multi) const { curl_multi_cleanup(multi); }

Http::Http() {
    // curl's global setup is done once per process, however many Http objects are made.
    static const CURLcode isReady = curl_global_init(CURL_GLOBAL_DEFAULT);
    static_cast<void>(isReady);
    multi.reset(curl_multi_init());
    curl_multi_setopt(multi.get(), CURLMOPT_MAX_HOST_CONNECTIONS, mostConnectionsToOneHost);
}

Http::~Http() {
    for (const auto& transfer : transfers) {
        // curl wants easy handles taken out of the multi handle before either is cleaned up.
        if (transfer->curl) curl_multi_remove_handle(multi.get(), transfer->curl.get());
    }
}

Http::Ticket Http::send(HttpRequest request, OwnedCall<const HttpAnswer&> done) {
    auto transfer = std::make_unique<Transfer>(++lastTicket, std::move(request), std::move(done));
    // A refused request is not given to curl but is still queued below, so done is never called
    // from within send().
    if (const char* const problem = isOffline ? "offline" : transfer->prepare()) {
        transfer->end(problem);
    } else {
        curl_multi_add_handle(multi.get(), transfer->curl.get());
    }
    transfers.push_back(std::move(transfer));
    return lastTicket;
}

Http::Transfer* Http::find(Ticket ticket) const {
    for (const auto& transfer : transfers) {
        if (transfer->ticket == ticket) return transfer.get();
    }
    return nullptr;
}

void Http::cancel(Ticket ticket) {
    Transfer* const transfer = find(ticket);
    // This only marks it. The handle stays with curl until beforeFrame() removes it, so the list
    // does not change under a caller that walks over it.
    if (transfer && !transfer->hasEnded) transfer->end("cancelled");
}

void Http::goOffline() {
    isOffline = true;
    for (const auto& transfer : transfers) cancel(transfer->ticket);
}

float Http::progress(Ticket ticket) const {
    const Transfer* const transfer = find(ticket);
    // Whatever has not ended has passed prepare(), so the handle used below exists.
    if (!transfer || transfer->hasEnded) return 1.0f;
    curl_off_t whole = 0, done = 0;
    curl_easy_getinfo(transfer->curl.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
    curl_easy_getinfo(transfer->curl.get(), CURLINFO_SIZE_DOWNLOAD_T, &done);
    // curl reports -1 for an unknown length, which gives 0. With 50 of 200 bytes it is 0.25.
    return whole > 0 ? std::min(static_cast<float>(done) / static_cast<float>(whole), 1.0f) : 0.0f;
}

void Http::takeResults() {
    int running = 0, waiting = 0;
    curl_multi_perform(multi.get(), &running);
    while (const CURLMsg* const message = curl_multi_info_read(multi.get(), &waiting)) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        if (!transfer->hasEnded) transfer->finish(message->data.result);
    }
}

void Http::waitForAnswers(double seconds) {
    using Clock = std::chrono::steady_clock;
    const auto isUnderWay = [](const auto& transfer) { return !transfer->hasEnded; };
    const Clock::time_point end =
        Clock::now() + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(seconds));
    // Each poll waits at most 10 ms, so the time limit is checked often. Nothing is delivered
    // here: ended transfers stay in the list for beforeFrame().
    while (std::ranges::any_of(transfers, isUnderWay) && Clock::now() < end) {
        curl_multi_poll(multi.get(), nullptr, 0, 10, nullptr);
        takeResults();
    }
}

void Http::beforeFrame(float) {
    if (transfers.empty()) return;
    if (!isOffline) takeResults();
    std::vector<std::unique_ptr<Transfer>> ended;  // taken out first: an answer may send and cancel others
    for (auto& transfer : transfers) {
        if (transfer->hasEnded || !transfer->done.isWanted()) ended.push_back(std::move(transfer));
    }
    std::erase(transfers, nullptr);
    for (const auto& transfer : ended) {
        if (transfer->curl) curl_multi_remove_handle(multi.get(), transfer->curl.get());
    }
    // Called last, when the list is in order again. The answer goes away with its transfer at the
    // end of this function, so a receiver has to copy what it wants to keep.
    for (const auto& transfer : ended) transfer->done(transfer->answer);
}
