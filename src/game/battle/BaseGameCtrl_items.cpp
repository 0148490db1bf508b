#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/animation/Tween.h"
#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/DropObject.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/zones/CircleExplode.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/attributes.h"
#include "game/core/names/badDays.h"
#include "game/core/names/events.h"
#include "game/core/names/items.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/dailyErrands.h"

namespace {
constexpr float labelSeconds = 0.6f;
constexpr float labelWay = 0.5f, labelHop = 0.4f;
// With more of them in sight, or one so near, what is dealt to the crowd stays unsaid.
constexpr int mostLabels = 12;
constexpr float labelRoom = 0.9f;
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

constexpr float bombStrength = 5.0f;    // times that health
constexpr float explosionStart = 0.3f;  // its scale

bool isSingular(int item) { return item == items::magnet || item == items::tea || item == items::bomb; }

// Looked up once, since hits come by the hundred.
struct Parts {
    const Template* number = Assets::get<Template>("prefabs/parts/Damage");
    const Template* greatNumber = Assets::get<Template>("prefabs/parts/GreatDamage");
    const Template* ownLoss = Assets::get<Template>("prefabs/parts/OwnLoss");
    const Template* drop = Assets::get<Template>("prefabs/DropObject");
};
const Parts& parts() {
    static const Parts all;
    return all;
}

// Damage hops away from the hero, so that a crowd's numbers spread.
Vec2 awayFromHero(Vec2 position) {
    const LivingObject* from = playerCtrl::Instance;
    if (!from) from = BaseGameCtrl::m_DragonCtrl;
    return from ? (position - from->getCenterPos()).normalised() : Vec2{};
}

enum class Motion { Hops, Rises };

void showText(Object& canvas, const Template* part, const std::string& words, Vec2 position,
              const Color* color, Motion motion, float size = 1.0f) {
    Object* const made = PoolMng::Instance().Spawn(part, canvas.toLocal(position), 0.0f, &canvas);
    Text* const label = made ? made->find<Text>() : nullptr;
    if (!label) return;
    label->setText(words);
    if (color) label->setColor(*color);
    made->setScale(size);
    const auto rest = [label] { PoolMng::Instance().Despawn(label->object()); };
    if (motion == Motion::Rises) {
        tween(*label).moveTo(position + Vec2{0.0f, labelWay}, labelSeconds).then(rest);
    } else {
        tween(*label).jumpTo(position + awayFromHero(position) * labelWay, labelHop, labelSeconds).then(rest);
    }
}
}  // namespace

// What a common monster of this stage has; the errands have grown with the player.
int BaseGameCtrl::baseHp() {
    if (stageHealth > 0) return stageHealth;
    ExcelDB& tables = ExcelDB::Instance();
    if (PoolMng::battle.is(BattleMode::Tower)) {
        const TMStageTable* const row = tables.TMStageTable(stage);
        return stageHealth = row ? row->LevelEnemyHp : 1;
    }
    const int reached = SettingMng::Get(settings::highestStage);
    const StageTable* row = tables.StageTable(stage < GameCtrl::firstErrand ? stage : reached + 1);
    if (!row) row = tables.StageTable(reached);
    return stageHealth = row ? row->LevelEnemyHp : 1;
}

bool BaseGameCtrl::hasRoomForLabel(Vec2 position) const {
    const std::vector<Object*>& shown = labelCanvas->children();
    return static_cast<int>(shown.size()) < mostLabels &&
           std::ranges::none_of(shown, [position](const Object* label) {
               return distance(label->position(), position) < labelRoom;
           });
}

void BaseGameCtrl::ShowHitLabel(float damage, Vec2 position, bool isCrit, bool isOurs) {
    if (!viewRect.contains(position)) return;
    if (!isCrit && !isOurs && !hasRoomForLabel(position)) return;
    const int size = cutToZero(std::abs(damage));
    if (damage > 0.0f) return ShowLabel("+" + Util::FormatNum(size), position, healing);
    const std::string text = "-" + Util::FormatNum(size);
    if (isCrit) return showText(*labelCanvas, parts().greatNumber, text, position, nullptr, Motion::Hops);
    const float times = static_cast<float>(size) / static_cast<float>(baseHp());
    const HitLook& look =
        *std::ranges::find_if(hitLooks, [times](const HitLook& one) { return times <= one.most; });
    const Template* const part = isOurs ? parts().ownLoss : parts().number;
    showText(*labelCanvas, part, text, position, &look.color, Motion::Hops, look.size);
}

