#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "engine/object/World.h"

// What is asked of a server.
struct HttpRequest {
    std::string url;
    std::optional<std::string> body{};  // with one it is a POST, otherwise a GET
    std::vector<std::pair<std::string, std::string>> headers{};
    // For the whole answer. 0 for large files: it ends only when nothing has come for half a minute.
    int seconds = 30;
    // Where the body goes instead of into memory, by its whole path. After a failure it is of no use.
    std::string file{};
};

struct HttpAnswer {
    int status = 0;     // 0 when no answer came at all
    std::string error;  // why it counts as a failure: no answer, or a status other than 2xx
    std::string body;   // text or bytes, such as a picture
    std::vector<std::pair<std::string, std::string>> headers;

    bool isFine() const { return error.empty(); }
    std::string_view header(std::string_view name) const;  // in any letter case; empty when there is none
    std::int64_t time() const;  // by the other side's clock, in Unix seconds; 0 when it doesn't say
};

// Asks servers while the game goes on. Each request ends in exactly one answer, in a later frame, however the
// server behaves; once its owner is gone it is broken off instead. Certificates are checked, and what isn't
// encrypted never leaves this machine. Addresses and contents are never logged.
class Http : public WorldPart {
public:
    using Ticket = int;

    static Http& current() { return World::current().part<Http>(); }
    Http();
    ~Http() override;

    Ticket send(HttpRequest request, OwnedCall<const HttpAnswer&> done);
    // Breaks it off: the answer says "cancelled".
    void cancel(Ticket ticket);
    // From 0 to 1, 1 also for whatever has ended. 0 while the length isn't known.
    float progress(Ticket ticket) const;
    // From now on nobody can be reached, and nobody's answer comes any more.
    void goOffline();
    // Until all that is on its way is there, as long as the game can bear it. They come with the next frame.
    void waitForAnswers(double seconds);
    // Somebody still waits for an answer.
    bool isBusy() const { return !transfers.empty(); }

    int order() const override { return -50; }
    void beforeFrame(float realSeconds) override;

private:
    struct Transfer;
    struct CloseMulti {
        void operator()(void* multi) const;
    };

    Transfer* find(Ticket ticket) const;
    void takeResults();

    std::unique_ptr<void, CloseMulti> multi;
    std::vector<std::unique_ptr<Transfer>> transfers;
    Ticket lastTicket = 0;
    bool isOffline = false;
};
