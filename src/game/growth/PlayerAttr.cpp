/*
 * Keeps the summed attributes of each user and answers reads from them. A refresh fetches the sums
 * from sumGrowth and stores them; for our own hero it then goes on to the followers, the event and
 * the power. Reads pass through dataOf, which sums on first use, and valueOf applies rates and the
 * state of the battle only then. Gifts for one battle lie in a set of their own, which a refresh
 * leaves alone and the power doesn't count.
 */
#include "game/growth/PlayerAttr.h"

#include <algorithm>
#include <cmath>

#include "engine/base/numbers.h"
#include "engine/object/Component.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/events/items.h"
#include "game/core/names/settings/shown.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/sumGrowth.h"
#include "game/player/SettingMng.h"

PlayerAttr PlayerAttr::instance;

void PlayerAttr::Init() { instance.RefreshAttr(Values::All, 0, false); }

AttrData& PlayerAttr::dataOf(int uid) {
    AttrData& data = Player::part<AttrData>(uid);
    if (!data.isSummed) instance.RefreshAttr(Values::All, uid, false);
    return data;
}

bool PlayerAttr::sum(AttrData& data, Values values, int uid) {
    // The first sum has to be complete: marked as summed after the base alone, the added values
    // would stay empty.
    if (!data.isSummed) values = Values::All;
    Growth growth = sumGrowth(uid, values);
    if (values != Values::Added) data.BaseAttr = growth.base;
    if (values != Values::Base) {
        data.AddAttr = growth.added;
        data.timedAttack = std::move(growth.timedAttack);
    }
    // Set before RefreshAttr turns to followers and listeners: their reads come back through
    // dataOf and would otherwise start another sum.
    data.isSummed = true;
    return growth.hasPet;
}

void PlayerAttr::RefreshAttr(Values values, int uid, bool refreshPower) {
    const bool hasPet = sum(Player::part<AttrData>(uid), values, uid);
    if (uid != 0) return;
    // Followers come before the event, so that its listeners find them up to date.
    refreshFollowers();
    fire(events::attributesChanged);
    RefreshPlayerPower(refreshPower || hasPet);
}

void PlayerAttr::sumQuietly() {
    sum(Player::part<AttrData>(0), Values::All, 0);
    refreshFollowers();
    RefreshPlayerPower(false);
}

float PlayerAttr::Attr(int attribute, Values values, int uid) {
    return valueOf(dataOf(uid), attribute, values, uid);
}

float PlayerAttr::valueOf(const AttrData& data, int attribute, Values values, int uid) {
    float value = data.BaseAttr[attribute];
    if (values != Values::Base) value += data.AddAttr[attribute] + data.TempAttr[attribute];
    const int rate = AttributeFacts::of(attribute).rate;
    // The rate is read with the same choice of values, so a base read leaves out added and battle
    // rates too.
    const float share = rate > 0 ? valueOf(data, rate, values, uid) : 0.0f;
    switch (attribute) {
        // With a value of 100, a share of 0.2, a killRate of 0.1 and an attackShare of 0.5 this
        // gives 100 * 1.3 * 1.5 = 195. Each sum below 0 counts as 0.
        case attributes::attack: {
            const Battle now = battle(uid);
            return value * (1.0f + std::max(share + now.killRate, 0.0f)) *
                   (1.0f + std::max(now.attackShare, 0.0f));
        }
        // The loss comes off after the rate, which therefore doesn't enlarge it.
        case attributes::flyingSpeed:
            return value * (1.0f + std::max(share, 0.0f)) - battle(uid).flyingSpeedLoss;
        case attributes::attackForNow:
            return value * (1.0f + std::max(share, 0.0f)) + data.timedAttack.now();
        default:
            return share > 0.0f ? value * (1.0f + share) : value;
    }
}

AttributeSet PlayerAttr::GetAttr(const AttributeSet& more) {
    const AttrData& data = dataOf(0);
    AttributeSet plain;
    for (const AttributeSet* set : {&data.BaseAttr, &data.AddAttr, &more}) {
        set->forEach([&plain](int id, float value) { plain.add(id, value); });
    }
    // Rates are read from the unscaled sums, so the order of the attributes doesn't matter: 80 and
    // 20 from two sets with a rate of 0.5 give 150.
    AttributeSet scaled = plain;
    plain.forEach([&](int id, float value) {
        if (const int rate = AttributeFacts::of(id).rate; rate > 0)
            scaled.set(id, value * (1.0f + plain[rate]));
    });
    return scaled;
}

namespace {
float powerOf(int attribute, float value, float healthRate) {
    const AttributeFacts& facts = AttributeFacts::of(attribute);
    if (value <= 0.0f || facts.power < 1) return 0.0f;
    const float power = static_cast<float>(facts.power);
    // Health counts in whole points: 105.5 with a rate of 0.1 is 116.05, so 116 are weighed.
    if (attribute == attributes::health) return power * std::floor(value * (1.0f + healthRate));
    return facts.countsOnce ? power : value * power;
}
}  // namespace

int PlayerAttr::GetPower(const AttributeSet& values) {
    float sum = 0.0f;
    values.forEach([&](int id, float value) { sum += powerOf(id, value, values[attributes::healthRate]); });
    return roundDown(sum);
}

int PlayerAttr::GetPower(const AttributeMap& values) {
    const float* const healthRate = values.find(attributes::healthRate);
    float sum = 0.0f;
    // The remainder strips the layer: key 20003 counts as attribute 3.
    for (const auto& [key, value] : values)
        sum += powerOf(key % layerStep, value, healthRate ? *healthRate : 0.0f);
    return roundDown(sum);
}

void PlayerAttr::RefreshPlayerPower(bool refresh) {
    // Stored first, so that whoever adds up the total can read the new value.
    Power = GetPower(GetAttr());
    if (refresh) refreshTotalPower();
}

bool PlayerAttr::isFelt(int gain) {
    constexpr float leastShare = 0.005f;
    return static_cast<float>(gain) > leastShare * static_cast<float>(SettingMng::Get(settings::fightPower));
}

void PlayerAttr::SetTempAttr(BattleGift gift, int attribute, float value, int uid, bool onlyValue) {
    AttrData& data = dataOf(uid);
    // A share is turned into an amount now; a later change of the base doesn't alter it.
    data.gifts[static_cast<std::size_t>(gift)].set(attribute,
                                                   onlyValue ? value : value * data.BaseAttr[attribute]);
    // Summed from all gifts instead of adding the new one, so a replaced gift leaves nothing
    // behind: 20 and 10, with the 20 replaced by 5, make 15.
    float sum = 0.0f;
    for (const AttributeSet& given : data.gifts) sum += given[attribute];
    data.TempAttr.set(attribute, sum);
}

void PlayerAttr::ClearAllTempAttr() {
    for (AttrData* data : Player::partsOfAll<AttrData>()) {
        // Both have to go: a gift left behind would return with the next SetTempAttr for its
        // attribute.
        data->TempAttr.clear();
        data->gifts.fill({});
    }
}
