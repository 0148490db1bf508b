/*
 * Gives some stages a peculiarity of their own. startRule turns a number into one of six
 * beginnings: two set something at a fixed place and remember it as sleeper, three start a routine
 * that lets things fall until m_IsEnd, and one lays ink on the ground. Stones and snow share one
 * path: letFall warns and sends something down, and land opens a damage zone where it arrives. A
 * beginning that succeeds ends in ShowMechanismGuide, which explains the rule the first time it is
 * met.
 */
#include <array>

#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/template/Template.h"
#include "engine/ui/Slider.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/GemMineCtrl.h"
#include "game/battle/enemies/MidBossCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PanelMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/items.h"
#include "game/core/names/tips.h"
#include "game/player/SettingMng.h"

// What is different on some stages, by StageTable::MadRule.

namespace {
// Numbers for SpawnSkill. Snowball and FullStop are what flies; the two ending in Lands are the
// damage zones opened on arrival.
enum Effects {
    FilingCabinet = 250,
    Snowball = 251,
    SnowLands = 252,
    FullStop = 253,
    FullStopLands = 254,
    WetInk = 255
};

// Where monsters come by, and just so far from Kettle that nobody opens the cabinet or wakes the boss by
// chance.
constexpr Vec2 cabinetPlace{-6.0f, 13.0f}, napPlace{7.0f, -13.0f};
constexpr int nappingLevel = 5;
constexpr float wetInkDistance = 16.0f;

constexpr float firstSeconds = 3.0f;
constexpr float letterSeconds = 90.0f, stopSeconds = 3.0f, snowPause = 30.0f;
constexpr int snowballs = 50;
constexpr float insideView = -1.0f;

// What falls from the sky, on both sides.
constexpr Vec2 fromAbove{7.5f, 20.6f};
// The warning starts together with the fall and takes its first half.
constexpr float fallSeconds = 1.0f, warningTime = 0.5f;
constexpr float landingScale = 2.0f;
// Seconds after landing: the blow can strike for a tenth of a second.
constexpr float hurtsFrom = 0.15f, hurtsUntil = 0.25f;
constexpr float statusSeconds = 1.0f, slowedBy = 0.3f;  // what it brings along

constexpr float lookSeconds = 3.0f, hintSeconds = 5.0f;

// The callers use the result without asking, so a rule may only be started on a stage that has a
// row in the table.
const StageTable* currentStage() { return ExcelDB::Instance().StageTable(BaseGameCtrl::stage); }

Vec2 somewhereInView() {
    const Rect view = Util::ViewRect(insideView);
    return {BaseGameCtrl::chance.between(view.min.x, view.max.x),
            BaseGameCtrl::chance.between(view.min.y, view.max.y)};
}
}  // namespace

// One kind of falling thing, from the sky to the blow. The reach sizes the warning circle but is
// not passed to the zone, which is scaled by landingScale: whoever changes one must look at the
// other.
struct GameCtrl::Falling {
    int flies, lands;
    float damage;  // of a common monster's
    float reach;
    bool shocks;  // else it slows
};

void GameCtrl::startRule(int rule) {
    using Start = void (GameCtrl::*)();
    // The order is that of the rule numbers, counted from 1: rule 3 takes rules[2], the letters.
    // New rules belong at the end, or the numbers in the tables change their meaning.
    static constexpr std::array<Start, 6> rules{&GameCtrl::InitGemMine,        &GameCtrl::InitMidBoss,
                                                &GameCtrl::InitDroppingScroll, &GameCtrl::InitDroppingStone,
                                                &GameCtrl::InitDroppingSnow,   &GameCtrl::InitWetFloor};
    // Most of all for 0, a stage without a rule; a number beyond the list does nothing either.
    if (rule < 1 || rule > static_cast<int>(rules.size())) return;
    (this->*rules[rule - 1])();
}

void GameCtrl::InitGemMine() {
    GemMineCtrl* const cabinet = SpawnSkill<GemMineCtrl>(FilingCabinet, cabinetPlace);
    // Without its object the stage goes on as a common one, and the hint is not used up.
    if (!cabinet) return;
    cabinet->Init(currentStage()->LevelEnemyHp);
    sleeper = cabinet;
    makeRoom(cabinetPlace);
    ShowMechanismGuide(&cabinet->object());
}

// Any boss may nap there. He is made for this place only, so the pool never sees him.
void GameCtrl::InitMidBoss() {
    const int boss = GetRandomBossId();
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(boss);
    const Template* const looks = row ? AssetMng::LoadMonsterAsset(row->Image) : nullptr;
    // A missing row and a missing template end here alike, before anything has been made.
    if (!looks) return;
    Object& made = looks->create(enemys);
    made.setPosition(napPlace);
    makeRoom(napPlace);
    // The template brings its own enemyCtrl, which must be there. It goes at once, so that it
    // never steers the same object as the MidBossCtrl added next.
    made.removeNow(*made.find<enemyCtrl>());
    MidBossCtrl& napping = made.add<MidBossCtrl>();
    napping.init(false, boss, nappingLevel, "", false);
    sleeper = &napping;
    const Template* const bar = AssetMng::LoadUIAsset("CanvasProgress");
    // The bar is optional: without it he naps all the same.
    if (Slider* const slider = bar ? bar->create(&made).findInChildren<Slider>() : nullptr)
        napping.showHealthOn(*slider);
    ShowMechanismGuide(&made);
}

int GameCtrl::GetRandomBossId() {
    std::vector<int> bosses;
    for (const EnemyTable& enemy : ExcelDB::Instance().EnemyTable()) {
        // Bosses that cannot move are left out.
        if (enemy.Grade == 3 && enemy.MoveSpeed > 0.0f) bosses.push_back(enemy.Id);
    }
    // With no boss to choose from, 0 is returned and chance is not asked for a number below zero.
    return bosses.empty() ? 0 : bosses[chance.below(static_cast<int>(bosses.size()))];
}

