// What the cards, jewels and antiques of towers promise.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Promise.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/ui/battle/skillLooks.h"

namespace {
using enum FieldTrial::Meter;

constexpr Vec2 besideKettle{2.0f, 0.0f};

const TowerSkillTable* cardOf(int id) { return ExcelDB::Instance().TowerSkillTable(id); }

template <class Call>
void forEachNeed(const TowerSkillTable& card, Call call) {
    forEachPart(card.Needs, ',', [&](std::string_view need) {
        if (const TowerSkillTable* const row = cardOf(parseInt(need).value_or(0))) call(*row);
    });
}

// With all that it asks for.
void take(GameCtrl& battle, const TowerSkillTable& card) {
    if (battle.side().dic_towerSkillTimes.contains(card.Id)) return;
    forEachNeed(card, [&](const TowerSkillTable& need) { take(battle, need); });
    battle.AddTowerSkill(card.Id, true);
    for (TowerCtrl* const tower : battle.side().standing()) tower->setPosition(besideKettle);
}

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

    explicit Card(const TowerSkillTable& row) : row(row) {
        for (const std::vector<double>& gift : numberRows(row.Attr, 2))
            gifts[static_cast<int>(gift[0])] = gift[1];
    }
    double operator[](int attribute) const {
        const auto found = gifts.find(attribute);
        return found == gifts.end() ? 0.0 : found->second;
    }
    const TowerInfoTable& tower() const { return *ExcelDB::Instance().TowerInfoTable(row.AdditionId); }
};

double anyAmount(const Card&) { return Promise::noticeable; }

struct CardReading {
    int attribute;  // the first that a card has of these
    FieldTrial::Meter meter = MonstersLost;
    double (*share)(const Card& card) = anyAmount;
    FieldTrial::Crowd crowd = FieldTrial::Sturdy;
};

constexpr int again = 61, stronger = 162, harderOnMarked = 88, harderOnStunned = 101, halfSeconds = 104;

const CardReading cardReadings[] = {
    {attributes::shots, MonstersLost,
     [](const Card& card) {
         return card[attributes::shots] / (shotsWith(card.row) - card[attributes::shots]);
     }},
    {attributes::attackSpeed, MonstersLost,
     [](const Card& card) { return card[attributes::attackSpeed] / card.tower().AtkSpeed; }},
    {attributes::reach, MonstersLost, [](const Card&) { return 1.0; }, FieldTrial::Lone},
    {again, MonstersLost, [](const Card&) { return 1.0; }},
    {stronger, MonstersLost, [](const Card& card) { return 0.01 * card[stronger]; }},
    {attributes::furtherShots, MonstersLost,
     [](const Card& card) {
         constexpr double meetSomebody = 0.4;  // of those that fly to all sides
         return 0.01 * meetSomebody * card[attributes::furtherShots] *
                std::abs(card[attributes::furtherDamage]);
     }},
    {attributes::burnDamage, MonstersLost,
     [](const Card& card) { return 0.02 * card[attributes::burnDamage] * card[attributes::burnSeconds]; },
     FieldTrial::Lone},
    {attributes::burstDamage, MonstersLost,
     [](const Card& card) { return 0.01 * card[attributes::burstDamage]; }},
    {harderOnMarked, MonstersLost, [](const Card& card) { return 0.01 * card[harderOnMarked]; },
     FieldTrial::Lone},
    {harderOnStunned, MonstersLost, [](const Card& card) { return 0.01 * card[harderOnStunned]; },
     FieldTrial::Frozen},
    {halfSeconds, MonstersLost, [](const Card& card) { return card[halfSeconds] / 5.0; }},
    {attributes::paralysisSeconds, Held},
    {51, Held},
    {attributes::freezeSeconds, Held},
    {76, Held},
    {52, MonsterSpeed, anyAmount, FieldTrial::Lone},  // pushes
    {134, MonsterSpeed, anyAmount, FieldTrial::Lone},
    {77, Distance},
    {152, MonstersLost, anyAmount, FieldTrial::Frail},
    {85, Answers, anyAmount, FieldTrial::Frail},
};

const CardReading& readingOf(const Card& card) {
    static const CardReading any{.attribute = 0};
    const auto found = std::ranges::find_if(
        cardReadings, [&](const CardReading& one) { return card.gifts.contains(one.attribute); });
    return found == std::end(cardReadings) ? any : *found;
}
}  // namespace

void Promises::addCards() {
    for (const TowerSkillTable& row : ExcelDB::Instance().TowerSkillTable()) {
        if (row.Id == row.AdditionId) continue;
        const Card card(row);
        const CardReading& reading = readingOf(card);
        const auto trialOf = [&](bool isTaken) {
            const std::string name = fmt::format("{} card {}", isTaken ? "with" : "before", row.Id);
            trials[name] = {.crowd = reading.crowd, .prepare = [&row, isTaken](GameCtrl& battle) {
                                playerCtrl::Instance->RemoveAllSkills();
                                forEachNeed(row, [&](const TowerSkillTable& need) { take(battle, need); });
                                if (isTaken) take(battle, row);
                            }};
            if (reading.attribute == attributes::reach)
                trials[name].place = besideKettle + Vec2{0.0f, 1.1f * card.tower().Range};
            return name;
        };
        all.push_back({fmt::format("card-{}-{}", row.AdditionId, row.Id),
                       fmt::format("{}: {}", row.Name, skillLooks::towerEffect(row, 1)), reading.meter,
                       reading.share(card), trialOf(false), trialOf(true)});
    }
}
