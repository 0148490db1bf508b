#pragma once
#include <cstddef>
#include <string>

inline constexpr std::size_t usualBody = 64 << 10;  // few are larger

struct Reply {
    int status = 200;  // 0: the connection ends without an answer
    std::string text;
    int session = 0;  // a header that only logins have
    int delay = 0;    // seconds
};

// One request and its reply, as they travel.
struct Exchange {
    std::string target;  // path and query
    std::string body;
    std::string upload, once, passage;  // headers of our own, empty when they are missing
    Reply reply;

private:
    friend class Connections;
    struct MHD_Connection* connection = nullptr;
    enum { New, Arriving, Waiting, Answered } state = New;
};
