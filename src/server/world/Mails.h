#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/storage/Json.h"
#include "server/world/Store.h"

// What the players have in their mail boxes.
class Mails {
public:
    explicit Mails(Store& store);

    // The letter is a tip, its title, and the next one, its text: so everybody reads it in his language.
    void send(int uid, int letter, std::string_view item, std::int64_t now);
    // What somebody who runs this world has written to him.
    void answer(int uid, std::string_view text, std::string_view item, std::int64_t now);
    bool wasSent(int uid, int letter) {
        return store.number("select 1 from mail where uid = ? and title = ?", uid, std::to_string(letter)) !=
               0;
    }
    // Whether he has got this letter in that week, by a clock that may have been set back since then.
    bool wasSent(int uid, int letter, std::int64_t week);

    // What the game has not been told since the last login. It begins each run with an empty box.
    Json takeNew(int uid, std::int64_t now);
    void tellAgain(int uid) { store.write("update mail set isTold = 0 where uid = ?", uid); }
    // What has come since his last login waits for him as long as if it came now.
    void welcome(int uid, std::int64_t lastLogin, std::int64_t now);

    enum State { Unread, Read, Claimed, Deleted };
    // Raises all of them or none. One that is there already counts as raised if that was in the same session:
    // the game has not heard the answer then.
    bool raise(int uid, const std::vector<int>& mails, int state, int session);

    // ---- claimed, while what they brought is not in the save yet ----
    void expect(int uid, const std::vector<int>& mails, std::string_view wish);
    // He got this without a mail: there is one that nobody sees unless it has to be claimed again.
    void expect(int uid, std::string_view item, std::string_view wish, std::int64_t now);
    std::string arrived(int uid, int mark);  // see onceMark; answers with the wish, if one was open
    // The player goes on elsewhere, and the device that has claimed them may never come back: they can be
    // claimed again. Answers with the wishes that count no more.
    std::vector<std::string> reopen(int uid, std::int64_t now);

private:
    void send(int uid, std::string_view title, std::string_view text, std::string_view item,
              std::int64_t now);

    Store& store;
};
