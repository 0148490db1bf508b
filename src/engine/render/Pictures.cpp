/*
 * Knows all pictures from the lists in the package and brings their pixels to the graphics card
 * group by group. The constructor reads the lists; ask then queues the pages of a group,
 * startLoads unpacks the first of the queue on other threads, and beforeFrame hands over at most
 * one finished page a frame. Once all pages of a group are there, show gives its pictures their
 * final page and area. Pictures keep their address through loading and release; a page of -1 says
 * that there are no pixels. Requests wait in a queue until their group is no longer loading.
 */
#include "engine/render/Pictures.h"

#include <zstd.h>

#include <malloc.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/storage/Files.h"

namespace {
constexpr std::size_t mostLoadsAtOnce = 2;  // each takes 6 MB until it is on the graphics card
constexpr int edge = 4;                     // by which packed pictures go on below their end

std::string fileOf(Name group, int page) {
    return "pictures/" + group.text() + "-" + std::to_string(page) + ".zst";
}

// Runs on a thread of its own. The unpacked size must be exactly that of the rows with all levels,
// 2785280 bytes for a height of 512; whatever else comes out gives an empty result, which takePage
// reports.
std::vector<std::uint8_t> unpackedPage(const std::string& file, int height) {
    const std::optional<std::string> packed = Files::readPackage(file);
    if (!packed) return {};
    std::vector<std::uint8_t> pixels(Pages::bytesOf(height));
    const std::size_t size = ZSTD_decompress(pixels.data(), pixels.size(), packed->data(), packed->size());
    if (size != pixels.size()) pixels.clear();  // errors are huge numbers
    return pixels;
}

std::string_view takeColumn(std::string_view& line) {
    const std::string_view column = line.substr(0, line.find('\t'));
    // The last column has no tab behind it, so the step is held to what is left. A line that is
    // used up goes on giving empty columns.
    line.remove_prefix(std::min(column.size() + 1, line.size()));
    return column;
}

void giveBack(const std::vector<Pages::Strip>& strips) {
    for (const Pages::Strip& strip : strips) {
        // A strip with a page below 0 holds no room that could be given back.
        if (strip.page >= 0) Pages::current().remove(strip);
    }
}

std::string listedGroup(const std::filesystem::directory_entry& entry) {
    return entry.path().extension() == ".tsv" ? entry.path().stem().string() : "";
}
}  // namespace

Pictures::Pictures() {
    const std::optional<std::string> folder = Files::packagePath("pictures");
    std::error_code failed;
    std::vector<std::string> names;
    if (folder) {
        for (const auto& entry : std::filesystem::directory_iterator(*folder, failed)) {
            if (std::string name = listedGroup(entry); !name.empty()) names.push_back(std::move(name));
        }
    }
    // Folders are listed in no certain order. Sorting decides which group keeps a path that two
    // lists contain: the first by name.
    std::sort(names.begin(), names.end());
    for (const std::string& name : names) {
        // Entries, places and loads keep pointers to groups and pictures, so both containers must
        // leave their elements where they are when they grow.
        Group& group = groups[name];
        group.name = name;
        if (const auto list = Files::readPackage("pictures/" + name + ".tsv")) readList(group, *list);
    }
}

Pictures::~Pictures() {
    for (const auto& [name, group] : groups) giveBack(group.strips);
    for (const auto& [number, lot] : lots) {
        for (const LooseStrip& loose : lot.strips) Pages::current().remove(loose.strip);
    }
}

void Pictures::readList(Group& group, std::string_view list) {
    forEachPart(list, '\n', [&](std::string_view line) {
        if (!line.empty()) readLine(group, line);
    });
}

