#include "game/battle/GameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/names/badDays.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events/battleScreen.h"
// What a bad day and the difficulties make of monsters. Whoever looks at them sees it.

namespace {
float percent(int value) { return 1.0f + static_cast<float>(value) / 100.0f; }
}  // namespace

// Whoever has eaten well looks it.
float enemyCtrl::sizeToday() {
    constexpr float wellFed = 1.15f;
    return GameCtrl::diff() > 1 || GameCtrl::HasSpecialEffect(badDays::bigBreakfast) ? wellFed : 1.0f;
}

void enemyCtrl::sufferToday() {
    const float usualSpeed = moveSpeed;
    maxHp *= percent(GameCtrl::GetSpecialEffect(badDays::bigBreakfast));
    if (!isCommon()) {
        maxHp *= percent(GameCtrl::feelSpecialEffect(badDays::promotionDay));
        Atk *= percent(GameCtrl::GetSpecialEffect(badDays::promotionDay, true));
    }
    if (GameCtrl::diff() > 1) {
        maxHp *= percent(Config::LevelDiffValue[3]);
        Atk *= percent(Config::LevelDiffValue[3]);
    }
    if (GameCtrl::diff() >= 0) moveSpeed *= percent(Config::LevelDiffValue[0]);
    moveSpeed *= percent(GameCtrl::GetSpecialEffect(badDays::inAHurry));
    haste = usualSpeed > 0.0f ? moveSpeed / usualSpeed : 1.0f;
    if (m_EnemyId != enemies::jar)  // which is to break when somebody bumps into it
        specialShieldCount = GameCtrl::GetSpecialEffect(badDays::bubbleWrap);
    dressForToday();
}

void enemyCtrl::dressForToday() {
    if (specialShieldCount > 0) hang(bubble, AssetMng::LoadUIAsset("bubble"), 0.0f, girth());
    if (!isCommon() && GameCtrl::HasSpecialEffect(badDays::promotionDay))
        hang(topHat, AssetMng::LoadUIAsset("topHat"), getTopPos().y - getCenterPos().y, girth());
}

// One more hit that does nothing to it.
void enemyCtrl::popBubble() {
    fire(events::badDayFelt, badDays::bubbleWrap);
    Moments::current().hit(getCenterPos(), 0, false);
    if (--specialShieldCount <= 0) detach(bubble);
}
