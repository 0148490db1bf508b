/*
 * Turns a step into a phrase for a reader, choosing it by kind and filling in the fields which
 * that kind uses.
 */
#include "Step.h"

#include <fmt/format.h>

std::string Step::words() const {
    switch (kind) {
        case Tap:
            return fmt::format("taps at {} {}: {}", x, y, met);
        case Drag:
            return fmt::format("drags from {} {} to {} {}: {}", x, y, toX, toY, met);
        case BackKey:
            return "presses the back key";
        case Wait:
            return fmt::format("waits for {} s", amount);
        case Aside:
            return fmt::format("puts the game aside for {} s", amount);
        case Sleep:
            return fmt::format("leaves the game and comes back after {} hours", amount);
        case Clock:
            // The plus in the format keeps the sign on both sides: an amount of 3 gives "+3
            // hours", -3 gives "-3 hours".
            return fmt::format("turns the clock by {:+} hours", amount);
        case GoHome:
            return "goes to the map";
        case SetOut:
            return "sets out for the newest stage";
        case Trouble:
            return fmt::format("gets trouble: {}", met);
        case Quit:
            return "leaves the game and starts it again";
        case Kill:
            return "kills the game and starts it again";
    }
    // Reached only if kind holds none of the values above. Without it the function would then end
    // with no string to return.
    return "";
}
