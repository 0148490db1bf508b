#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "server/world/Store.h"
#include "server/world/calendar.h"

// What has been answered to wishes that must not be granted twice, for the case that the answer was lost.
class Receipts {
public:
    static constexpr std::int64_t keptSeconds = 30 * daySeconds;

    explicit Receipts(Store& store);

    std::string find(int uid, std::string_view wish);  // empty for a new wish
    void keep(int uid, std::string_view wish, std::string_view answer, std::int64_t now);
    void change(int uid, std::string_view wish, std::string_view answer) {
        store.write("update receipt set answer = ? where uid = ? and wish = ?", answer, uid, wish);
    }
    void forget(int uid, std::string_view wish) {
        store.write("delete from receipt where uid = ? and wish = ?", uid, wish);
    }

private:
    Store& store;
};
