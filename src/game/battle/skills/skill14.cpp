/*
 * Spreads letters evenly around the hero's view and loads each with what he has learned. act()
 * works out the angles, and shoot() sets damage, burn, range and the action for the letter's end.
 * That action leads to burst(), which leaves the explosion to the game's controller.
 */
#include <algorithm>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/attributes/hero.h"

namespace {
constexpr int strongerLetters = 45, burningLetters = 46,
              burstingLetters = 47;  // attributes; shares of the damage
constexpr float degreesForEach = 15.0f, widest = 180.0f;
constexpr int bursting = 201;  // effect
}  // namespace

// Fan mail: letters in a fan, to where the hero looks. What he learns lets them burn, and burst where they
// end.
class skill14 final : public SkillBase {
public:
    void act() override;

private:
    void shoot(Vec2 way);
    float strength() const { return damage() * (1.0f + hero->InitAttr[strongerLetters]); }
    void burst(Vec2 place) const;
};
COMPONENT(skill14);

void skill14::act() {
    const int gaps = table->BulletCount - 1;
    // Five letters get 75 degrees and lie at -37.5, -18.75, 0, 18.75 and 37.5; from twelve on the
    // fan stays at 180. A single letter flies straight, which also avoids dividing by zero gaps.
    const float spread =
        gaps > 0 ? std::min(degreesForEach * static_cast<float>(table->BulletCount), widest) : 0.0f;
    for (int i = 0; i <= gaps; ++i) {
        const float turn =
            gaps > 0 ? spread * static_cast<float>(i) / static_cast<float>(gaps) - 0.5f * spread : 0.0f;
        shoot(Util::VectorRotate(facing(), radians(turn)));
    }
}

void skill14::shoot(Vec2 way) {
    Strike does{.damage = strength(), .source = table->Type};
    // The share is taken from the strengthened damage: 20 with a share of 0.3 burns for 6, four
    // times.
    if (const float share = hero->InitAttr[burningLetters]; share > 0.0f)
        does.burn = {.damage = share * does.damage, .times = 4};
    bulletCtrl* const letter = send(way, does);
    if (!letter) return;
    letter->SetRange(table->Range * (1.0f + Attr(attributes::size)));
    if (hero->InitAttr[burstingLetters] > 0.0f)
        letter->SetDieAction({this, [this](Vec2 place) { burst(place); }});
}

// strength() is read when the letter ends, so the burst follows the hero's attributes of that
// moment, not those at the shot.
void skill14::burst(Vec2 place) const {
    PoolMng::GetGameCtrl()->DelayExplore(hero->InTeam1(), 1.0f, 0.0f, place, 2.0f, 0.4f, strength(),
                                         AssetMng::LoadSkillAsset(bursting), table->Type);
}
