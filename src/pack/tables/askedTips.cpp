/*
 * Compares the texts that are asked for with the English ones, both ways. The names asked for come
 * from three places: constants found in the source text, the ranges in counted, and the labels. A
 * name without an English text is a problem, and so is a tip that nobody asks for, unless its
 * number lies in asFarAsThere, where a text may stand without being asked for.
 */
#include "pack/tables/askedTips.h"
#include "game/core/names/tips/kinds.h"

#include <fmt/format.h>

#include <algorithm>
#include <regex>
#include <set>

#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/firstBattle.h"
#include "game/core/names/tips/news.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/people.h"
#include "game/core/names/tips/serverLetters.h"
#include "game/core/names/tips/skins.h"
#include "game/core/names/tips/stages.h"
#include "game/core/names/tips/story.h"
#include "game/core/names/tips/tasks.h"
#include "pack/tables/Rules.h"
#include "pack/tables/labels.h"

namespace {
constexpr std::string_view tip = "TipsTable.Name.";

// What the functions of names/tips/ answer.
const NumberList counted{{tips::qualityName(1), tips::qualityName(7)},
                         {tips::slotName(1), tips::slotName(6)},
                         {tips::damageName(1), tips::damageName(6)},
                         {tips::goodFor(1), tips::goodFor(4)},
                         {tips::skillStep(1), tips::skillStep(21)},
                         {tips::habitStep(1001), tips::habitStep(1071)},
                         {tips::guideLaterWave(3), tips::guideLaterWave(5)},
                         tips::guideLaterWave(2),
                         tips::guideAfterWave(1),
                         {tips::guideAfterWave(2), tips::guideAfterWave(3)},
                         {tips::whileWrenIsDown(0), tips::whileWrenIsDown(5)},
                         {tips::bossTakesCover(0), tips::bossTakesCover(2)},
                         {tips::difficultyBegins(0), tips::difficultyBegins(2)},
                         {tips::difficulty(0), tips::difficulty(2)},
                         {tips::difficultyRule(0), tips::difficultyRule(4)},
                         {tips::stageRule(1), tips::stageRule(6)},
                         {tips::stageRuleFirst(1), tips::stageRuleFirst(6)},
                         {tips::regionName(1), tips::regionName(15)},
                         {tips::arrival(2), tips::arrival(15)},
                         {tips::skinName(1), tips::skinName(4)},
                         {tips::drawChances(1), tips::drawChances(3)},
                         {tips::chanceOfRow(1), tips::chanceOfRow(4)},
                         {tips::passName(0), tips::passTier(false, 2)},
                         {tips::greeting(0), tips::greeting(13)},
                         {tips::friendGifts(0), tips::friendGifts(1)},
                         {tips::friendAnswer(1), tips::friendAnswer(4)},
                         {tips::notice(0), tips::notice(6)},
                         {tips::errandStory(901), tips::errandStory(918)},
                         184,    // what templates tell their OfferCards ...
                         3312};  // ... and PriceButtons
// Some of these are asked for: names of features, what monsters say, and letters.
const NumberList asFarAsThere{{tips::featureName(1), tips::featureName(99)},
                              {tips::monsterSays(1), tips::monsterSays(99)},
                              {tips::welcomeLetter, 2999}};

// Takes the numbers of plain constants out of C++ source: "news = 12," and "news = 12;" both give
// 12. A value that is computed, or that has no comma or semicolon right after it, is passed over,
// so what functions answer has to stand in counted.
std::set<int> namedIn(std::string_view names) {
    static const std::regex constant(R"(\w = (\d+)[,;])");
    std::set<int> named;
    for (std::cregex_iterator found(names.begin(), names.end(), constant), end; found != end; ++found)
        named.insert(std::stoi((*found)[1]));
    return named;
}
}  // namespace

void checkAskedTips(std::string_view names, const std::vector<Label>& labels, const Texts& texts,
                    Problems& problems) {
    // A set, so that a name asked for in several places is told once.
    std::set<std::string> asked;
    for (const int number : namedIn(names)) asked.insert(fmt::format("{}{}", tip, number));
    // Both ends count, and so does all between them, so a range fits only answers that follow each
    // other without gaps.
    for (const Numbers& some : counted)
        for (int number = some.first; number <= some.last; ++number)
            asked.insert(fmt::format("{}{}", tip, number));
    // Labels are looked up by their whole text, so they get no prefix and may name texts outside
    // TipsTable.
    for (const Label& label : labels) asked.insert(label.text);

    const Texts::Named& english = texts.in("en");
    for (const std::string& text : asked)
        if (!english.contains(text)) problems.push_back("texts/en.tsv: " + text + " is missing");
    const auto mayBeAsked = [](const std::string& text) {
        // What follows the prefix must begin with a number, or stoi throws. "TipsTable.Name.2999"
        // gives 2999, the last of the letters' range.
        const int number = std::stoi(text.substr(tip.size()));
        return std::ranges::any_of(asFarAsThere, [number](const Numbers& some) {
            return some.first <= number && number <= some.last;
        });
    };
    // The order of the tests matters: mayBeAsked cuts the prefix off, so it must see only names
    // that have one. Texts outside TipsTable are not judged here.
    for (const auto& [name, text] : english)
        if (name.starts_with(tip) && !asked.contains(name) && !mayBeAsked(name))
            problems.push_back("texts/en.tsv: nothing shows " + name);
}
