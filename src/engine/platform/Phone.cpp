#include "engine/platform/Phone.h"

#include <random>

#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Hash.h"
#include "engine/storage/Json.h"
#include "engine/storage/KeyValueStore.h"

namespace {
// The outcome that the settings name; the first one stands for an unknown name.
template <class Outcome, std::size_t count>
Outcome chosen(const char* setting, const std::pair<const char*, Outcome> (&outcomes)[count]) {
    const std::string name = Settings::text(setting);
    for (const auto& [known, outcome] : outcomes) {
        if (name == known) return outcome;
    }
    Log::errorOnce(std::string(setting) + " can't be " + name);
    return outcomes[0].second;
}

constexpr std::pair<const char*, Phone::Advertisement> advertisements[] = {
    {"rewarded", Phone::Advertisement::Rewarded},
    {"closed", Phone::Advertisement::ClosedEarly},
    {"unready", Phone::Advertisement::NotReady},
};
constexpr std::pair<const char*, Phone::Purchase> purchases[] = {
    {"accepted", Phone::Purchase::Accepted},
    {"refused", Phone::Purchase::Refused},
    {"cancelled", Phone::Purchase::Cancelled},
};
constexpr std::pair<const char*, Phone::Update> updates[] = {
    {"none", Phone::Update::None},
    {"available", Phone::Update::Available},
    {"unknown", Phone::Update::Unknown},
};

// ---- paid orders ----
constexpr std::string_view paidKey = "phone.paid";

Json paidOrders() { return Json::parse(KeyValueStore::instance().text(paidKey)); }

void keepPaid(const std::string& note) {
    static std::random_device chance;
    const int order = static_cast<int>(chance() >> 1);
    Json orders = paidOrders();
    orders.add(Json().set("order", order).set("note", note));
    KeyValueStore::instance().set(paidKey, orders.compact());
}
}  // namespace

void Phone::answerLater(std::function<void()> answer) {
    waiting.push_back({Settings::decimal("phone.answer_seconds"), std::move(answer)});
}

void Phone::showRewardedAdvertisement(OwnedCall<Advertisement> done) {
    Device::note("advertisement");
    answerLater([done = std::move(done)] { done(chosen("phone.advertisement", advertisements)); });
}

bool Phone::hasAdvertisement() {
    return chosen("phone.advertisement", advertisements) != Advertisement::NotReady;
}

int Phone::advertisementRevenue() { return Settings::number("phone.advertisement_revenue"); }

void Phone::buy(std::string_view product, std::string_view note, OwnedCall<Purchase> done) {
    Device::note("buy", product);
    answerLater([note = std::string(note), done = std::move(done)] {
        const Purchase outcome = chosen("phone.purchase", purchases);
        if (outcome == Purchase::Accepted) keepPaid(note);
        done(outcome);
    });
}

std::vector<Phone::Paid> Phone::paid() {
    const Json all = paidOrders();
    std::vector<Paid> orders;
    for (const Json& one : all.items()) orders.push_back({one["order"].toInt(), one["note"].toText()});
    return orders;
}

void Phone::finish(int order) {
    const Json all = paidOrders();
    Json others = Json::Items();
    for (const Json& one : all.items()) {
        if (one["order"].toInt() != order) others.add(one);
    }
    KeyValueStore::instance().set(paidKey, others.compact());
}

void Phone::askForUpdate(OwnedCall<Update> answer) {
    answerLater([answer = std::move(answer)] { answer(chosen("phone.update", updates)); });
}

void Phone::loadUpdate(OwnedCall<> done) {
    Device::note("load update");
    answerLater(std::move(done));
}

void Phone::signIn(std::string_view service, OwnedCall<const Account&> done) {
    Device::note("sign in", service);
    answerLater([done = std::move(done)] {
        const std::string account = Settings::text("phone.account");
        done({account, Hash::hex(Hash::hmacSha256(Settings::text("secrets.account_key"), account))});
    });
}

void Phone::beforeFrame(float realSeconds) {
    if (waiting.empty()) return;
    std::vector<std::function<void()>> due;  // taken out first: an answer may ask again
    std::erase_if(waiting, [&](Waiting& one) {
        one.seconds -= realSeconds;
        if (one.seconds > 0.0f) return false;
        due.push_back(std::move(one.answer));
        return true;
    });
    for (const std::function<void()>& answer : due) answer();
}
