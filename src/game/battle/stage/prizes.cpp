/*
 * Throws twelve prizes out of one point and lets them fly to the hero one after the other, while
 * the camera moves there too. throwPrizes spawns them from the pool and starts Prize::fly on each;
 * the number it hands over decides the picture, the direction, the delay and the sound. The time
 * it answers is worked out beforehand from the same constants and doesn't wait for the routines.
 */
#include "game/battle/stage/prizes.h"

#include <array>

#include "engine/animation/Tween.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "engine/template/Template.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/points.h"
#include "game/core/names/sounds/rewards.h"

namespace {
constexpr float jumpHeight = 1.6f, jumpSeconds = 0.5f, flightSeconds = 0.4f, secondsBetween = 0.06f;
// The length of this list is also the number of prizes, and sets the angles and the total time.
constexpr std::array shown{items::gold,       items::patternBox, items::gold,       items::experience,
                           items::gold,       items::gold,       items::patternBox, items::gold,
                           items::experience, items::gold,       items::gold,       items::gold};

// The dragon stands in when the hero is missing or inactive, and the origin when he is missing,
// too.
Vec2 whoGetsThem() {
    const playerCtrl* const hero = playerCtrl::Instance;
    if (hero && hero->object().isActive()) return hero->getCenterPos();
    return BaseGameCtrl::m_DragonCtrl ? BaseGameCtrl::m_DragonCtrl->getCenterPos() : Vec2{};
}
}  // namespace

class Prize : public Component {
public:
    FIELDS(icon)
    Routine fly(int number, Vec2 from);

private:
    Sprite* icon = nullptr;
};
COMPONENT(Prize);

Routine Prize::fly(int number, Vec2 from) {
    icon->setPicture(AssetMng::LoadItemIcon(shown[static_cast<std::size_t>(number)]));
    // Twelve prizes lie 30 degrees apart, odd ones farther out: number 3 lands at 90 degrees, 1.9
    // away.
    const float around = 360.0f / static_cast<float>(shown.size()) * static_cast<float>(number);
    const float away = number % 2 ? 1.9f : 1.2f;
    tween(*this).jumpTo(from + direction(around) * away, jumpHeight, jumpSeconds);
    co_await waitSeconds(jumpSeconds + secondsBetween * static_cast<float>(number));
    // The goal is read at take-off, so a hero who walks on during the 0.4 seconds isn't followed.
    tween(*this).moveTo(whoGetsThem(), flightSeconds).ease(Ease::In);
    co_await waitSeconds(flightSeconds);
    SoundManager::Instance().PlaySound(std::string(sounds::combo) + std::to_string(number + 1));
    PoolMng::Instance().Despawn(object());
}

float throwPrizes(Vec2 from) {
    // 0.5 + 12 * 0.06 + 0.4 = 1.62 seconds; the last prize, number 11, arrives at 1.56, just
    // before that.
    constexpr float seconds = jumpSeconds + secondsBetween * static_cast<float>(shown.size()) + flightSeconds;
    for (int number = 0; number < static_cast<int>(shown.size()); ++number) {
        Object* const made =
            PoolMng::Instance().Spawn(AssetMng::LoadPrefab("Prize"), from, 0.0f, PoolMng::battle.bullets);
        if (Prize* const prize = made ? made->find<Prize>() : nullptr) prize->start(prize->fly(number, from));
    }
    if (Camera* const camera = Camera::main())
        tween(*camera).wait(jumpSeconds).moveTo(whoGetsThem(), seconds - jumpSeconds).ease(Ease::InOut);
    return seconds;
}
