/*
 * Tells the game about the machine it runs on and stands in on a desktop for what a phone offers.
 * For the id and the language, a setting comes before what is stored or what the system says. Two
 * pointers change how the rest behaves: while a Diary is set, note() writes requests into it
 * instead of letting them be carried out, and while clocks are set, the time, the weekday and the
 * year used for the zone follow them.
 */
#include "engine/platform/Device.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <ctime>
#include <filesystem>

#include "engine/base/Log.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/Hash.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/storage/Url.h"

namespace Device {
namespace {
constexpr int unknownLanguage = 42;
// The first match in languageNumber() wins, so the longer Chinese codes must stand before plain
// "zh": zh-Hant-TW gives 41, zh-CN gives 40.
constexpr std::pair<std::string_view, int> languageNumbers[] = {
    {"ar", 1},       {"be", 3},  {"bg", 4},  {"cs", 7},  {"da", 8},     {"nl", 9},     {"en", 10},
    {"et", 11},      {"fi", 13}, {"fr", 14}, {"de", 15}, {"el", 16},    {"he", 17},    {"hu", 18},
    {"is", 19},      {"id", 20}, {"it", 21}, {"ja", 22}, {"ko", 23},    {"lv", 24},    {"lt", 25},
    {"no", 26},      {"nb", 26}, {"nn", 26}, {"pl", 27}, {"pt", 28},    {"ro", 29},    {"ru", 30},
    {"sr", 31},      {"hr", 31}, {"bs", 31}, {"sk", 32}, {"sl", 33},    {"es", 34},    {"sv", 35},
    {"th", 36},      {"tr", 37}, {"uk", 38}, {"vi", 39}, {"zh-TW", 41}, {"zh-HK", 41}, {"zh-MO", 41},
    {"zh-Hant", 41}, {"zh", 40},
};

Diary* diary = nullptr;
bool quitting = false;
const Clocks* clocks = nullptr;

std::string systemLocale() {
    // The order is that of POSIX, where LC_ALL overrules the others; an empty variable counts as
    // unset.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (const char* const value = std::getenv(name); value && *value) return value;
    }
    return "";
}

long secondsEastOn(int year, int month) {
    std::tm noon{};
    noon.tm_year = year;
    noon.tm_mon = month;
    noon.tm_mday = 1;
    noon.tm_hour = 12;
    // Lets mktime() find out whether summer time holds on that day; it then fills in tm_gmtoff.
    noon.tm_isdst = -1;
    std::mktime(&noon);
    return noon.tm_gmtoff;
}

std::tm localTime() {
    const std::time_t now = unixMilliseconds() / 1000;
    std::tm result{};
    localtime_r(&now, &result);
    return result;
}

// Everything but our own settings, which may hold secrets.
std::vector<char*> environmentForOthers() {
    std::vector<char*> result;
    for (char** entry = environ; *entry; ++entry) {
        if (!std::string_view(*entry).starts_with("QUILLMARCH_")) result.push_back(*entry);
    }
    // posix_spawnp() knows the end of the list by this null.
    result.push_back(nullptr);
    return result;
}

// Starts a program that goes on by itself: no shell, no open files of ours, nothing to wait for.
bool launch(std::string program, std::string argument) {
    std::string launcher = "setsid", option = "--fork";
    char* const words[] = {launcher.data(), option.data(), program.data(), argument.data(), nullptr};
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    for (const int stream : {0, 1, 2})
        posix_spawn_file_actions_addopen(&files, stream, "/dev/null", O_RDWR, 0);
    posix_spawn_file_actions_addclosefrom_np(&files, 3);
    pid_t child = 0;
    const int problem = posix_spawnp(&child, words[0], &files, nullptr, words, environmentForOthers().data());
    posix_spawn_file_actions_destroy(&files);
    int status = 0;
    // With --fork, setsid ends as soon as it has split off the program, so the wait is short and
    // leaves no zombie. A status of 0 speaks for setsid, not for the program.
    return problem == 0 && waitpid(child, &status, 0) == child && status == 0;
}

// What has no effect on a desktop. The details may hold names and ids, so the log gets the kind alone.
void standIn(std::string_view what, std::string_view details = "") {
    if (!note(what, details)) Log::info("phone: " + std::string(what));
}
}  // namespace

