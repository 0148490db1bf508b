/*
 * Keeps the health sliders of both dragons current during a debate and lets the player turn the
 * camera to either side. onStarted writes the names, binds the buttons and starts a redraw ten
 * times a second, which reads the dragons from the scene and shows a way button only while its
 * side is out of view. hint builds on that state: it explains the rule once, then points at the
 * button to the other side.
 */
#include <algorithm>
#include <array>

#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/arena/PvpCameraCtrl.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/arena.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/ServerMng.h"

// What both sides of a debate have left of their dragons, and the way to look at them.
class ArenaDuel : public Component {
public:
    FIELDS(health, who, faces, ways)

private:
    void onStarted() override;
    void redraw();
    void hint();

    std::array<Slider*, 2> health{};  // ours and theirs, and so on
    std::array<Text*, 2> who{};
    std::array<Button*, 2> faces{};
    std::array<Button*, 2> ways{};  // to the side that is out of view
};
COMPONENT(ArenaDuel);

namespace {
constexpr std::string_view hintSeen = "debateHint";

void lookAt(bool inTeam1) {
    if (PvpCameraCtrl* const view = PvpCameraCtrl::Instance) view->lookAt(inTeam1);
}
}  // namespace

void ArenaDuel::onStarted() {
    who[0]->setText(ServerMng::GetNickName());
    who[1]->setText(ServerMng::nameOf(PvpSceneCtrl::enemyUserInfo));
    for (Button* ours : {faces[0], ways[0]}) ours->onClick([] { lookAt(true); });
    for (Button* theirs : {faces[1], ways[1]}) theirs->onClick([] { lookAt(false); });
    redraw();
    every(0.1f, [this] { redraw(); });
    after(PvpCameraCtrl::untilIntroduced, [this] { hint(); });
}

void ArenaDuel::redraw() {
    const PvpSceneCtrl* const fight = PvpSceneCtrl::Instance;
    // Side 0 is the player's own, and without a scene the loop ends before its first step.
    for (std::size_t side = 0; fight && side < health.size(); ++side) {
        const DragonCtrl* const dragon = fight->GetDragonCtrl(side == 0);
        // A dragon at -5 of 200 shows 0 instead of a negative share, and a full health of 0 is
        // divided by 1.
        if (dragon) health[side]->setValue(std::max(dragon->curHp, 0.0f) / std::max(dragon->maxHp, 1.0f));
        const PvpCameraCtrl* const view = PvpCameraCtrl::Instance;
        ways[side]->object().setActive(view && !view->sees(side == 0) && !fight->isEnding());
    }
}

// In the first debate.
void ArenaDuel::hint() {
    KeyValueStore& store = KeyValueStore::instance();
    // It is marked as seen only when it is really shown. If the button is hidden at this moment, a
    // later debate tries again.
    if (store.number(hintSeen) > 0 || !ways[1]->object().isActive()) return;
    store.set(hintSeen, 1);
    constexpr float seconds = 5.0f, untilGone = 1.0f;
    PanelMng::ShowHint(LocalLanguage::GetTips(tips::debateRule), seconds);
    after(seconds + untilGone, [this] { PanelMng::ShowHand(ways[1]->rect()); });  // else it covers the words
}
