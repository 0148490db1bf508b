#include <algorithm>

#include "engine/render/Sprite.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/Skill18ZoneCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float inhaling = 0.7f;  // seconds before a breath in which its place is seen
constexpr float faint = 0.6f;
}  // namespace

// Hot air to where the hero looks. As long as he speaks it turns with him. Where it will go is seen on the
// ground before, so that he can turn to somebody in time.
class skill18 final : public SkillBase {
public:
    void act() override;

private:
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    void onDestroyed() override;
    void showAim() const;
    void SetDir(Vec2 way) const;
    void RecyleFlame();

    LifeRef<Object> flame;
    LifeRef<Object> aim;          // none in the arena, where nobody steers
    float m_ShootingTime = 0.0f;  // seconds for which it still turns
};
COMPONENT(skill18);

void skill18::onStarted() {
    if (PoolMng::battle.is(Fight::Debate)) return;
    const Vec2 centre = object().toLocal(hero->getCenterPos());
    aim = PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("breathAhead"), centre, 0.0f, &object());
    showAim();
}

void skill18::onDestroyed() {
    destroy(flame);
    destroy(aim);
}

void skill18::showAim() const {
    if (!aim) return;
    aim->setScale(size());
    aim->setRotation(degrees(std::atan2(hero->m_Direction.y, hero->m_Direction.x)));
    const float nearness = std::clamp(1.0f - cd / inhaling, 0.0f, 1.0f);
    aim->findInChildren<Sprite>()->setAlpha(faint * nearness);
}

void skill18::act() {
    RecyleFlame();
    m_ShootingTime = lastingSeconds();
    auto* const cone = SpawnSkill<Skill18ZoneCtrl>(table->MainPrefab, object().toLocal(hero->getCenterPos()),
                                                   0.0f, size(), &object());
    if (!cone) return;
    cone->init(hero->InTeam1(), hit(), *table);
    flame = &cone->object();
    SetDir(facing());
}

void skill18::onPhysicsStep(float seconds) {
    SkillBase::onPhysicsStep(seconds);
    showAim();
    if (!BaseGameCtrl::isPlaying() || m_ShootingTime <= 0.0f) return;
    m_ShootingTime -= seconds;
    if (!PoolMng::battle.is(Fight::Debate)) SetDir(hero->m_Direction);
}

void skill18::SetDir(Vec2 way) const {
    if (flame) flame->setRotation(degrees(std::atan2(way.y, way.x)));
}

void skill18::RecyleFlame() {
    if (flame) PoolMng::Instance().Despawn(*flame);
}
