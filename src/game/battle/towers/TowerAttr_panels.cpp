/*
 * Gives all attributes of a tower at once, narrowed to some values or to one source. GetAttr
 * builds a map from the base and a battle's cards, then lets addedFrom fill in what the layers
 * add. MergeAdd folds the layers into one set and turns rates into points. RefreshTowerLvAttrValue
 * needs no tower object, just the tables and a level.
 */
#include <algorithm>

#include "game/battle/towers/TowerAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/growth/AttributeFacts.h"

// Of all sources a value counts from its own layer on, so what comes from further layers counts in each of
// them.
float TowerAttr::addedFrom(int attribute, int layer, Source source) const {
    if (source != Source::All) {
        // Source::All is 0, so Artifacts gets index 0 and Gems index 2. Gems in layer 1 would be
        // 3, past the array, hence the check below.
        layer += static_cast<int>(source) - 1;
        return layer < sources ? AddAttr[layer][attribute] : 0.0f;
    }
    float sum = 0.0f;
    for (; layer < sources; ++layer) sum += AddAttr[layer][attribute];
    return sum;
}

AttributeMap TowerAttr::GetAttr(Values values, Source source) const {
    AttributeSet plain;
    // Values::Added leaves this set empty, so the map then holds just what the layers add.
    if (values == Values::All || values == Values::Base) plain = BaseAttr;
    if (values == Values::All || values == Values::Battle) {
        TempAttr.forEach([&plain](int id, float value) { plain.add(id, value); });
    }
    AttributeMap all;
    std::vector<int> usedRates;
    plain.forEach([&](int id, float value) {
        const int rate = AttributeFacts::of(id).rate;
        const bool isScaled = rate > 0 && plain.contains(rate);
        all[id] = isScaled ? value * (1.0f + plain[rate]) : value;
        if (isScaled) usedRates.push_back(rate);
    });
    // Values::Battle gives the cards alone here, without the base that Attr puts in.
    if (values == Values::Base || values == Values::Battle) return all;
    for (int layer = 0; layer < sources; ++layer) {
        AttributeSet given = AddAttr[layer];
        // What only has a rate gains as well: else another antique could lower the power by its lack of
        // points.
        if (layer == 0) BaseAttr.forEach([&given](int id, float) { given.add(id, 0.0f); });
        given.forEach([&](int id, float) {
            const int rate = AttributeFacts::of(id).rate;
            if (std::find(usedRates.begin(), usedRates.end(), rate) != usedRates.end()) return;
            float value = addedFrom(id, layer, source);
            // A base of 100 with an added rate of 0.2 gains 20 here, even without added points.
            if (layer == 0 && rate > 0) value += addedFrom(rate, 0, source) * BaseAttr[id];
            all[id + layer * layerStep] += value;
        });
    }
    return all;
}

AttributeSet TowerAttr::MergeAdd() const {
    AttributeSet sum;
    for (const AttributeSet& layer : AddAttr) {
        layer.forEach([&sum](int id, float value) { sum.add(id, value); });
    }
    const auto addRate = [this, &sum](int attribute, int rate) {
        // Needs the finished sum, so it runs after the loop. The rate scales the base alone: 30
        // points and a rate of 0.15 on a base of 200 make 60.
        if (rate > 0 && sum.contains(rate)) sum.add(attribute, BaseAttr[attribute] * sum[rate]);
    };
    for (const int attribute : {attributes::attack, attributes::attackSpeed, attributes::reach}) {
        addRate(attribute, AttributeFacts::of(attribute).rate);
    }
    // Health has its rate named here, as the facts give none for it.
    addRate(attributes::health, attributes::healthRate);
    return sum;
}

AttributeMap TowerAttr::RefreshTowerLvAttrValue(int towerType, int level) {
    constexpr int levelLayer = 3 * layerStep;
    ExcelDB& db = ExcelDB::Instance();
    const TowerInfoTable* const tower = db.TowerInfoTable(towerType);
    // Level 0 is looked up like any other; a negative one means our saved level.
    const TowerUpgradeTable* const factor =
        db.TowerUpgradeTable(level < 0 ? TowerMng::GetLevel(towerType) : level);
    AttributeMap values;
    if (!tower || !factor) return values;
    values[levelLayer + attributes::attack] = tower->Attack * static_cast<float>(factor->Atk);
    values[levelLayer + attributes::health] = tower->HP * static_cast<float>(factor->Hp);
    return values;
}
