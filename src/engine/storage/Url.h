#pragma once
#include <optional>
#include <string>
#include <string_view>

// A web address in its parts, each in the form in which it travels: what an address can't carry stands as
// %XX. User names and what follows "#" are left out, the port is always known.
struct Url {
    std::string scheme;  // "http" or "https"
    std::string host;    // lower-case
    int port = 0;
    std::string path;   // begins with "/"
    std::string query;  // without "?"

    // None for every other scheme and for what is no address.
    static std::optional<Url> parse(std::string_view text);
    std::string base() const;  // all but the query
    std::string text() const { return query.empty() ? base() : base() + "?" + query; }
    bool isThisMachine() const;

    // For one value: only letters, digits and - . _ ~ stay as they are.
    static std::string encode(std::string_view value);
    static std::string decodeForm(std::string_view value);  // "+" is a blank there
};
