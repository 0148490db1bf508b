/*
 * Keeps a queue of lines and decides on each turn which may be on screen. A line is built by its
 * show function only when its turn comes, and leaves the queue once it is over and its object is
 * gone. Lines that are covered or pushed aside too early stay queued and are built anew.
 */
#include "game/core/panels/Lines.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float readingSeconds = 2.5f;
constexpr float afterPage = 0.5f;  // often the next one comes at once
}  // namespace

void Lines::add(Kind kind, Urgency urgency, Show show) {
    // Goes before the first less urgent line, so equally urgent ones keep the order in which they
    // came.
    const auto next =
        std::ranges::find_if(lines, [urgency](const Line& line) { return line.urgency < urgency; });
    lines.insert(next, Line{.kind = kind, .urgency = urgency, .show = std::move(show), .shown = {}});
}

bool Lines::has(Kind kind) const {
    return std::ranges::any_of(
        lines, [kind](const Line& line) { return line.kind == kind && (line.shown || !line.isOver); });
}

void Lines::end(Kind kind) {
    for (Line& line : lines)
        if (line.kind == kind) line.takeBack();
    std::erase_if(lines, [kind](const Line& line) { return line.kind == kind; });
}

void Lines::Line::takeBack() {
    if (!shown) return;
    killTweens(*shown);
    PoolMng::Instance().Despawn(*shown);
    shown = nullptr;
    // Taken away after 2 seconds it comes again and counts from zero; after 3 it is done.
    isOver = seen >= readingSeconds;
    seen = 0.0f;
}

void Lines::takeTurns(float realSeconds, bool isCovered) {
    std::erase_if(lines, [](const Line& line) { return line.isOver && !line.shown; });
    // Starts anew on each covered turn, so lines wait until the screen has been free for half a
    // second.
    silence = isCovered ? afterPage : silence - realSeconds;
    for (Line& line : lines) {
        if (isCovered) {
            line.takeBack();
        } else if (line.shown) {
            line.seen += realSeconds;
        } else if (!line.isOver && silence <= 0.0f && makeRoomFor(line)) {
            line.shown = line.show();
            line.isOver = true;  // once it is gone
        }
    }
}

bool Lines::areBesideEachOther(const Line& one, const Line& other) {
    return one.kind != other.kind && std::min(one.urgency, other.urgency) == Urgency::Chatter;
}

bool Lines::makeRoomFor(const Line& line) {
    const auto isInTheWay = [&line](const Line& other) {
        return other.shown && !areBesideEachOther(line, other);
    };
    // All are checked before any is taken back, so a line that can't be shown disturbs nobody.
    for (const Line& other : lines)
        if (isInTheWay(other) && other.urgency >= line.urgency) return false;
    for (Line& other : lines)
        if (isInTheWay(other)) other.takeBack();
    return true;
}
