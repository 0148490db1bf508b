#include "engine/render/Pictures.h"

#include <zstd.h>

#include <malloc.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/storage/Files.h"

namespace {
constexpr std::size_t mostLoadsAtOnce = 2;  // each takes 6 MB until it is on the graphics card
constexpr int edge = 4;                     // by which packed pictures go on below their end
constexpr int margin = 8;                   // around loose pictures: what the smallest level of a page needs
constexpr int looseHeight = 128;            // of the strips in which they lie

constexpr int squareSide = 64;

// One colour throughout. The painter tells how much each pixel covers, up to 255.
template <class Painter>
Pixels paintedSquare(std::array<std::uint8_t, 3> color, Painter alphaAt) {
    Pixels image{squareSide, squareSide, {}};
    for (int y = 0; y < squareSide; ++y) {
        for (int x = 0; x < squareSide; ++x) {
            const auto alpha = static_cast<std::uint8_t>(alphaAt(x, y));
            image.pixels.insert(image.pixels.end(), {color[0], color[1], color[2], alpha});
        }
    }
    return image;
}

std::string fileOf(Name group, int page) {
    return "pictures/" + group.text() + "-" + std::to_string(page) + ".zst";
}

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
    line.remove_prefix(std::min(column.size() + 1, line.size()));
    return column;
}

void giveBack(const std::vector<Pages::Strip>& strips) {
    for (const Pages::Strip& strip : strips) {
        if (strip.page >= 0) Pages::current().remove(strip);
    }
}

constexpr int roundedUp(int length) { return (length + 7) / 8 * 8; }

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
    std::sort(names.begin(), names.end());
    for (const std::string& name : names) {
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
    if (pictures.contains(path)) return Log::error("two pictures have the path " + path.text());
    Entry& entry = pictures[path];
    entry.group = &group;
    Picture& picture = entry.picture;
    picture.isWanted = &group.isWanted;
    constexpr float pixel = 1.0f / Pages::size;
    picture.path = path;
    picture.area = {Vec2{values[x], values[y] + values[height]} * pixel,
                    Vec2{values[x] + values[width], values[y]} * pixel};
    const Vec2 full{std::max(values[fullWidth], 1.0f), std::max(values[fullHeight], 1.0f)};
    const float units = 1.0f / std::max(values[detail], 1.0f);
    picture.size = full * units;
    const float bottom = values[fullHeight] - values[top] - values[height];
    picture.drawn.min = {values[left] / full.x, bottom / full.y};
    picture.drawn.max = picture.drawn.min + Vec2{values[width] / full.x, values[height] / full.y};
    picture.pivot = {values[pivotX], values[pivotY]};
    picture.borderMin = Vec2{values[borders], values[borders + 1]} * units;
    picture.borderMax = Vec2{values[borders + 2], values[borders + 3]} * units;
    picture.isDirected = rest == "directed";
    const int number = static_cast<int>(std::clamp(values[page], 0.0f, 255.0f));
    if (std::ssize(group.heights) <= number) group.heights.resize(number + 1);
    const int end = roundedUp(static_cast<int>(values[y] + values[height]) + edge);
    group.heights[number] = std::clamp(end, group.heights[number], Pages::size);
    group.places.push_back({&picture, number, picture.area});
}

// ---- groups ----

void Pictures::loadGroup(Name name) {
    const auto found = groups.find(name);
    if (found == groups.end()) return Log::errorOnce("there is no group of pictures '" + name.text() + "'");
    ask(found->second);
}

void Pictures::ask(Group& group) {
    group.scene = std::max(group.scene, scene);
    group.wantedAt = World::current().realSeconds();
    if (group.state != State::Away) return;
    group.state = State::Loading;
    for (int page = 0; page < std::ssize(group.heights); ++page) loads.push_back({&group, page, {}});
    if (group.heights.empty()) group.state = State::Loaded;
    startLoads();
}

void Pictures::releaseGroup(Name name) {
    if (const auto found = groups.find(name); found != groups.end()) release(found->second);
}

void Pictures::release(Group& group) {
    std::erase_if(loads, [&group](const PageLoad& load) { return load.group == &group; });
    giveBack(std::exchange(group.strips, {}));
    for (const Place& place : group.places) place.picture->page = -1;
    group.state = State::Away;
    group.isWanted = false;
    startLoads();  // others have moved up
}

void Pictures::releaseUnseen(double seconds) {
    const double latest = World::current().realSeconds() - seconds;
    for (auto& [name, group] : groups) {
        if (group.state == State::Loaded && group.wantedAt < latest) release(group);
    }
    Pages::current().fit(heightsToLoad());
    malloc_trim(0);
}

void Pictures::noticeWanted() {
    for (auto& [name, group] : groups) {
        if (std::exchange(group.isWanted, false)) ask(group);
    }
}

