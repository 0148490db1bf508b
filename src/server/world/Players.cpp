/*
 * Finds or creates a player at login, ties guests to accounts, and answers what others may see of
 * him. A caller is known by a keyed digest of his account or, without one, of his device; the
 * constructor reads the `salt` on which each digest depends. login() also notes the device and
 * counts the session, and find() later accepts him only from that device. Names, cards, time zones
 * and likes hang on the uid that comes out of this.
 */
#include "server/world/Players.h"
#include "game/core/names/settings/levels.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/letters.h"
#include "engine/base/numbers.h"
#include "engine/storage/Hash.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/shown.h"
#include "server/world/calendar.h"

namespace {
constexpr int longestName = 16;
// They part the fields of texts that carry names, or begin a tag.
constexpr std::string_view forbidden = "#|,<>\"'\\";

bool isForbidden(char letter) {
    // Without the cast, the bytes of letters beyond ASCII can be negative and would pass for
    // control characters.
    return static_cast<unsigned char>(letter) < ' ' || forbidden.find(letter) != forbidden.npos;
}

// Whoever has chosen no name is called by his number, after a word of each language: "Clerk 1002".
int numberIn(std::string_view name) { return parseInt(name.substr(name.rfind(' ') + 1)).value_or(0); }
}  // namespace

Players::Players(Store& store) : store(store) {
    // Whoever logs in gets a number from 1001 on, which leaves the low ones to People. The last
    // update lifts `newest` if the table already holds a higher uid; with no players max() is null
    // and nothing changes.
    store.run(R"(
        create table if not exists secret (salt text);
        create table if not exists newest (uid integer);
        create table if not exists player (
            uid integer primary key,
            identity text unique,             -- null for those whom nobody plays
            device text not null default '',  -- the one that speaks for him
            session integer not null default 0,
            account text unique,
            password text,
            nickName text not null default '',
            likes integer not null default 0,
            isBanned integer not null default 0,
            created integer not null default 0,
            week integer,  -- the last one in which he was seen
            lastLogin integer not null default 0);
        create index if not exists playersByName on player (nickName collate nocase);
        create index if not exists playersByLogin on player (lastLogin);
        create table if not exists liked (uid integer, other integer, time integer, primary key (uid, other)) without rowid;
        create index if not exists likedByTime on liked (time);
        create table if not exists zone (uid integer primary key, hours integer, time integer);
        create table if not exists formerGuest (identity text primary key, uid integer);  -- they have an account
        insert into newest select 1000 where not exists (select 1 from newest);
        update newest set uid = (select max(uid) from player) where uid < (select max(uid) from player);)");
    // Several servers may begin a world at the same time.
    store.run(fmt::format("insert into secret select '{}' where not exists (select 1 from secret)",
                          Hash::hex(Hash::randomBytes(32))));
    // Read back, since the insert does nothing when there is a secret already. Were it to change,
    // no stored identity or device would match any more.
    salt = store.text("select salt from secret");
}

// ---- logins ----

Players::Entry Players::login(const Caller& caller, std::int64_t now, bool alone) {
    const std::string self = identity(caller);
    int uid = findIdentity(self);
    // An account without a player takes over the guest of this device, unless `alone` forbids it.
    // A banned guest is left as he is, and the account starts with a new player. Without a guest
    // `uid` is 0 and the update finds no row.
    if (!uid && !caller.userId.empty() && !alone) {
        const int guest = findIdentity(identity({"", caller.deviceId}));
        uid = isBanned(guest) ? 0 : guest;
        store.write("update player set identity = ? where uid = ?", self, uid);
    }
    const bool isNew = !uid;
    if (isNew) {
        store.write("update newest set uid = uid + 1");
        uid = store.number("select uid from newest");
        store.write("insert into player (uid, identity, created) values (?, ?, ?)", uid, self, now);
    }
    const std::string device = digest("device", caller.deviceId);
    // This and `lastLogin` must be read before the update below overwrites both columns.
    const bool isElsewhere = !isNew && store.text("select device from player where uid = ?", uid) != device;
    const int lastLogin = store.number("select lastLogin from player where uid = ?", uid);
    store.write("update player set device = ?, lastLogin = ?, session = session + 1 where uid = ?", device,
                now, uid);
    return {uid, isNew, isElsewhere, lastLogin};
}

bool Players::link(int uid, const std::string& account) {
    const std::string self = identity({account, ""});
    // An account that has a player stays with him; asking again for one's own succeeds.
    if (const int owner = findIdentity(self)) return owner == uid;
    // Noted before the identity is overwritten, so that find() still recognizes a game that calls
    // itself a guest.
    store.write(R"(insert into formerGuest select identity, uid from player where uid = ?
                   on conflict (identity) do update set uid = excluded.uid)",
                uid);
    store.write("update player set identity = ? where uid = ?", self, uid);
    return true;
}

int Players::find(const Caller& caller) {
    const std::string self = identity(caller), device = digest("device", caller.deviceId);
    // The device must match too: after a login elsewhere the former device finds nobody.
    const int uid = store.number("select uid from player where identity = ? and device = ?", self, device);
    if (uid || !caller.userId.empty()) return uid;
    // He has an account by now, but his game may not have heard of it.
    return store.number(
        "select uid from formerGuest join player using (uid) where formerGuest.identity = ? and device = ?",
        self, device);
}

int Players::session(int uid) { return store.number("select session from player where uid = ?", uid); }

bool Players::beginWeek(int uid, std::int64_t week) {
    // 0 for a player without a week so far: his is stored, but the answer is false. Going from
    // week 10 to 11 answers true, and a second call in 11 false.
    const int last = store.number("select week from player where uid = ?", uid);
    if (last != week) store.write("update player set week = ? where uid = ?", week, uid);
    return last != 0 && last < week;  // a clock that is set back brings nothing
}

