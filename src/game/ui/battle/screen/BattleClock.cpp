#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/base/numbers.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/stages.h"
#include "game/rules/stages.h"
#include "game/ui/battle/monsterFace.h"

// How long the battle has lasted, how near its last boss is, and who is left after him. Bars of bosses take
// the same place, so it gives way to them.
class BattleClock : public Component {
public:
    FIELDS(untilBosses, clock, timerText, road, progressText, goal, left, leftFace, leftText)

private:
    void onCreated() override;
    void onStarted() override;
    void showGoal();
    void TimeChanged(int seconds);
    void SetProgress(float progress);
    void giveWay();
    void showWhoIsLeft(int count, int enemyId);

    Object* untilBosses = nullptr;  // clock and road
    Object* clock = nullptr;
    Text* timerText = nullptr;
    Slider* road = nullptr;  // to who ends the stage
    Text* progressText = nullptr;
    Image* goal = nullptr;
    Object* left = nullptr;  // who has to be answered yet, once the last boss has fallen
    Image* leftFace = nullptr;
    Text* leftText = nullptr;

    int shownTenths = -1;  // of a percent of the stage
    bool doBossesStand = false;
    bool isTimeUp = false;  // and only bosses are left
};
COMPONENT(BattleClock);

namespace {
constexpr int wholeRoad = 1000;  // tenths of a percent
}

void BattleClock::onCreated() {
    listen(events::battleSecond, [this](int seconds) { TimeChanged(seconds); });
    listen(events::battleProgress, [this](float share) { SetProgress(share); });
    listen(events::bossesStand, [this](bool doStand) {
        doBossesStand = doStand;
        giveWay();
    });
    listen(events::fewAreLeft, [this](int count, int enemyId) { showWhoIsLeft(count, enemyId); });
}

void BattleClock::onStarted() {
    const bool endsByItself = PoolMng::battle.is(Fight::First);
    clock->setActive(!endsByItself && !PoolMng::battle.is(Fight::Night));
    road->object().setActive(PoolMng::battle.isStage());
    showGoal();
    if (const BaseGameCtrl* const battle = PoolMng::GetGameCtrl())
        TimeChanged(static_cast<int>(battle->gameTime));  // it may go on after a restart
}

void BattleClock::showGoal() {
    const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    const EnemyTable* const boss = stage ? stages::bossOf(*stage) : nullptr;
    goal->object().setActive(boss);
    if (boss) showFace(*goal, *boss);
}

void BattleClock::TimeChanged(int seconds) { timerText->setText(Util::TimeString(seconds, false)); }

// Told with every step, so the words are made only when they change.
void BattleClock::SetProgress(float progress) {
    const int tenths = std::min(roundHalfEven(progress * wholeRoad), wholeRoad);
    if (std::exchange(shownTenths, tenths) == tenths) return;
    const std::string percent =
        tenths == wholeRoad ? "100" : localNumbers::text(fmt::format("{}.{}", tenths / 10, tenths % 10));
    road->setValue(static_cast<float>(tenths) / wholeRoad);
    progressText->setText(LocalLanguage::GetTipsFormat(tips::stageProgress, percent));
    giveWay();
}

// From the last boss on it doesn't come back.
void BattleClock::giveWay() {
    isTimeUp |= doBossesStand && shownTenths == wholeRoad;
    untilBosses->setActive(!doBossesStand && !isTimeUp);
}

// While another boss stands, his bar tells it.
void BattleClock::showWhoIsLeft(int count, int enemyId) {
    left->setActive(count > 0 && !doBossesStand);
    const EnemyTable* const one = ExcelDB::Instance().EnemyTable(enemyId);
    if (!left->isSelfActive() || !one) return;
    isTimeUp = true;
    giveWay();
    showFace(*leftFace, *one);
    leftText->setText(LocalLanguage::GetTipsFormat(tips::timesLeft, count));
}
