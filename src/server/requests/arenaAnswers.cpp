/*
 * Answers the signed requests about the boards and the arena. A fight takes two requests:
 * beginFight() registers it with the arena, and finishFight() settles it there, with goOn() in
 * between changing nothing. The state of a fight lives in the world's arena, not here.
 */
#include <algorithm>

#include "server/requests/answers.h"

namespace {
constexpr int longestLog = 50;

// The table holds plain function pointers, which can't carry an index, so each board gets its own
// instance: board<2> gives the rows of Boards::names[2].
template <std::size_t place>
Json board(const PlayerRequest& request) {
    return Json().set("board", request.world.boards.rows(Boards::names[place]));
}

Json opponents(const PlayerRequest& request) {
    Arena& arena = request.world.arena;
    Json reply =
        Json().set("days", Arena::season(request.world.now())).set("other", arena.opponents(request.uid));
    reply.set("rank", arena.place(request.uid));
    if (request.query.number("needTop") == 1) reply.set("top", arena.best());
    return reply;
}

Json beginFight(const PlayerRequest& request) {
    // The opening hours are checked only at the start; finishFight() leaves the time to the arena.
    if (!Arena::isOpen(request.world.now())) return refuse("The Debate Club is closed.");
    const int place = request.query.number("rank");
    return doneIf(request.world.arena.begin(request.uid, place, request.world.now()), "Nobody stands there.");
}

// Said every few seconds of a fight.
Json goOn(const PlayerRequest&) { return done(); }

Json finishFight(const PlayerRequest& request) {
    const int gain =
        request.world.arena.finish(request.uid, request.query.number("win") == 1, request.world.now());
    // Only a negative gain means that no fight was begun; 0 is a success that changes nothing.
    return gain < 0 ? refuse("No such fight was begun.") : Json().set("change", gain);
}

Json fightLog(const PlayerRequest& request) {
    // Keeps the game's number within 0 to 50: 200 becomes 50, and -3 becomes 0.
    const int count = std::clamp(request.query.number("count"), 0, longestLog);
    return Json().set("logs", request.world.arena.log(request.uid, count));
}
}  // namespace

const PlayerAnswers& arenaAnswers() {
    // A further board needs its own line here, as the template's index must be known when
    // compiling.
    static const PlayerAnswers all{
        {Boards::names[0], board<0>}, {Boards::names[1], board<1>}, {Boards::names[2], board<2>},
        {Boards::names[3], board<3>}, {Boards::names[4], board<4>}, {Boards::names[5], board<5>},
        {"pvpuser", opponents},       {"pvpfight", beginFight},     {"pvplink", goOn},
        {"pvpresult", finishFight},   {"pvplog", fightLog},
    };
    return all;
}
