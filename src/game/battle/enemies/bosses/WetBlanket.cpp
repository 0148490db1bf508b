/*
 * Runs a boss with a dash, a cloud for the hero, and a storm that lasts. OnThunderSkill1Cb1 begins
 * the dash, OnThunderSkill1Cb2 stops it, and OnThunderSkill1End calls playAgain. ThunderSkill3End
 * makes him faster, sends him marching again, hangs a cloud over him and starts the thunder
 * routine; fall takes that cloud away.
 */
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/zones/ThunderCloudCtrl.h"
#include "game/core/PoolMng.h"

// Dashes with a bolt in each hand and sends a cloud after the hero. From half his health on there is
// lightning.
class WetBlanket final : public BossSkills {
public:
    OPERATIONS(ThunderSkill3End, OnThunderSkill1Cb1, OnThunderSkill1Cb2, OnThunderSkill1End,
               OnThunderSkill2Cb)

private:
    static constexpr int thunders = 62, dashes = 63, sendsCloud = 64;                 // skills
    static constexpr int cloudOverhead = 229, boltsOnBack = 231, cloudOnHeels = 233;  // effects

    static constexpr float betweenBolts = 2.0f;  // seconds
    static constexpr float dashSeconds = 0.75f;
    static constexpr Vec2 back{0.0f, 1.4f}, overhead{0.0f, 2.8f};

    void OnThunderSkill1Cb1();
    void OnThunderSkill1Cb2() { stopDash(); }
    void OnThunderSkill1End() { playAgain(); }

    void OnThunderSkill2Cb();

    // ---- half beaten ----
    void ThunderSkill3End();
    Routine LoopThunderHit();
    void fall() override;

    // The one over his own head, kept so that fall can give it back to the pool. The one sent
    // after the hero isn't kept.
    LifeRef<Object> cloud;
};
COMPONENT(WetBlanket);

void WetBlanket::OnThunderSkill1Cb1() {
    if (!canAct()) return;
    carry(boltsOnBack, back);
    dashToHero(dashes, dashSeconds);
}

void WetBlanket::OnThunderSkill2Cb() {
    if (!canAct() || !enemy->foe()) return;
    ThunderCloudCtrl* const sent = SpawnSkill<ThunderCloudCtrl>(cloudOnHeels, enemy->foe()->position());
    if (sent) sent->Init(enemy->inTeam1, strikeOf(sendsCloud));
}

void WetBlanket::ThunderSkill3End() {
    if (!canAct()) return;
    // He has to be back in the simulation before march sends him on.
    enemy->SetSimulated(true);
    enemy->hurryBy(0.3f);
    march();
    // Spawned as a child of his object, so overhead is an offset from him and the cloud goes where
    // he goes.
    cloud = PoolMng::Instance().SpawnSkill(cloudOverhead, overhead, 0.0f, &object());
    start(LoopThunderHit());
}

Routine WetBlanket::LoopThunderHit() {
    while (true) {
        // Stands before the wait, so the first thunder comes at once and the next ones two seconds
        // apart. The loop has no end of its own.
        use(thunders);
        co_await waitSeconds(betweenBolts);
    }
}

void WetBlanket::fall() {
    BossSkills::fall();
    // Empty if he falls before ThunderSkill3End has run.
    if (cloud) PoolMng::Instance().Despawn(*cloud);
}
