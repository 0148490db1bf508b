/*
 * Turns what a battle has paid into cells, lets them hop in, and takes the player back to the
 * city. onStarted wires the buttons and fills shown with one cell for each reward, still at scale
 * zero; showRewards then walks through shown and sets hasShownRewards at the end, which
 * VictoryPanelCtrl waits for. That panel sorts and may thin out shown between the two, so the hops
 * follow the order it has by then.
 */
#include "game/ui/battle/end/SettlementCtrl.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Tween.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiRect.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/boxes.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/names/patterns.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sounds/rewards.h"
#include "game/growth/EquipManager.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"

namespace {
constexpr float hopSeconds = 0.22f;
constexpr float secondsBetweenHops = 0.09f;
constexpr int highestCombo = 12;  // each hop sounds higher, up to there

// The first pattern stays as a placeholder, later ones only add their number, and at the end the
// placeholder becomes a box with the sum: gold, 2 patterns, gear, 3 patterns give gold, a box of
// 5, gear.
std::vector<std::string> withPatternsTogether(const std::vector<std::string>& all) {
    std::vector<std::string> together;
    std::size_t place = 0;
    int patterns = 0;
    for (const std::string& reward : all) {
        const int item = rewards::itemOf(reward);
        const bool isPattern = item >= items::weaponPattern && item <= items::bootPattern;
        if (isPattern && patterns == 0) place = together.size();
        if (!isPattern || patterns == 0) together.push_back(reward);
        if (isPattern) patterns += rewards::read(reward).front().number(1);
    }
    if (patterns > 0) together[place] = rewards::text(items::patternBox, patterns);
    return together;
}

// She has put it on by herself, and has no other one that this could be.
bool isWorn(const std::string& reward) {
    const std::vector<rewards::Entry> entries = rewards::read(reward);
    if (entries.empty() || entries.front().kind != rewards::Equip) return false;
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(entries.front().number(0));
    const SaveEquipTable* const worn = kind ? EquipManager::wornIn(kind->Type) : nullptr;
    // worn is null whenever kind is, so testing worn also guards kind->Id.
    return worn && worn->EquipId == kind->Id && worn->Quality == entries.front().number(1) &&
           EquipManager::GetEquipList2(kind->Id, worn->Quality, false, 0).empty();
}
}  // namespace

void SettlementCtrl::onStarted() {
    SoundManager::Instance().StopAllLoopSound();
    SoundManager::Instance().StopMusicSlowly();
    btnStatistics->onClick(&DamageStatistics);
    btnConfirm->onClick([this] { leave(); });
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // The buttons are wired by now, so he can leave even without a battle.
    if (!battle) return;
    for (const std::string& reward : withPatternsTogether(battle->rewardItemList)) {
        Object& cell = itemIcon->create(&content->object());
        // From nothing, so that it stays unseen until showRewards lets it hop.
        cell.setScale(0.0f);
        if (AwardItemView* const view = cell.find<AwardItemView>()) {
            view->InitWithString(reward);
            if (isWorn(reward)) view->SetState(true, false);
        }
        shown.push_back({reward, &cell});
    }
    const Vec2 space = content->size();
    // It keeps at least its present height and grows only when the cells need more.
    content->setHeight(std::max(space.y, content->preferredSize(space.x).y));
}

void SettlementCtrl::DamageStatistics() {
    open(PoolMng::battle.is(Fight::Night) ? panels::towerModeStatistics : panels::statistics);
}

Routine SettlementCtrl::showRewards() {
    for (std::size_t i = 0; i < shown.size(); ++i) {
        if (shown[i].cell) tween(*shown[i].cell).scaleTo(1.0f, hopSeconds).ease(Ease::OutBack);
        // The first cell plays note 1, the twelfth 12, and the thirteenth 12 again.
        const int note = std::min(static_cast<int>(i) + 1, highestCombo);
        SoundManager::Instance().PlaySound(std::string(sounds::combo) + std::to_string(note));
        // Shorter than a hop: the third cell starts after about 0.18 s, while the first still
        // grows until 0.22 s.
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
