/*
 * Works out attack and health of hero and dragon as whole numbers and writes those that differ
 * from the saved ones.
 */
#include "game/ui/city/shownStrength.h"

#include <utility>

#include "engine/base/numbers.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/settings/shown.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/SettingMng.h"

void noteShownStrength() {
    PlayerAttr& hero = PlayerAttr::Instance();
    // The rate is a share on top: health 200 with a rate of 0.1 gives 220. Attack below is taken
    // without a rate.
    const float health = hero.Attr(attributes::health) * (1.0f + hero.Attr(attributes::healthRate));
    const DragonAttr::Strength dragon = DragonAttr::Instance().GetDragonAtkHp();
    for (const auto& [setting, value] :
         {std::pair(settings::shownHeroAttack, roundDown(hero.Attr(attributes::attack))),
          std::pair(settings::shownHeroHealth, roundDown(health)),
          std::pair(settings::shownDragonAttack, dragon.attack),
          std::pair(settings::shownDragonHealth, dragon.health)}) {
        // A value that is already saved isn't set again, so calling this often causes no needless
        // writes.
        if (SettingMng::Get(setting) != value) SettingMng::Set(setting, value);
    }
}
