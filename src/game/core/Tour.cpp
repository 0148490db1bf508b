/*
 * Visits the registered stops in the order of their numbers: opens each, lets the app run until it
 * has settled, checks its texts and saves a picture. Stops arrive through Tour::add while static
 * objects are set up, before walk is called. Faults are not passed along but logged as errors, and
 * walk answers with the count of the log.
 */
#include "game/core/Tour.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <thread>

#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/render/Pictures.h"
#include "engine/render/Stage.h"
#include "engine/ui/Text.h"
#include "game/core/App.h"

namespace {
constexpr float tourFrame = 0.02f;
// For each stop, at 5 milliseconds or more each: after some five seconds it goes on without the
// server.
constexpr int mostWaits = 1000;
constexpr float secondsAfterAnswer = 0.4f;  // until what it has changed has settled
constexpr int sheetWidth = 300;  // of one picture
constexpr int sheetColumns = 8;

// A static inside a function, because stops from other sources are added during static
// initialization, whose order between sources isn't fixed.
std::vector<Tour::Stop>& stops() {
    static std::vector<Tour::Stop> all;
    return all;
}

// Also until the server has answered. Only the last frames are drawn, which is most of the work without a
// graphics card.
void run(App& app, float seconds) {
    int waits = mostWaits;
    Stage::current().setRenderer(nullptr);
    for (float left = seconds; left > 0.0f; left -= tourFrame) {
        if (Http::current().isBusy() && waits-- > 0) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            // As long as a request runs, the remaining time can't fall below this, so some twenty
            // frames still follow the answer.
            left = std::max(left, secondsAfterAnswer);
        }
        // With 0.02 a frame, drawing starts when about two frames are left. A stop of zero seconds
        // runs no frame at all.
        if (left <= 2.0f * tourFrame) Stage::current().setRenderer(&app.picture());
        app.advance(tourFrame);
        Pictures::current().finishLoading();
    }
}

// Texts that don't fit or have letters that no font knows.
void checkTexts(const std::string& stop) {
    for (Object* root : {&sceneRoot(), &keptRoot()}) {
        for (Text* text : root->findAllInChildren<Text>()) {
            const std::string where = stop + ", " + text->name() + ": \"" + text->text() + "\" ";
            if (!text->layout().fits()) Log::error(where + "does not fit");
            if (text->layout().missingLetters() > 0) Log::error(where + "has letters that no font knows");
        }
    }
}

// Keeps the proportions and makes every pixel opaque. Each new pixel is the average of a stretch
// of one row; the rows between are skipped.
Pixels shrunk(const Pixels& from, int width) {
    Pixels small{width, from.height * width / from.width, {}};
    small.pixels.reserve(static_cast<std::size_t>(small.width * small.height) * 4);
    for (int y = 0; y < small.height; ++y) {
        for (int x = 0; x < small.width; ++x) {
            // From 1200 to 300 wide, pixel 5 averages columns 20 to 23. At least one column is
            // always taken, which also keeps the division below from being by zero.
            const int left = x * from.width / width, right = std::max(left + 1, (x + 1) * from.width / width);
            const int top = y * from.width / width;
            int sums[3] = {};
            for (int at = left; at < right; ++at) {
                const std::uint8_t* const pixel = &from.pixels[static_cast<std::size_t>(top * from.width + at) * 4];
                for (int part = 0; part < 3; ++part) sums[part] += pixel[part];
            }
            for (const int sum : sums) small.pixels.push_back(static_cast<std::uint8_t>(sum / (right - left)));
            small.pixels.push_back(255);
        }
    }
    return small;
}

// Needs at least one picture, all of them sheetWidth wide and as high as the first. Places that
// stay empty are white.
Pixels sheetOf(const std::vector<Pixels>& pictures) {
    const int columns = std::min(sheetColumns, static_cast<int>(pictures.size()));
    // Rounds up: ten pictures in eight columns need two rows, and the tenth lands in the second
    // column of the second row.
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
}  // namespace

// The answer is only there so that TOUR_STOP can call this to initialize a static constant.
bool Tour::add(Stop stop) {
    stops().push_back(std::move(stop));
    return true;
}

int Tour::walk(App& app, const std::string& folder, std::string_view name) {
    std::filesystem::create_directories(folder);
    std::sort(stops().begin(), stops().end(), [](const Stop& one, const Stop& other) { return one.number < other.number; });
    std::vector<Pixels> pictures;
    for (const Stop& stop : stops()) {
        // An empty name is found in every other, so without one all stops are made.
        if (stop.name.find(name) == std::string::npos) continue;
        stop.open();
        run(app, stop.seconds);
        checkTexts(stop.name);
        const Pixels picture = app.picture().capture();
        picture.writePng(folder + "/" + std::to_string(stop.number) + "-" + stop.name + ".png");
        pictures.push_back(shrunk(picture, sheetWidth));
    }
    if (!pictures.empty()) sheetOf(pictures).writePng(folder + "/all.png");
    const int faults = Log::errorCount();  // also those of the start
    Log::info(std::to_string(pictures.size()) + " screens, " + std::to_string(faults) + " faults");
    return faults;
}
