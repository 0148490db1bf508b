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

std::function<void(std::shared_ptr<Phone::Sheet>)>& sheetShower() {
    static std::function<void(std::shared_ptr<Phone::Sheet>)> show;
    return show;
}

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

Phone::Impression Phone::lastImpression() {
    return {"stand-in", "house", "reward", "REWARDED", Settings::number("phone.advertisement_revenue")};
}

void Phone::setSheet(std::function<void(std::shared_ptr<Sheet>)> show) { sheetShower() = std::move(show); }

void Phone::buy(const Goods& goods, std::string_view note, OwnedCall<Purchase> done) {
    Device::note("buy", goods.product);
    const auto pay = [note = std::string(note), done = std::move(done)](bool isAgreed) {
        const Purchase outcome = isAgreed ? chosen("phone.purchase", purchases) : Purchase::Cancelled;
        if (outcome == Purchase::Accepted) keepPaid(note);
        done(outcome);
    };
    if (!sheetShower() || !Settings::isOn("phone.asks")) return answerLater([pay] { pay(true); });
    asked.push_back({std::make_shared<Sheet>(goods), pay});
    sheetShower()(asked.back().sheet);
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

void Phone::hearBuyers() {
    std::vector<Asked> answered;
    std::erase_if(asked, [&](Asked& one) {
        const bool isOpen = !one.sheet->isAgreed && one.sheet.use_count() > 1;
        if (!isOpen) answered.push_back(std::move(one));
        return !isOpen;
    });
    for (const Asked& one : answered) one.answer(one.sheet->isAgreed.value_or(false));
}

void Phone::beforeFrame(float realSeconds) {
    hearBuyers();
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
