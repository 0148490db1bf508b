/*
 * Turns the events about bosses into a stack of health bars. Each boss gets a bar made from the
 * template and kept under its instance id, by which later events about hurt and death find it. The
 * first bar to come and the last one to go are announced with bossesStand, so that listeners can
 * make room and take it back.
 */
#include <algorithm>

#include "engine/object/World.h"
#include "engine/template/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events/bosses.h"
#include "game/ui/battle/monsterFace.h"

// A bar for each boss, which stays where it is when another one falls.
class BossBars : public Component {
public:
    FIELDS(bar)

private:
    void onCreated() override;
    void onStarted() override;
    void BossAppear(int insId, int enemyId);
    void BossDie(int insId);
    void putInFreePlace(UiRect& place) const;

    const Template* bar = nullptr;
    OrderedMap<int, Slider*> bossHps;  // by the boss's instance id
};
COMPONENT(BossBars);

namespace {
constexpr Vec2 belowTheWaves{10.0f, -134.0f};  // at night
constexpr float barsApart = 68.0f;
}  // namespace

void BossBars::onCreated() {
    listen(events::bossAppeared, [this](int insId, int enemyId) { BossAppear(insId, enemyId); });
    listen(events::bossHurt, [this](int insId, float share) {
        // The share is set as it comes, and news of a boss without a bar is ignored.
        if (Slider* const* const hp = bossHps.find(insId)) (*hp)->setValue(share);
    });
    listen(events::bossDied, [this](int insId) { BossDie(insId); });
}

void BossBars::onStarted() {
    if (!PoolMng::battle.is(Fight::Night)) return;
    find<UiRect>()->setAnchoredPosition(belowTheWaves);
    object().setScale(1.0f);
}

void BossBars::BossAppear(int insId, int enemyId) {
    const EnemyTable* const boss = ExcelDB::Instance().EnemyTable(enemyId);
    // A boss that is announced twice keeps its first bar.
    if (!boss || bossHps.contains(insId)) return;
    Object& made = bar->create(&object());
    Slider& hp = *made.find<Slider>();
    hp.setValue(1.0f);
    made.child("name")->find<Text>()->setText(boss->Name);
    showFace(*made.child("face")->find<Image>(), *boss);
    // This must come before the bar enters bossHps: there it would find its own place taken at
    // each step, and the search would never end.
    putInFreePlace(*made.find<UiRect>());
    bossHps[insId] = &hp;
    if (bossHps.size() == 1) fire(events::bossesStand, true);
}

void BossBars::putInFreePlace(UiRect& place) const {
    const auto isTaken = [&place](const auto& other) {
        return other.second->template find<UiRect>()->anchoredPosition() == place.anchoredPosition();
    };
    // Bars start at the same point and move down by the same step, so places can be compared
    // exactly. With three bars at 0, -68 and -136 from the start, the fall of the middle one
    // leaves -68 free for the next boss.
    while (std::ranges::any_of(bossHps, isTaken))
        place.setAnchoredPosition(place.anchoredPosition() - Vec2{0.0f, barsApart});
}

void BossBars::BossDie(int insId) {
    Slider* const* const hp = bossHps.find(insId);
    if (!hp) return;
    destroy(&(*hp)->object());
    // Only now, since hp points into the map and was still needed to destroy the bar.
    bossHps.erase(insId);
    if (bossHps.empty()) fire(events::bossesStand, false);
}
