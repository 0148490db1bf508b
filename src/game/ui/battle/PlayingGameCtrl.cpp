#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <span>

#include "engine/animation/Tween.h"
#include "engine/base/Random.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/itemTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/stages.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/ChatObjCtrl.h"
#include "game/player/SettingMng.h"
#include "game/rules/parts/RecvLockState.h"
#include "game/rules/stages.h"
#include "game/rules/tasks/dailyErrands.h"
#include "game/ui/battle/monsterFace.h"

// What lies over every battle: clock, bars, warnings, pause and speed, and the seconds until the hero is
// back.
class PlayingGameCtrl : public Component {
public:
    FIELDS(roleMask, deadTime, whoWon, whoWonText, btnPause, btnSpeedUp, btnCheat, imgSpeedUp, speedText,
           speedLock, levels, roleLvProgress, lvText, towerLvProgress, towerLvText, clock, timerText, road,
           progressText, goal, left, leftFace, leftText, goldGroup, goldCount, treasure, news, alert,
           whoComes, comingFace, comingName, bossFrame, bossHpLayout, bossBar, alone, duel, night)

private:
    void onCreated() override;
    void onStarted() override;
    void onPaused(bool isPaused) override;
    void listenToBattle();
    void showWhatIs();

    void TimeChanged(int seconds);
    void SetProgress(float progress);
    void showHeroLevel(float share);
    void CrystalChanged(float share);
    void ShowAlert(bool isBoss);
    void showWhoComes();

    void BossAppear(int insId, int enemyId);
    void BossDie(int insId);
    void makeRoomForBosses();
    void showWhoIsLeft(int count, int enemyId);

    void RoleDie();
    void showWhoWon();
    void DeadPlayerSpeak(const std::string& content, OwnedCall<> done = {});
    void countDown();

    void restoreSpeed();
    void BtnSpeedUpClick();
    void useSpeed();
    void BtnPauseClick();

    Object* roleMask = nullptr;  // shown while the hero is down
    Text* deadTime = nullptr;
    Image* whoWon = nullptr;  // against her
    Text* whoWonText = nullptr;
    Button* btnPause = nullptr;
    Button* btnSpeedUp = nullptr;
    Button* btnCheat = nullptr;
    Image* imgSpeedUp = nullptr;
    Text* speedText = nullptr;
    RecvLockState* speedLock = nullptr;
    Object* levels = nullptr;             // of the hero and of the towers
    float experience = 0.0f, ink = 0.0f;  // shares of the next level
    Slider* roleLvProgress = nullptr;
    Text* lvText = nullptr;
    Slider* towerLvProgress = nullptr;
    Text* towerLvText = nullptr;
    Object* clock = nullptr;
    Text* timerText = nullptr;
    Slider* road = nullptr;  // to who ends the stage
    Text* progressText = nullptr;
    Image* goal = nullptr;
    Object* left = nullptr;  // who has to be answered yet, once the last boss has fallen
    Image* leftFace = nullptr;
    Text* leftText = nullptr;
    Object* goldGroup = nullptr;
    Text* goldCount = nullptr;
    Image* treasure = nullptr;       // what it counts
    CanvasGroup* news = nullptr;     // ribbons: they wait below what lies over the battle
    std::array<Object*, 2> alert{};  // a huge wave, a boss
    Object* whoComes = nullptr;      // his name and face
    Image* comingFace = nullptr;
    Text* comingName = nullptr;
    Image* bossFrame = nullptr;
    UiRect* bossHpLayout = nullptr;
    const Template* bossBar = nullptr;
    Object* alone = nullptr;  // what only one side needs, and only two
    Object* duel = nullptr;
    Object* night = nullptr;  // without a hero, and with waves instead of a clock

    std::size_t speedIndex = 0;
    int m_RecoverCD = 0;
    int shownTenths = -1;                // of a percent of the stage
    std::vector<Object*> withoutBosses;  // clock, road and gold, if this battle has them
    bool isTimeUp = false;               // and only bosses are left
    OrderedMap<int, Slider*> bossHps;    // by the boss's instance id
};
COMPONENT(PlayingGameCtrl);

