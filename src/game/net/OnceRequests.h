#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/net/NetMng.h"

// Requests that give or count something: each of them happens once, and surely. It gets an id when the player
// taps, and waits on the disk until the server has the save in which its answer is booked. After trouble or a
// restart it goes again, and whoever sends a known id gets the first answer.
//
// What the save gets from an answer stands beside the rule that knows, as the player who asked may be back
// only after the next start, without the panel in which he tapped:
//     BOOKING("usegift", const Json&, const Json& reply) { grant(reply["item"].toText()); }
class OnceRequests : public MonoSingleton<OnceRequests> {
public:
    using Booking = void(const Json& note, const Json& reply);
    static bool add(std::string_view name, Booking* booking);

    // `address`: name and parameters, as NetMng::address writes them without a server. `note`: what the
    // booking must know of the moment of the tap. Both callbacks are for showing; after a failure it goes
    // again by itself.
    void ask(const std::string& address, Json note, NetMng::Reply success, NetMng::Failure failure);
    // Of those that are still to be answered.
    static std::vector<Json> notes(std::string_view name);
    static bool isLate(std::string_view name);  // one of them has been tried in vain

    static void begin();   // the player has logged in: takes up what he left
    static void settle();  // the server has his save

private:
    void onStarted() override { start(sendAgain()); }
    Routine sendAgain();
    void send(const std::string& id);
    void take(const std::string& id, const Json& reply);
    void fail(const std::string& id);
};

#define BOOKING(...) BOOKING_AT(__COUNTER__, __VA_ARGS__)
#define BOOKING_AT(place, ...) BOOKING_NAMED(place, __VA_ARGS__)
#define BOOKING_NAMED(place, name, ...)                                         \
    static void book##place(__VA_ARGS__);                                       \
    static const bool hasBooking##place = OnceRequests::add(name, book##place); \
    static void book##place(__VA_ARGS__)