void Pictures::changeGroups(int shownScene, const std::vector<std::string>& next) {
    for (auto& [name, group] : groups) {
        const bool isWanted = std::find(next.begin(), next.end(), name.text()) != next.end();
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
    Pages::current().reserve(heightsToLoad());
    PageLoad load = std::move(loads.front());
    loads.pop_front();
    const std::vector<std::uint8_t> pixels = load.pixels.get();
    Group& group = *load.group;
    if (pixels.empty()) {
        Log::error(fileOf(group.name, load.number) + " is missing or broken");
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
    const Vec2 down{0.0f, static_cast<float>(strip.y) / Pages::size};
    place.picture->page = strip.page;
    place.picture->area = {place.area.min + down, place.area.max + down};
}

// Room for new pages takes a frame of its own, as does each of them.
void Pictures::beforeFrame(float) {
    noticeWanted();
    const bool isThere =
        !loads.empty() && loads.front().pixels.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    if (isThere && !Pages::current().reserve(heightsToLoad())) takePage();
    answerRequests();
}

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
    return found != pictures.end() && found->second.picture.page >= 0 ? &found->second.picture : nullptr;
}

void Pictures::load(Name path, OwnedCall<const Picture*> answer) {
    const Entry* const entry = known(path);
    if (!entry) return answer(nullptr);
    if (entry->group) ask(*entry->group);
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
    while (!requests.empty() && pictures[requests.front().path].group->state != State::Loading) {
        const Request request = std::move(requests.front());
        requests.pop_front();
        request.answer(find(request.path));
    }
}

// ---- at run time ----

Vec2 Pictures::takeSpace(std::vector<LooseStrip>& strips, int width, int height, int& page) {
    const auto fits = [&](LooseStrip& loose) {
        if (loose.x + width > Pages::size) {
            loose.y += std::exchange(loose.rowHeight, 0);
            loose.x = 0;
        }
        return loose.y + height <= loose.strip.height;
    };
    if (strips.empty() || !fits(strips.back()))
        strips.push_back({Pages::current().add(std::max(height, looseHeight))});
    LooseStrip& loose = strips.back();
    const Vec2 place{static_cast<float>(loose.x), static_cast<float>(loose.strip.y + loose.y)};
    page = loose.strip.page;
    loose.x += width;
    loose.rowHeight = std::max(loose.rowHeight, height);
    return place;
}

const Picture* Pictures::add(Name path, const Pixels& pixels, Vec2 pivot, int lot) {
    const auto padded = [](int side) { return roundedUp(side + 2 * margin); };
    const int width = padded(pixels.width), height = padded(pixels.height);
    if (pixels.width < 1 || pixels.height < 1) return nullptr;
    if (width > Pages::size || height > Pages::size) {
        add(path, pixels.halved(), pivot, lot);
        Picture& picture = pictures[path].picture;
        picture.size = {static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
        return &picture;
    }
    Entry& entry = pictures[path];
    replacePacked(entry);
    Picture& picture = entry.picture;
    const Vec2 size{static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
    constexpr float pixel = 1.0f / Pages::size;
    const Vec2 room =
        Vec2{picture.area.max.x - picture.area.min.x, picture.area.min.y - picture.area.max.y} / pixel;
    if (picture.page < 0 || distance(room, size) > 0.5f || entry.lot != lot) {
        const Vec2 place = takeSpace(lots[lot].strips, width, height, picture.page) + Vec2{margin, margin};
        picture.area = {Vec2{place.x, place.y + size.y} * pixel, Vec2{place.x + size.x, place.y} * pixel};
        lots[lot].paths.push_back(path);
    }
    entry.lot = lot;
    picture.path = path;
    picture.size = size;
    picture.pivot = pivot;
    const std::vector<std::uint8_t> framed = pixels.premultiplied(width, height, margin);
    Pages::current().write(picture.page,
                           static_cast<int>(std::lround(picture.area.min.x * Pages::size)) - margin,
                           static_cast<int>(std::lround(picture.area.max.y * Pages::size)) - margin, width,
                           height, framed.data());
    return &picture;
}

void Pictures::replacePacked(Entry& entry) {
    if (!entry.group) return;
    std::vector<Place>& places = entry.group->places;
    const auto place = std::ranges::find(places, &entry.picture, &Place::picture);
    entry.replaced = std::make_unique<Packed>(entry.picture, std::exchange(entry.group, nullptr), *place);
    places.erase(place);
    entry.picture = {};
}

void Pictures::releaseLot(int lot) {
    if (const auto found = lots.find(lot); found != lots.end()) found->second.isReleased = true;
}

void Pictures::onSceneEnd() {
    for (auto next = lots.begin(); next != lots.end();) {
        const auto lot = next++;
        if (lot->second.isReleased) endLot(lot->first);
    }
}

void Pictures::endLot(int number) {
    const Lot lot = std::move(lots.extract(number).mapped());
    for (const LooseStrip& loose : lot.strips) Pages::current().remove(loose.strip);
    for (const Name path : lot.paths) {
        Entry& entry = pictures[path];
        if (entry.group || entry.lot != number) continue;  // others have replaced it
        entry.picture.page = -1;
        const std::unique_ptr<Packed> packed = std::move(entry.replaced);
        if (!packed) continue;
        entry.picture = packed->picture;
        entry.picture.page = -1;
        entry.group = packed->group;
        entry.group->places.push_back(packed->place);
        if (entry.group->state == State::Loaded) show(*entry.group, packed->place);
    }
}

// A pale square with a cross: to be noticed, but no offence in a running game.
const Picture& Pictures::standIn() {
    static const Name path = "stand-in";
    if (const Picture* made = find(path)) return *made;
    return *add(path, paintedSquare({214, 160, 214}, [](int x, int y) {
                    const bool isLine = std::abs(x - y) < 3 || std::abs(x + y + 1 - squareSide) < 3 ||
                                        std::min({x, y, squareSide - 1 - x, squareSide - 1 - y}) < 3;
                    return isLine ? 200.0f : 90.0f;
                }));
}

const Picture& Pictures::softDot() {
    static const Name path = "soft dot";
    if (const Picture* made = find(path)) return *made;
    return *add(path, paintedSquare({255, 255, 255}, [](int x, int y) {
                    const Vec2 place{static_cast<float>(2 * x + 1 - squareSide),
                                     static_cast<float>(2 * y + 1 - squareSide)};
                    const float light = std::max(1.0f - place.length() / squareSide, 0.0f);
                    return 255.0f * light * light * (3.0f - 2.0f * light);
                }));
}
