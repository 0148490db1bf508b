#include "game/core/tour/ButtonTrial.h"

#include <fmt/format.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <functional>

#include "engine/audio/Sounds.h"
#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/input/Input.h"
#include "engine/net/Http.h"
#include "engine/platform/Device.h"
#include "engine/render/PageTexture.h"
#include "engine/render/Pictures.h"
#include "engine/render/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/tour/screenFaults.h"

namespace {
constexpr float frame = 0.04f;
constexpr int framesAfter = 10;                // until a panel stands there
constexpr int framesOfHaste = 26;              // until a button listens that costs something
constexpr unsigned patience = 10;              // seconds for one copy
constexpr std::string_view error = "error: ";  // how such a line begins

// All that a tap may change, except how the button itself gives way.
std::string lookOf(const Object& object) {
    if (!object.isActive()) return "-";
    std::string look = object.name();
    if (const Text* const text = object.find<Text>()) look += text->text();
    if (const Image* const image = object.find<Image>())
        look += fmt::format("{}{:.1f}", fmt::ptr(image->picture()), image->alpha());
    const Vec2 place = object.localPosition();
    look += fmt::format("{:.0f} {:.0f}", place.x, place.y);
    for (const Object* part : object.children()) look += lookOf(*part);
    return look;
}

void pass(int frames) {
    for (; frames > 0; --frames) {
        World::current().advance(frame);
        Pictures::current().finishLoading();  // however busy the machine is
    }
}

// Tells in lines how all looks in the end, and what went wrong.
void live(const std::function<void()>& tap, std::FILE* answer) {
    const Log::Catcher log;
    const Device::Diary phone;
    Http::current().goOffline();  // the server knows only one of us
    Stage::current().setRenderer(nullptr);
    PageTexture::leaveToParent();
    Sounds::current().leaveToParent();
    tap();
    pass(framesAfter);
    const std::string look = lookOf(sceneRoot()) + lookOf(keptRoot()) + std::to_string(phone.lines.size());
    fmt::print(answer, "{:x}\n", std::hash<std::string>()(look));
    for (const std::string& words : log.errors()) fmt::print(answer, "{}{}\n", error, words);
}

// What a copy of the game tells when this has happened in it, or how it ended.
std::string inCopy(const std::function<void()>& tap) {
    int ends[2];
    if (pipe(ends) != 0) return fmt::format("{}no pipe\n", error);
    std::fflush(stdout);  // or both would print it; other files may be waited on in threads
    const pid_t copy = fork();
    if (copy == 0) {
        ::alarm(patience);
        std::FILE* const answer = fdopen(ends[1], "w");
        live(tap, answer);
        std::fflush(answer);
        _exit(0);
    }
    close(ends[1]);
    std::string told;
    char bytes[4096];
    for (ssize_t count = 0; (count = read(ends[0], bytes, sizeof bytes)) > 0;) told.append(bytes, count);
    close(ends[0]);
    int end = 0;
    waitpid(copy, &end, 0);
    return end == 0 ? told : fmt::format("{}ends the game: {}\n", error, strsignal(WTERMSIG(end)));
}

// A page's button shows that the page is open, and a thing in a list that it is the chosen one.
bool leadsHere(const Button& button) {
    return std::ranges::any_of(std::array{"open", "Chosen"}, [&button](const char* name) {
        const Object* const mark = button.object().child(name);
        return mark && mark->isActive();
    });
}

void tap(Vec2 place) {
    Input::current().press(place);
    World::current().advance(frame);
    Input::current().release(place);
}
}  // namespace

std::vector<std::string> ButtonTrial::tryScreen() {
    untouched = {};
    faults.clear();
    std::set<std::string> seen = useful;  // one of each name is enough
    for (const Button* button : sceneRoot().findAllInChildren<Button>()) {
        if (!button->isReachable() || !button->isInteractable() || leadsHere(*button) ||
            isMeant(button->object(), "idle"))
            continue;
        const std::string name = partName(button->object());
        if (seen.insert(name).second) tryButton(*button, name);
    }
    return faults;
}

void ButtonTrial::tryButton(const Button& button, const std::string& name) {
    const int wait = button.isAwake() ? 0 : framesOfHaste;
    std::string& calm = untouched[wait > 0];
    if (calm.empty()) calm = inCopy([wait] { pass(wait + 1); });
    const std::string told = inCopy([wait, place = button.rect().centre()] {
        pass(wait);
        tap(place);
    });
    if (told == calm) {
        idle.insert(name);
        return;
    }
    useful.insert(name);
    idle.erase(name);
    forEachPart(told, '\n', [&](std::string_view line) {
        if (line.starts_with(error)) faults.push_back(name + ": " + std::string(line.substr(error.size())));
    });
}
