/*
 * Switches the battle between fixed speeds and stores the choice as an index into a list. Stages
 * and nights have lists and keys of their own, and speeds() picks the pair for the current battle.
 * At the start the stored index is checked and applied by use(); a click moves to the next index,
 * stores it for both lists and applies it the same way.
 */
#include <algorithm>
#include <array>
#include <span>

#include "engine/object/World.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/stages.h"
#include "game/player/SettingMng.h"
#include "game/rules/parts/RecvLockState.h"

// How fast the battle runs. The device remembers it.
class SpeedButton : public Component {
public:
    FIELDS(imgSpeedUp, speedText, speedLock)

private:
    void onStarted() override;
    void BtnSpeedUpClick();
    void use();

    Image* imgSpeedUp = nullptr;
    Text* speedText = nullptr;
    RecvLockState* speedLock = nullptr;
    std::size_t speedIndex = 0;
};
COMPONENT(SpeedButton);

namespace {
constexpr std::array SpeedScale{1.0f, 2.0f};
constexpr std::array SpeedScaleTM{1.0f, 1.5f, 2.0f, 2.5f, 3.0f};
struct Speeds {
    std::string_view key;  // of the one that the player uses
    std::span<const float> all;
};
constexpr Speeds ofStages{"speed_nor", SpeedScale}, ofNights{"speed_tm", SpeedScaleTM};
constexpr int stageForSpeed = 10;

bool mayChangeSpeed() { return SettingMng::Get(settings::highestStage) >= stageForSpeed; }

const Speeds& speeds() { return PoolMng::battle.is(Fight::Night) ? ofNights : ofStages; }

// Somebody new could not slow down again.
std::size_t rememberedIndex() {
    const int stored = mayChangeSpeed() ? KeyValueStore::instance().number(speeds().key) : 0;
    // An index outside the list, perhaps stored when the list was longer, falls back to the first
    // speed.
    return stored >= 0 && stored < static_cast<int>(speeds().all.size()) ? stored : 0;
}

// For all battles: those without this speed come as near as they can.
void remember(float speed) {
    for (const Speeds& some : {ofStages, ofNights}) {
        // Finds the last speed that is not above the wanted one. For 1.5 the stages get index 0
        // (1.0) and the nights index 1; for 3.0 the stages get 1 (2.0). Both lists must ascend and
        // begin with the slowest speed, or the index could become -1.
        const auto faster = std::ranges::upper_bound(some.all, speed);
        KeyValueStore::instance().set(some.key, static_cast<int>(faster - some.all.begin()) - 1);
    }
}
}  // namespace

void SpeedButton::onStarted() {
    find<Button>()->onClick([this] { BtnSpeedUpClick(); });
    speedIndex = rememberedIndex();
    use();
    // Hidden only after use(), so the speed is set here too.
    if (PoolMng::battle.is(Fight::First)) object().setActive(false);
}

void SpeedButton::BtnSpeedUpClick() {
    if (!mayChangeSpeed()) return Util::ShowTip(tips::stageBelow10);
    // After the last speed comes the first again.
    speedIndex = (speedIndex + 1) % speeds().all.size();
    remember(speeds().all[speedIndex]);
    use();
}

void SpeedButton::use() {
    const float speed = speeds().all[speedIndex];
    PoolMng::GetGameCtrl()->mTimesScale = speed;
    World::current().setTimeScale(speed);
    speedText->setText(speedIndex > 0 ? "×" + localNumbers::text(speed) : "");
    imgSpeedUp->setPicture(Assets::get<Picture>(speedIndex > 0 ? "icons/sign-speed" : "icons/sign-play"));
    speedLock->Refresh(mayChangeSpeed());
}
