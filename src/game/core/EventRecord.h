#pragma once
#include <string_view>

// Tells those who count what players do. The names of its events and facts are theirs.
class EventRecord {
public:
    // To the service that knows where players come from: with the first event, and whenever the game comes
    // back.
    static void AttributionConnect();
    static void TrackEvent(std::string_view event, std::string_view propertyName = "",
                           std::string_view propertyValue = "", std::string_view propertyName2 = "",
                           std::string_view propertyValue2 = "");
    // Not on test servers. onlyOnce: for each installation.
    static void CustomEvent(std::string_view eventName, bool onlyOnce);
    // Somebody plays on this device for the first time.
    static void RecordRegist();

private:
    static inline bool Inited = false;
};
