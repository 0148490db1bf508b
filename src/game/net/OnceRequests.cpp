#include "game/net/OnceRequests.h"

#include <algorithm>
#include <unordered_map>

#include "engine/storage/Hash.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/names/settings/keptForLater.h"
#include "game/core/onceMark.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"

COMPONENT(OnceRequests);

namespace {
constexpr double secondsUntilNextTry = 2.0;

auto& bookings() {
    static std::unordered_map<std::string_view, OnceRequests::Booking*> known;
    return known;
}

struct Request {
    std::string id, address;
    Json note;
    JSON_FIELDS(id, address, note)

    std::string_view name() const {
        return std::string_view(address).substr(1, std::min(address.find('?'), address.size()) - 1);
    }

    std::vector<std::pair<NetMng::Reply, NetMng::Failure>> askers{};
    bool isOnItsWay = false;
    bool isLate = false;    // has been tried in vain
    bool isBooked = false;  // but the server doesn't have that save yet
};

// The player's, in the order of his taps.
struct Waiting {
    std::string server = ServerMng::ServerUrl();  // another one may be chosen while he plays
    std::string key = "once" + std::to_string(ServerMng::serverId) + "." + std::to_string(*ServerMng::Uid);
    std::vector<Request> requests;

    Request* find(std::string_view id) {
        const auto found = std::ranges::find(requests, id, &Request::id);
        return found == requests.end() ? nullptr : &*found;
    }
    // False when the disk refuses.
    bool write() const { return KeyValueStore::instance().set(key, writeRecord(requests)); }
};

Waiting& waiting() { return Player::part<Waiting>(); }

// ---- marks in the save: they travel with what was booked, and tell after a restart that it has arrived ----

// Where that mark stands, or 0 for none.
int placeOf(int mark) {
    for (int i = 0; i < settings::bookedMarks; ++i) {
        if (SettingMng::Get(settings::booked(i)) == mark) return settings::booked(i);
    }
    return 0;
}

// Marks that nobody here waits for may stay behind when a game is killed. They make room once all is full.
void setMark(const std::string& id) {
    int place = placeOf(0);
    for (int i = 0; i < settings::bookedMarks && !place; ++i) {
        const int mark = SettingMng::Get(settings::booked(i));
        const bool isNeeded = std::ranges::any_of(
            waiting().requests, [mark](const Request& request) { return onceMark(request.id) == mark; });
        if (!isNeeded) place = settings::booked(i);
    }
    SettingMng::Set(place ? place : settings::booked(onceMark(id) % settings::bookedMarks), onceMark(id));
}

void removeMark(const std::string& id) {
    if (const int place = placeOf(onceMark(id))) SettingMng::Set(place, 0);
}
}  // namespace

bool OnceRequests::add(std::string_view name, Booking* booking) {
    return bookings().emplace(name, booking).second;
}

std::vector<Json> OnceRequests::notes(std::string_view name) {
    std::vector<Json> found;
    for (const Request& request : waiting().requests) {
        if (!request.isBooked && request.name() == name) found.push_back(request.note);
    }
    return found;
}

bool OnceRequests::isLate(std::string_view name) {
    return std::ranges::any_of(waiting().requests, [name](const Request& request) {
        return request.isLate && !request.isBooked && request.name() == name;
    });
}

void OnceRequests::begin() {
    Waiting& mine = waiting() = Waiting();
    JsonFieldReader::read(Json::parse(KeyValueStore::instance().text(mine.key)), mine.requests);
    if (mine.requests.empty()) return;
    for (Request& request : mine.requests) request.isBooked = placeOf(onceMark(request.id)) != 0;
    settle();
    Instance();  // sends the others
}

void OnceRequests::settle() {
    Waiting& mine = waiting();
    std::vector<std::string> settled;
    std::erase_if(mine.requests, [&settled](const Request& request) {
        if (request.isBooked) settled.push_back(request.id);
        return request.isBooked;
    });
    // The mark goes last: without it the request would be booked again.
    if (!settled.empty() && mine.write()) std::ranges::for_each(settled, removeMark);
}

void OnceRequests::ask(const std::string& address, Json note, NetMng::Reply success,
                       NetMng::Failure failure) {
    Waiting& mine = waiting();
    auto same = std::ranges::find_if(mine.requests, [&address](const Request& request) {
        return !request.isBooked && request.address == address;  // the player has tapped again
    });
    if (same == mine.requests.end()) {
        mine.requests.push_back({Hash::hex(Hash::randomBytes(16)), address, std::move(note)});
        if (!mine.write()) {
            mine.requests.pop_back();
            return failure();
        }
        same = mine.requests.end() - 1;
    }
    same->askers.emplace_back(std::move(success), std::move(failure));
    if (!same->isOnItsWay) send(same->id);
}

Routine OnceRequests::sendAgain() {
    while (true) {
        co_await waitRealSeconds(secondsUntilNextTry);
        if (!SdkMng::IsLogin) continue;
        std::vector<std::string> due;
        for (const Request& request : waiting().requests) {
            if (!request.isOnItsWay && !request.isBooked) due.push_back(request.id);
        }
        for (const std::string& id : due) send(id);
    }
}

void OnceRequests::send(const std::string& id) {
    Request& request = *waiting().find(id);
    request.isOnItsWay = true;
    NetMng::Instance().HttpSendUrl(waiting().server + request.address,
                                   {this, [this, id](const Json& reply) { take(id, reply); }},
                                   {this, [this, id] { fail(id); }}, {{"Once", id}});
}

// A refusal is booked like any other answer: it may only mean that the player has logged in elsewhere, and
// then the mark never reaches the server, and the request goes again after the next login.
void OnceRequests::take(const std::string& id, const Json& reply) {
    Request& request = *waiting().find(id);
    request.isBooked = true;
    setMark(id);
    const auto askers = std::exchange(request.askers, {});
    const auto booking = bookings().find(request.name());
    if (booking != bookings().end() && reply["rlt"].toInt() == 1) booking->second(Json(request.note), reply);
    for (const auto& [success, failure] : askers) success(reply);
    SdkMng::Instance().ReqServerUploadData(false);
}

void OnceRequests::fail(const std::string& id) {
    Request& request = *waiting().find(id);
    request.isOnItsWay = false;
    request.isLate = true;
    for (const auto& [success, failure] : std::exchange(request.askers, {})) failure();
}
