/*
 * Walks the game through registered stops and reports what looks wrong. Tour::add keeps the stops
 * sorted by number, and Tour::walk hands those that are needed to a Walk. That opens each stop,
 * advances the game frame by frame and, where the stop was asked for, saves its picture, compares
 * the panels and tries the buttons. At the end it writes the pictures on one sheet and answers the
 * count of logged errors.
 */
#include "game/core/tour/Tour.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <set>
#include <thread>
#include <utility>

#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/render/Pictures.h"
#include "engine/render/Stage.h"
#include "engine/ui/Button.h"
#include "game/core/App.h"
#include "game/core/Config.h"
#include "game/core/names/panels/guide.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/ButtonTrial.h"
#include "game/core/tour/screenFaults.h"

namespace {
constexpr float tourFrame = 0.02f;
constexpr int mostWaits = 1000;
constexpr float secondsAfterAnswer = 0.4f;  // until what it has changed has settled
constexpr int sheetWidth = 300;             // of one picture
constexpr int sheetColumns = 8;

constexpr int lastBeforeCity = 9;  // the stops that lead a new player there
constexpr std::string_view city = "city";

// Made at first use, so a stop may be added while the static variables of other files are still
// being set up.
std::vector<Tour::Stop>& stops() {
    static std::vector<Tour::Stop> all;
    return all;
}

bool isShown(const Tour::Stop& stop, std::string_view wanted) {
    // Part of a name is enough, and an empty wanted matches every stop.
    return stop.name.find(wanted) != std::string::npos;
}

// A stop needs those before it in its source, and all but the first ones need a player who has come to the
// city.
bool isNeeded(const Tour::Stop& stop, std::string_view wanted) {
    // For message-question, number 31, the stops up to 9 run and also message-notice, which has
    // the same source and a lower number.
    return std::any_of(stops().begin(), stops().end(), [&](const Tour::Stop& other) {
        const bool leadsThere = stop.number <= lastBeforeCity || stop.source == other.source;
        return isShown(other, wanted) && leadsThere && stop.number <= other.number;
    });
}

bool isAboutLessons(const Tour::Stop& stop) { return stop.source.ends_with("/guideTour.cpp"); }

Pixels shrunk(const Pixels& from, int width) {
    Pixels small{width, from.height * width / from.width, {}};
    small.pixels.reserve(static_cast<std::size_t>(small.width * small.height) * 4);
    for (int y = 0; y < small.height; ++y) {
        for (int x = 0; x < small.width; ++x) {
            // From 750 to 300 wide, x = 1 averages columns 2 to 4 of a single row. At least one
            // column is taken, or a narrower picture would divide by zero.
            const int left = x * from.width / width, right = std::max(left + 1, (x + 1) * from.width / width);
            const int top = y * from.width / width;
            int sums[3] = {};
            for (int at = left; at < right; ++at) {
                const std::uint8_t* const pixel =
                    &from.pixels[static_cast<std::size_t>(top * from.width + at) * 4];
                for (int part = 0; part < 3; ++part) sums[part] += pixel[part];
            }
            for (const int sum : sums)
                small.pixels.push_back(static_cast<std::uint8_t>(sum / (right - left)));
            small.pixels.push_back(255);
        }
    }
    return small;
}

Pixels sheetOf(const std::vector<Pixels>& pictures) {
    // Needs at least one picture, and all as high as the first and sheetWidth wide.
    const int columns = std::min(sheetColumns, static_cast<int>(pictures.size()));
    const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
    const int height = pictures.front().height;
    Pixels sheet{columns * sheetWidth, rows * height, {}};
    sheet.pixels.assign(static_cast<std::size_t>(sheet.width * sheet.height) * 4, 255);
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const std::size_t left = i % columns * sheetWidth, top = i / columns * height;
        for (int y = 0; y < height; ++y) {
            const auto from = pictures[i].pixels.begin() + static_cast<std::ptrdiff_t>(y) * sheetWidth * 4;
            std::copy_n(from, sheetWidth * 4, &sheet.pixels[((top + y) * sheet.width + left) * 4]);
        }
    }
    return sheet;
}
std::string expected;  // the lowest panel of this stop

class Walk {
public:
    Walk(App& app, const std::string& folder, std::string_view wanted)
        : app(app), folder(folder), wanted(wanted) {}