// Path, page, place and size within it, full size, what is trimmed at the left and top, pivot, borders, how
// many pixels a unit has, and whether it points somewhere.
void Pictures::readLine(Group& group, std::string_view line) {
    enum { page, x, y, width, height, fullWidth, fullHeight, left, top, pivotX, pivotY, borders };
    // The borders take the columns 11 to 14, so this is 15 and there are 16 numbers. What then
    // remains in rest is the column for the direction.
    constexpr int detail = borders + 4;
    std::string_view rest = line;
    const Name path = takeColumn(rest);
    std::array<float, detail + 1> values;
    for (float& value : values) {
        const std::optional<float> number = parseFloat(takeColumn(rest));
        if (!number)
            return Log::error("pictures/" + group.name.text() + ".tsv: '" + std::string(line) +
                              "' is no picture");
        value = *number;
    }
    // Has to come before the entry is made below; the picture that was read first stays.
    if (pictures.contains(path)) return Log::error("two pictures have the path " + path.text());
    Entry& entry = pictures[path];
    entry.group = &group;
    Picture& picture = entry.picture;
    picture.isWanted = &group.isWanted;
    constexpr float pixel = 1.0f / Pages::size;
    picture.path = path;
    // Rows count downwards, so the lower edge is y plus height. A picture at 256, 128 with 64 by
    // 32 pixels gets min 0.25, 0.15625 and max 0.3125, 0.125.
    picture.area = {Vec2{values[x], values[y] + values[height]} * pixel,
                    Vec2{values[x] + values[width], values[y]} * pixel};
    // At least 1, because the shares below are divided by it.
    const Vec2 full{std::max(values[fullWidth], 1.0f), std::max(values[fullHeight], 1.0f)};
    const float units = 1.0f / std::max(values[detail], 1.0f);
    picture.size = full * units;
    // The list tells what is trimmed at the top, while drawn counts from the bottom. Of 100 rows
    // with 10 trimmed above and 60 left, 30 are below, so drawn goes from 0.3 to 0.9.
    const float bottom = values[fullHeight] - values[top] - values[height];
    picture.drawn.min = {values[left] / full.x, bottom / full.y};
    picture.drawn.max = picture.drawn.min + Vec2{values[width] / full.x, values[height] / full.y};
    picture.pivot = {values[pivotX], values[pivotY]};
    picture.borderMin = Vec2{values[borders], values[borders + 1]} * units;
    picture.borderMax = Vec2{values[borders + 2], values[borders + 3]} * units;
    picture.isDirected = rest == "directed";
    // The limit also keeps a wrong number in the list from making heights huge.
    const int number = static_cast<int>(std::clamp(values[page], 0.0f, 255.0f));
    if (std::ssize(group.heights) <= number) group.heights.resize(number + 1);
    // Only the used upper part of a page is loaded. A picture from row 100 with 60 rows ends at
    // 164 with its edge, which is rounded up to 168.
    const int end = Pages::roundedUp(static_cast<int>(values[y] + values[height]) + edge);
    // The lower limit is what earlier pictures needed, so the height of a page can only grow, up
    // to the full size.
    group.heights[number] = std::clamp(end, group.heights[number], Pages::size);
    // The area within the packed page is kept here, because show overwrites the one in the picture
    // and needs the first one again at the next loading.
    group.places.push_back({&picture, number, picture.area});
}

// ---- groups ----

void Pictures::loadGroup(Name name) {
    const auto found = groups.find(name);
    if (found == groups.end()) return Log::errorOnce("there is no group of pictures '" + name.text() + "'");
    ask(found->second);
}

void Pictures::ask(Group& group) {
    // Scene and time are renewed even if the group is already there; changeGroups and
    // releaseUnseen judge by them.
    group.scene = std::max(group.scene, scene);
    group.wantedAt = World::current().realSeconds();
    if (group.state != State::Away) return;
    group.state = State::Loading;
    for (int page = 0; page < std::ssize(group.heights); ++page) loads.push_back({&group, page, {}});
    // A group without pages gets no load that could finish it in takePage.
    if (group.heights.empty()) group.state = State::Loaded;
    startLoads();
}

void Pictures::releaseGroup(Name name) {
    if (const auto found = groups.find(name); found != groups.end()) release(found->second);
}

void Pictures::release(Group& group) {
    // Dropping a load that is being unpacked waits for its thread, as the future comes from
    // std::async.
    std::erase_if(loads, [&group](const PageLoad& load) { return load.group == &group; });
    // The list must be empty afterwards, since takePage counts its strips to know when the group
    // is complete.
    giveBack(std::exchange(group.strips, {}));
    for (const Place& place : group.places) place.picture->page = -1;
    group.state = State::Away;
    // Otherwise noticeWanted would load the group again because of a wish from before.
    group.isWanted = false;
    startLoads();  // others have moved up
}

void Pictures::releaseUnseen(double seconds) {
    const double latest = World::current().realSeconds() - seconds;
    for (auto& [name, group] : groups) {
        // Groups that are still loading are left alone, however old the wish for them is.
        if (group.state == State::Loaded && group.wantedAt < latest) release(group);
    }
    // Pages still on their way are counted, so that their room is not given up just before they
    // need it.
    Pages::current().fit(heightsToLoad());
    malloc_trim(0);
}

void Pictures::noticeWanted() {
    for (auto& [name, group] : groups) {
        // Each wish counts once. Pictures that go on being drawn set it again, which keeps
        // wantedAt fresh and brings back a released group.
        if (std::exchange(group.isWanted, false)) ask(group);
    }
}

