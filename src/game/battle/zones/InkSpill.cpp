#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Random.h"
#include "engine/object/Object.h"
#include "engine/render/Sprite.h"

// What a bottle has left is never seen twice: one of some spills, turned and mirrored. All of them hurt
// alike. However many lie upon each other, one sees the ground through them.
class InkSpill : public Component {
public:
    FIELDS(spill)

private:
    void onEnabled() override;
    std::ptrdiff_t others() const;

    std::array<Object*, 3> spill{};
};
COMPONENT(InkSpill);

// Its place tells which, since the battle's own luck is for what counts.
void InkSpill::onEnabled() {
    constexpr float perUnit = 100.0f, smallest = 0.82f, tilt = 9.0f;
    const Vec2 place = position() * perUnit;
    Random luck(static_cast<std::uint64_t>(std::llround(place.x) * 7919 + std::llround(place.y)));
    const int shown = luck.below(static_cast<int>(spill.size()));
    const float size = luck.between(smallest, 1.0f);
    for (int i = 0; i < static_cast<int>(spill.size()); ++i) spill[i]->setActive(i == shown);
    spill[shown]->setScale({luck.below(2) == 0 ? size : -size, luck.below(2) == 0 ? size : -size});
    spill[shown]->setRotation(luck.between(-tilt, tilt));
    constexpr float thickest = 0.55f;
    if (Sprite* const ink = spill[shown]->find<Sprite>())
        ink->setAlpha(thickest / static_cast<float>(1 + others()));
}

// That lie under it.
std::ptrdiff_t InkSpill::others() const {
    constexpr float width = 1.7f;
    const Object& puddle = *object().parent()->parent();
    if (!puddle.parent()) return 0;
    return std::ranges::count_if(puddle.parent()->children(), [&puddle](const Object* other) {
        return other != &puddle && other->isActive() && other->nameId() == puddle.nameId() &&
               distance(other->position(), puddle.position()) < width;
    });
}
