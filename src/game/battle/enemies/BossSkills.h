#pragma once
#include "game/battle/Strike.h"
#include "game/battle/enemies/enemyCtrl.h"

struct EnemySkillTable;

// What a boss does at the marks of his clips. Each such boss has an heir of his own in `bosses/`, beside his
// enemyCtrl: his line in assets/Juese/families.xml names it. skills/acts.cpp says which clip a skill plays.
class BossSkills : public Component {
public:
    struct Act {
        EnemyAnimatorState clip = EnemyAnimatorState::Run;
        int times = 1;       // how often he plays it
        float line = 0.0f;   // half the width of the line that warns of a dash,
        float reach = 0.0f;  // and its length
    };
    void perform(const Act& act);
    virtual bool isReadyFor(int /*skill*/) const { return true; }
    virtual void fall();  // nothing of what he was about to do comes

protected:
    // ---- for the marks ----
    bool canAct() const { return enemy && !enemy->IsDead; }  // to be asked first by each
    Strike strikeOf(int skill) const;
    void use(int skill) const;                  // what bursts.cpp or rays.cpp has for it
    void dashToHero(int skill, float seconds);  // as far as that reaches
    void dashWithTrail(int skill, float seconds, int effect, float width);
    void stopDash();
    // The same clip, as long as there are times left and somebody to fight; else he marches on.
    void playAgain();
    void march() { enemy->SetAnimatorState(EnemyAnimatorState::Run); }

    // ---- what he leaves ----
    static constexpr int bossExplosion = 211;  // effect
    void explode(Vec2 place, float radius, float seconds, int skill, int effect = bossExplosion) const;
    // One puddle beside the other, as fast as whatever leaves them runs along there.
    Routine leaveTrail(int effect, Vec2 from, Vec2 to, float seconds, float radius, Strike does);
    // On his back, until it is taken off.
    void carry(int effect, Vec2 place);
    void drop();

    enemyCtrl* enemy = nullptr;

private:
    void play();

    Act act;
    int timesLeft = 0;
    LifeRef<Object> carried;
};