namespace {
constexpr std::array SpeedScale{1.0f, 2.0f};
constexpr std::array SpeedScaleTM{1.0f, 1.5f, 2.0f, 2.5f, 3.0f};
struct Speeds {
    std::string_view key;  // of the one that the player uses
    std::span<const float> all;
};
constexpr Speeds ofStages{"speed_nor", SpeedScale}, ofNights{"speed_tm", SpeedScaleTM};
constexpr int stageForSpeed = 10;

constexpr int secondsForNewcomers = 3;

constexpr float beatSeconds = 0.3f;  // of a warning: it swells and shrinks
constexpr int beats = 5;
constexpr float swollen = 1.15f;
constexpr float paleFrame = 0.2f;
constexpr Vec2 belowTheWaves{10.0f, -134.0f};  // bars of bosses at night
constexpr float barsApart = 68.0f;
constexpr Vec2 overHisFace{20.0f, 45.0f};  // clear of the seconds

bool mayChangeSpeed() { return SettingMng::Get(settings::highestStage) >= stageForSpeed; }

const Speeds& speeds() { return PoolMng::battle.is(Fight::Night) ? ofNights : ofStages; }

// For all battles: those without this speed come as near as they can.
void remember(float speed) {
    for (const Speeds& some : {ofStages, ofNights}) {
        const auto faster = std::ranges::upper_bound(some.all, speed);
        KeyValueStore::instance().set(some.key, static_cast<int>(faster - some.all.begin()) - 1);
    }
}

// The screen is made with the battle, so that it hears all that the battle tells.
[[maybe_unused]] const bool isShown = [] {
    BaseGameCtrl::showScreen = [] {
        if (const Template* const screen = Assets::get<Template>("prefabs/UIPanel/BattleScreen"))
            screen->create();
    };
    return true;
}();

// A level counts once its card has come. Until then its bar stays full, or empty where the card came first.
float barOf(int shownLevel, int level, float share) {
    return shownLevel < level ? 1.0f : shownLevel > level ? 0.0f : share;
}
}  // namespace

void PlayingGameCtrl::onCreated() {
    btnPause->onClick([this] { BtnPauseClick(); });
    btnSpeedUp->onClick([this] { BtnSpeedUpClick(); });
    btnCheat->onClick([] { open(panels::debugBattle); });
    listenToBattle();
}

void PlayingGameCtrl::listenToBattle() {
    listen(events::battleSecond, [this](int seconds) { TimeChanged(seconds); });
    listen(events::battleProgress, [this](float share) { SetProgress(share); });
    listen(events::battleGoldChanged, [this](int gold) { goldCount->setText(Util::FormatNum(gold)); });
    listen(events::heroExperienceChanged, [this](float share) { showHeroLevel(share); });
    listen(events::heroLevelChanged, [this](int) { showHeroLevel(experience); });
    listen(events::inkGathered, [this](float share) { CrystalChanged(share); });
    listen(events::skillPanelClosed, [this] {
        showHeroLevel(experience);
        CrystalChanged(ink);
    });
    listen(events::battleRuns, [this](bool runs) { news->setAlpha(runs ? 1.0f : 0.0f); });
    listen(events::waveAnnounced, [this](bool isBoss) { ShowAlert(isBoss); });
    listen(events::bossAppeared, [this](int insId, int enemyId) { BossAppear(insId, enemyId); });
    listen(events::bossHurt, [this](int insId, float share) {
        if (Slider* const* const bar = bossHps.find(insId)) (*bar)->setValue(share);
    });
    listen(events::bossDied, [this](int insId) { BossDie(insId); });
    listen(events::fewAreLeft, [this](int count, int enemyId) { showWhoIsLeft(count, enemyId); });
    listen(events::roleDied, [this](int) { RoleDie(); });
    listen(events::fallenHeroSpeaks,
           [this](const std::string& content, const OwnedCall<>& done) { DeadPlayerSpeak(content, done); });
    listen(events::kettleHatches, [this] { object().setActive(false); });
    listen(events::battleOver, [this](bool) { roleMask->setActive(false); });
}

void PlayingGameCtrl::onStarted() {
    showWhatIs();
    restoreSpeed();
    btnCheat->object().setActive(Config::Testing);
    if (PoolMng::battle.is(Fight::First)) {  // it ends when it ends, pays nothing and raises no level
        for (Object* part : {clock, levels, goldGroup, &btnSpeedUp->object()}) part->setActive(false);
    }
    const bool isNight = PoolMng::battle.is(Fight::Night);
    alone->setActive(!isNight && !PoolMng::battle.is(Fight::Debate));
    duel->setActive(PoolMng::battle.is(Fight::Debate));
    night->setActive(isNight);
    clock->setActive(clock->isSelfActive() && !isNight);
    road->object().setActive(PoolMng::battle.isStage());
    if (isNight) {
        bossHpLayout->setAnchoredPosition(belowTheWaves);
        bossHpLayout->object().setScale(1.0f);
    } else {
        for (Object* part : {clock, &road->object(), goldGroup})
            if (part->isSelfActive()) withoutBosses.push_back(part);
    }
    every(1.0f, [this] { countDown(); });
}

