#include "engine/platform/Phone.h"

#include <random>

#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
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

void Phone::answerLater(Component* owner, std::function<void()> answer) {
    waiting.push_back({Settings::decimal("phone.answer_seconds"), {owner, std::move(answer)}});
}

void Phone::showRewardedAdvertisement(Component* owner, std::function<void(Advertisement)> done) {
    Device::note("advertisement");
    answerLater(owner, [done = std::move(done)] { done(chosen("phone.advertisement", advertisements)); });
}

bool Phone::hasAdvertisement() {
    return chosen("phone.advertisement", advertisements) != Advertisement::NotReady;
}

int Phone::advertisementRevenue() { return Settings::number("phone.advertisement_revenue"); }

void Phone::showInterstitial(Component* owner, std::function<void()> done) {
    Device::note("interstitial");
    answerLater(owner, std::move(done));
}

void Phone::buy(Component* owner, std::string_view product, std::string_view note,
                std::function<void(Purchase)> done) {
    Device::note("buy", product);
    answerLater(owner, [note = std::string(note), done = std::move(done)] {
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

void Phone::signIn(Component* owner, std::string_view service, std::function<void(const std::string&)> done) {
    Device::note("sign in", service);
    answerLater(owner, [done = std::move(done)] { done(Settings::text("phone.account")); });
}

void Phone::beforeFrame(float realSeconds) {
    if (waiting.empty()) return;
    std::vector<OwnedCall<>> due;  // taken out first: an answer may ask again
    std::erase_if(waiting, [&](Waiting& one) {
        one.seconds -= realSeconds;
        if (one.seconds > 0.0f && one.answer.isWanted()) return false;
        due.push_back(std::move(one.answer));
        return true;
    });
    for (const OwnedCall<>& answer : due) answer();
}
