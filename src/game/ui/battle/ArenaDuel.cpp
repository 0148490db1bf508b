/*
 * Keeps two health bars in step with the dragons of a duel and lets a tap on a face bring the
 * camera to its dragon. The bars are read anew ten times a second instead of being told of hits,
 * so a fight or dragon that isn't there just leaves them as they were.
 */
#include <algorithm>
#include <array>

#include "engine/animation/Tween.h"
#include "engine/render/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/net/ServerMng.h"

// What both sides of a debate have left of their dragons, and the way to look at them.
class ArenaDuel : public Component {
public:
    FIELDS(health, who, faces)

private:
    void onStarted() override;
    void redraw();
    void lookAt(bool inTeam1);

    std::array<Slider*, 2> health{};  // ours and theirs, and so on
    std::array<Text*, 2> who{};
    std::array<Button*, 2> faces{};
};
COMPONENT(ArenaDuel);

namespace {
constexpr float glideSeconds = 0.4f;
}

void ArenaDuel::onStarted() {
    who[0]->setText(ServerMng::GetNickName());
    who[1]->setText(ServerMng::nameOf(PvpSceneCtrl::enemyUserInfo));
    faces[0]->onClick([this] { lookAt(true); });
    faces[1]->onClick([this] { lookAt(false); });
    every(0.1f, [this] { redraw(); });
}

void ArenaDuel::redraw() {
    const PvpSceneCtrl* const fight = PvpSceneCtrl::Instance;
    for (std::size_t side = 0; fight && side < health.size(); ++side) {
        const DragonCtrl* const dragon = fight->GetDragonCtrl(side == 0);
        // 30 of 120 fills a quarter; the limits keep a dead dragon at 0 and avoid dividing by a
        // maximum of 0.
        if (dragon) health[side]->setValue(std::max(dragon->curHp, 0.0f) / std::max(dragon->maxHp, 1.0f));
    }
}

void ArenaDuel::lookAt(bool inTeam1) {
    const PvpSceneCtrl* const fight = PvpSceneCtrl::Instance;
    Camera* const camera = Camera::main();
    // Once the fight is ending the camera is left alone.
    const DragonCtrl* const dragon = fight && !fight->isEnding() ? fight->GetDragonCtrl(inTeam1) : nullptr;
    if (!camera || !dragon) return;
    // An earlier glide would go on pulling the camera to the other side.
    killTweens(camera->object());
    tween(*camera).moveTo(camera->withinBounds(dragon->position()), glideSeconds).ease(Ease::Out);
}
