/*
 * Keeps a lock over its parent control until a feature opens, and greys the control meanwhile. A
 * positive unlockIdx makes follow look again as the save changes, 0 hides the lock, and with a
 * negative one it waits for calls of Refresh. follow notes a feature that it meets closed in
 * seenClosed, so that the lock can spring open when the feature opens. The animation then calls
 * unlocked and vanish.
 */
#include "game/rules/parts/RecvLockState.h"

#include <algorithm>
#include <set>

#include "engine/animation/Animator.h"
#include "engine/render/DrawList.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/touch/Pointers.h"
#include "game/configdb/PlayerValue.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"

COMPONENT(RecvLockState);

namespace {
PlayerValue<std::set<int>> seenClosed;  // features

constexpr float betweenLooks = 0.3f;
}  // namespace

bool RecvLockState::isLocked(const Object& control) {
    const RecvLockState* const lock = control.findInChildren<RecvLockState>(true);
    return lock && lock->unlockIdx > 0 && !UnlockFuncMng::checkOpen(lock->unlockIdx);
}

void RecvLockState::onCreated() {
    find<Button>()->onClick([this] {
        if (isLocked(*object().parent())) find<Animator>()->trigger("refuse");
    });
}

void RecvLockState::onStarted() {
    if (unlockIdx > 0) redrawWithSave(*this, &RecvLockState::follow);
    if (unlockIdx == 0) vanish();
}

void RecvLockState::Refresh(bool isEnable) {
    isOpen = isEnable;
    object().setActive(!isOpen);
    object().parent()->find<Pressable>()->setGrey(!isOpen);
}

// What has opened stays open.
void RecvLockState::follow() {
    if (isOpen) return;
    const bool opensNow = UnlockFuncMng::isOpen(unlockIdx);
    if (!opensNow) seenClosed->insert(unlockIdx);
    // Only an open feature gets as far as erase, so a closed one stays noted. At the moment of
    // opening, Refresh(false) still shows the lock, which springOpen needs for its animation.
    const bool isMoment = opensNow && seenClosed->erase(unlockIdx) > 0;
    Refresh(opensNow && !isMoment);
    if (isMoment) start(springOpen());
}

Routine RecvLockState::springOpen() {
    // Set before the wait: otherwise the next follow would find nothing in seenClosed and hide the
    // lock with Refresh(true) before it springs.
    isOpen = true;
    find<Button>()->image().setCatchesTouches(false);
    while (!isInSight()) co_await waitRealSeconds(betweenLooks);
    find<Animator>()->trigger("open");
}

// Also while a guide points somewhere: what it lights up is seen best.
bool RecvLockState::isInSight() const {
    const Object* const guide = PanelMng::GetPanel(panels::guide);
    const std::vector<Object*> met = Pointers::hitsAt(rect().centre());
    const auto first =
        std::ranges::find_if(met, [guide](const Object* one) { return !guide || !one->isBelow(*guide); });
    // When another panel covers the control, the first hit belongs to that panel and the lock
    // waits on. No hit at all counts as out of sight.
    return first != met.end() && (*first)->isBelow(*object().parent());
}

void RecvLockState::unlocked() {
    SoundManager::Instance().PlaySound(sounds::levelUp);
    object().parent()->find<Pressable>()->setGrey(false);
}

void RecvLockState::onDrawBegin(DrawList& list) { list.push().isGrey = false; }
void RecvLockState::onDrawEnd(DrawList& list) { list.pop(); }
