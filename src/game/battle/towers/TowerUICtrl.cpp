/*
 * Places, shows and fills the signs over one tower; it remembers no state of the tower, so its
 * owner has to call again after each change.
 */
#include "game/battle/towers/TowerUICtrl.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

COMPONENT(TowerUICtrl);

namespace {
constexpr float barHeight = 1.5f, markHeight = 1.7f;  // over the tower's top

// A comparison with NaN is false, so even a share of 0/0 gives an empty bar.
void fillTo(Image& bar, float share) { bar.setFillAmount(share > 0.0f ? std::min(share, 1.0f) : 0.0f); }
}  // namespace

void TowerUICtrl::standOver(Vec2 foot, float height) {
    const Vec2 bars = foot + Vec2{0.0f, height + barHeight};
    // Both stand in the same spot, since SetState shows only one of them at a time.
    objs[Standing]->setPosition(bars);
    objs[Repaired]->setPosition(bars);
    objs[Better]->setPosition(foot + Vec2{0.0f, height + markHeight});
}

void TowerUICtrl::SetState(bool isRepairing, bool canUpgrade) {
    objs[Standing]->setActive(!isRepairing);
    objs[Repaired]->setActive(isRepairing);
    objs[Better]->setActive(canUpgrade && !isRepairing);
}

// Counting starts at 0 inside but at 1 on screen.
void TowerUICtrl::SetIndex(int index) { indexText->setText(std::to_string(index + 1)); }

void TowerUICtrl::SetLevel(int level) {
    const std::string text = std::to_string(level);
    // Level 9 is drawn at size 18, level 10 at 14.
    lvText->setSize(text.size() < 2 ? 18.0f : 14.0f);
    lvText->setText(text);
}

void TowerUICtrl::hideLevel() { lvText->object().parent()->setActive(false); }

void TowerUICtrl::RefreshHp(float rate) { fillTo(*hpBar, rate); }
void TowerUICtrl::RefreshRepair(float rate) { fillTo(*fixingBar, rate); }
void TowerUICtrl::RefreshCd(float rate) { fillTo(*actionBar, rate); }
