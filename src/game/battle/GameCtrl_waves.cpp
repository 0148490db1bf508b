#include <algorithm>

#include "engine/base/runDown.h"
#include "engine/object/World.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/ui/Joystick.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/land/InfiniteMap.h"
#include "game/battle/layers.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/stage/Enemies.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/enemies.h"
#include "game/core/names/errands.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/grades.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"

namespace {
constexpr float hugeWaveSeconds = 5.0f;  // the view widens for it
constexpr float dragMapSpeed = 0.5f;     // a step
constexpr float fetchReach = 2.5f;       // from the middle of the view that the thumb moves
constexpr float aroundKettle = 0.7f;     // of the view: so far the thumb may move it while Wren is down
constexpr float chasing = 1.0f;          // more of their speed
constexpr int fewInView = 6;
// Newcomers run from whatever comes. So there is more to meet in the first stages, and it is ahead of them.
constexpr int stagesOfNewcomers = 4, fewForNewcomers = 12;
const std::vector<Vec2> noPath;

// Some waves of errands bring skills, and as many for towers.
constexpr int picksAtTheStart = 5;
bool isChoiceRow(int id) { return id == 1 || id == 4 || id == 6 || id == 8 || id == 11; }

// The further a player has come, the more his bag holds: monsters of an errand have to stand it, or he had
// nothing to do.
int levelsAgainstFullBags() {
    constexpr int stagesBefore = 20, stagesForOne = 6;
    if (!errands::isErrand(BaseGameCtrl::stage())) return 0;
    const int most = BaseGameCtrl::stage() == errands::artifacts ? 2 : 4;  // old grievances hurt from afar
    return std::clamp((SettingMng::Get(settings::highestStage) - stagesBefore) / stagesForOne, 0, most);
}
}  // namespace

void GameCtrl::onPhysicsStep(float seconds) {
    if (!isPlaying()) return;
    PoolMng::battle.viewRect = Util::ViewRect(0.0f);
    places.UpdateSpawnPosition(viewRect());
    runDown(seconds, DragonOverTimes);
    dragCamera();
    AdjustJiantou();
    if (isExperience) return;
    if (waves.stageTable.empty()) {  // the clock stands, too
        if (m_ReadyToEnd) CheckFinish(nullptr);
        return;
    }
    advanceClock(isKeepingUp() ? seconds : 0.0f);
    due.clear();
    const int row = waves.takeDue(gameTime, due);
    for (EnemyGroup& group : due) {
        group.level += levelsAgainstFullBags();
        MakeEnemys(group);
        if (group.enemyId == enemies::jar && !isForNewcomers())
            PanelMng::ShowHintOnce("letterboxes", LocalLanguage::GetTips(tips::letterboxes));
    }
    if (errands::isErrand(stage()) && isChoiceRow(row)) draftSkills(row == 1 ? picksAtTheStart : 1);
}

// While the hero is down, the thumb moves the view. It has to rest first: else it goes on fleeing, and leads
// the player away from what he wants to see. Kettle stays in view, and in its middle once the thumb rests
// again. He gets what lies where the player looks, so that nobody only waits.
void GameCtrl::dragCamera() {
    Camera* const camera = Camera::main();
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!camera || !joystick) return;
    const Vec2 way = joystick->direction().normalised();
    const bool isHeroUp = hero && hero->object().isActive();
    if (isHeroUp || way == Vec2{}) hasThumbRested = !isHeroUp;
    if (isHeroUp || !hasThumbRested) return;
    if (way == Vec2{}) return camera->follow(m_DragonCtrl ? &m_DragonCtrl->object() : nullptr);
    camera->follow(nullptr);
    Vec2 place = camera->position() + way * dragMapSpeed;
    if (m_DragonCtrl)
        place = Rect::around(m_DragonCtrl->position(), camera->visible().size() * aroundKettle).clamp(place);
    camera->setPosition(camera->withinBounds(place));
    DropObject::fetchForKettle(camera->position(), fetchReach);
}

void GameCtrl::onSecond() {
    if (gameTimeInt % 60 == 0) {
        if (m_DragonCtrl) m_DragonCtrl->GemAddHpByTimeGone();
        track("stage_progress", true);
    }
    if (takeDue(m_BossTime, gameTimeInt)) fire(events::waveAnnounced, true);
    if (takeDue(m_ScaleTime, gameTimeInt)) {
        fire(events::waveAnnounced, false);
        if (const Camera* const camera = Camera::main())
            zoom.ScaleCamera(hugeWaveSeconds, camera->size() + 1.0f);
        if (nextRush() == Raid) callToKettle();
    }
    earnChests();
    // Whoever is new has enough to do without running for letters: what he leaves comes by itself.
    constexpr double patience = 3.0;
    if (isForNewcomers()) DropObject::pickAll(patience);
}

