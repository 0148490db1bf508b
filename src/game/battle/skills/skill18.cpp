#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/Skill18ZoneCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

// Hot air to where the hero looks. As long as he speaks it turns with him.
class skill18 final : public SkillBase {
public:
    void act() override;

private:
    void onPhysicsStep(float seconds) override;
    void onDestroyed() override { destroy(flame); }
    void SetDir(Vec2 way) const;
    void RecyleFlame();

    LifeRef<Object> flame;
    float m_ShootingTime = 0.0f;  // seconds for which it still turns
};
COMPONENT(skill18);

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
