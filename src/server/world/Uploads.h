#pragma once
#include <string>

#include "server/world/Store.h"

struct LastUpload {
    int number = 0;    // since his login; 0 from games that don't count
    std::string sign;  // tells those from each other
    std::string news;  // that were delivered with the answer
};

// The last upload of each player. One that comes again, since its answer was lost, gets the same answer.
class Uploads {
public:
    explicit Uploads(Store& store);

    LastUpload last(int uid);
    void keep(int uid, const LastUpload& upload);
    void forget(int uid) { store.write("delete from lastUpload where uid = ?", uid); }

private:
    Store& store;
};
