/*
 * Fades a piece of the interface when something in the battle lies behind it. A look every 0.05
 * seconds turns the piece's bounds into a box in the world, asks whether anybody is inside, and
 * moves the group's alpha a step towards the answer.
 */
#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiRect.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/core/PoolMng.h"

// What lies over the field becomes faint while somebody stands behind it: the hero, Kettle, towers, monsters.
class ShinesThrough : public Component {
private:
    void onCreated() override;
    void look();
    bool coversSomebody() const;

    CanvasGroup* group = nullptr;
};
COMPONENT(ShinesThrough);

void ShinesThrough::onCreated() {
    constexpr float betweenLooks = 0.05f;
    group = &object().findOrAdd<CanvasGroup>();
    every(betweenLooks, [this] { look(); });
}

void ShinesThrough::look() {
    constexpr float faint = 0.4f, step = 0.1f;
    const float wanted = BaseGameCtrl::isPlaying() && coversSomebody() ? faint : 1.0f;
    // At most 0.1 per look: from 1 to 0.4 takes six looks, about 0.3 seconds, so somebody running
    // past causes no flicker.
    group->setAlpha(std::clamp(wanted, group->alpha() - step, group->alpha() + step));
}

bool ShinesThrough::coversSomebody() const {
    const Camera* const camera = Camera::main();
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // Counts as nobody, which lets look() return to full alpha.
    if (!camera || !battle) return false;
    const Rect own = find<UiRect>()->bounds();
    const Rect field{camera->toWorld(own.min), camera->toWorld(own.max)};
    const auto isBehind = [&field](const LivingObject* one) {
        constexpr Vec2 half{0.5f, 0.7f};
        // The box grows by half, so a centre up to 0.5 beside it or 0.7 above it still counts.
        return one && one->object().isActive() &&
               Rect{field.min - half, field.max + half}.contains(one->getCenterPos());
    };
    return isBehind(playerCtrl::Instance) || isBehind(BaseGameCtrl::m_DragonCtrl) ||
           std::ranges::any_of(battle->side().standing(), isBehind) ||
           !Enemies::inBox(field.centre(), field.size(), layers::targets(true)).isEmpty();
}
