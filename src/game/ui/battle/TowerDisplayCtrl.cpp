#include <array>
#include <utility>

#include "engine/animation/Tween.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiRect.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/firstBattle.h"
#include "game/ui/battle/TowerDisplayItemCtrl.h"
#include "game/ui/battle/TowerUpgradeInGameCtrl.h"

// Where Wren stops near a ground, or lingers on it, with ink enough: up to three towers for a free one, or
// the one that has broken there. Play goes on meanwhile; they leave soon after her.
class TowerDisplayCtrl : public Component {
public:
    FIELDS(content, cards, upgradeItem)

private:
    void onStarted() override;
    void onFrame(float) override;
    void look();
    void tellWhatIsMissing();
    void sayWhatTheyAre();
    int groundBelowHer() const;
    static std::vector<int> towersOn(int ground);
    void present(int towerIndex);
    void Init(int towerIndex);
    void InitUpgrade(int towerId, int towerIndex);
    void Dispear();
    void fly(float height);
    Routine settle(float seconds);

    CanvasGroup* content = nullptr;
    std::array<TowerDisplayItemCtrl*, 3> cards{};
    TowerUpgradeInGameCtrl* upgradeItem = nullptr;
    int standsOn = BaseGameCtrl::noGround, showingIndex = BaseGameCtrl::noGround;
    int looksThere = 0;
    int looksInVain = 0;       // while she waits without ink enough
    std::vector<int> offered;  // there: a plan may bring one of them elsewhere
    RoutineTicket arrival;
};
COMPONENT(TowerDisplayCtrl);

namespace {
constexpr float secondsBetweenLooks = 0.3f;
constexpr int looksStanding = 2,
              looksWalking = 5;  // so many in a row, or whoever flees over it would see them
constexpr float slow = 1.0f;     // units a second: monsters push whoever stands, too
constexpr float cardStep = 196.0f;
constexpr float shownHeight = 0.0f, hiddenHeight = -400.0f;
constexpr float flight = 0.4f, betweenCards = 0.1f;
}  // namespace

void TowerDisplayCtrl::onStarted() {
    content->object().setActive(false);
    if (PoolMng::battle.isStage()) every(secondsBetweenLooks, [this] { look(); });
}

// Or they would shine through whatever opens above them.
void TowerDisplayCtrl::onFrame(float) { content->setAlpha(BaseGameCtrl::isPlaying() ? 1.0f : 0.0f); }

void TowerDisplayCtrl::look() {
    const int ground = groundBelowHer();
    looksThere = std::exchange(standsOn, ground) == ground ? looksThere + 1 : 1;
    if (ground == BaseGameCtrl::noGround && BaseGameCtrl::isPlaying()) tellWhatIsMissing();
    if (ground == showingIndex && towersOn(ground) == offered) return;
    const bool hasLeft = ground != BaseGameCtrl::noGround || looksThere >= looksStanding;
    if (showingIndex != BaseGameCtrl::noGround) return hasLeft ? Dispear() : void();
    const bool isStanding = playerCtrl::Instance && playerCtrl::Instance->GetVelocity().length() < slow;
    if (looksThere >= (isStanding ? looksStanding : looksWalking)) present(ground);
}

// She waits on a ground, and nothing happens: once in a battle she says why.
void TowerDisplayCtrl::tellWhatIsMissing() {
    constexpr int patience = 4;  // looks
    constexpr float seconds = 2.5f;
    BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    const playerCtrl* const hero = playerCtrl::Instance;
    if (looksInVain == patience || !hero || battle.side().towerIds.empty()) return;
    const int ground = hero->curHp > 0.0f ? battle.groundBelow(hero->position()) : BaseGameCtrl::noGround;
    looksInVain = ground == BaseGameCtrl::noGround ? 0 : looksInVain + 1;
    if (looksInVain < patience) return;
    battle.PlayerSpeak(LocalLanguage::GetTipsFormat(tips::inkIsMissing, battle.missingInk(ground)), seconds);
}

int TowerDisplayCtrl::groundBelowHer() const {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const playerCtrl* const hero = playerCtrl::Instance;
    const bool canDraw = battle && !battle->isEnding() && hero && hero->curHp > 0.0f;
    return canDraw ? battle->GroundToDrawOn(hero->position()) : BaseGameCtrl::noGround;
}

std::vector<int> TowerDisplayCtrl::towersOn(int ground) {
    return ground == BaseGameCtrl::noGround ? std::vector<int>()
                                            : PoolMng::GetGameCtrl()->GetAvailableTowerList(ground);
}

void TowerDisplayCtrl::present(int towerIndex) {
    showingIndex = towerIndex;
    offered = towersOn(towerIndex);
    content->object().setActive(true);
    const int* const broken = PoolMng::GetGameCtrl()->side().towerIds.find(towerIndex);
    upgradeItem->object().setActive(broken);
    broken ? InitUpgrade(*broken, towerIndex) : Init(towerIndex);
    fly(shownHeight);
    fire(events::towersOffered);
    if (!broken) sayWhatTheyAre();
}

// When they come for the first time, and nobody looks at a boss.
void TowerDisplayCtrl::sayWhatTheyAre() {
    constexpr std::string_view said = "knowsTowersToDraw";
    constexpr float seconds = 4.0f;
    const bool isBusy = GameCtrl::Instance && !GameCtrl::Instance->allBoss.empty();
    if (isBusy || KeyValueStore::instance().number(said) > 0) return;
    KeyValueStore::instance().set(said, 1);
    PoolMng::GetGameCtrl()->PlayerSpeak(LocalLanguage::GetTips(tips::towersToDraw), seconds);
}

void TowerDisplayCtrl::Init(int towerIndex) {
    float x = 0.5f * cardStep * (1.0f - static_cast<float>(offered.size()));
    for (std::size_t i = 0; i < cards.size(); ++i, x += cardStep) {
        cards[i]->object().setActive(i < offered.size());
        cards[i]->find<UiRect>()->setAnchoredPosition({x, hiddenHeight});
        if (i < offered.size()) cards[i]->Init(offered[i], towerIndex);
    }
}

void TowerDisplayCtrl::InitUpgrade(int towerId, int towerIndex) {
    for (TowerDisplayItemCtrl* card : cards) card->object().setActive(false);
    upgradeItem->find<UiRect>()->setAnchoredPosition({0.0f, hiddenHeight});
    upgradeItem->Init(towerId, towerIndex);
}

void TowerDisplayCtrl::Dispear() {
    showingIndex = BaseGameCtrl::noGround;
    offered.clear();
    fly(hiddenHeight);
}

// One after the other. They can be tapped only once all are there.
void TowerDisplayCtrl::fly(float height) {
    content->setCatchesTouches(false);
    float wait = 0.0f;
    for (TowerCard* card : content->object().findAllInChildren<TowerCard>()) {
        UiRect& rect = *card->find<UiRect>();
        killTweens(card->object());
        tween(rect).wait(wait).moveAnchoredTo({rect.anchoredPosition().x, height}, flight).ease(Ease::Out);
        wait += betweenCards;
    }
    stop(arrival);
    arrival = start(settle(wait + flight));
}

Routine TowerDisplayCtrl::settle(float seconds) {
    co_await waitSeconds(seconds);
    const bool isShown = showingIndex != BaseGameCtrl::noGround;
    content->object().setActive(isShown);
    content->setCatchesTouches(isShown);
}
