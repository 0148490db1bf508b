/*
 * Switches drawing off when made and back on for one picture every ten seconds of battle, running
 * the app for zero seconds meanwhile, so that a picture costs no play.
 */
#include "game/battle/trial/Film.h"

#include <cstdio>
#include <filesystem>
#include <utility>

#include "engine/render/Pictures.h"
#include "engine/render/Stage.h"
#include "game/core/App.h"

namespace {
constexpr float secondsApart = 10.0f;
}

Film::Film(App& app, std::string folder) : app(app), folder(std::move(folder)), next(secondsApart) {
    std::filesystem::create_directories(this->folder);
    Stage::current().setRenderer(nullptr);
}

void Film::watch(float seconds) {
    if (seconds < next) return;
    // Counting on from next instead of from seconds keeps the pictures due at 10, 20 and 30, even
    // when a step lands on 10.02.
    next += secondsApart;
    Stage::current().setRenderer(&app.picture());
    app.advance(0.0f);
    Pictures::current().finishLoading();
    app.advance(0.0f);  // a new scene is seen from its second frame on
    Stage::current().setRenderer(nullptr);
    char name[16];
    std::snprintf(name, sizeof name, "/%03.0f.png", static_cast<double>(seconds));
    app.picture().capture().writePng(folder + name);
}
