/*
 * Runs a boss with three attacks. The first and the third are left to use, which gets the skill's
 * number. The second is a dash, for which OnMedusaSkill2Cb hangs an effect on his back and sets
 * out with a trail, and OnMedusaSkill2End ends it.
 */
#include "game/battle/enemies/BossSkills.h"

// Reads you until you freeze, slithers towards you and leaves glue, and lets it rain forms.
class RedTape final : public BossSkills {
public:
    OPERATIONS(OnMedusaSkill1Cb, OnMedusaSkill2Cb, OnMedusaSkill2End, OnMedusaSkill3Cb, OnMedusaSkill3End)

private:
    static constexpr int gazes = 56, dashes = 57, stamps = 58;  // skills
    static constexpr int trail = 219, tapeOnBack = 220;         // effects

    static constexpr float dashSeconds = 0.66f, dashWidth = 0.7f;
    static constexpr Vec2 back{0.0f, 1.0f};

    void OnMedusaSkill1Cb() {
        if (canAct()) use(gazes);
    }

    void OnMedusaSkill2Cb();
    void OnMedusaSkill2End() {
        // This order matters: if playAgain begins another dash, a stopDash after it would end that
        // one.
        stopDash();
        playAgain();
    }

    void OnMedusaSkill3Cb() {
        if (canAct()) use(stamps);
    }
    void OnMedusaSkill3End() { playAgain(); }
};
COMPONENT(RedTape);

void RedTape::OnMedusaSkill2Cb() {
    if (!canAct()) return;
    carry(tapeOnBack, back);
    dashWithTrail(dashes, dashSeconds, trail, dashWidth);
}