// A battle that goes on after a restart has a level and gold already.
void PlayingGameCtrl::showWhatIs() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    TimeChanged(static_cast<int>(battle->gameTime));
    const int counted = DailyErrand::treasureOf(BaseGameCtrl::stage());
    goldCount->setText(Util::FormatNum(battle->GetItem(counted)));
    if (const ItemTable* const item = ExcelDB::Instance().ItemTable(counted))
        treasure->setPicture(AssetMng::LoadIcon(item->Icon, icons::item));
    const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    const EnemyTable* const boss = stage ? stages::bossOf(*stage) : nullptr;
    goal->object().setActive(boss);
    if (boss) showFace(*goal, *boss);
    showHeroLevel(experience);
    CrystalChanged(ink);
}

void PlayingGameCtrl::TimeChanged(int seconds) { timerText->setText(Util::TimeString(seconds, false)); }

// Told with every step, so the words are made only when they change.
void PlayingGameCtrl::SetProgress(float progress) {
    const int tenths = std::min(roundHalfEven(progress * 1000.0f), 1000);
    if (std::exchange(shownTenths, tenths) == tenths) return;
    const std::string percent =
        tenths >= 1000 ? "100" : localNumbers::text(fmt::format("{}.{}", tenths / 10, tenths % 10));
    road->setValue(static_cast<float>(tenths) * 0.001f);
    progressText->setText(LocalLanguage::GetTipsFormat(tips::stageProgress, percent));
    makeRoomForBosses();
}

void PlayingGameCtrl::showHeroLevel(float share) {
    experience = share;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!battle || !hero) return;
    const int level = battle->choices.GetShowLevel();
    roleLvProgress->setValue(barOf(level, hero->m_Level, share));
    lvText->setText(std::to_string(level));
}

void PlayingGameCtrl::CrystalChanged(float share) {
    ink = share;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    const int level = battle->choices.GetShowCrystalLevel();
    towerLvProgress->setValue(barOf(level, battle->m_CrystalLv, share));
    towerLvText->setText(std::to_string(level - 1));
}

void PlayingGameCtrl::ShowAlert(bool isBoss) {
    Object& warning = *alert[isBoss];
    for (Object* one : alert) {
        killTweens(*one);
        one->setActive(one == &warning);
    }
    warning.setScale(1.0f);
    tween(warning).scaleTo(swollen, beatSeconds).scaleTo(1.0f, beatSeconds).loop(beats).then([&warning] {
        warning.setActive(false);
    });
    if (!isBoss) {
        const bool isRaid = GameCtrl::Instance && GameCtrl::Instance->isRaidNext();
        return warning.findInChildren<Text>()->setText(
            LocalLanguage::GetTips(isRaid ? tips::raidComes : tips::crowdComes));
    }
    showWhoComes();
    killTweens(bossFrame->object());
    bossFrame->object().setActive(true);
    bossFrame->setAlpha(1.0f);
    tween(*bossFrame).fadeTo(paleFrame, beatSeconds).fadeTo(1.0f, beatSeconds).loop(beats).then([this] {
        bossFrame->object().setActive(false);
    });
    SoundManager::Instance().PlaySound(sounds::bossComes);
}

// Nights keep him to themselves.
void PlayingGameCtrl::showWhoComes() {
    const EnemyTable* const boss = GameCtrl::Instance ? GameCtrl::Instance->nextBoss() : nullptr;
    whoComes->setActive(boss);
    if (!boss) return;
    showFace(*comingFace, *boss);
    comingName->setText(boss->Name);
}

// ---- bosses: a bar for each, which stays where it is when another one falls; the clock makes room ----

void PlayingGameCtrl::BossAppear(int insId, int enemyId) {
    const EnemyTable* const boss = ExcelDB::Instance().EnemyTable(enemyId);
    if (!boss || bossHps.contains(insId)) return;
    Object& bar = bossBar->create(&bossHpLayout->object());
    bar.find<Slider>()->setValue(1.0f);
    bar.child("name")->find<Text>()->setText(boss->Name);
    showFace(*bar.child("face")->find<Image>(), *boss);
    UiRect& place = *bar.find<UiRect>();
    const auto isTaken = [&](const auto& other) {
        return other.second->template find<UiRect>()->anchoredPosition() == place.anchoredPosition();
    };
    while (std::ranges::any_of(bossHps, isTaken))
        place.setAnchoredPosition(place.anchoredPosition() - Vec2{0.0f, barsApart});
    bossHps[insId] = bar.find<Slider>();
    makeRoomForBosses();
}

void PlayingGameCtrl::BossDie(int insId) {
    Slider* const* const bar = bossHps.find(insId);
    if (!bar) return;
    destroy(&(*bar)->object());
    bossHps.erase(insId);
    makeRoomForBosses();
}

