/*
 * Sets a text at once or lets its number count up from what it shows to a higher one. The goal
 * holds the final words, not those of the moment, so asking again for the same words leaves a
 * count that is under way alone.
 */
#include "game/ui/parts/RunningNumber.h"

#include <algorithm>
#include <optional>

#include "engine/base/numbers.h"
#include "engine/object/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"

COMPONENT(RunningNumber);

namespace {
constexpr float runSeconds = 0.45f;

// Of those that Util::FormatPower writes, whatever stands between their thousands.
std::optional<std::int64_t> readNumber(std::string_view words) {
    std::string digits(words);
    std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
    const std::optional<std::int64_t> number = parseLong(digits);
    // "1,240" leaves 1240, which is written as "1,240" again and so is a number. "12 left" leaves
    // 12, which is written differently, so it is none and will not run.
    return number && Util::FormatPower(*number) == words ? number : std::nullopt;
}
}  // namespace

void RunningNumber::runTo(std::string_view words) {
    if (words == goal) return;
    Text* const text = find<Text>();
    // Read before show overwrites the text. In the middle of a run this is the number reached so
    // far, and the next run goes on from there.
    const std::optional<std::int64_t> from = readNumber(text->text()), to = readNumber(words);
    // The first words have no goal before them and appear at once, as do lower numbers and plain
    // words.
    const bool rises = !goal.empty() && from && to && *from < *to;
    // Ends the old run and sets the goal, even if the number is put back to its start right after.
    show(words);
    if (!rises) return;
    text->setText(Util::FormatPower(*from));
    run = tween(*text)
              .count(static_cast<long long>(*from), *to, runSeconds,
                     [text](long long now) { text->setText(Util::FormatPower(now)); })
              .ease(Ease::Out)
              .inRealTime();
}

void RunningNumber::show(std::string_view words) {
    if (words == goal) return;  // it is there, or on its way
    run.kill();
    goal = words;
    find<Text>()->setText(words);
}
