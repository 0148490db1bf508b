#include "engine/animation/Tween.h"
#include "engine/ui/Button.h"
#include "game/configdb/PlayerValue.h"
#include "game/core/names/events/city.h"

// All doors on both sides of the map. They slide out of its way, and come back when a guide leads to one.
class MapDoors : public Component {
public:
    FIELDS(left, right, btnFold)

private:
    void onCreated() override;
    void onStarted() override;
    void fold(bool isFolding, float seconds);

    static inline PlayerValue<bool> isFolded;  // also when the page comes back

    Object* left = nullptr;
    Object* right = nullptr;
    Button* btnFold = nullptr;
};
COMPONENT(MapDoors);

namespace {
constexpr float slide = 150.0f, slideSeconds = 0.3f;
}  // namespace

void MapDoors::onCreated() {
    btnFold->onClick([this] { fold(!isFolded, slideSeconds); });
    listen(events::doorsUnfold, [this] { fold(false, 0.0f); });
}

void MapDoors::onStarted() {
    fold(isFolded, 0.0f);
    const auto show = [this] { btnFold->object().setActive(left->findInChildren<Button>() != nullptr); };
    after(0.0f, show);  // the doors have opened by then
    every(1.0f, show);
}

void MapDoors::fold(bool isFolding, float seconds) {
    isFolded = isFolding;
    if (isFolding) fire(events::shelvesFold);
    const float way = isFolding ? slide : 0.0f;
    tween(*left).moveLocalXTo(-way, seconds).ease(Ease::Out);
    tween(*right).moveLocalXTo(way, seconds).ease(Ease::Out);
    btnFold->object().child("icon")->setScale({isFolding ? -1.0f : 1.0f, 1.0f});
}
