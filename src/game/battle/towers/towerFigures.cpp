#include "game/battle/towers/towerFigures.h"

#include "engine/base/numbers.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/core/names/attributes.h"
#include "game/core/names/suits.h"

TowerFigures figuresOf(const TowerAttr& tower) {
    const AttributeSet added = tower.MergeAdd();
    const auto figure = [&](int attribute) {
        return TowerFigure{tower.Attr(attribute, Values::Base) + added[attribute], added[attribute]};
    };
    const int suit = cutToZero(added[attributes::suit]);
    const float value1 = added[attributes::suitValue1], value2 = added[attributes::suitValue2];
    TowerFigures figures{.attack = figure(attributes::attack),
                         .health = figure(attributes::health),
                         .reach = figure(attributes::reach),
                         .attackSpeed = figure(attributes::attackSpeed),
                         .greatHits = figure(attributes::greatHits),
                         .greatDamage = figure(attributes::greatDamage),
                         .repairSeconds = figure(attributes::repairSeconds),
                         .armour = figure(attributes::armour)};
    const auto add = [](TowerFigure& to, float more) { to = {to.value + more, to.added + more}; };
    if (suit == suits::farSighted && figures.reach.value >= value1)
        add(figures.attack, figures.reach.value * tower.Attr(attributes::attack, Values::Base) * value2);
    if (suit == suits::sharp) add(figures.greatHits, value1);
    if (suit == suits::sharp && figures.greatHits.added > suits::manyGreatHits)
        add(figures.greatDamage, value2);
    figures.greatDamage.value += EnemyHit::greatFactor * 100.0f;
    return figures;
}
