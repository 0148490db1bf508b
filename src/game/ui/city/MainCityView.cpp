/*
 * Lets icons fly from the middle of the screen to the top bar when itemFlies reports a gain. fly()
 * reads the item and the count and picks the icon to fly to, and flyOne() makes one piece that
 * removes itself on landing. A timer of its own, not the pieces, then fires itemChanged.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/Random.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/ui/Image.h"
#include "game/core/names/events/items.h"
#include "game/core/names/items.h"
#include "game/rules/GameMng.h"

// What the player gains flies into the top bar, which counts it once the last piece has landed.
class MainCityView : public Component {
public:
    FIELDS(coinTF, daimTF, PowerTF)

private:
    void onStarted() override;
    void fly(const std::string& gain);
    void flyOne(const Image& target);

    Image* coinTF = nullptr;  // the icons in the top bar
    Image* daimTF = nullptr;
    Image* PowerTF = nullptr;
    Random chance;
};
COMPONENT(MainCityView);

namespace {
constexpr int mostPieces = 10;
constexpr int goldPerPiece = 5;
constexpr Vec2 gainedAt{0.0f, 200.0f};
constexpr float pieceSize = 62.0f;
// The timer in fly() adds these up to 1.5 seconds. If the flight gets longer without them, the bar
// counts before the last piece is there.
constexpr float longestScattering = 1.0f, landingSeconds = 0.5f;
}  // namespace

void MainCityView::onStarted() {
    listen(events::itemFlies, [this](const std::string& gain) { fly(gain); });
}

// Expects "item|count". A text without both parts, or an item with no icon here, ends without any
// flight or itemChanged.
void MainCityView::fly(const std::string& gain) {
    const std::vector<std::string_view> parts = split(gain, '|');
    if (parts.size() < 2) return;
    const int item = parseInt(parts[0]).value_or(0), count = parseInt(parts[1]).value_or(0);
    const Image* const target = item == items::gold       ? coinTF
                                : item == items::diamonds ? daimTF
                                : item == items::stamina  ? PowerTF
                                                          : nullptr;
    if (!target) return;
    // 23 gold give 4 pieces, 3 gold still give 1, and 500 stop at 10; 7 diamonds give 7.
    const int pieces = std::clamp(item == items::gold ? count / goldPerPiece : count, 1, mostPieces);
    for (int i = 0; i < pieces; ++i) flyOne(*target);
    // Also if a panel that opens meanwhile has swept them away.
    after(longestScattering + landingSeconds, [item] { fire(events::itemChanged, item); });
}

void MainCityView::flyOne(const Image& target) {
    Image& piece = Object::create("gain", GameMng::GetTopCanvas()).add<Image>();
    piece.setPicture(target.picture());
    piece.setCatchesTouches(false);
    piece.rect().setSize({pieceSize, pieceSize});
    Object& object = piece.object();
    object.setLocalPosition(gainedAt);
    object.setScale(0.0f);
    const Vec2 scattered{static_cast<float>(chance.between(-100, 100)),
                         static_cast<float>(chance.between(100, 300))};
    // Each piece takes its own time to scatter, so they do not land all at once. The target's
    // centre is read now, not when the piece sets off for it.
    tween(object)
        .moveLocalTo(scattered, longestScattering * (0.5f + 0.5f * chance.share()))
        .with()
        .scaleTo(1.0f, 0.4f)
        .moveTo(target.rect().centre(), landingSeconds)
        .ease(Ease::In)
        .then([&object] { destroy(&object); });
}
