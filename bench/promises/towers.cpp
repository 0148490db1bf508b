// What the cards, jewels and antiques of towers promise.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Promise.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/language/GString.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/suits.h"
#include "game/growth/artifactEffects.h"
#include "game/ui/battle/skillLooks.h"

namespace {
using enum FieldTrial::Meter;

const TowerSkillTable* cardOf(int id) { return ExcelDB::Instance().TowerSkillTable(id); }

// An entry without a row in the table is passed over, so the callers may use the row without
// asking whether it is there.
template <class Call>
void forEachNeed(const TowerSkillTable& card, Call call) {
    forEachPart(card.Needs, ',', [&](std::string_view need) {
        if (const TowerSkillTable* const row = cardOf(parseInt(need).value_or(0))) call(*row);
    });
}

// With all that it asks for.
void take(GameCtrl& battle, const TowerSkillTable& card) {
    // Two cards may ask for the same third one. This check adds it once only, and lets addCards
    // call this for a card whose needs are in the battle already.
    if (battle.side().dic_towerSkillTimes.contains(card.Id)) return;
    // Needs come first, down to the tower's own card, so that no card enters the battle before
    // what it builds on.
    forEachNeed(card, [&](const TowerSkillTable& need) { take(battle, need); });
    battle.AddTowerSkill(card.Id, true);
}

// Follows the needs as take does, but only adds up. The tower's own card counts for one shot. A
// card that gives 1 more and needs only that one comes to 0 + 1 + 1 = 2.
double shotsWith(const TowerSkillTable& card) {
    double shots = card.Id == card.AdditionId ? 1.0 : 0.0;
    for (const std::vector<double>& gift : numberRows(card.Attr, 2)) {
        if (gift[0] == attributes::shots) shots += gift[1];
    }
    forEachNeed(card, [&](const TowerSkillTable& need) { shots += shotsWith(need); });
    return shots;
}

// ---- where one sees what a card does ----

struct Card {
    const TowerSkillTable& row;
    std::map<int, double> gifts;  // by attribute

