#include "game/ui/battle/end/SettlementCtrl.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Tween.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiRect.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/sounds/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"

namespace {
constexpr float hopSeconds = 0.22f;
constexpr float secondsBetweenHops = 0.09f;
constexpr int highestCombo = 12;  // each hop sounds higher, up to there
}  // namespace

void SettlementCtrl::onStarted() {
    SoundManager::Instance().StopAllLoopSound();
    SoundManager::Instance().StopMusicSlowly();
    btnStatistics->onClick(&DamageStatistics);
    btnConfirm->onClick([this] { leave(); });
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    for (const std::string& reward : battle->rewardItemList) {
        Object& cell = itemIcon->create(&content->object());
        cell.setScale(0.0f);
        if (AwardItemView* const view = cell.find<AwardItemView>()) view->InitWithString(reward);
        cells.emplace_back(&cell);
    }
    const Vec2 space = content->size();
    content->setHeight(std::max(space.y, content->preferredSize(space.x).y));
}

void SettlementCtrl::DamageStatistics() {
    open(PoolMng::battle.is(Fight::Night) ? panels::towerModeStatistics : panels::statistics);
}

Routine SettlementCtrl::showRewards() {
    for (std::size_t i = 0; i < cells.size(); ++i) {
        if (cells[i]) tween(*cells[i]).scaleTo(1.0f, hopSeconds).ease(Ease::OutBack);
        const int note = std::min(static_cast<int>(i) + 1, highestCombo);
        SoundManager::Instance().PlaySound(std::string(sounds::combo) + std::to_string(note));
        co_await waitSeconds(secondsBetweenHops);
    }
    hasShownRewards = true;
}

void SettlementCtrl::leave() {
    if (std::exchange(isLeaving, true)) return;  // a second tap
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->RemoveObjs();
    Config::hasCheckPop = false;  // the city has news
    LoadScene::Load("MainCityScene");
}
