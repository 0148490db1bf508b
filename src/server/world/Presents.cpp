/*
 * Hands out rewards as strings such as "1|3|20" and marks in the store what a player has had.
 * Codes are compared in the form that plainCode gives them. Gift items go back to the caller,
 * while thanks for referrals, left chests and letters go out through Mails. No method reports a
 * failed write: it shows when the Store ends the attempt.
 */
#include "server/world/Presents.h"

#include <algorithm>
#include <cctype>

#include "engine/storage/Hash.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/textTables.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/serverLetters.h"
#include "server/world/calendar.h"

namespace {
constexpr std::string_view ownersThanks = "1|1|100";

// As players type them: "tea time".
std::string plainCode(std::string_view typed) {
    std::string code;
    for (const char letter : typed) {
        // Only blanks go: "tea time" becomes TEATIME. The cast comes first because toupper is
        // undefined for a negative char, which a letter outside ASCII may be.
        if (letter != ' ') code += static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    }
    return code;
}
}  // namespace

Presents::Presents(Store& store, Mails& mails) : store(store), mails(mails) {
    // The first codes must stand here as plainCode would write them, or no typed one would match.
    // Rows that exist are kept, so an item changed by addCode survives the next start.
    store.run(R"(
        create table if not exists giftCode (code text primary key, item text);
        create table if not exists giftCodeUse (code text, uid integer, primary key (code, uid)) without rowid;
        create table if not exists referral (
            uid integer primary key, code text unique, usedCode text);
        create table if not exists leftChests (uid integer primary key, until integer);  -- the last ones sent
        insert into giftCode values
            ('TUESDAY', '1|1|50,1|3|10'), ('TEAATFOUR', '1|3|20'), ('GOODBOOTS', '1|23|20,1|2|5000'),
            ('LASTSLICE', '1|25|3'), ('DEARKETTLE', '1|45|3')
            on conflict do nothing;)");
}

std::string Presents::useGift(int uid, std::string_view typed) {
    const std::string code = plainCode(typed);
    const std::string item = store.text("select item from giftCode where code = ?", code);
    // The primary key allows one row for a code and a player, so ask hasUsed first: a second
    // insert fails the whole attempt. A code with an empty item is not used up.
    if (!item.empty()) store.write("insert into giftCodeUse values (?, ?)", code, uid);
    return item;
}

bool Presents::hasUsed(int uid, std::string_view typed) {
    return store.number("select 1 from giftCodeUse where code = ? and uid = ?", plainCode(typed), uid) != 0;
}

std::string Presents::addCode(std::string_view typed, std::string_view item) {
    const std::string code = plainCode(typed);
    // A known code gets the new item but keeps its uses: for who had the old one, hasUsed stays
    // true.
    store.write("insert into giftCode values (?, ?) on conflict (code) do update set item = excluded.item",
                code, item);
    return code;
}

std::string Presents::referralCode(int uid) {
    std::string code = store.text("select code from referral where uid = ?", uid);
    if (!code.empty()) return code;
    code = plainCode(Hash::hex(Hash::randomBytes(4)));
    store.write("insert into referral (uid, code) values (?, ?)", uid, code);
    return code;
}

bool Presents::useReferral(int uid, std::string_view typed, std::int64_t now) {
    const std::string code = plainCode(typed);
    const int owner = store.number("select uid from referral where code = ?", code);
    referralCode(uid);  // makes the row that remembers it
    // usedCode is null until a code has been used, and a comparison with null finds no row.
    if (!owner || owner == uid ||
        store.number("select 1 from referral where uid = ? and usedCode != ''", uid)) {
        return false;
    }
    store.write("update referral set usedCode = ? where uid = ?", code, uid);
    mails.send(owner, tips::referralLetter, ownersThanks, now);
    return true;
}

void Presents::sendLeftChests(int uid, std::int64_t now) {
    const int until = setting(uid, settings::streakLeftOverEnd);
    // The end time stands for one set of chests. Without the setting it is 0, which counts as
    // past.
    if (until <= now || until == store.number("select until from leftChests where uid = ?", uid)) return;
    store.write("insert into leftChests values (?, ?) on conflict (uid) do update set until = excluded.until",
                uid, until);
    const int chests = setting(uid, settings::streakLeftOver);
    std::string all;
    for (int chest = 0; chest < 3; ++chest) {
        const SingleRewardTable* const row =
            ExcelDB::Instance().SingleRewardTable(offers::streakChestReward(chest));
        // Each bit is a chest: 5 is binary 101, so the items of chests 0 and 2 are joined by a
        // comma.
        if (row && (chests >> chest & 1)) all += (all.empty() ? "" : ",") + row->Item;
    }
    if (!all.empty()) mails.send(uid, tips::leftChestsLetter, all, now);
}

void Presents::sendLetter(int uid, std::int64_t now) {
    const int since = setting(uid, settings::firstEntry), won = setting(uid, settings::highestStage);
    // The first day counts as 1: who entered on day 100 is at 3 on day 102.
    const std::int64_t day = since > 0 ? dayOf(now) - dayOf(since) + 1 : 0;
    const auto isDue = [&](const LetterTable& letter) {
        return letter.Place > 0 ? won >= letter.Place : day >= letter.Day;
    };
    for (const LetterTable& letter : ExcelDB::Instance().LetterTable()) {
        // Returning here keeps it to one letter a call.
        if (isDue(letter) && !mails.wasSent(uid, letter.Id))
            return mails.send(uid, letter.Id, letter.Gift, now);
    }
}