    // Where an attribute comes twice in a row, the later amount replaces the earlier one.
    explicit Card(const TowerSkillTable& row) : row(row) {
        for (const std::vector<double>& gift : numberRows(row.Attr, 2))
            gifts[static_cast<int>(gift[0])] = gift[1];
    }
    // An attribute that the card lacks reads as 0, so the formulas below can ask for one without
    // looking first.
    double operator[](int attribute) const {
        const auto found = gifts.find(attribute);
        return found == gifts.end() ? 0.0 : found->second;
    }
    // Taken without a check: AdditionId has to name a row of TowerInfoTable.
    const TowerInfoTable& tower() const { return *ExcelDB::Instance().TowerInfoTable(row.AdditionId); }
};

double anyAmount(const Card&) { return Promise::noticeable; }

// Ties an attribute to the way its effect is measured: which meter to read, by what share it
// should grow, and against which crowd. An entry that gives only the attribute expects a
// noticeable change of the damage to a sturdy crowd.
struct CardReading {
    int attribute;  // the first that a card has of these
    FieldTrial::Meter meter = TowerDamage;
    double (*share)(const Card& card) = anyAmount;
    FieldTrial::Crowd crowd = FieldTrial::Sturdy;
};

constexpr int itch = 90, burstingCorn = 86, pointing = 108;
constexpr int again = 61, stronger = 162, harderOnMarked = 88, harderOnStunned = 101, halfSeconds = 104;

// The order decides. readingOf takes the first entry whose attribute the card has, so a card with
// both shots and attack speed is judged by its shots alone.
const CardReading cardReadings[] = {
    {attributes::shots, TowerDamage,
     [](const Card& card) {
         // The shots gained against those before. With 2 in all, 1 of them from this card, that is
         // 1 / (2 - 1) = 1.0, twice the damage.
         return card[attributes::shots] / (shotsWith(card.row) - card[attributes::shots]);
     }},
    {attributes::attackSpeed, TowerDamage,
     [](const Card& card) {
         // The next one waits for an attack that lasts.
         const double speed = card.tower().AtkSpeed, faster = speed + card[attributes::attackSpeed];
         // The duration belongs to the tower's own card and lengthens each round of attack, which
         // weakens the gain. From speed 1 to 2 the share is 1 / 0.5 - 1 = 1.0 when nothing lasts,
         // but 2 / 1.5 - 1 = 0.33 when an attack lasts a second.
         const double lasts = 0.01 * Card(*cardOf(card.row.AdditionId))[attributes::lastingTime];
         return (lasts + 1.0 / speed) / (lasts + 1.0 / faster) - 1.0;
     }},
    {attributes::reach, TowerDamage, [](const Card&) { return 1.0; }, FieldTrial::Lone},
    {again, TowerDamage, [](const Card&) { return 1.0; }},
    {stronger, TowerDamage, [](const Card& card) { return 0.01 * card[stronger]; }},
    {attributes::furtherDamage, TowerDamage,
     [](const Card& card) {
         constexpr double meetSomebody = 0.4;  // of those that fly to all sides
         // The damage may be given as a negative change, hence its absolute value. Three further
         // shots with 50 make 0.01 * 0.4 * 3 * 50 = 0.6.
         return 0.01 * meetSomebody * card[attributes::furtherShots] *
                std::abs(card[attributes::furtherDamage]);
     }},
    {attributes::furtherShots, TowerDamage, anyAmount, FieldTrial::Lone},
    {pointing, TowerDamage, anyAmount, FieldTrial::Lone},
    {burstingCorn, TowerDamage, anyAmount, FieldTrial::Frail},
    {attributes::burnDamage, TowerDamage,
     [](const Card& card) {
         const double timesASecond = card.row.AdditionId == quillTower ? 2.0 : 1.0;
         // Adds up the whole burn of one hit: 20 percent for 3 seconds gives 0.6, and 1.2 for the
         // quill tower, where it counts twice a second.
         return 0.01 * timesASecond * card[attributes::burnDamage] * card[attributes::burnSeconds];
     },
     FieldTrial::Lone},
    {itch, TowerDamage,
     [](const Card& card) {
         // Whoever is hit again before it ends itches anew, so that only what a second takes is sure.
         const Card tower(*cardOf(card.row.AdditionId));
         // Compares with what the tower deals in a second, its hits at 100 percent each plus the
         // itch it has from the start. At speed 1, with 20 of its own, a card with 30 gives 30 /
         // 120 = 0.25.
         return card[itch] / (100.0 * card.tower().AtkSpeed + tower[itch]);
     }},
    {attributes::burstDamage, TowerDamage,
     [](const Card& card) { return 0.01 * card[attributes::burstDamage]; }},
    {harderOnMarked, TowerDamage, [](const Card& card) { return 0.01 * card[harderOnMarked]; },
     FieldTrial::Lone},
    {harderOnStunned, TowerDamage, [](const Card& card) { return 0.01 * card[harderOnStunned]; },
     FieldTrial::Frozen},
    {halfSeconds, TowerDamage, [](const Card& card) { return card[halfSeconds] / 5.0; }},
    {attributes::paralysisSeconds, Held},
    {51, Held},
    {attributes::freezeSeconds, Held},
    {76, Held},
    {52, Distance, anyAmount, FieldTrial::Lone},  // pushes
    {134, Distance, anyAmount, FieldTrial::Lone},
    {77, Slowed},
    {152, TowerDamage, anyAmount, FieldTrial::Frail},
    {85, Answers, anyAmount, FieldTrial::Frail},
};

const CardReading& readingOf(const Card& card) {
    // Stands in for cards with none of the listed attributes. It is static because a reference to
    // it is returned.
    static const CardReading any{.attribute = 0};
    const auto found = std::ranges::find_if(
        cardReadings, [&](const CardReading& one) { return card.gifts.contains(one.attribute); });
    return found == std::end(cardReadings) ? any : *found;
}
}  // namespace

// Makes one promise per card out of two trials: the battle with all that the card needs, and the
// same battle with the card as well. What differs between them is the card alone.
void Promises::addCards() {
    for (const TowerSkillTable& row : ExcelDB::Instance().TowerSkillTable()) {
        if (row.Id == row.AdditionId) continue;
        const Card card(row);
        const CardReading& reading = readingOf(card);
        const auto trialOf = [&](bool isTaken) {
            const bool isFar = reading.attribute == attributes::reach;
            // The trial without the card is named after its needs, crowd and distance, not after
            // the card. Cards that agree in these share one entry, which is then written again
            // instead of added.
            const std::string name =
                isTaken ? fmt::format("card {}", row.Id)
                        : fmt::format("cards {}, crowd {}{}", row.Needs, static_cast<int>(reading.crowd),
                                      isFar ? ", far away" : "");
            // The row is held by reference, so the table must outlive the trials. isTaken is
            // copied, since it ends with the call of trialOf.
            trials[name] = {.crowd = reading.crowd, .prepare = [&row, isTaken](GameCtrl& battle) {
                                playerCtrl::Instance->RemoveAllSkills();
                                forEachNeed(row, [&](const TowerSkillTable& need) { take(battle, need); });
                                if (isTaken) take(battle, row);
                            }};
            // A tenth beyond the tower's range: 5.5 for a range of 5. Closer in, the tower would
            // hit without the card too, and the longer reach would not show.
            if (isFar) trials[name].ahead = {1.1f * card.tower().Range, 0.0f};
            return name;
        };
        all.push_back({fmt::format("card-{}-{}", row.AdditionId, row.Id),
                       fmt::format("{}: {}", row.Name, skillLooks::towerEffect(row, 1)), reading.meter,
                       reading.share(card), trialOf(false), trialOf(true)});
    }
}

