/*
 * Keeps one row for each uid in the lastUpload table, which keep overwrites and last reads back.
 */
#include "server/world/Uploads.h"

Uploads::Uploads(Store& store) : store(store) {
    store.run(
        "create table if not exists lastUpload (uid integer primary key, number integer, sign text, news "
        "text)");
}

LastUpload Uploads::last(int uid) {
    Store::Rows found = store.rows("select number, sign, news from lastUpload where uid = ?", uid);
    // A uid without a row gets number 0 and empty texts.
    if (!found.next()) return {};
    return {found.toInt(0), std::string(found.toText(1)), std::string(found.toText(2))};
}

void Uploads::keep(int uid, const LastUpload& upload) {
    // The primary key on uid is what turns a second insert into an update.
    store.write(R"(insert into lastUpload values (?, ?, ?, ?) on conflict (uid) do update set
                       number = excluded.number, sign = excluded.sign, news = excluded.news)",
                uid, upload.number, upload.sign, upload.news);
}