void BaseGameCtrl::ShowLabel(const std::string& text, Vec2 position, const Color& color) {
    showText(*labelCanvas, parts().number, text, position, &color, Motion::Rises);
}

void BaseGameCtrl::AddItem(int id, float count) {
    const bool isInk = id == items::ink && count > 0.0f;
    if (isInk) {
        if (playerCtrl::Instance)
            count *= 1.0f + std::max(playerCtrl::Instance->InitAttr[attributes::ink], 0.0f);
        count *= 1.0f - 0.01f * static_cast<float>(GameCtrl::feelSpecialEffect(badDays::leakyInkpot, true));
        StatMng::Record(stats::inkGathered, roundHalfEven(count));
    }
    float& sum = TempItems[id];
    sum = std::max(sum + count, 0.0f);
    if (isInk) OwnCrystal(GetItem(id));
    if (id == DailyErrand::treasureOf(stage)) fire(events::battleGoldChanged, GetItem(id));
}

int BaseGameCtrl::GetItem(int id) const {
    const float* const count = TempItems.find(id);
    return count ? roundDown(*count) : 0;
}

void BaseGameCtrl::DropItem(int itemId, Vec2 position, int itemCount, DropWay way) {
    if (isSingular(itemId)) {
        int& lying = specialDropItemDic[itemId];
        if (lying > 0) return DropItem(items::secondWind, position, itemCount, way);
        lying = 1;
    }
    Object* const made = PoolMng::Instance().Spawn(parts().drop, position, 0.0f, drops);
    if (DropObject* const drop = made ? made->find<DropObject>() : nullptr)
        drop->Drop(position, itemId, itemCount, way);
}

void BaseGameCtrl::PickSpecialItem(int itemId) {
    if (isSingular(itemId)) specialDropItemDic[itemId] = 0;
}

Physics::Colliders& BaseGameCtrl::GetViewAllEnemies(float radius, bool inTeam1) {
    const playerCtrl* const hero = GetPlayerCtrl(inTeam1);
    const Vec2 centre = hero ? hero->getCenterPos() : Vec2{};
    const Vec2 size = fieldOf(inTeam1).size() + Vec2{radius, radius};
    Physics::current().overlapBox(centre, size, layers::targets(inTeam1), inView);
    return inView;
}

void BaseGameCtrl::BombAllEnemies(float radius, bool inTeam1) {
    std::vector<LifeRef<enemyCtrl>> struck;  // a death may ask again who is in view
    for (const Collider* collider : GetViewAllEnemies(radius, inTeam1)) {
        if (enemyCtrl* const enemy = collider->findOwner<enemyCtrl>()) struck.push_back(enemy);
    }
    for (enemyCtrl* enemy : struck) {
        if (!enemy || enemy->curHp <= 0.0f) continue;
        enemy->addHp(-bombStrength * static_cast<float>(baseHp()));
        enemy->AttackShake();
    }
}

void BaseGameCtrl::DelayExplore(bool inTeam1, float radius, float seconds, Vec2 position, float toScale,
                                float explodeTime, float damage, const Template& explosion,
                                int damageSource) {
    after(seconds, [=, this, &explosion] {
        Object* const made =
            isPlaying ? PoolMng::Instance().Spawn(&explosion, position, 0.0f, bullets) : nullptr;
        CircleExplode* const zone = made ? made->find<CircleExplode>() : nullptr;
        if (!zone) return;
        made->setScale(explosionStart);
        zone->init(inTeam1, radius, explodeTime, toScale, damage, damageSource);
    });
}

int BaseGameCtrl::orbExperience(int itemId) {
    const ItemTable* const orb = ExcelDB::Instance().ItemTable(itemId);
    const std::string_view inside = orb ? std::string_view(orb->Items) : "";  // "item|experience"
    const std::size_t bar = inside.find('|');
    return bar == inside.npos ? 0 : parseInt(inside.substr(bar + 1)).value_or(0);
}
