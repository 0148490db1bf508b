// Numbers and words that rise from whoever is hit.
#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/animation/Tween.h"
#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

namespace {
constexpr float labelSeconds = 0.6f;
constexpr float labelWay = 0.5f, labelHop = 0.4f;
constexpr float newsSeconds = 0.95f, newsWay = 1.1f;
// With more of them in sight, or one so near, what is dealt to the crowd stays unsaid.
constexpr int mostLabels = 12;
constexpr float labelRoom = 0.9f;
constexpr int preparedLabels = 96;  // those of great hits and of ten towers are never left out
constexpr Color healing{0.0f, 1.0f, 0.0f};
// Small hits have small numbers.
struct HitLook {
    float most;  // times the stage's common health
    Color color;
    float size;
};
constexpr HitLook hitLooks[] = {{1.5f, {1.0f, 1.0f, 1.0f}, 0.85f},
                                {5.0f, {1.0f, 0.78f, 0.0f}, 1.0f},
                                {std::numeric_limits<float>::infinity(), {1.0f, 0.57f, 0.07f}, 1.15f}};

// Looked up once, since hits come by the hundred.
struct Parts {
    const Template* number = Assets::get<Template>("prefabs/parts/Damage");
    const Template* greatNumber = Assets::get<Template>("prefabs/parts/GreatDamage");
    const Template* ownLoss = Assets::get<Template>("prefabs/parts/OwnLoss");
    const Template* ownGain = Assets::get<Template>("prefabs/parts/OwnGain");
    const Template* news = Assets::get<Template>("prefabs/parts/BattleNews");
};
const Parts& parts() {
    static const Parts all;
    return all;
}

bool hasRoomForLabel(const Object& canvas, Vec2 position) {
    const std::vector<Object*>& shown = canvas.children();
    return static_cast<int>(shown.size()) < mostLabels &&
           std::ranges::none_of(
               shown,
               [position](const Object* label) { return distance(label->position(), position) < labelRoom; });
}

// A great number takes the place of small ones. Beside another great one it stays unsaid: the burst tells it.
bool makeRoomForGreatOne(const Object& canvas, Vec2 position) {
    constexpr Vec2 room{1.5f, 0.6f};
    const std::string& great = parts().greatNumber->name();
    const std::vector<Object*>& shown = canvas.children();
    const auto isCovered = [position](const Object* label) {
        const Vec2 apart = label->position() - position;
        return std::abs(apart.x) < room.x && std::abs(apart.y) < room.y;
    };
    if (std::ranges::any_of(shown,
                            [&](const Object* label) { return isCovered(label) && label->name() == great; }))
        return false;
    for (std::size_t i = shown.size(); i-- > 0;) {
        if (isCovered(shown[i]) && shown[i]->name() == parts().number->name())
            PoolMng::Instance().Despawn(*shown[i]);
    }
    return true;
}

// Damage hops away from the hero, so that a crowd's numbers spread.
Vec2 awayFromHero(Vec2 position) {
    const LivingObject* from = playerCtrl::Instance;
    if (!from) from = BaseGameCtrl::m_DragonCtrl;
    return from ? (position - from->getCenterPos()).normalised() : Vec2{};
}

enum class Motion { Hops, HopsLeft, HopsRight, Rises, Lingers };

Vec2 wayOf(Motion hop, Vec2 position) {
    constexpr float aside = 1.2f;
    if (hop == Motion::Hops) return awayFromHero(position);
    return {hop == Motion::HopsLeft ? -aside : aside, 0.0f};
}

void showText(Object& canvas, const Template* part, const std::string& words, Vec2 position,
              const Color* color, Motion motion, float size = 1.0f) {
    Object* const made = PoolMng::Instance().Spawn(part, canvas.toLocal(position), 0.0f, &canvas);
    Text* const label = made ? made->find<Text>() : nullptr;
    if (!label) return;
    label->setText(words);
    if (color) label->setColor(*color);
    made->setScale(size);
    const auto rest = [label] { PoolMng::Instance().Despawn(label->object()); };
    if (motion == Motion::Lingers) {
        tween(*label).moveTo(position + Vec2{0.0f, newsWay}, newsSeconds).ease(Ease::Out).then(rest);
    } else if (motion == Motion::Rises) {
        tween(*label).moveTo(position + Vec2{0.0f, labelWay}, labelSeconds).then(rest);
    } else {
        tween(*label)
            .jumpTo(position + wayOf(motion, position) * labelWay, labelHop, labelSeconds)
            .then(rest);
    }
}
}  // namespace

void BaseGameCtrl::prepareLabels() {
    PoolMng& pool = PoolMng::Instance();
    for (const Template* const part : {parts().number, parts().greatNumber, parts().ownLoss})
        pool.Preload(part, preparedLabels);
}

void BaseGameCtrl::ShowHitLabel(float damage, Vec2 position, bool isCrit, bool isOurs) {
    if (!viewRect().contains(position)) return;
    const bool isLoss = damage < 0.0f;
    if (!isCrit && !(isOurs && isLoss) && !hasRoomForLabel(*labelCanvas, position)) return;
    const int size = cutToZero(std::abs(damage));
    if (!isLoss)
        return showText(*labelCanvas, isOurs ? parts().ownGain : parts().number, "+" + Util::FormatNum(size),
                        position, &healing, Motion::Rises);
    const std::string text = "-" + Util::FormatNum(size);
    if (isCrit && !makeRoomForGreatOne(*labelCanvas, position)) return;
    if (isCrit) return showText(*labelCanvas, parts().greatNumber, text, position, nullptr, Motion::Hops);
    const float times = static_cast<float>(size) / static_cast<float>(baseHp());
    const HitLook& look =
        *std::ranges::find_if(hitLooks, [times](const HitLook& one) { return times <= one.most; });
    if (!isOurs)
        return showText(*labelCanvas, parts().number, text, position, &look.color, Motion::Hops, look.size);
    // It comes blow by blow from the same place, so it goes to both sides in turn.
    isLossOnLeft = !isLossOnLeft;
    showText(*labelCanvas, parts().ownLoss, text, position, &look.color,
             isLossOnLeft ? Motion::HopsLeft : Motion::HopsRight, look.size);
}

void BaseGameCtrl::ShowLabel(const std::string& text, Vec2 position, const Color& color) {
    showText(*labelCanvas, parts().number, text, position, &color, Motion::Rises);
}

// At the edge of the view when it is about somebody beyond.
void BaseGameCtrl::ShowNews(const std::string& text, Vec2 position) {
    constexpr float halfALine = 2.2f;
    const Vec2 seen = Util::ViewRect(halfALine).clamp(position);
    showText(*labelCanvas, parts().news, text, seen, nullptr, Motion::Lingers);
}
