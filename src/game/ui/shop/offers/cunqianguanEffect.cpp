/*
 * Replays a gain that is already in the save, counting from the old amount up to the new one. init
 * has to run first, as it works out the numbers that onStarted draws and fill then raises. Either
 * the end of fill or a tap leads to close, which takes the panel away and then tells the caller.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/sounds/rewards.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/piggyBank.h"

// After a battle: what it has put into the piggy bank drops in, piece by piece.
class cunqianguanEffect : public Component {
public:
    FIELDS(pigSprite, bar, amount, fullFlag, btnBack)
    void init(int added, OwnedCall<> closeCB);

private:
    void onStarted() override;
    Routine fill();
    void show(int diamonds);
    void close();

    Image* pigSprite = nullptr;
    Slider* bar = nullptr;
    Text* amount = nullptr;
    Object* fullFlag = nullptr;
    Button* btnBack = nullptr;  // the whole screen, for those who have seen it

    // A maxCount of at least 1 lets show divide even when there is no current bank.
    int addCount = 0, initCount = 0, maxCount = 1;
    OwnedCall<> closed;
};
COMPONENT(cunqianguanEffect);
PANEL(panels::piggyBankFills, &cunqianguanEffect::init);

namespace {
constexpr int drops = 10;
constexpr float secondsBetweenDrops = 0.08f;
constexpr float secondsToRead = 0.8f;
constexpr float squeezed = 1.08f;
}  // namespace

// They are counted already.
void cunqianguanEffect::init(int added, OwnedCall<> closeCB) {
    addCount = added;
    // The save includes this battle's share, so it is taken off again: 250 saved with 30 added
    // starts at 220.
    initCount = SettingMng::Get(settings::piggyBank) - added;
    if (const IapTable* const bank = GameMng::currentPiggyBank()) {
        maxCount = std::max(piggyBank::sizeOf(*bank), 1);
        pigSprite->setPicture(Assets::get<Picture>(piggyBank::pictureOf(*bank)));
    }
    closed = std::move(closeCB);
}

void cunqianguanEffect::onStarted() {
    btnBack->onClick([this] { close(); });
    fullFlag->setActive(false);
    show(initCount);
    start(fill());
}

Routine cunqianguanEffect::fill() {
    for (int drop = 1; drop <= drops; ++drop) {
        co_await waitRealSeconds(secondsBetweenDrops);
        // Multiplying before dividing keeps small gains from vanishing. With 25 added the drops
        // show 2, 5, 7 and so on more than at the start, and the tenth shows exactly 25.
        show(initCount + addCount * drop / drops);
        SoundManager::Instance().PlaySound(std::string(sounds::combo) + std::to_string(drop));
        // The shrinking lasts as long as the gap between drops, so the previous one may still be
        // running and would work against the new scale.
        killTweens(pigSprite->object());
        pigSprite->object().setScale(squeezed);
        tween(pigSprite->object()).scaleTo(1.0f, secondsBetweenDrops).inRealTime();
    }
    fullFlag->setActive(initCount + addCount >= maxCount);
    co_await waitRealSeconds(secondsToRead);
    close();
}

void cunqianguanEffect::show(int diamonds) {
    const int shown = std::min(diamonds, maxCount);
    bar->setValue(static_cast<float>(shown) / static_cast<float>(maxCount));
    amount->setText(std::to_string(shown) + "/" + std::to_string(maxCount));
}

void cunqianguanEffect::close() {
    // Stopping fill first keeps it from calling close a second time after a tap.
    stopRoutines();
    btnBack->setInteractable(false);
    GameMng::GoBack(object().name());
    // The callback is taken out of the member before it runs, so coming back here during the call
    // does not find it again.
    std::exchange(closed, {})();
}
