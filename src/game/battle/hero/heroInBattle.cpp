// What a battle does to the hero's attributes, and who follows when they change.
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/badDays.h"
#include "game/growth/ArtiManager.h"
#include "game/rules/GameMng.h"

namespace {
// Day effects come in percent, so 25 turns into 0.25; isValue2 asks for the second value of the
// same day.
float effectOfDay(int day, bool isValue2 = false) {
    return static_cast<float>(GameCtrl::GetSpecialEffect(day, isValue2)) * 0.01f;
}

PlayerAttr::Battle heroInBattle(int uid) {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // Outside a battle all shares stay at their defaults, so the caller needs no check of its own.
    if (!battle) return {};
    PlayerAttr::Battle now;
    now.flyingSpeedLoss = effectOfDay(badDays::heavyNibs);
    now.attackShare = effectOfDay(badDays::sleptWell) + effectOfDay(badDays::heavyNibs, true);
    if (const playerCtrl* const hero = battle->GetPlayerCtrl(uid == 0)) {
        now.killRate = hero->m_EnemyKillAddAtkRate;
        const float highSpirits = hero->InitAttr[attributes::highSpirits];
        // The choice picks the field that gets the bonus, never both: with 50 of 100 health it
        // goes to attackShare, with 49 to passing.
        if (highSpirits > 0.0f)
            (hero->curHp >= 0.5f * hero->maxHp ? now.attackShare : now.passing) += highSpirits;
    }
    const DragonCtrl* const dragon = battle->GetDragonCtrl(uid == 0);
    if (dragon) (dragon->skill3 ? now.attackShare : now.passing) += dragon->skill3per;
    return now;
}

// The constant is there only so that its initialiser runs. It stores functions in hooks of
// PlayerAttr, ArtiManager and GameMng during static initialisation; the battle itself is looked up
// only when one of them is called.
[[maybe_unused]] const bool isAnswered = [] {
    PlayerAttr::battle = heroInBattle;
    PlayerAttr::refreshFollowers = [] {
        DragonAttr::Instance().RefreshAttr();
        DragonAttr::Instance().RefreshDragonPower(false);
        TowerMng::FollowHero();
    };
    ArtiManager::refreshTowers = [] {
        TowerMng::RefreshTowerAttr(0, TowerMng::allTowers, Values::Added, TowerAttr::Source::Artifacts, true);
    };
    GameMng::towerPower = [] {
        // A Power below 0 means that it has not been worked out yet, so the first question pays
        // for it and later ones read the stored number.
        if (TowerMng::Power < 0) TowerMng::RefreshTowerPower(false);
        return *TowerMng::Power;
    };
    GameMng::dragonPower = [] {
        if (DragonAttr::Power < 0) DragonAttr::Instance().RefreshDragonPower(false);
        return *DragonAttr::Power;
    };
    GameMng::techPower = TowerMng::GetTechPower;
    return true;
}();
}  // namespace
