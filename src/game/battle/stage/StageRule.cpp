/*
 * Starts the one special rule that a stage may have. init picks an Init method by number; that
 * method places something on the field or starts a routine that drops things, and then calls
 * ShowMechanismGuide, which explains the rule once and remembers it in a lasting flag. Stones and
 * snowballs share Falling: letFall warns and lets an object fly, land puts a damage zone where it
 * comes down. The routines read battle->m_IsEnd to know when to stop.
 */
#include "game/battle/stage/StageRule.h"

#include <array>

#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/template/Template.h"
#include "engine/ui/Slider.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/GemMineCtrl.h"
#include "game/battle/enemies/MidBossCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/warnings/warnings.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/grades.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/tips/stages.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"

COMPONENT(StageRule);

namespace {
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

constexpr float lookSeconds = 3.0f, hintSeconds = 5.0f;

const StageTable* currentStage() { return ExcelDB::Instance().StageTable(BaseGameCtrl::stage()); }

// Bosses with a MoveSpeed of 0 are left out, and the rest are equally likely. The answer is 0 when
// there are none, which also keeps an empty list from being drawn from.
int GetRandomBossId() {
    std::vector<int> bosses;
    for (const EnemyTable& enemy : ExcelDB::Instance().EnemyTable()) {
        if (enemy.Grade == grades::boss && enemy.MoveSpeed > 0.0f) bosses.push_back(enemy.Id);
    }
    return bosses.empty() ? 0 : bosses[BaseGameCtrl::chance().below(static_cast<int>(bosses.size()))];
}

Vec2 somewhereInView() {
    const Rect view = Util::ViewRect(insideView);
    return {BaseGameCtrl::chance().between(view.min.x, view.max.x),
            BaseGameCtrl::chance().between(view.min.y, view.max.y)};
}

// ---- what falls from the sky, on both sides ----

constexpr Vec2 fromAbove{7.5f, 20.6f};
constexpr float fallSeconds = 1.0f, warningTime = 0.5f;
constexpr float landingScale = 2.0f;
constexpr float hurtsFrom = 0.15f, hurtsUntil = 0.25f;

// damage is a factor on the stage's LevelEnemyAtk: at 100 a full stop deals 120 and a snowball 20.
// reach sizes the warning circles alone; the zone is spawned at landingScale and doesn't read it,
// so change the two together.
struct Falling {
    int flies, lands;
    float damage;  // of a common monster's
    float reach;
    float paralysis;  // seconds
    Strike::Rate slow;

    void letFall() const;
    void land(Vec2 place) const;
};
constexpr Falling fullStop{
    .flies = FullStop, .lands = FullStopLands, .damage = 1.2f, .reach = 3.0f, .paralysis = 1.0f, .slow = {}};
constexpr Falling snowball{.flies = Snowball,
                           .lands = SnowLands,
                           .damage = 0.2f,
                           .reach = 1.6f,
                           .paralysis = 0.0f,
                           .slow = {0.3f, 1.0f}};

// Does nothing while the game isn't being played: that stone or snowball is left out, not put off.
void Falling::letFall() const {
    if (!BaseGameCtrl::isPlaying()) return;
    const Vec2 place = somewhereInView();
    // The first circle lasts 0.5 seconds and the second 1 + 0.15 - 0.5 = 0.65, so the warning ends
    // at 1.15, just when the landed zone begins to hurt.
    warnings::CircleAlert2(warningTime, place, reach, [reach = reach](Vec2 at) {
        warnings::HoldCircle(fallSeconds + hurtsFrom - warningTime, at, reach);
    });
    Object* const flying = PoolMng::Instance().SpawnSkill(flies, place + fromAbove);
    if (!flying) return;
    // Runs a second after letFall has returned, so it holds copies of the description and the
    // place and no reference to either.
    tween(*flying).moveTo(place, fallSeconds).then([what = *this, place, flying] {
        PoolMng::Instance().Despawn(*flying);
        what.land(place);
    });
}

void Falling::land(Vec2 place) const {
    damageZoneCtrl* const zone = SpawnSkill<damageZoneCtrl>(lands, place, 0.0f, landingScale);
    if (!zone) return;
    const float attack = static_cast<float>(currentStage()->LevelEnemyAtk);
    zone->init(false, {.damage = attack * damage, .paralysis = paralysis, .slow = slow}, fallSeconds);
    // The zone hurts from 0.15 to 0.25 seconds, a short blow on landing and not a lasting area.
    zone->SetColliderTime(hurtsFrom, hurtsUntil);
    zone->object().setLayer(Layers::number(layers::bulletForAll));
}
}  // namespace

// The rules use battle without asking whether it is there, so init has to come after this.
void StageRule::onCreated() { battle = find<GameCtrl>(); }

void StageRule::init(int madRule) {
    using Start = void (StageRule::*)();
    static constexpr std::array<Start, 6> rules{&StageRule::InitGemMine,        &StageRule::InitMidBoss,
                                                &StageRule::InitDroppingScroll, &StageRule::InitDroppingStone,
                                                &StageRule::InitDroppingSnow,   &StageRule::InitWetFloor};
    // Numbers count from 1, so 2 starts rules[1], InitMidBoss. Any number outside 1 to 6 leaves
    // rule at 0 and starts nothing.
    if (madRule < 1 || madRule > static_cast<int>(rules.size())) return;
    // Set before the call, because ShowMechanismGuide reads it to find the flag and the text.
    rule = madRule;
    (this->*rules[rule - 1])();
}

