/*
 * Finds the rule for a sound by its name. Listed names come straight from the table; another one
 * takes the rule of its name without the digits at the end, or the default rule if it has none.
 * Answers are kept in a map, so a name is worked out once.
 */
#include "game/core/soundRules.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/sounds/panels.h"
#include "game/core/names/sounds/rewards.h"

#include <unordered_map>

namespace {
constexpr SoundRule shot{.atOnce = 2, .pause = 0.04, .isShot = true};
constexpr SoundRule alone{.atOnce = 1};
constexpr SoundRule pair{.atOnce = 2};
constexpr SoundRule pain{.atOnce = 1, .pause = 0.6};
constexpr SoundRule prize{.atOnce = 1, .music = 0.71f};
constexpr SoundRule progress{.atOnce = 1, .music = 0.63f};
constexpr SoundRule shock{.atOnce = 1, .music = 0.4f};
constexpr SoundRule alarm{.atOnce = 1, .pause = 8.0, .music = 0.5f};

// reveal4 and reveal5 have entries of their own, which win since the full name is looked up first.
const std::pair<std::string_view, SoundRule> rules[]{
    {"quill", shot},
    {"arrow", shot},
    {"venom", shot},
    {"ray", shot},
    {"knock", shot},
    {"ice", shot},
    {"flame", shot},
    {"thunder", shot},
    {sounds::pop, shot},
    {sounds::enemyLands, alone},
    {sounds::buttonPressed, alone},
    {sounds::panelCloses, alone},
    {sounds::panelOpens, alone},
    {sounds::letter, alone},
    {sounds::coin, pair},
    {sounds::combo, pair},
    {sounds::treasureDraw, pair},
    {sounds::dragonHurt, pain},
    {sounds::heroHurt, pain},
    {sounds::cardTaken, prize},
    {sounds::rewardShows, prize},
    {sounds::chestOpens, prize},
    {sounds::parcelBursts, prize},
    {sounds::reveal, alone},
    {"reveal4", {.atOnce = 1, .music = 0.5f}},
    {"reveal5", {.atOnce = 1, .music = 0.5f}},
    {sounds::levelUp, progress},
    {sounds::upgraded, progress},
    {sounds::merged, progress},
    {sounds::heroFalls, shock},
    {sounds::bossFalls, shock},
    {sounds::dragonBoils, alarm},
    {sounds::bossComes, alarm},
};
}  // namespace

const SoundRule& soundRule(Name sound) {
    static std::unordered_map<Name, SoundRule> known(std::begin(rules), std::end(rules));
    if (const auto found = known.find(sound); found != known.end()) return found->second;
    const std::string_view text = sound.text();
    // arrow12 becomes arrow. A name of digits only becomes empty, as npos + 1 is 0, and gets the
    // default.
    const std::string_view plain = text.substr(0, text.find_last_not_of("0123456789") + 1);
    // The plain name has no digits left to cut, so this calls itself once at most.
    const SoundRule rule = plain == text ? SoundRule{} : soundRule(plain);
    // References into an unordered_map outlive later insertions, so callers may keep this one.
    return known[sound] = rule;
}
