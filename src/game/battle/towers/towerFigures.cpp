/*
 * Turns a tower's attributes into the figures that panels show, and those into one number for
 * comparing. figuresOf() works the effects of two suits into the figures themselves, and
 * strengthOf() reads nothing but the finished figures.
 */
#include "game/battle/towers/towerFigures.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/suits.h"

TowerFigures figuresOf(const TowerAttr& tower) {
    const auto figure = [&](int attribute) {
        return TowerFigure{tower.Attr(attribute, Values::Added), tower.MergeAdd(attribute)};
    };
    const int suit = cutToZero(tower.Attr(attributes::suit));
    const float value1 = tower.Attr(attributes::suitValue1), value2 = tower.Attr(attributes::suitValue2);
    // The two suits whose effect is added below are reported as 0, or strengthOf() would count
    // them twice.
    TowerFigures figures{.attack = figure(attributes::attack),
                         .health = figure(attributes::health),
                         .reach = figure(attributes::reach),
                         .attackSpeed = figure(attributes::attackSpeed),
                         .greatHits = figure(attributes::greatHits),
                         .greatDamage = figure(attributes::greatDamage),
                         .repairSeconds = figure(attributes::repairSeconds),
                         .armour = figure(attributes::armour),
                         .suit = suit == suits::sharp || suit == suits::farSighted ? 0 : suit};
    const auto add = [](TowerFigure& to, float more) { to = {to.value + more, to.added + more}; };
    if (suit == suits::farSighted && figures.reach.value >= value1)
        add(figures.attack, figures.reach.value * tower.Attr(attributes::attack, Values::Base) * value2);
    if (suit == suits::sharp) add(figures.greatHits, value1);
    // Comes after value1 has been added, so the suit's own great hits help to reach the threshold.
    if (suit == suits::sharp && figures.greatHits.value >= suits::manyGreatHits)
        add(figures.greatDamage, value2);
    // Every tower has this part, so it goes into the value but not into what was added.
    figures.greatDamage.value += EnemyHit::greatFactor * 100.0f;
    return figures;
}

float strengthOf(const TowerFigures& tower) {
    constexpr float worthOfSuit = 1.15f;         // as much as two of it give
    constexpr float secondsUntilBroken = 60.0f;  // on most days
    // Held between 0 and 1, as no more than all hits can be great. 20 percent of them at 200
    // percent damage make a factor of 1 + 0.2 * (2 - 1) = 1.2.
    const float great = std::clamp(tower.greatHits.value / 100.0f, 0.0f, 1.0f);
    const float hits = tower.attack.value * tower.attackSpeed.value * tower.reach.value *
                       (1.0f + great * (tower.greatDamage.value / 100.0f - 1.0f));
    // Armour of 0.5 doubles the health, and from 0.9 on it counts tenfold and no more. Health of
    // 600 with that 0.5 and 60 seconds of repair gives 1200 / 120 = 10.
    const float standing = tower.health.value / std::max(1.0f - tower.armour.value, 0.1f) /
                           (secondsUntilBroken + std::max(tower.repairSeconds.value, 0.0f));
    return hits * standing * (tower.suit > 0 ? worthOfSuit : 1.0f);
}