void StageRule::InitGemMine() {
    GemMineCtrl* const cabinet = SpawnSkill<GemMineCtrl>(FilingCabinet, cabinetPlace);
    if (!cabinet) return;
    cabinet->Init(currentStage()->LevelEnemyHp);
    // Whatever stands on the field from the start is handed to the battle as its sleeper; the
    // napping boss takes the same place.
    battle->sleeper = cabinet;
    battle->makeRoom(cabinetPlace);
    ShowMechanismGuide(&cabinet->object());
}

// Any boss may nap there. He is made for this place only, so the pool never sees him.
void StageRule::InitMidBoss() {
    const int boss = GetRandomBossId();
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(boss);
    const Template* const looks = row ? AssetMng::LoadMonsterAsset(row->Image) : nullptr;
    // Covers both cases, a boss without a row and a row whose picture has no template; the stage
    // then goes on without a sleeper.
    if (!looks) return;
    Object& made = looks->create(battle->enemys);
    made.setPosition(napPlace);
    battle->makeRoom(napPlace);
    // The template brings an enemyCtrl of its own. It goes at once, before MidBossCtrl is added,
    // so that two controllers don't run the same boss.
    made.removeNow(*made.find<enemyCtrl>());
    MidBossCtrl& napping = made.add<MidBossCtrl>();
    napping.init(false, boss, nappingLevel, "", false);
    battle->sleeper = &napping;
    const Template* const bar = AssetMng::LoadUIAsset("CanvasProgress");
    // The bar is made as a child of the boss, so it belongs to his object; without a template or a
    // slider he naps without one.
    if (Slider* const slider = bar ? bar->create(&made).findInChildren<Slider>() : nullptr)
        napping.showHealthOn(*slider);
    ShowMechanismGuide(&made);
}

void StageRule::InitDroppingScroll() {
    start(dropLetters());
    // Nothing stands in one place to look at, so null asks for the hint without the camera.
    ShowMechanismGuide(nullptr);
}
void StageRule::InitDroppingStone() {
    start(dropStones());
    ShowMechanismGuide(nullptr);
}
void StageRule::InitDroppingSnow() {
    start(dropSnow());
    ShowMechanismGuide(nullptr);
}
void StageRule::InitWetFloor() {
    // The angle is random and the distance fixed: the ink lies on a circle of 16 units around the
    // origin.
    PoolMng::Instance().SpawnSkill(WetInk,
                                   direction(BaseGameCtrl::chance().between(0.0f, 360.0f)) * wetInkDistance);
    ShowMechanismGuide(nullptr);
}

// ---- what falls, until the last boss comes ----

Routine StageRule::dropLetters() {
    co_await waitSeconds(firstSeconds);
    while (!battle->m_IsEnd) {
        // A letter that falls due while the game isn't being played waits here and comes
        // afterwards, unlike stones and snow, which letFall leaves out.
        co_await waitUntil([] { return BaseGameCtrl::isPlaying(); });
        battle->DropItem(items::mechanismScroll, somewhereInView());
        co_await waitSeconds(letterSeconds);
    }
}

Routine StageRule::dropStones() {
    while (true) {
        co_await waitSeconds(stopSeconds);
        // Asked after the wait, so an end that comes during the three seconds stops the next
        // stone.
        if (battle->m_IsEnd) co_return;
        fullStop.letFall();
    }
}

Routine StageRule::dropSnow() {
    while (true) {
        co_await waitSeconds(snowPause);
        if (battle->m_IsEnd) co_return;
        // Fifty balls at 0.3 to 0.6 seconds each make a flurry of 15 to 30 seconds. The end is
        // looked at before a flurry, not between its balls.
        for (int ball = 0; ball < snowballs; ++ball) {
            co_await waitSeconds(BaseGameCtrl::chance().between(0.3f, 0.6f));
            snowball.letFall();
        }
    }
}

// ---- at first sight ----

void StageRule::ShowMechanismGuide(Object* target) {
    const int seen = settings::lastingFlag::stageRuleSeen(rule);
    if (SettingMng::GetFlag(settings::lastingFlags, seen)) return;
    // Set before anything is shown, so the rule counts as explained even if lookAt leaves early.
    SettingMng::SetFlag(settings::lastingFlags, seen, true);
    if (target) {
        start(lookAt(target));
    } else {
        PanelMng::ShowHint(LocalLanguage::GetTips(tips::stageRuleFirst(rule)), hintSeconds);
    }
}

// Takes a Ref because the target may be gone by the time the first second is over; it is tested
// again before the camera turns to it.
Routine StageRule::lookAt(Ref<Object> target) {
    co_await waitSeconds(1.0f);
    if (!target || !BaseGameCtrl::isPlaying()) co_return;
    battle->FocusTo(*target);
    PanelMng::ShowHint(LocalLanguage::GetTips(tips::stageRuleFirst(rule)), lookSeconds);
    // Real seconds, since the game is resumed only after this wait, which therefore must not hang
    // on the game's own clock.
    co_await waitRealSeconds(lookSeconds);
    battle->phase = BaseGameCtrl::Phase::Fight;
    battle->ResumeGame();
    // The camera was turned to the target and has to be given back to the hero, if there is one.
    Camera* const camera = Camera::main();
    if (camera && playerCtrl::Instance) camera->follow(&playerCtrl::Instance->object());
}