void GameCtrl::earnChests() {
    if (errands::isErrand(stage())) return;
    GotRewardFlag[0] |= gameTimeInt >= m_StageRewardTime1;
    GotRewardFlag[1] |= gameTimeInt >= m_StageRewardTime2;
}

const EnemyTable* GameCtrl::nextBoss() const {
    for (const StageXTable& wave : waves.stageTable) {
        const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(wave.EnemyId);
        if (enemy && enemy->Grade == grades::boss) return enemy;
    }
    return nullptr;
}

int GameCtrl::nextRush() const {
    const auto next =
        std::ranges::find_if(waves.stageTable, [](const StageXTable& row) { return row.Hugeflag > 0; });
    return next == waves.stageTable.end() ? NoRush : next->Hugeflag;
}

void GameCtrl::MakeEnemys(const EnemyGroup& group) {
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(group.enemyId);
    const Template* const asset = row ? AssetMng::LoadMonsterAsset(row->Image) : nullptr;
    if (!asset) return;
    const bool isMultiplied = !group.isReload && diff() >= 2 && row->Grade != grades::common;
    const int copies = isMultiplied ? Config::LevelDiffValue[4] + 1 : 1;
    for (int i = 0; i < group.count; ++i) {
        int strip = -1;
        const Vec2 place =
            group.rush == Chase ? places.RandomPointArround(viewRect(), chance()) : spawnPoint(*row, strip);
        const auto path = m_PathPosition.find(strip);
        const std::vector<Vec2>& points = path == m_PathPosition.end() ? noPath : path->second;
        for (int copy = 0; copy < copies; ++copy) MakeOneEnemy(*asset, place, group, points);
    }
}

bool GameCtrl::isForNewcomers() { return PoolMng::battle.is(Fight::Road) && stage() <= stagesOfNewcomers; }

bool GameCtrl::isQuiet() const {
    const int few = isForNewcomers() ? fewForNewcomers : fewInView;
    return Enemies::inBox(viewRect().centre(), viewRect().size(), layers::enemys).count() < few;
}

Vec2 GameCtrl::spawnPoint(const EnemyTable& row, int& strip) {
    if (row.MoveSpeed > 0.0f) {
        const SpawnPlaces::Place usual =
            places.hasPositions()
                ? places.choose(chance())
                : SpawnPlaces::Place{places.RandomPointArround(InfiniteMap::viewRect, chance()), strip};
        strip = usual.strip;
        // These places lie around the dragon: who stands apart from him would see nobody.
        const playerCtrl* const hero = playerCtrl::Instance;
        const Vec2 walk = isForNewcomers() && hero ? hero->GetVelocity() : Vec2{};
        return row.Grade == grades::boss || isQuiet() ? places.ahead(viewRect(), chance(), walk)
                                                      : usual.point;
    }
    if (row.Grade != grades::common) {  // stands guard around the dragon
        const float range = chance().between(5.0f, 6.0f);
        return direction(chance().between(0.0f, 360.0f)) * range;
    }
    const float x = chance().between(0.5f, viewRect().width() - 1.0f);
    return viewRect().min + Vec2{x, chance().between(0.5f, viewRect().height() - 1.0f)};
}

enemyCtrl* GameCtrl::MakeOneEnemy(const Template& asset, Vec2 position, const EnemyGroup& group,
                                  const std::vector<Vec2>& pathPoints) {
    Object* const made = PoolMng::Instance().Spawn(&asset, position, 0.0f, enemys);
    enemyCtrl* const enemy = made->find<enemyCtrl>();
    if (!enemy) return nullptr;
    enemy->init(false, group.enemyId, group.level, group.loot, group.isEnd);
    m_IsEnd |= group.isEnd;
    for (const Vec2 point : pathPoints) enemy->AddPathPoint(point);
    if (group.rush == Raid) enemy->wantKettle();
    if (group.rush == Chase) enemy->hurryBy(chasing);
    fire(events::enemyAppeared, made->find<Collider>());
    if (enemy->isBoss()) {
        allBoss.push_back(enemy);
        fire(events::bossAppeared, enemy->InsId, group.enemyId);
    }
    if (!enemy->isCommon()) {
        if (group.hp > 0.0f) goOnWith(*enemy, group.hp);
        spawnedSpecEnemylst.push_back(enemy);
        RecordGame();
    }
    return enemy;
}

void GameCtrl::AddTestEnemy() {
    constexpr int kinds = 55;
    const EnemyTable* row = nullptr;
    for (int tries = 0; tries < kinds && (!row || row->Image.empty()); ++tries) {
        TestEnemyId = TestEnemyId % kinds + 1;
        row = ExcelDB::Instance().EnemyTable(TestEnemyId);
    }
    MakeEnemys({.enemyId = TestEnemyId});
}