// The clock stands from the last boss on, and doesn't come back.
void PlayingGameCtrl::makeRoomForBosses() {
    isTimeUp |= shownTenths >= 1000 && !bossHps.empty();
    for (Object* part : withoutBosses) part->setActive(bossHps.empty() && (part == goldGroup || !isTimeUp));
}

// Instead of the clock, too. While another boss stands, his bar tells it.
void PlayingGameCtrl::showWhoIsLeft(int count, int enemyId) {
    left->setActive(count > 0 && bossHps.empty());
    const EnemyTable* const one = ExcelDB::Instance().EnemyTable(enemyId);
    if (!left->isSelfActive() || !one) return;
    isTimeUp = true;
    makeRoomForBosses();
    showFace(*leftFace, *one);
    leftText->setText(LocalLanguage::GetTipsFormat(tips::timesLeft, count));
}

// ---- the hero is down ----

void PlayingGameCtrl::RoleDie() {
    if (PoolMng::battle.is(Fight::Debate)) return;
    m_RecoverCD = PoolMng::battle.is(Fight::First) ? secondsForNewcomers : Config::RoleRecoverTime;
    deadTime->setText(std::to_string(m_RecoverCD));
    roleMask->setActive(true);
    showWhoWon();
    static Random chance;  // not the battle's: what he says changes nothing
    DeadPlayerSpeak(LocalLanguage::GetTips(tips::whileWrenIsDown(chance.between(0, 6))));
}

// So that the player knows what to keep away from.
void PlayingGameCtrl::showWhoWon() {
    const EnemyTable* const monster =
        ExcelDB::Instance().EnemyTable(-std::min(playerCtrl::Instance->whoHitLast(), 0));
    whoWon->object().setActive(monster);
    if (!monster) return whoWonText->setText(LocalLanguage::GetTips(tips::wrenIsDown));
    showFace(*whoWon, *monster);
    whoWonText->setText(LocalLanguage::GetTipsFormat(tips::wrenWasHitBy, monster->Name));
}

void PlayingGameCtrl::DeadPlayerSpeak(const std::string& content, OwnedCall<> done) {
    PanelMng::SpeakChat({.speaker = roleMask,
                         .content = content,
                         .offset = overHisFace,
                         .faceLeft = false,
                         .isUI = true,
                         .cb = std::move(done)});
}

void PlayingGameCtrl::countDown() {
    if (!roleMask->isActive() || !BaseGameCtrl::isPlaying()) return;
    playerCtrl* const hero = playerCtrl::Instance;
    const bool isDown = hero && !hero->object().isActive();  // else somebody has helped her up
    deadTime->setText(std::to_string(--m_RecoverCD));
    if (isDown && m_RecoverCD > 0) return;
    roleMask->setActive(false);
    if (isDown) hero->Revive(1.0f, true);
}

// ---- speed and pause ----

// The device remembers it, also for somebody new who could not slow down.
void PlayingGameCtrl::restoreSpeed() {
    const int stored = mayChangeSpeed() ? KeyValueStore::instance().number(speeds().key) : 0;
    speedIndex = stored >= 0 && stored < static_cast<int>(speeds().all.size()) ? stored : 0;
    useSpeed();
}

void PlayingGameCtrl::BtnSpeedUpClick() {
    if (!mayChangeSpeed()) return Util::ShowTip(tips::stageBelow10);
    speedIndex = (speedIndex + 1) % speeds().all.size();
    remember(speeds().all[speedIndex]);
    useSpeed();
}

void PlayingGameCtrl::useSpeed() {
    const float speed = speeds().all[speedIndex];
    PoolMng::GetGameCtrl()->mTimesScale = speed;
    World::current().setTimeScale(speed);
    speedText->setText(speedIndex > 0 ? "×" + localNumbers::text(speed) : "");
    imgSpeedUp->setPicture(Assets::get<Picture>(speedIndex > 0 ? "icons/sign-speed" : "icons/sign-play"));
    speedLock->Refresh(mayChangeSpeed());
}

void PlayingGameCtrl::BtnPauseClick() {
    if (PoolMng::battle.is(Fight::Debate)) {  // the other side does not wait
        return PanelMng::AskToEnd(LocalLanguage::GetTips(tips::leaveBattle),
                                  LocalLanguage::GetTips(tips::leave),
                                  {this, [] { fire(events::battleEnds, 0); }});
    }
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle || battle->isEnding()) return;  // its result is about to be shown
    battle->PauseGame();
    open(panels::pause);
}

// Nobody can steer a game that is out of sight.
void PlayingGameCtrl::onPaused(bool isPaused) {
    if (isPaused && BaseGameCtrl::isPlaying() && !PoolMng::battle.is(Fight::Debate)) BtnPauseClick();
}
