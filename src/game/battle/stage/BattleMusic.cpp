/*
 * Chooses the piece when the component is created, prepares the noises when it starts, and from
 * then on looks twice a second at how dangerous things are and whether a boss is awake. The
 * announcement of a wave only stores a time, which the next look reads. Danger is worked out
 * afresh at each look from that time, the dragon's health, the crowd near him and the difficulty
 * of the day.
 */
#include "game/battle/stage/BattleMusic.h"

#include <algorithm>
#include <array>

#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/SleepingEnemy.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/sounds/music.h"
#include "game/core/names/sounds/rewards.h"
#include "game/rules/GameMng.h"
COMPONENT(BattleMusic);

namespace {
// Serves as index into sounds::battleMusic, so the order of both must agree.
enum Mood { Meadow, Town, Night };
constexpr std::array moods{Meadow, Meadow, Meadow, Town,   Town, Town, Town, Night,
                           Night,  Night,  Night,  Meadow, Town, Town, Night};  // by region

// What every battle may sound like: ready before the first blow falls.
// clang-format off
constexpr std::string_view noises[]{
    "quill", "arrow", "venom", "ray", "knock", "ice", "flame", sounds::thunder, "hit", "explosion", sounds::pop,
    sounds::enemyJumps, sounds::enemyLands, sounds::enemyGathers, sounds::enemyShoots, sounds::jarBreaks,
    sounds::coin, sounds::levelUp, sounds::cardTaken, sounds::towerBuilt, sounds::towerBroken,
    sounds::heroHurt, sounds::heartbeat, sounds::heroFalls, sounds::dragonHurt, sounds::dragonBoils, sounds::bossComes, sounds::bossFalls,
};
// clang-format on

constexpr float secondsBetweenLooks = 0.5f;
constexpr double hugeWaveSeconds = 15.0;
constexpr float reachOfTowers = 7.0f;
constexpr float crowd = 10.0f, dangerOfCrowd = 0.5f;
constexpr float dragonInNeed = 0.4f;  // share of his health

// How much of the danger is heard from the first note on.
float dangerOfToday() {
    // Difficulties 0, 1 and 2 give 0.35, 0.55 and 0.75. Below zero only a bad day adds anything.
    if (GameCtrl::diff() >= 0) return 0.35f + 0.2f * static_cast<float>(GameCtrl::diff());
    return PoolMng::battle.is(Fight::BadDay) ? 0.35f : 0.0f;
}

Mood moodOfToday() {
    const std::size_t region = static_cast<std::size_t>(BaseGameCtrl::region());
    // Regions count from 1 and begin again after the last entry: region 16 gives 15 % 15 = 0, the
    // same mood as region 1.
    return GameCtrl::diff() == 2 ? Night : moods[(region - 1) % moods.size()];
}

bool isAwakeBoss(const Object* part) {
    const enemyCtrl* const enemy = part->isActive() ? part->find<enemyCtrl>() : nullptr;
    // A cast of null gives null, so an inactive part passes through here and fails at the first
    // test below.
    const auto* const napping = dynamic_cast<const SleepingEnemy*>(enemy);
    return enemy && enemy->isBoss() && !enemy->IsDead && (!napping || !napping->isAsleep());
}
}  // namespace

void BattleMusic::onCreated() {
    SoundManager::Instance().SetDanger(dangerOfToday());
    SoundManager::Instance().PlayMusic(sounds::battleMusic[moodOfToday()]);
}

void BattleMusic::onStarted() {
    for (const std::string_view noise : noises) SoundManager::Instance().PrepareSound(noise);
    listen(events::waveAnnounced, [this](bool isBoss) {
        // Boss waves are left out, since greetBosses() changes the music for them.
        if (!isBoss) hugeWaveUntil = World::current().seconds() + hugeWaveSeconds;
    });
    every(secondsBetweenLooks, [this] {
        SoundManager::Instance().SetDanger(danger());
        greetBosses();
    });
}

void BattleMusic::greetBosses() {
    const bool isThere = std::ranges::any_of(PoolMng::GetGameCtrl()->enemys->children(), isAwakeBoss);
    // Stores the new state and compares the old one, so the music changes only when the first boss
    // wakes or the last one is gone, not at every look.
    if (std::exchange(isBossThere, isThere) == isThere) return;
    SoundManager& sound = SoundManager::Instance();
    isThere ? sound.PlayMusic(sounds::bossMusic) : sound.StopMusic(sounds::bossMusic);
}

float BattleMusic::danger() const {
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    // Comes before the test for the dragon: a huge wave is full danger even without him.
    if (World::current().seconds() < hugeWaveUntil) return 1.0f;
    if (!dragon) return 0.0f;
    if (dragon->curHp < dragonInNeed * dragon->maxHp) return 1.0f;
    const int near =
        Enemies::ArroundCreatures(dragon->position(), reachOfTowers, layers::targets(true)).count();
    // 5 enemies near him add 0.25, and 10 or more add 0.5.
    const float pressing = dangerOfCrowd * std::min(static_cast<float>(near) / crowd, 1.0f);
    return std::min(dangerOfToday() + pressing, 1.0f);
}
