/*
 * Hands events for counting to Device::record. CustomEvent and RecordRegist decide whether an
 * event is due and then use TrackEvent, which connects first if nothing has done so yet. What may
 * happen only once is remembered in the KeyValueStore, under the event's key.
 */
#include "game/core/EventRecord.h"

#include <string>

#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/Config.h"

namespace {
// True only the first time that this device is asked.
bool isFirst(std::string_view key) {
    KeyValueStore& store = KeyValueStore::instance();
    if (store.number(key) > 0) return false;
    // The mark is set before the event goes out, so one that gets lost on its way is not repeated.
    store.set(key, 1);
    return true;
}
}  // namespace

void EventRecord::AttributionConnect() {
    Inited = true;
    Device::record("connect", {{"key", Settings::text("secrets.attribution_key")}, {"store", "GooglePlay"}});
}

void EventRecord::TrackEvent(std::string_view event, std::string_view propertyName,
                             std::string_view propertyValue, std::string_view propertyName2,
                             std::string_view propertyValue2) {
    if (!Inited) AttributionConnect();
    std::vector<std::pair<std::string, std::string>> facts;
    // A fact without a name is left out, but one with an empty value is still sent.
    if (!propertyName.empty()) facts.emplace_back(propertyName, propertyValue);
    if (!propertyName2.empty()) facts.emplace_back(propertyName2, propertyValue2);
    Device::record(event, facts);
}

void EventRecord::CustomEvent(std::string_view eventName, bool onlyOnce) {
    // Leaves before isFirst is asked, so that playing on a test server doesn't use up an event's
    // only time.
    if (Config::UseTestServer) return;
    const std::string name = "R7315_" + std::string(eventName);
    if (!onlyOnce || isFirst(name)) TrackEvent(name);
}

void EventRecord::RecordRegist() {
    if (isFirst("Rr1")) TrackEvent("registration", "method", "Kavel", "value", "1");
}
