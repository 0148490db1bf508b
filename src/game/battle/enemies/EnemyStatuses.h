#pragma once
#include <array>
#include <cstddef>

enum class BuffType { None, AdditionDamage, ReduceMaxHp, ExpGoldUp, EnemyDeadBoom };
inline constexpr std::size_t buffTypes = 5;

// How elites and bosses get used to a status: it works less on them each time, until it starts anew.
struct Resistance {
    float least = 0.0f;  // of the rate
    float rate = 1.0f;   // what is left of the effect
    int times = 0;
    float pause = 0.0f;  // in tower mode: seconds in which further ones do not count

    float weaken(float effect);  // once more
    void pauseFor(float seconds);
};

// What lasts on a monster, and what that makes of its pace and of the damage it takes. Ice is not among it:
// all creatures can freeze.
struct EnemyStatuses {
    // Each ...Time in seconds left.
    float paralysisTime = 0.0f, vertigoTime = 0.0f;
    float slowTime = 0.0f, slowRate = 0.0f;  // below 0 it hurries
    float warmTime = 0.0f;                   // no ice holds it
    float lightWaveDamageTime = 0.0f, lightWaveDamageRate = 0.0f;
    float lightDamageTime = 0.0f, lightDamageRate = 0.0f;
    std::array<float, buffTypes> m_Buff{};  // until somebody takes it away; 0: it has none of that type
    Resistance freezeResistance{.least = 0.05f}, paralysisResistance, vertigoResistance, knockBackResistance,
        pullResistance;

    void countDown(float seconds);
    void slowDown(float rate, float seconds);
    void SetLightWaveDamage(float rate, float seconds);
    void SetLightDamage(float rate, float seconds);
    float pace() const { return slowTime > 0.0f ? 1.0f - slowRate : 1.0f; }
    float damageRate() const;  // light that rests on it makes all that follows count more
    float& buff(BuffType type) { return m_Buff[static_cast<std::size_t>(type)]; }
    float buff(BuffType type) const { return m_Buff[static_cast<std::size_t>(type)]; }
};
