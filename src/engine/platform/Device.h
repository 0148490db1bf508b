#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// What the game wants to know of the device it runs on, and the small things that it asks of it.
namespace Device {
// Made by chance at the first start and kept, without blanks; empty as long as the disk refuses to keep it. A
// guest's login rests on it: never log it.
std::string id();
std::string language();           // "de", "pt-BR"
int languageNumber();             // as tables and texts count languages: 10 English, 40 simplified Chinese
int zoneHours();                  // whole hours east of Greenwich, without summer time
int weekday();                    // here and now: 0 Sunday to 6 Saturday
std::int64_t unixMilliseconds();  // as somebody has set the clock
double secondsSinceBoot();        // sleep included, whatever the clock is set to

// In the browser. False for all that is not http or https.
bool openAddress(std::string_view address);
void vibrate(int milliseconds);
void share(std::string_view text, std::string_view address);
void askForReview();
void installUpdate();  // the one that the store has loaded; the game starts anew
// Once, or from then on every day.
void notifyIn(int seconds, std::string_view title, std::string_view text, bool isDaily);
void cancelNotifications();
// For those who count what players do.
void record(std::string_view event, const std::vector<std::pair<std::string, std::string>>& facts = {});

// Clocks of its own for a game that a machine plays, since it lives faster than we do. None: the device's.
struct Clocks {
    std::int64_t unixMilliseconds;
    double secondsSinceBoot;
};
void useClocks(const Clocks* own);

// The loop ends after this frame.
void quit();
bool isQuitting();

// Takes down what the device is asked for while it lives, "vibrate 100", and keeps it from happening.
class Diary {
public:
    Diary();
    ~Diary();
    Diary(const Diary&) = delete;
    Diary& operator=(const Diary&) = delete;
    std::vector<std::string> lines;
};
// A line for the diary. False when nobody keeps one.
bool note(std::string_view what, std::string_view details = "");
}  // namespace Device
