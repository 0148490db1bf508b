/*
 * Answers the signed requests between one player and others: friendship, gifts, blocking, likes,
 * chat and the board of friends. The signer is always request.uid, while the query's "uid" names
 * the other one, read through otherOf(). The rules are kept by the world's friends, players, chats
 * and boards; the functions here pass on both numbers and turn a false into a refusal with its
 * reason.
 */
#include <algorithm>

#include "server/requests/answers.h"

namespace {
constexpr int mostStrangers = 20;
// The game sends these numbers as "doType", so their order is fixed: Ask is 1, Part 2, Accept 3
// and Refuse 4.
enum FriendStep { Ask = 1, Part, Accept, Refuse };

// Not the sender: his number is request.uid, and mixing up the two would act in the other's name.
int otherOf(const PlayerRequest& request) { return request.query.number("uid"); }
Friends& friendsOf(const PlayerRequest& request) { return request.world.friends; }

Json friends(const PlayerRequest& request) {
    return Json().set("friends", friendsOf(request).list(request.uid, request.world.now()));
}

Json changeFriend(const PlayerRequest& request) {
    const int uid = request.uid, other = otherOf(request);
    switch (request.query.number("doType")) {
        case Ask:
            return doneIf(friendsOf(request).ask(uid, other, request.world.now()), "They can't be asked.");
        case Accept:
            return doneIf(friendsOf(request).accept(uid, other), "They can't be accepted.");
        // The comma drops whatever part() gives back, so the game hears of success in every case.
        // Refuse below does the same.
        case Part:
            return friendsOf(request).part(uid, other), done();
        case Refuse:
            return friendsOf(request).refuse(uid, other), done();
        default:
            return refuse("Not understood.");
    }
}

Json sendGift(const PlayerRequest& request) {
    // There is just one kind of gift, so the item is only compared and not passed on.
    if (request.query.text("item") != Friends::gift) return refuse("Not a gift.");
    return doneIf(friendsOf(request).sendGift(request.uid, otherOf(request), request.world.now()),
                  "Not today.");
}

Json takeGift(const PlayerRequest& request) {
    // The gift must be taken before it is named, since the game learns of the item from this
    // answer.
    if (!friendsOf(request).takeGift(request.uid, otherOf(request))) return refuse("There is no gift.");
    return Json().set("item", Friends::gift);
}

Json gifts(const PlayerRequest& request) {
    return Json().set("list", friendsOf(request).gifts(request.uid, request.world.now()));
}

Json strangers(const PlayerRequest& request) {
    // The game chooses how many, within 0 to 20: 100 becomes 20, and -1 becomes 0.
    const int count = std::clamp(request.query.number("count"), 0, mostStrangers);
    return Json().set("list", friendsOf(request).strangers(request.uid, count));
}

Json card(const PlayerRequest& request) {
    Players& players = request.world.players;
    // Checked first, so that an unknown number gets a refusal instead of a card.
    if (!players.exists(otherOf(request))) return refuse("Nobody has this number.");
    return Json().set("data", players.card(otherOf(request)));
}

Json blocked(const PlayerRequest& request) {
    return Json().set("list", friendsOf(request).blocked(request.uid));
}
Json block(const PlayerRequest& request) {
    return friendsOf(request).block(request.uid, otherOf(request)), done();
}
Json unblock(const PlayerRequest& request) {
    return friendsOf(request).unblock(request.uid, otherOf(request)), done();
}

// Its record has no place for a digest; as a number, "rlt" asks for none.
Json likes(const PlayerRequest& request) {
    return Json().set("rlt", 1).set("likeCount", request.world.players.likes(otherOf(request)));
}
Json like(const PlayerRequest& request) {
    World& world = request.world;
    if (!world.players.like(request.uid, otherOf(request), world.now())) return refuse("Not today.");
    // The like has changed the other player's standing, not the sender's, so it is his uid that
    // the boards update, and only after the like was accepted.
    return world.boards.update(otherOf(request)), done();
}

Json say(const PlayerRequest& request) {
    World& world = request.world;
    // The world's chats decide who may be heard; the text is passed on as it came.
    return doneIf(world.chats.say(request.uid, otherOf(request), request.query.text("content"), world.now()),
                  "Only friends hear you.");
}
Json chats(const PlayerRequest& request) { return Json().set("list", request.world.chats.list(request.uid)); }
Json statistics(const PlayerRequest& request) {
    return Json().set("board",
                      request.world.boards.amongFriends(request.uid, request.query.number("statId")));
}
}  // namespace

const PlayerAnswers& friendAnswers() {
    // Built at the first call and shared by all later ones. The keys are views of literals, which
    // last as long as the program.
    static const PlayerAnswers all{
        {"friendslist", friends},
        {"addfriend", changeFriend},
        {"sendfrienditem", sendGift},
        {"recvfrienditem", takeGift},
        {"sendfriendlist", gifts},
        {"activeuser", strangers},
        {"userinfo", card},
        {"blacklist", blocked},
        {"addblacklist", block},
        {"removeblacklist", unblock},
        {"userLikeCount", likes},
        {"likeuser", like},
        {"addchat", say},
        {"chatlist", chats},
        {"statboard", statistics},
    };
    return all;
}
