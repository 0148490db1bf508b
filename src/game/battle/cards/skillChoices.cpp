/*
 * Decides which skills and habits can be offered, and draws them by chance. all() gathers the next
 * levels of what is known and, while slots are free, new beginnings; draw() weighs these against
 * earlier pages, news and plans already begun, while drawUpgrades() takes one upgrade after
 * another and learns each on a copy before it looks for the next. Both fill up with tea when cards
 * run out. Known is searched by type or attribute, which works because learn() replaces the old
 * level instead of adding to it.
 */
#include "game/battle/cards/skillChoices.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <ranges>
#include <utility>

#include "engine/base/Random.h"
#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/skins.h"
#include "game/core/names/skills.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"

namespace skillChoices {
namespace {
constexpr int snowball = 113;  // another one may come in its place
// furthestFirst() counts down from lastLevel, so a skill of a higher level would drop out of its
// list.
constexpr int skins = 4, lastLevel = 7, fullStars = 5;
constexpr int stagesWithRests = 10;  // few skills are open there

const SkillTable* activeRow(int skill) { return ExcelDB::Instance().SkillTable(skill); }
const PassiveSkillTable* passiveRow(int skill) { return ExcelDB::Instance().PassiveSkillTable(skill); }

bool contains(const std::vector<int>& list, int value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}
// Both clouds can lead to the storm; listed twice, it would have double the chance.
void addOnce(std::vector<int>& list, int value) {
    if (!contains(list, value)) list.push_back(value);
}

// The next level of an active skill, if it can be learned now; else 0.
int nextOf(const Known& known, int skill) {
    const SkillTable* const row = activeRow(skill);
    const SkillTable* const next = row && row->NextSkillId > 0 ? activeRow(row->NextSkillId) : nullptr;
    if (!next || known.has(next->Id)) return 0;
    // The storm needs both clouds: coming from the right one, the last left cloud has to be held,
    // and the other way round.
    if (next->Id == storm)
        return contains(known.active, row->Type == rightCloudType ? lastLeftCloud : lastRightCloud) ? storm
                                                                                                    : 0;
    // A row can ask for another skill, for a habit of some attribute, or for both. One that is
    // missing is enough to hold the level back.
    if (next->NeedSkill > 0 && !known.has(next->NeedSkill)) return 0;
    return next->NeedAttr > 0 && known.ofAttribute(next->NeedAttr) == 0 ? 0 : next->Id;
}

int nextHabit(const Known& known, int skill) {
    const PassiveSkillTable* const row = passiveRow(skill);
    return row && row->UpgradeSkill > 0 && !known.has(row->UpgradeSkill) ? row->UpgradeSkill : 0;
}

std::vector<int> upgradesOf(const Known& known, bool withPassives) {
    std::vector<int> found;
    for (const int skill : known.active) {
        if (const int next = nextOf(known, skill)) addOnce(found, next);
    }
    if (!withPassives) return found;
    for (const int skill : known.passive) {
        if (const int next = nextHabit(known, skill)) addOnce(found, next);
    }
    return found;
}

// Who has led one skill to its last star shall still like to begin another.
int firstLevel(const Known& known) {
    constexpr int fewStars = 1, someStars = 3;
    const bool isLate =
        std::ranges::any_of(known.active, [](int skill) { return activeRow(skill)->Level >= fullStars; });
    return isLate ? someStars : fewStars;
}

void addNewSkills(std::vector<int>& found, const Known& known, const Offer& offer) {
    for (const SkillTable& row : ExcelDB::Instance().SkillTable()) {
        // This ends the whole search, so the table has to list the hero's skills before any with a
        // higher Id.
        if (row.Id > skills::lastOfHero) return;
        if (row.Level != 1 || row.UnlockLevel > offer.progress || row.NoRand > 0) continue;
        // A worn skin can put another skill in the snowball's place. From here on its type is the
        // one that counts, or a skill already held could be offered as new.
        const int worn = row.Id == snowball ? wornInstead(snowball) : 0;
        const SkillTable* const offered = worn > 0 ? activeRow(worn) : &row;
        if (!offered || known.ofType(offered->Type) > 0) continue;
        // learn() takes the left cloud away when the storm comes, which leaves its type free.
        // Without this check a cloud would be offered anew to someone who has the storm.
        const bool isCloud = offered->Type == rightCloudType || offered->Type == leftCloudType;
        // The levels of a skill have Ids in a row: if the first is 40 and new skills begin with
        // three stars, card 42 is offered.
        if (!isCloud || !contains(known.active, storm)) addOnce(found, offered->Id + firstLevel(known) - 1);
    }
}

bool isForFinds(int attribute) { return attribute == attributes::experience || attribute == attributes::ink; }

void addNewHabits(std::vector<int>& found, const Known& known, const Offer& offer) {
    for (const PassiveSkillTable& row : ExcelDB::Instance().PassiveSkillTable()) {
        if (row.Level != 1 || row.UnlockLevel > offer.progress || known.ofAttribute(row.AttrId) > 0) continue;
        // Habits for experience and ink stay out unless the offer wants them or a held skill needs
        // the attribute for one of its levels.
        if (offer.withFinds || !isForFinds(row.AttrId) || isAskedFor(known, row.AttrId))
            addOnce(found, row.Id);
    }
}

// The player has just been told of it.
bool isNews(int skill, const Known& known, int progress) {
    const SkillTable* const active = activeRow(skill);
    const PassiveSkillTable* const passive = passiveRow(skill);
    if (progress <= 0) return false;
    // News is pressed on the player only at the start, with at most one skill, or with no habit
    // yet; later it takes its chance like other cards.
    return (active && active->UnlockLevel == progress && known.active.size() <= 1) ||
           (passive && passive->UnlockLevel == progress && known.passive.empty());
}

// So that no two battles go the same way: what the last one was fought with seldom comes before something
// else has been begun. In the first stages that goes for a third of all new skills, too.
bool rests(int skill, const Known& known, const Offer& offer) {
    constexpr int turns = 3;
    constexpr std::size_t beginning = 2;
    const SkillTable* const row = activeRow(skill);
    if (!row) return false;
    // builtLast has one bit for each type, in the form typesBuilt() gives: for type 3 it is the
    // bit worth 8. This applies up to two held skills, and also to the next level of one of them.
    if (known.active.size() <= beginning && (offer.builtLast >> row->Type) % 2 == 1) return true;
    if (known.ofType(row->Type) > 0 || offer.progress >= stagesWithRests) return false;
    // Seeded by battle, progress and type, so the same skills rest on each page of a battle. A
    // shared generator would choose others with every card that is weighed.
    Random taste(static_cast<std::uint64_t>(1000 * offer.battle + 100 * offer.progress + row->Type));
    // What this stage has just unlocked doesn't rest. Progress 0 is treated as stage 1 here.
    return row->UnlockLevel != std::max(offer.progress, 1) && taste.below(turns) == 0;
}

// Whoever has left a skill lying twice doesn't want it, and with so few open ones he would see it all the
// time.
bool isDeclined(int skill, const Known& known, const Offer& offer) {
    constexpr int times = 2;
    const SkillTable* const row = activeRow(skill);
    if (!row || offer.progress >= stagesWithRests || offer.before.timesOf(skill) < times) return false;
    // Being passed over doesn't count against a card that a held skill needs, such as the other
    // cloud on the way to the storm, nor against a type already held.
    return std::ranges::none_of(known.active, [skill](int held) { return leadsOn(skill, held); }) &&
           known.ofType(row->Type) == 0;
}

// Newcomers would raise only what they know, and never see what else there is.
bool leavesOthersBehind(int card, const Known& known) {
    constexpr int lead = 2;  // stars: one card
    const SkillTable* const row = isActive(card) ? activeRow(card) : nullptr;
    if (!row || known.ofType(row->Type) == 0) return false;
    // If the best of the others has level 2, a card of level 4 may still come and one of level 5
    // may not. With no other skill held, level 3 is the limit.
    int best = 1;  // of the others; the first card may be anything
    for (const int skill : known.active)
        if (const SkillTable* const other = activeRow(skill); other->Type != row->Type)
            best = std::max(best, other->Level);
    return row->Level > best + lead;
}

// If there are any such cards.
template <class Is>
void keepOnly(std::vector<int>& cards, Is is) {
    if (std::ranges::any_of(cards, is)) std::erase_if(cards, [is](int card) { return !is(card); });
}

// The list must not be empty. Both callers see to that, and keepOnly() leaves at least one card.
int takeAny(std::vector<int>& from, Random& chance) {
    const auto drawn = from.begin() + chance.below(static_cast<int>(from.size()));
    const int value = *drawn;
    from.erase(drawn);
    return value;
}

// ---- an offer ----

using Kin = std::pair<int, int>;  // one, and the other that says the same

template <std::size_t count>
int standFor(int one, const Kin (&alike)[count]) {
    const auto found = std::ranges::find(alike, one, &Kin::first);
    return found == std::end(alike) ? one : found->second;
}

// What a card is good for, as the attribute that says it best. Skills stand for themselves.
int purposeOf(int card) {
    constexpr int healing = 11, thorns = 24;
    constexpr Kin habits[]{{attributes::greatDamage, attributes::greatHits},
                           {attributes::armour, attributes::healthRate},
                           {healing, attributes::healthRate},
                           {thorns, attributes::healthRate},
                           {attributes::ink, attributes::experience}};
    constexpr int paperBall = 4, letterOpener = 12;  // both bounce back from every edge
    constexpr Kin skills[]{{leftCloudType, rightCloudType}, {letterOpener, paperBall}};
    if (const PassiveSkillTable* const habit = passiveRow(card)) return standFor(habit->AttrId, habits);
    const SkillTable* const skill = activeRow(card);
    return skill ? -standFor(skill->Type, skills) : 0;
}

// Cards that are drawn one by one, each for a wish.
class Draw {
public:
    // The generator is kept by reference and has to outlive the draw.
    Draw(std::vector<int> from, Random& chance) : left(std::move(from)), chance(chance) {}

