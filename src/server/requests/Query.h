#pragma once
#include <string>
#include <string_view>
#include <unordered_map>

// The parameters of a request.
class Query {
public:
    Query() = default;
    // As it travels: "uid=7&deviceId=linux-dev-1&sign=...".
    explicit Query(std::string_view text);
    // Whether it ends in the digest of all that stands before, which only holders of the key can make.
    static bool isSigned(std::string_view text, std::string_view key);

    std::string text(std::string_view name) const;
    int number(std::string_view name) const;  // 0 for what is none
    void set(const std::string& name, std::string value) { values[name] = std::move(value); }

private:
    std::unordered_map<std::string, std::string> values;
};