void Pictures::changeGroups(int shownScene, const std::vector<std::string>& next) {
    for (auto& [name, group] : groups) {
        const bool isWanted = std::find(next.begin(), next.end(), name.text()) != next.end();
        // A group stays if it was asked for in the shown scene or a later one, or if the next one
        // names it. Releasing comes before loading, so that the new groups can use the freed room.
        if (group.state != State::Away && group.scene < shownScene && !isWanted) release(group);
    }
    for (const std::string& name : next) loadGroup(name);
    Pages::current().fit(heightsToLoad());
}

bool Pictures::isLoaded(Name group) const {
    const auto found = groups.find(group);
    return found != groups.end() && found->second.state == State::Loaded;
}

void Pictures::startLoads() {
    for (std::size_t i = 0; i < std::min(loads.size(), mostLoadsAtOnce); ++i) {
        PageLoad& load = loads[i];
        // Those already under way are skipped, so this may be called after any change to the
        // queue.
        if (load.pixels.valid()) continue;
        load.pixels = std::async(std::launch::async, unpackedPage, fileOf(load.group->name, load.number),
                                 load.group->heights[load.number]);
    }
}

std::vector<int> Pictures::heightsToLoad() const {
    std::vector<int> heights;
    for (const PageLoad& load : loads) heights.push_back(load.group->heights[load.number]);
    return heights;
}

// Moves the first page that is on its way to the graphics card.
void Pictures::takePage() {
    // beforeFrame has already made the room, but finishLoading comes here without doing so.
    Pages::current().reserve(heightsToLoad());
    PageLoad load = std::move(loads.front());
    loads.pop_front();
    // Waits if the page is not ready yet. The first load has been started by then, as startLoads
    // follows each change to the queue.
    const std::vector<std::uint8_t> pixels = load.pixels.get();
    Group& group = *load.group;
    if (pixels.empty()) {
        Log::error(fileOf(group.name, load.number) + " is missing or broken");
        // An empty strip holds the place of the broken page: strips are found by page number, and
        // their count decides when the group is done.
        group.strips.emplace_back();
    } else {
        group.strips.push_back(Pages::current().add(group.heights[load.number]));
        Pages::current().fill(group.strips.back(), pixels.data());
    }
    if (group.strips.size() == group.heights.size()) {
        for (const Place& place : group.places) show(group, place);
        group.state = State::Loaded;
    }
    startLoads();
}

void Pictures::show(const Group& group, const Place& place) {
    const Pages::Strip& strip = group.strips[place.page];
    // The strip may lie anywhere on its page: one that begins at row 256 moves its pictures down
    // by 0.25.
    const Vec2 down{0.0f, static_cast<float>(strip.y) / Pages::size};
    place.picture->page = strip.page;
    place.picture->area = {place.area.min + down, place.area.max + down};
}

// Room for new pages takes a frame of its own, as does each of them.
void Pictures::beforeFrame(float) {
    noticeWanted();
    // Asks without waiting, and only for the first load, because strips must be added in the order
    // of the pages.
    const bool isThere =
        !loads.empty() && loads.front().pixels.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    if (isThere && !Pages::current().reserve(heightsToLoad())) takePage();
    answerRequests();
}

// Waits for all that is queued, without spreading the pages over frames.
void Pictures::finishLoading() {
    while (!loads.empty()) takePage();
    answerRequests();
}

// ---- single pictures ----

const Pictures::Entry* Pictures::known(Name path) const {
    const auto found = pictures.find(path);
    if (found != pictures.end()) return &found->second;
    Log::errorOnce("there is no picture '" + path.text() + "'");
    return nullptr;
}

const Picture* Pictures::find(Name path) const {
    const auto found = pictures.find(path);
    // Null for an unknown path as well as for a picture without pixels, and without a word in the
    // log.
    return found != pictures.end() && found->second.picture.page >= 0 ? &found->second.picture : nullptr;
}

void Pictures::load(Name path, OwnedCall<const Picture*> answer) {
    const Entry* const entry = known(path);
    if (!entry) return answer(nullptr);
    if (entry->group) ask(*entry->group);
    // A picture that is there is answered before load returns, others later from answerRequests.
    // Callers must be ready for both.
    if (entry->picture.page >= 0) return answer(&entry->picture);
    requests.push_back({path, std::move(answer)});
}

const Picture* Pictures::use(Name path) {
    const Entry* const entry = known(path);
    if (!entry) return &standIn();
    if (entry->group) ask(*entry->group);
    return &entry->picture;
}

void Pictures::answerRequests() {
    // Answers keep the order of the requests, so one whose group is loading holds back those
    // behind it. If the group was released meanwhile, the answer is null.
    while (!requests.empty() && pictures[requests.front().path].group->state != State::Loading) {
        // Taken out of the queue before the call, since the answer may call load and add a
        // request.
        const Request request = std::move(requests.front());
        requests.pop_front();
        request.answer(find(request.path));
    }
}