    template <class Weight>
    void take(Weight weightOf) {
        std::vector<int> weights;
        int sum = 0;
        for (const int card : left) sum += weights.emplace_back(isLikeOthers(card) ? 0 : weightOf(card));
        // Nothing that is wanted is left. The caller notices it by the number of cards, which
        // hasn't grown.
        if (sum == 0) return;
        std::size_t place = 0;
        // With weights 20, 0 and 50, a drawn 30 passes the first and leaves 10, passes the second
        // unchanged, and stops at the third. As it starts below the sum, the walk ends inside the
        // list, and a card of weight 0 is always passed over.
        for (int drawn = chance.below(sum); drawn >= weights[place]; ++place) drawn -= weights[place];
        cards.push_back(left[place]);
        left.erase(left.begin() + static_cast<std::ptrdiff_t>(place));
    }
    template <class Is>
    int count(Is is) const {
        return static_cast<int>(std::ranges::count_if(cards, is));
    }

    std::vector<int> cards, left;

private:
    bool isLikeOthers(int card) const {
        return count([purpose = purposeOf(card)](int other) { return purposeOf(other) == purpose; }) > 0;
    }

    Random& chance;
};
}  // namespace

// Lower levels count as had, too: whoever holds level 3 has levels 1 to 3, but not 4. An unknown
// card is not had.
bool Known::has(int skill) const {
    if (isPassive(skill)) {
        const PassiveSkillTable* const row = passiveRow(skill);
        const PassiveSkillTable* const own = row ? passiveRow(ofAttribute(row->AttrId)) : nullptr;
        return own && own->Level >= row->Level;
    }
    const SkillTable* const row = activeRow(skill);
    const SkillTable* const own = row ? activeRow(ofType(row->Type)) : nullptr;
    return own && own->Level >= row->Level;
}

// The Id that is held, at whatever level, or 0 for none.
int Known::ofType(int type) const {
    const auto found = std::find_if(active.begin(), active.end(), [type](int skill) {
        const SkillTable* const row = activeRow(skill);
        return row && row->Type == type;
    });
    return found == active.end() ? 0 : *found;
}

int Known::ofAttribute(int attribute) const {
    const auto found = std::find_if(passive.begin(), passive.end(), [attribute](int skill) {
        const PassiveSkillTable* const row = passiveRow(skill);
        return row && row->AttrId == attribute;
    });
    return found == passive.end() ? 0 : *found;
}

// The old level has to go before the new one is added; the other way round, a skill of a new type
// would find itself and be erased. New cards go to the end, which furthestFirst() relies on.
void Known::learn(int skill) {
    if (isPassive(skill)) {
        const PassiveSkillTable* const row = passiveRow(skill);
        std::erase(passive, row ? ofAttribute(row->AttrId) : 0);
        return passive.push_back(skill);
    }
    const SkillTable* const row = activeRow(skill);
    std::erase(active, row ? ofType(row->Type) : 0);
    // The storm takes the place of two skills, but the line above removes only the one that shares
    // its type.
    if (skill == storm) std::erase(active, lastLeftCloud);
    active.push_back(skill);
}

// The rows of all levels are looked at, so a habit is asked for from a skill's first star on, even
// if only a later level needs it.
bool isAskedFor(const Known& known, int attribute) {
    return std::ranges::any_of(ExcelDB::Instance().SkillTable(), [&](const SkillTable& row) {
        return row.NeedAttr == attribute && known.ofType(row.Type) > 0;
    });
}

bool leadsOn(int card, int skill) {
    const SkillTable* const known = activeRow(skill);
    const SkillTable* const next = known ? activeRow(known->NextSkillId) : nullptr;
    // One line for two answers: without a next level the pointer is null and means no; if the card
    // is that level, it means yes.
    if (!next || card == next->Id) return next;
    if (const PassiveSkillTable* const habit = passiveRow(card))
        return habit->Level == 1 && habit->AttrId == next->NeedAttr;
    const SkillTable* const other = activeRow(card);
    // Any card of the other cloud is a step towards the storm, not just its last level.
    return next->Id == storm && other && other->Type != known->Type &&
           (other->Type == rightCloudType || other->Type == leftCloudType);
}

bool isMissing(int use, const Known& known) {
    return std::ranges::none_of(known.active, [use](int skill) { return activeRow(skill)->GoodFor == use; });
}

// Among equals, the one learned last comes first: levels 3, 5 and 3, in the order learned, give
// the second, the third, then the first.
std::vector<int> furthestFirst(const Known& known) {
    std::vector<int> skills;
    for (int level = lastLevel; level > 0; --level) {
        std::ranges::copy_if(known.active | std::views::reverse, std::back_inserter(skills),
                             [level](int skill) { return activeRow(skill)->Level == level; });
    }
    return skills;
}

// Next levels come even when the slots are full, since they replace a card. Skills and habits each
// have the full number of slots to themselves.
std::vector<int> all(const Known& known, const Offer& offer) {
    std::vector<int> found = upgradesOf(known, offer.withPassives);
    if (static_cast<int>(known.active.size()) < offer.slots) addNewSkills(found, known, offer);
    if (offer.withPassives && static_cast<int>(known.passive.size()) < offer.slots)
        addNewHabits(found, known, offer);
    return found;
}

// Has to be called once for each page, as hadEnoughOf() compares the times of a type with the
// number of pages. The stars of one skill are counted together.
void Pages::note(const std::vector<int>& cards) {
    ++count;
    for (const int card : cards) {
        if (const SkillTable* const row = activeRow(card)) ++times[row->Type];
    }
}

int Pages::timesOf(int card) const {
    const SkillTable* const row = activeRow(card);
    const auto shown = row ? times.find(row->Type) : times.end();
    return shown == times.end() ? 0 : shown->second;
}

bool Pages::hadEnoughOf(int card) const {
    const SkillTable* const row = activeRow(card);
    const int shown = timesOf(card);
    // Past this line the card surely has a row, so it can be read below.
    if (shown == 0) return false;
    // By half-time a skill can have its new form. Until the end others make up for that.
    constexpr int early = 4;
    const int spare = count < early || row->Level == firstEvolved ? 2 : 1;
    // Keeps a skill to about half of the pages. After five pages with a spare of 1, one shown
    // twice may come again, as 6 is not above 6, but one shown three times may not, as 8 is.
    return 2 * (shown + 1) > count + spare;
}

int typesBuilt(const std::vector<int>& active) {
    constexpr int beginning = 1;
    int types = 0;
    for (const int skill : active) {
        const SkillTable* const row = activeRow(skill);
        // A skill left at its first star doesn't count as built. Types 0 and 3, both raised, give
        // 1 + 8 = 9.
        if (row && row->Level > beginning) types |= 1 << row->Type;
    }
    return types;
}

bool isOfElement(int skill, int element) {
    const SkillTable* const row = activeRow(skill);
    // DamageType can list several elements, and one match is enough. The element becomes a double
    // because numberRows() gives its numbers as such.
    return row && std::ranges::count(numberRows(row->DamageType, 1), std::vector<double>{1.0 * element}) > 0;
}

std::vector<int> draw(const Known& known, const Offer& offer, Random& chance, bool& isAllOwned) {
    constexpr int seldom = 4, usual = 20, ofWeakness = 50, askedFor = 80;
    constexpr int skillsOfOffer = 2, stagesOfNewcomers = 3;
    // The order matters: a habit that a held skill asks for gets its weight before the checks that
    // would hold it back. A weight of 0 keeps a card from the wishes below, though it can still
    // fill a page that would stay short.
    const auto weightOf = [&](int card) {
        const PassiveSkillTable* const habit = passiveRow(card);
        if (habit && habit->Level == 1 && isAskedFor(known, habit->AttrId)) return askedFor;
        if (offer.before.hadEnoughOf(card) || isDeclined(card, known, offer)) return 0;
        if (rests(card, known, offer)) return seldom;
        return isOfElement(card, offer.weakness) ? ofWeakness : usual;
    };
    Draw drawn(all(known, offer), chance);
    // Only ever set here, not cleared, so the caller has to begin with false; over several draws
    // it tells whether any of them found nothing.
    isAllOwned |= drawn.left.empty();
    if (offer.progress < stagesOfNewcomers)
        keepOnly(drawn.left, [&](int card) { return !leavesOthersBehind(card, known); });
    // Cards already on the page count towards the wish, so one card can meet several. It gives up
    // when the page is full or no wanted card has any weight, or it would go on forever.
    const auto include = [&](auto isWanted, int count = 1) {
        while (drawn.count(isWanted) < count) {
            const std::size_t before = drawn.cards.size();
            if (static_cast<int>(before) < offer.count)
                drawn.take([&](int card) { return isWanted(card) ? weightOf(card) : 0; });
            if (drawn.cards.size() == before) return;
        }
    };
    // The wishes go from the most to the least pressing, since each takes room from the next. A
    // single card has no room for them and is drawn from everything at once.
    if (offer.count > 1) {
        include([&](int card) { return offer.withNews && isNews(card, known, offer.progress); });
        // Whoever has led a skill far can go on with it, or no plan would ever come to its end.
        for (const int skill : known.active.size() > 1 ? furthestFirst(known) : std::vector<int>()) {
            if (rests(skill, known, offer)) continue;
            const auto isItsStep = [skill](int card) { return leadsOn(card, skill); };
            include(isItsStep);
            if (drawn.count(isItsStep) > 0) break;
        }
        include(isActive, skillsOfOffer);
    }
    include([](int) { return true; }, offer.count);
    std::vector<int>& cards = drawn.cards;
    // Now the cards that were held back or are like others come in, without weights, so that a
    // page is short of cards only when nothing is left but tea.
    while (static_cast<int>(cards.size()) < offer.count)
        cards.push_back(drawn.left.empty() ? tea : takeAny(drawn.left, chance));
    for (std::size_t place = cards.size(); place > 1; --place)  // no place is better than another
        std::swap(cards[place - 1], cards[static_cast<std::size_t>(chance.below(static_cast<int>(place)))]);
    return cards;
}

// Known is a copy, so what is learned here on trial leaves the caller's skills as they were.
std::vector<int> drawUpgrades(Known known, int count, Random& chance) {
    std::vector<int> drawn;
    const auto goesOnFromHere = [&drawn](int card) {
        const PassiveSkillTable* const habit = passiveRow(card);
        const SkillTable* const skill = activeRow(card);
        return contains(drawn, habit ? habit->PreSkillId : skill ? skill->PreSkillId : 0);
    };
    while (static_cast<int>(drawn.size()) < count) {
        std::vector<int> found = upgradesOf(known, true);
        // The filters only narrow the list where something fits: first no second step of a skill
        // just drawn, then skills before habits.
        if (found.empty()) break;
        // The same again only where nothing else is left.
        keepOnly(found, [&](int card) { return !goesOnFromHere(card); });
        keepOnly(found, isActive);
        // It goes on with what has come furthest, so that new forms come early.
        for (const int skill : drawn.empty() ? furthestFirst(known) : std::vector<int>())
            keepOnly(found, [next = nextOf(known, skill)](int card) { return card == next; });
        drawn.push_back(takeAny(found, chance));
        // Learning it opens the level after it, which the next round may then find.
        known.learn(drawn.back());
    }
    // Fills up with tea if the upgrades ran out. A negative count becomes 0 instead of a huge
    // size.
    drawn.resize(static_cast<std::size_t>(std::max(count, 0)), tea);
    return drawn;
}

// Another level of something held needs no slot. With 4 slots and 3 skills, one new type fits and
// two don't; two new cards of the same type are counted as two.
bool hasRoomFor(const Known& known, const std::vector<int>& skills, int slots) {
    int newActive = 0, newPassive = 0;
    for (const int skill : skills) {
        const SkillTable* const active = isActive(skill) ? activeRow(skill) : nullptr;
        const PassiveSkillTable* const passive = isPassive(skill) ? passiveRow(skill) : nullptr;
        newActive += active && known.ofType(active->Type) == 0;
        newPassive += passive && known.ofAttribute(passive->AttrId) == 0;
    }
    return slots - static_cast<int>(known.active.size()) >= newActive &&
           slots - static_cast<int>(known.passive.size()) >= newPassive;
}

void meet(int skill) {
    const auto remember = [](int unlockLevel, int seen) {
        // A card that no stage unlocks, or whose stage is still ahead, isn't marked, so its tip
        // can still come when it opens.
        const bool isOpen = unlockLevel > 0 && unlockLevel <= SettingMng::Get(settings::highestStageOrder);
        if (isOpen) SettingMng::Set(seen, 1);
    };
    if (const SkillTable* const row = activeRow(skill))  // which may begin with more than one star
        remember(activeRow(row->Id - row->Level + 1)->UnlockLevel, settings::skillTipSeen(row->Type));
    if (const PassiveSkillTable* const row = passiveRow(skill))
        remember(row->UnlockLevel, settings::attributeTipSeen(row->AttrId));
}

// The row for a skin depends on its star, so the same skin may replace a skill at one star and not
// at another. The replacement also has to be among those the player has chosen; the first skin
// that fits wins, and 0 means that the skill stays.
int wornInstead(int skill) {
    const std::vector<int> chosen = GameMng::GetDressUpReplaceSkillList();
    for (int skin = 1; skin <= skins; ++skin) {
        const SkinUpgradeTable* const row =
            ExcelDB::Instance().SkinUpgradeTable(skin, SettingMng::Get(settings::skinStar(skin)));
        if (row && row->Skill == skill && row->ReplaceSkill > 0 && contains(chosen, row->ReplaceSkill))
            return row->ReplaceSkill;
    }
    return 0;
}
}  // namespace skillChoices
