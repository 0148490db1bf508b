#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "server/world/Store.h"

// Between the players and those who run their world: what players report, and what everybody reads before the
// login.
class Office {
public:
    explicit Office(Store& store);

    // `uid`: 0 when nobody knows who it was. `report`: its fields, "#" between them.
    void takeReport(int uid, std::string_view report, std::int64_t now);
    // The latest ones, each as a few lines.
    std::string reports(int count);

    // Without a text there is none.
    void setNotice(std::string_view title, std::string_view text);
    std::string notice();  // as the game reads it, or nothing

private:
    Store& store;
};