void GameCtrl::InitDroppingScroll() {
    start(dropLetters());
    ShowMechanismGuide(nullptr);
}
void GameCtrl::InitDroppingStone() {
    start(dropStones());
    ShowMechanismGuide(nullptr);
}
void GameCtrl::InitDroppingSnow() {
    start(dropSnow());
    ShowMechanismGuide(nullptr);
}
void GameCtrl::InitWetFloor() {
    // A random direction, counted from the middle of the field and not from the hero: the ink lies
    // somewhere on a circle of radius 16 around the origin.
    PoolMng::Instance().SpawnSkill(WetInk, direction(chance.between(0.0f, 360.0f)) * wetInkDistance);
    ShowMechanismGuide(nullptr);
}

// ---- what falls, until the last boss comes ----

Routine GameCtrl::dropLetters() {
    // In a battle without pauses, letters come after 3, 93 and 183 seconds. One that falls due in
    // a pause waits for play to go on.
    co_await waitSeconds(firstSeconds);
    while (!m_IsEnd) {
        co_await waitUntil([] { return isPlaying; });
        DropItem(items::mechanismScroll, somewhereInView());
        co_await waitSeconds(letterSeconds);
    }
}

Routine GameCtrl::dropStones() {
    while (true) {
        co_await waitSeconds(stopSeconds);
        // Asked after the wait, so no stone falls once the end has begun during it.
        if (m_IsEnd) co_return;
        letFall({.flies = FullStop, .lands = FullStopLands, .damage = 1.2f, .reach = 3.0f, .shocks = true});
    }
}

Routine GameCtrl::dropSnow() {
    while (true) {
        co_await waitSeconds(snowPause);
        // Asked only between showers: one that has begun goes on to its last ball. Fifty balls at
        // 0.3 to 0.6 seconds take 15 to 30 seconds, then comes the pause again.
        if (m_IsEnd) co_return;
        for (int ball = 0; ball < snowballs; ++ball) {
            co_await waitSeconds(chance.between(0.3f, 0.6f));
            letFall({.flies = Snowball, .lands = SnowLands, .damage = 0.2f, .reach = 1.6f, .shocks = false});
        }
    }
}

void GameCtrl::letFall(const Falling& what) {
    // Whatever is due during a pause is dropped, not made up for later.
    if (!isPlaying) return;
    const Vec2 place = somewhereInView();
    warnings::CircleAlert2(warningTime, place, what.reach, [reach = what.reach](Vec2 at) {
        // The circle stays until the blow: 0.5 seconds of warning and 1.0 + 0.15 - 0.5 = 0.65 of
        // holding make 1.15, which is the fall and the 0.15 until the zone hurts.
        warnings::HoldCircle(fallSeconds + hurtsFrom - warningTime, at, reach);
    });
    Object* const flying = PoolMng::Instance().SpawnSkill(what.flies, place + fromAbove);
    if (!flying) return;
    // The description is captured by value, since the caller's is gone long before the landing.
    tween(*flying).moveTo(place, fallSeconds).then([this, what, place, flying] {
        PoolMng::Instance().Despawn(*flying);
        land(what, place);
    });
}

void GameCtrl::land(const Falling& what, Vec2 place) {
    damageZoneCtrl* const zone = SpawnSkill<damageZoneCtrl>(what.lands, place, 0.0f, landingScale);
    if (!zone) return;
    // Grows with the stage: where LevelEnemyAtk is 50, a full stop deals 60 and a snowball 10.
    Strike blow{.damage = static_cast<float>(currentStage()->LevelEnemyAtk) * what.damage};
    if (what.shocks) {
        blow.paralysis = statusSeconds;
    } else {
        blow.slow = {slowedBy, statusSeconds};
    }
    zone->init(false, blow, fallSeconds);
    zone->open(hurtsFrom, hurtsUntil);
    zone->object().setLayer(Layers::number(layers::bulletForAll));
}

// ---- at first sight ----

// What stands somewhere is shown where it stands.
void GameCtrl::ShowMechanismGuide(Object* target) {
    const int rule = currentStage()->MadRule;
    // Remembered by rule, not by stage: a second stage with the same rule stays silent.
    const int seen = settings::lastingFlag::stageRuleSeen(rule);
    if (SettingMng::GetFlag(settings::lastingFlags, seen)) return;
    // Set before anything is shown, so a look that is broken off is not repeated.
    SettingMng::SetFlag(settings::lastingFlags, seen, true);
    if (target) {
        start(lookAt(target));
    } else {
        PanelMng::ShowHint(LocalLanguage::GetTips(tips::stageRuleFirst(rule)), hintSeconds);
    }
}

// Holds a Ref, not a pointer, since the target may be gone after the first second; then nothing is
// shown.
Routine GameCtrl::lookAt(Ref<Object> target) {
    co_await waitSeconds(1.0f);
    if (!target || !isPlaying) co_return;
    FocusTo(*target);
    PanelMng::ShowHint(LocalLanguage::GetTips(tips::stageRuleFirst(currentStage()->MadRule)), lookSeconds);
    // Real seconds, because the battle does not go on until ResumeGame below, and a wait in game
    // time might not end.
    co_await waitRealSeconds(lookSeconds);
    WaitingGameEnd = false;
    ResumeGame();
    Camera* const camera = Camera::main();
    // Without this the camera would stay with the target and lose the hero.
    if (camera && playerCtrl::Instance) camera->follow(&playerCtrl::Instance->object());
}
