/*
 * Keeps the players in the store and recognises them by salted digests of their account or device.
 * login() finds or makes the player and binds him to the calling device; find() then accepts only
 * that pair of identity and device. The constructor must have loaded the salt before either can
 * work.
 */
#include "server/store/Players.h"

#include "engine/storage/Hash.h"

Players::Players(Store& store) : store(store) {
    store.run(R"(
        create table if not exists secret (salt text);
        create table if not exists player (
            uid integer primary key,
            identity text unique,             -- null for those whom nobody plays
            device text not null default '',  -- the one that speaks for him
            nickName text not null default '',
            isBanned integer not null default 0,
            created integer not null default 0,
            lastLogin integer not null default 0);)");
    // Made once and then kept: with another salt, no stored digest would match its player again.
    salt = store.text("select salt from secret");
    if (!salt.empty()) return;
    salt = Hash::hex(Hash::randomBytes(32));
    store.write("insert into secret values (?)", salt);
}

Players::Entry Players::login(const Caller& caller, std::int64_t now) {
    const std::string self = identity(caller);
    int uid = findIdentity(self);
    if (!uid && !caller.userId.empty()) {
        // The guest's row gets the account's identity and keeps its uid. Without such a guest uid
        // stays 0, the update meets no row, and a new player is made below.
        uid = findIdentity(identity({"", caller.deviceId}));
        store.write("update player set identity = ? where uid = ?", self, uid);
    }
    const bool isNew = !uid;
    if (isNew) {
        // The first player gets 1001; after a highest uid of 1007 comes 1008. So 0 stays free to
        // mean nobody.
        uid = store.number("select max(1000, ifnull(max(uid), 0)) + 1 from player");
        store.write("insert into player (uid, identity, created) values (?, ?, ?)", uid, self, now);
    }
    // Comes after the insert, so that a new row gets its device too.
    store.write("update player set device = ?, lastLogin = ? where uid = ?",
                digest("device", caller.deviceId), now, uid);
    return {uid, isNew};
}

int Players::find(const Caller& caller) {
    return store.number("select uid from player where identity = ? and device = ?", identity(caller),
                        digest("device", caller.deviceId));
}

std::string Players::nickName(int uid) {
    return store.text("select nickName from player where uid = ?", uid);
}
bool Players::isBanned(int uid) {
    return store.number("select isBanned from player where uid = ?", uid) != 0;
}

std::string Players::digest(std::string_view kind, std::string_view id) const {
    // The kind keeps the digests of one id apart: "guest:x" and "device:x" differ.
    return Hash::hex(Hash::hmacSha256(salt, std::string(kind) + ":" + std::string(id)));
}

std::string Players::identity(const Caller& caller) const {
    return caller.userId.empty() ? digest("guest", caller.deviceId) : digest("account", caller.userId);
}

int Players::findIdentity(const std::string& identity) {
    return store.number("select uid from player where identity = ?", identity);
}