    void goTo(const Tour::Stop& stop) {
        // Stops of one source go on from each other; a change of source starts again from the
        // city.
        if (stop.number > lastBeforeCity && source != stop.source) openCity();
        source = stop.source;
        // Before open, which may set it by Tour::expect; else the panel of the stop before would
        // still be expected.
        expected.clear();
        stop.open();
        run(stop.seconds, isShown(stop, wanted));
        if (isShown(stop, wanted)) look(stop);
    }
    // Answers how many faults there were, those of the start included.
    int end() const {
        // Told only now, since a button that did nothing on one screen may have worked on a later
        // one.
        for (const std::string& button : trial.idle) Log::error(button + " does nothing");
        if (!pictures.empty()) sheetOf(pictures).writePng(folder + "/all.png");
        Log::info(std::to_string(pictures.size()) + " screens, " + std::to_string(Log::errorCount()) +
                  " faults");
        return Log::errorCount();
    }

private:
    void openCity() {
        PanelMng::RemoveAllPanel();
        for (const Tour::Stop& stop : stops()) {
            if (stop.name != city) continue;
            stop.open();
            run(stop.seconds, false);
        }
        PanelMng::RemoveAllPanel();  // the news of the day
    }
    // Also until the server has answered. Only the last frames are drawn, which is most of the work without a
    // graphics card.
    void run(float seconds, bool isDrawn) {
        // Caps the waiting at 1000 times 5 ms, about five seconds a run, so a server that never
        // answers cannot hold up the tour.
        int waits = mostWaits;
        Stage::current().setRenderer(nullptr);
        for (float left = seconds; left > 0.0f; left -= tourFrame) {
            if (Http::current().isBusy() && waits-- > 0) {
                std::this_thread::sleep_for(std::chrono::milliseconds(5));
                // Time still runs down to 0.4 seconds while the server is busy, then stays there
                // until it is done or the waits run out.
                left = std::max(left, secondsAfterAnswer);
            }
            if (isDrawn && left <= 2.0f * tourFrame) Stage::current().setRenderer(&app.picture());
            app.advance(tourFrame);
            Pictures::current().finishLoading();
        }
    }
    void look(const Tour::Stop& stop) {
        const Pixels picture = app.picture().capture();
        picture.writePng(folder + "/" + std::to_string(stop.number) + "-" + stop.name + ".png");
        pictures.push_back(shrunk(picture, sheetWidth));
        if (PanelMng::GetPanel("") != PanelMng::GetPanel(expected)) tell(stop, {"shows no " + expected});
        if (PanelMng::GetPanel(panels::guide) && !isAboutLessons(stop))
            tell(stop, {"a lesson lies over " + stop.name});
        tell(stop, screenFaults());
        if (Config::Language == "en") tell(stop, trial.tryScreen());  // buttons do the same in all languages
    }
    void tell(const Tour::Stop& stop, const std::vector<std::string>& faults) {
        for (const std::string& fault : faults) {
            // The stop's name is not part of the key, so a fault that shows at ten stops is logged
            // at the first alone.
            if (known.insert(fault).second) Log::error(stop.name + ": " + fault);
        }
    }

    App& app;
    // Refers to the caller's string, as wanted does, so a Walk must not outlive them.
    const std::string& folder;
    const std::string_view wanted;
    std::string_view source;
    std::vector<Pixels> pictures;
    ButtonTrial trial;
    std::set<std::string> known;  // faults are told once
};
}  // namespace

bool Tour::add(Stop stop, std::source_location place) {
    stop.source = place.file_name();
    // Those with the same number stay in their order: some go on with what the one before began.
    stops().insert(std::ranges::upper_bound(stops(), stop.number, {}, &Stop::number), std::move(stop));
    return true;
}

void Tour::press(std::string_view button) {
    // A name that is not in the scene is passed over in silence.
    if (Object* const found = sceneRoot().descendant(button)) found->find<Button>()->click();
}

void Tour::expect(std::string_view panel) { expected = panel; }

int Tour::walk(App& app, const std::string& folder, std::string_view name) {
    std::filesystem::create_directories(folder);
    Walk walk(app, folder, name);
    // No stop may be added meanwhile: the insertion would move the list under this loop.
    for (const Stop& stop : stops()) {
        if (isNeeded(stop, name)) walk.goTo(stop);
    }
    return walk.end();
}