std::string id() {
    if (const std::string given = Settings::text("phone.device"); !given.empty()) return given;
    ProtectedStore& store = ProtectedStore::instance();
    constexpr const char* name = "deviceId";
    if (store.text(name).empty() && !store.set(name, Hash::hex(Hash::randomBytes(16)))) store.set(name, "");
    return store.text(name);
}

std::string language() {
    std::string locale = Settings::text("phone.language");
    if (locale.empty()) locale = systemLocale();
    // "de_DE.UTF-8" loses its encoding here and becomes "de-DE" below; "C.UTF-8" becomes "C" and
    // so "en". Without either sign find_first_of() gives npos, and min() keeps the whole text.
    locale.resize(std::min(locale.find_first_of(".@"), locale.size()));
    std::replace(locale.begin(), locale.end(), '_', '-');
    return locale.empty() || locale == "C" || locale == "POSIX" ? "en" : locale;
}

int languageNumber() {
    const std::string code = language();
    for (const auto& [known, number] : languageNumbers) {
        // The hyphen keeps "fil-PH" from passing as "fi", while "de-DE" is found as "de".
        if (code == known || code.starts_with(std::string(known) + "-")) return number;
    }
    return unknownLanguage;
}

int zoneHours() {
    const int year = localTime().tm_year;
    // Summer time falls in January or in July, depending on the hemisphere, so the smaller offset
    // is taken as standard time: Berlin has 3600 and 7200, which gives 1. Parts of an hour are cut
    // off: 19800 gives 5.
    return static_cast<int>(std::min(secondsEastOn(year, 0), secondsEastOn(year, 6)) / 3600);
}

int weekday() { return localTime().tm_wday; }

std::int64_t unixMilliseconds() {
    if (clocks) return clocks->unixMilliseconds;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

double secondsSinceBoot() {
    if (clocks) return clocks->secondsSinceBoot;
    timespec time{};
    // This clock goes on while the machine sleeps and doesn't jump when somebody sets the time.
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// Keeps only the pointer: the clocks must live until useClocks(nullptr) brings the system's back.
void useClocks(const Clocks* own) { clocks = own; }

bool openAddress(std::string_view address) {
    const std::optional<Url> url = Url::parse(address);
    if (!url) {
        Log::error("only web addresses can be opened");
        return false;
    }
    // With a diary, note() returns true and no browser is started.
    if (note("open", url->text()) || launch("xdg-open", url->text())) return true;
    Log::error("the browser can't be opened");
    return false;
}

void vibrate(int milliseconds) { note("vibrate", std::to_string(milliseconds)); }
void share(std::string_view text, std::string_view address) {
    standIn("share", std::string(text) + " " + std::string(address));
}
void askForReview() { standIn("review"); }
void installUpdate() { standIn("install update"); }
void notifyIn(int seconds, std::string_view title, std::string_view text, bool isDaily) {
    standIn("notify", std::string(isDaily ? "daily" : "once") + " in " + std::to_string(seconds) + ": " +
                          std::string(title) + ": " + std::string(text));
}
void cancelNotifications() { standIn("cancel notifications"); }

void record(std::string_view event, const std::vector<std::pair<std::string, std::string>>& facts) {
    std::string details(event);
    for (const auto& [name, value] : facts) details += " " + name + "=" + value;
    standIn("record", details);
}

void quit() {
    // A diary takes the wish to quit, and the flag stays as it was.
    if (!note("quit")) quitting = true;
}
bool isQuitting() { return quitting; }

Diary::Diary() { diary = this; }
// Clears the pointer whichever Diary has set it, so only one should live at a time.
Diary::~Diary() { diary = nullptr; }

bool note(std::string_view what, std::string_view details) {
    // False tells the caller that nobody has taken the request, so it has to act by itself.
    if (!diary) return false;
    diary->lines.push_back(details.empty() ? std::string(what)
                                           : std::string(what) + " " + std::string(details));
    return true;
}
}  // namespace Device