// ---- suits of antiques: against one piece less of them ----

namespace {
constexpr int lighthouse = 6;
// What one percent more chance of a great hit adds on average. If such a hit counted double, 15
// percent more would make 15 * 0.01 * (2 - 1) = 0.15.
constexpr double greatHit = 0.01 * (EnemyHit::greatFactor - 1.0);

struct Suit {
    // Applies to two pieces only; the promise of four is always read as TowerDamage.
    FieldTrial::Meter meterOfTwo;
    double two, four;  // what these grow by with as many
    int tower = quillTower;
    FieldTrial::Crowd crowd = FieldTrial::Sturdy;
    // Runs only in the trials with three and four pieces.
    void (*prepare)(TowerCtrl& tower) = [](TowerCtrl&) {};
    Vec2 ahead{4.0f, 0.0f};  // of the tower, a lone one
};

// By the Type of ArtifactTable. addAntiques uses the entry without asking whether there is one, so
// each Type in that table needs a line here.
const std::map<int, Suit> allSuits{
    {suits::hurtsByHealth, {TowerDamage, 0.15, 1.0}},  // half a percent of such health is much
    {suits::quickRepair,
     {TowerHealth, 0.15, 0.3, quillTower, FieldTrial::Sturdy,  // six of the twenty seconds that are left
      [](TowerCtrl& tower) { tower.addHp(-1e9f); }}},
    {suits::sharp, {TowerDamage, 15.0 * greatHit, 10.0 * greatHit}},
    {suits::farSighted,
     {TowerDamage, 1.0, 9.0 * 0.02, lighthouse, FieldTrial::Lone, [](TowerCtrl&) {}, {9.5f, 0.0f}}},
    {suits::cold, {TowerDamage, 0.15, 20.0 * greatHit, quillTower, FieldTrial::Frozen}},
};

// The other pieces are plain ones that bring nothing.
void putOn(const ArtifactTable& piece, const ArtifactTable& other, int count, int tower) {
    constexpr int firstId = 900, quality = 5, health = 8;
    for (int part = 1; part <= artifactParts; ++part) {
        // Fills every part in either trial, the first ones from the suit. With a count of 2, parts
        // 1 and 2 are of the suit and the rest come from the other one, so trials with
        // neighbouring counts differ in a single piece.
        const bool isOfSuit = part <= count;
        ExcelDB::Instance().SaveArtiTable().Insert({firstId + part, isOfSuit ? piece.Id : other.Id, quality,
                                                    0, health, isOfSuit ? "8|1|0" : "", 0, tower, 0});
        ExcelDB::Instance().Save2TowerArtiTable().Insert({artifactPlace(tower, part), firstId + part});
    }
}
}  // namespace

void Promises::addAntiques() {
    const ArtifactTable* other = nullptr;  // the last one of the suit before
    for (const ArtifactTable& row : ExcelDB::Instance().ArtifactTable()) {
        const auto found = allSuits.find(row.Type);
        // One row stands for its whole suit, the first. This relies on rows of one Type following
        // each other in the table.
        if (other && other->Type == row.Type) continue;
        // Has to be read before `other` moves on to this row. The first suit has none before it
        // and borrows row 4 instead.
        const ArtifactTable* const plain = other ? other : ExcelDB::Instance().ArtifactTable(4);
        other = &row;
        const Suit& suit = found->second;
        const auto trialOf = [&](int count, bool isHurt) {
            const std::string name = fmt::format("{} of suit {}{}", count, row.Type, isHurt ? ", hurt" : "");
            trials[name] = {.crowd = suit.crowd,
                            .ahead = suit.ahead,
                            .own = [&row, &suit, plain, count] { putOn(row, *plain, count, suit.tower); },
                            .prepare =
                                [&suit, isHurt](GameCtrl& battle) {
                                    playerCtrl::Instance->RemoveAllSkills();
                                    battle.AddTowerSkill(suit.tower, true);
                                    if (isHurt) suit.prepare(*battle.side().GetTower(suit.tower));
                                }};
            return name;
        };
        const std::string suitName = fmt::format("suit-{}", row.Type);
        // One piece against two shows the bonus of two. Below, three against four shows that of
        // four, as the bonus of two is present on both sides.
        all.push_back({suitName + "-2", std::string(row.Artt2), suit.meterOfTwo, suit.two, trialOf(1, false),
                       trialOf(2, false)});
        // Only for the text: a fraction such as 0.15 is shown as 15, while the first value of the
        // far-sighted suit is shown as it stands.
        const float unit = row.Type == suits::farSighted ? 1.0f : 100.0f;
        all.push_back({suitName + "-4",
                       GString::Format(row.Artt4, row.Artt4Value1 * unit, row.Artt4Value2 * 100.0f),
                       TowerDamage, suit.four, trialOf(3, true), trialOf(4, true)});
    }
}