bool Players::bind(int uid, std::string_view account, std::string_view sealedPassword) {
    if (store.number("select uid from player where account = ? and uid != ?", account, uid)) return false;
    // The password is stored as it comes, so seal() has to run before.
    store.write("update player set account = ?, password = ? where uid = ?", account, sealedPassword, uid);
    return true;
}

std::string Players::seal(std::string_view password) {
    // A salt for each password makes equal ones look different. The hash takes it as hex text, so
    // a check has to use the part before the colon as it stands.
    const std::string ownSalt = Hash::hex(Hash::randomBytes(16));
    return ownSalt + ":" + Hash::hex(Hash::password(password, ownSalt));
}

std::string Players::digest(std::string_view kind, std::string_view id) const {
    // The kind goes into the hash, so one device id gives different values as a guest's identity
    // and as the device that speaks for him.
    return Hash::hex(Hash::hmacSha256(salt, std::string(kind) + ":" + std::string(id)));
}

std::string Players::identity(const Caller& caller) const {
    return caller.userId.empty() ? digest("guest", caller.deviceId) : digest("account", caller.userId);
}

int Players::findIdentity(const std::string& identity) {
    return store.number("select uid from player where identity = ?", identity);
}

// ---- what others see ----

bool Players::exists(int uid) { return store.number("select 1 from player where uid = ?", uid) != 0; }
bool Players::isComputer(int uid) {
    return store.number("select 1 from player where uid = ? and identity is null", uid) != 0;
}
bool Players::isBanned(int uid) {
    return store.number("select isBanned from player where uid = ?", uid) != 0;
}
void Players::setBanned(int uid, bool isBanned) {
    store.write("update player set isBanned = ? where uid = ?", int{isBanned}, uid);
}

void Players::setZone(int uid, int hours, std::int64_t now) {
    // The same hours change nothing, and new ones have to wait until a full day has passed since
    // the last change. A stored time ahead of `now` does not block, which matters when the clock
    // was set back.
    if (store.number("select 1 from zone where uid = ? and (hours = ? or time between ? and ?)", uid, hours,
                     now - daySeconds + 1, now)) {
        return;
    }
    store.write(R"(insert into zone values (?, ?, ?)
                   on conflict (uid) do update set hours = excluded.hours, time = excluded.time)",
                uid, std::clamp(hours, -12, 14), now);
}

std::int64_t Players::dayOf(int uid, std::int64_t time) {
    // Without a zone the offset is 0; with 2 hours his day begins two hours before the server's.
    // The `::` is needed, as the member hides the free function.
    return ::dayOf(time + hourSeconds * store.number("select hours from zone where uid = ?", uid));
}

std::string Players::nickName(int uid) {
    return store.text("select nickName from player where uid = ?", uid);
}

Players::Renaming Players::rename(int uid, std::string_view name) {
    // An empty name fails here as well, since nothing but a space could be found in it.
    if (name.find_first_not_of(' ') == name.npos || std::any_of(name.begin(), name.end(), isForbidden)) {
        return Renaming::Forbidden;
    }
    if (std::count_if(name.begin(), name.end(), beginsLetter) > longestName) return Renaming::TooLong;
    // His own row is left out, so he may change the case of his name. The second query guards the
    // numbers: "Clerk 1002" is taken for others while player 1002 has no name.
    if (store.number("select 1 from player where nickName = ? collate nocase and uid != ?", name, uid) ||
        store.number("select 1 from player where uid = ? and uid != ? and nickName = ''", numberIn(name),
                     uid)) {
        return Renaming::Taken;
    }
    store.write("update player set nickName = ? where uid = ?", name, uid);
    return Renaming::Done;
}

Json Players::card(int uid) {
    // A subquery gives null for a missing setting or weapon, where a plain join would lose the
    // whole row. The weapon is found through role 1, whose value is the id of a row of equipment.
    static const std::string sql = fmt::format(
        R"(select (select value from saveSetting where uid = ?1 and id = {}),
                  (select value from saveSetting where uid = ?1 and id = {}),
                  (select value from saveSetting where uid = ?1 and id = {}),
                  (select equipId from saveRole join saveEquip on saveEquip.uid = ?1 and saveEquip.id = saveRole.value
                   where saveRole.uid = ?1 and saveRole.id = 1),
                  nickName from player where uid = ?1)",
        settings::headIcon, settings::playerLevel, settings::fightPower);
    Store::Rows found = store.rows(sql, uid);
    found.next();
    Json card;
    card.set("Uid", uid).set("HeadId", found.toInt(0)).set("Level", found.toInt(1)).set("VipLevel", 0);
    card.set("TitleId", 0).set("FightPower", found.toInt(2)).set("RoleId", 0).set("WeaponId", found.toInt(3));
    return card.set("NickName", found.toText(4));
}

int Players::likes(int uid) { return store.number("select likes from player where uid = ?", uid); }

bool Players::like(int uid, int other, std::int64_t now) {
    const int last = store.number("select time from liked where uid = ? and other = ?", uid, other);
    // One like a day for each other player, by the calendar of the one who gives it. For somebody
    // not liked before `last` is 0, which lies on another day.
    if (uid == other || !exists(other) || dayOf(uid, last) == dayOf(uid, now)) return false;
    store.write(
        "insert into liked values (?, ?, ?) on conflict (uid, other) do update set time = excluded.time", uid,
        other, now);
    // Under unchanged hours a like from more than a day ago lies on an earlier day and blocks
    // nothing any more.
    store.forgetOldest("liked", now - daySeconds);
    store.write("update player set likes = likes + 1 where uid = ?", other);
    return true;
}
