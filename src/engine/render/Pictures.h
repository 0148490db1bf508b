#pragma once
#include <array>
#include <cstdint>
#include <deque>
#include <future>
#include <map>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "engine/object/World.h"
#include "engine/render/Pages.h"
#include "engine/render/Picture.h"
#include "engine/render/Pixels.h"

// All pictures of the package by their content paths, and those that come at run time. They lie in groups
// that are loaded and released together. A Picture stays where it is, so hold plain pointers: while its group
// is away it is not drawn.
class Pictures final : public WorldPart {
public:
    static Pictures& current() { return World::current().part<Pictures>(); }
    Pictures();
    ~Pictures() override;

    // In the background. Each group stays until it is released.
    void loadGroup(Name group);
    void releaseGroup(Name group);
    // All that nobody has drawn for so long. Whoever draws one of them later on gets its group back.
    void releaseUnseen(double seconds);
    // Scenes are numbered. Whoever asks for a group or one of its pictures from now on does so for this one.
    void setScene(int number) { scene = number; }
    // Loads these for the next scene. Before that it lets go of what only earlier ones than this have asked
    // for.
    void changeGroups(int shownScene, const std::vector<std::string>& next);
    bool isLoaded(Name group) const;
    bool isLoading() const { return !loads.empty(); }
    void finishLoading();  // waits for all that is on its way, as a tour does

    // It is in the package, or came at run time.
    bool isKnown(Name path) const { return pictures.contains(path); }
    // None while its group is away.
    const Picture* find(Name path) const;
    // Answers within the call when it is loaded, else in a later frame, in the order of the requests. A
    // missing one answers with none.
    void load(Name path, OwnedCall<const Picture*> answer);
    // For templates: the picture at once, to be seen as soon as it is there. The stand-in when there is none.
    const Picture* use(Name path);

    // For pictures from elsewhere. The same path again replaces it, and so it does one of the package.
    const Picture* add(Name path, const Pixels& pixels, Vec2 pivot = {0.5f, 0.5f}, int lot = 0);
    // For those that go together. They stay as long as the scene that may show them; then the package's own
    // come back.
    int newLot() { return ++lastLot; }
    void releaseLot(int lot);
    const Picture& standIn();  // for what is missing
    const Picture& softDot();  // white in the middle, fading towards its edge: sparks and glows

    void beforeFrame(float realSeconds) override;
    void onSceneEnd() override;

private:
    enum class State { Away, Loading, Loaded };
    struct Place {
        Picture* picture;
        int page;   // counted within the group
        Rect area;  // within that
    };
    struct Group {
        Name name;
        State state = State::Away;
        int scene = 0;          // the last one that has asked for it
        bool isWanted = false;  // since the last frame
        double wantedAt = 0.0;  // in real time
        std::vector<Place> places;
        std::vector<int> heights;          // of its pages
        std::vector<Pages::Strip> strips;  // which hold them; page -1 for broken ones
    };
    struct PageLoad {
        Group* group;
        int number;
        std::future<std::vector<std::uint8_t>> pixels;  // all levels; empty when the file is broken
    };
    struct Request {
        Name path;
        OwnedCall<const Picture*> answer;
    };
    struct LooseStrip {  // filled row by row
        Pages::Strip strip;
        int x = 0, y = 0, rowHeight = 0;
    };
    struct Lot {
        std::vector<LooseStrip> strips;
        std::vector<Name> paths;
        bool isReleased = false;
    };
    struct Packed {  // as the package has it
        Picture picture;
        Group* group;
        Place place;
    };
    struct Entry {
        Picture picture;
        Group* group = nullptr;  // none: it came at run time
        int lot = 0;             // then
        std::unique_ptr<Packed> replaced{};
    };

    void readList(Group& group, std::string_view list);
    void readLine(Group& group, std::string_view line);
    const Entry* known(Name path) const;
    void ask(Group& group);
    void release(Group& group);
    void startLoads();
    std::vector<int> heightsToLoad() const;
    void noticeWanted();
    void takePage();
    static void show(const Group& group, const Place& place);
    void answerRequests();
    static Vec2 takeSpace(std::vector<LooseStrip>& strips, int width, int height, int& page);
    static void replacePacked(Entry& entry);
    void endLot(int number);

    std::unordered_map<Name, Entry> pictures;
    std::unordered_map<Name, Group> groups;
    std::deque<PageLoad> loads;
    std::deque<Request> requests;
    std::map<int, Lot> lots;
    int lastLot = 0;
    int scene = 0;
};
