/*
 * Keeps each answer under its player and wish, so that a repeated wish can be answered again from
 * here.
 */
#include "server/world/Receipts.h"

Receipts::Receipts(Store& store) : store(store) {
    store.run(R"(
        create table if not exists receipt (
            uid integer, wish text, answer text, time integer, primary key (uid, wish)) without rowid;
        create index if not exists receiptsByTime on receipt (time);)");
}

std::string Receipts::find(int uid, std::string_view wish) {
    return store.text("select answer from receipt where uid = ? and wish = ?", uid, wish);
}

void Receipts::keep(int uid, std::string_view wish, std::string_view answer, std::int64_t now) {
    // A second insert for the same wish breaks the primary key and fails the attempt.
    store.write("insert into receipt values (?, ?, ?, ?)", uid, wish, answer, now);
    store.forgetOldest("receipt", now - keptSeconds);
}
