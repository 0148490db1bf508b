/*
 * Answers the signed requests about a player's own account, such as his mails, name, login, gift
 * codes and referrals. A function usually reads its parameters from the query, hands them with the
 * signer's uid to one part of the world, and turns the outcome into done(), refuse() or a few
 * members such as the item won. Nothing is kept here between requests. The functions are reached
 * only through the table of accountAnswers(), which maps a request's name to its function.
 */
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/core/names/protocol.h"
#include "server/requests/answers.h"

namespace {
constexpr std::size_t mostMails = 1000;
constexpr std::size_t longestAccount = 64;

// The game keeps its own books; we only say that we have seen them.
Json takeNote(const PlayerRequest&) { return done(); }

// "source#kind#thing|quality#name". We write the words that others read ourselves.
Json tellEverybody(const PlayerRequest& request) {
    // The views in `fields` and `thing` point into this string, so it must live as long as they
    // do.
    const std::string content = request.query.text("content");
    const std::vector<std::string_view> fields = split(content, '#');
    // With fewer than three fields there is nothing to split, so the check below also guards
    // fields[0] and fields[1]. "1#2#30|4#Bob" becomes {1, 2, 30, 4}, and Bob is not read.
    const std::vector<std::string_view> thing = split(fields.size() > 2 ? fields[2] : "", '|');
    if (thing.size() < 2) return refuse("Not understood.");
    const auto number = [](std::string_view text) { return parseInt(text).value_or(0); };
    const Gossip::Find find{number(fields[0]), number(fields[1]), number(thing[0]), number(thing[1])};
    const std::string name = request.world.players.nickName(request.uid);
    return doneIf(
        request.world.gossip.tell(request.uid, find, name.empty() ? std::to_string(request.uid) : name), "");
}

Json handleMails(const PlayerRequest& request) {
    const int state = request.query.number("state");
    const std::string ids = request.query.text("mailId");
    std::vector<int> mails;
    // An id that is no number stays in the list as 0 and counts towards the limit.
    forEachPart(ids, '|', [&mails](std::string_view id) { mails.push_back(parseInt(id).value_or(0)); });
    // From 1 to 999 ids pass. The range check relies on the states from Read to Deleted having
    // consecutive values.
    const bool isPlain =
        state >= Mails::Read && state <= Mails::Deleted && !mails.empty() && mails.size() < mostMails;
    const int session = request.world.players.session(request.uid);
    // Without a reason the game shows its own.
    if (!isPlain || !request.world.mails.raise(request.uid, mails, state, session)) return refuse("");
    // Only a claim that raise() has accepted is tied to the wish's id; `once` is empty when the
    // request carries none.
    if (state == Mails::Claimed && !request.once.empty())
        request.world.mails.expect(request.uid, mails, request.once);
    return done();
}

Json rename(const PlayerRequest& request) {
    const Players::Renaming result =
        request.world.players.rename(request.uid, request.query.text("nickname"));
    // The enum's value goes out as "rlt", so renumbering Players::Renaming changes what the game
    // is told.
    return result == Players::Renaming::Done ? done() : refuse("", static_cast<int>(result));
}

Json bindAccount(const PlayerRequest& request) {
    const std::string account = request.query.text("account"), password = request.query.text("password");
    // The length counts bytes: 64 pass, 65 are refused.
    if (account.empty() || account.size() > longestAccount || password.empty()) {
        return refuse("A name and a password, please.");
    }
    return doneIf(request.world.players.bind(request.uid, account, password),
                  "This name belongs to somebody else.");
}

Json useGift(const PlayerRequest& request) {
    Presents& presents = request.world.presents;
    const std::string code = request.query.text("giftCode");
    // Asked before useGift(), whose empty item can't tell a used code from other failures.
    if (presents.hasUsed(request.uid, code)) return refuse("", protocol::codeUsed);
    const std::string item = presents.useGift(request.uid, code);
    return item.empty() ? refuse("") : Json().set("item", item);
}

Json referralCode(const PlayerRequest& request) {
    return Json()
        .set("item", Presents::referralGift)
        .set("code", request.world.presents.referralCode(request.uid));
}

Json useReferral(const PlayerRequest& request) {
    World& world = request.world;
    // The gift is named in the answer only once the world has accepted the code.
    if (!world.presents.useReferral(request.uid, request.query.text("code"), world.now())) {
        return refuse("");  // the game knows the words, in its player's language
    }
    return Json().set("item", Presents::referralGift);
}
}  // namespace

const PlayerAnswers& accountAnswers() {
    static const PlayerAnswers all{
        {"itemchange", takeNote}, {"adsreward", takeNote},      {"addtips", tellEverybody},
        {"domail", handleMails},  {"changename", rename},       {"bindaccount", bindAccount},
        {"usegift", useGift},     {"getrefcode", referralCode}, {"userefcode", useReferral},
    };
    return all;
}
