#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/arena/arenaTeam.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/panels/arena.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/ServerMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/end/SettlementCtrl.h"
#include "game/ui/battle/end/whatDecided.h"
#include "game/ui/guide/AdviceList.h"

// Ends a fight of the Debate Club: who was convinced, what it paid, and how far the player has risen.
class PvpSettleCtrl : public SettlementCtrl {
public:
    FIELDS_AFTER(SettlementCtrl, title, outcome, change, ifWon, ifLost, who, left, health, reason, help)
    void init(bool win);

private:
    void onStarted() override;
    void leave() override;
    void showHealth();

    Text* title = nullptr;
    Text* outcome = nullptr;
    Text* change = nullptr;
    std::vector<Object*> ifWon, ifLost;  // what only one of the two ends shows
    // What both dragons have left, ours first.
    std::array<Text*, 2> who{}, left{};
    std::array<Slider*, 2> health{};
    Text* reason = nullptr;  // why it ended so, on its own ground
    AdviceList* help = nullptr;
};
COMPONENT(PvpSettleCtrl);
PANEL(panels::arenaResult, &PvpSettleCtrl::init);

namespace {
// For who has left places free that somebody could take.
WayToGrow fullTeam() {
    if (!arenaTeam::canGrow()) return {};
    const std::string taken = fmt::format("{}/{}", arenaTeam::size(), arenaTeam::allPlaces);
    return {LocalLanguage::GetTipsFormat(tips::valueOf, LocalLanguage::GetTips(tips::team), taken),
            Assets::get<Picture>("icons/shield"), &events::showChallenges, [] {
                open(panels::arena);
                open(panels::arenaTeam);
            }};
}
}  // namespace

void PvpSettleCtrl::onStarted() {
    SettlementCtrl::onStarted();
    start(showRewards());
}

void PvpSettleCtrl::init(bool isWon) {
    for (Object* part : ifWon) part->setActive(isWon);
    for (Object* part : ifLost) part->setActive(!isWon);
    title->setText(LocalLanguage::GetTips(isWon ? tips::arenaWon : tips::arenaLost));
    outcome->setText(LocalLanguage::GetTips(isWon ? tips::attackWon : tips::attackLost));
    change->setText(LocalLanguage::GetTips(tips::placeKept));
    showHealth();
    const PvpSceneCtrl* const debate = PvpSceneCtrl::Instance;
    const std::string words = debate ? whatDecided(*debate) : "";
    reason->object().parent()->setActive(!words.empty());
    change->object().parent()->setActive(isWon || words.empty());  // below a defeat stands what would help
    reason->setText(words);
    // Whoever is led to his boots comes from no stage, and the next one must not open over them.
    if (isWon || !help->show([this] { SettlementCtrl::leave(); }, fullTeam()))
        help->object().setActive(false);
    if (isWon) SoundManager::Instance().PlaySound(sounds::victory);
    if (PvpSceneCtrl::rank == 0) return;
    const auto rise = [this, isWon](int places) {
        if (isWon && places != 0)
            change->setText(LocalLanguage::GetTipsFormat(tips::placesWon, std::abs(places)));
    };
    ServerMng::Instance().RequestPvpResult(isWon, PvpSceneCtrl::rank, {this, rise});
}

void PvpSettleCtrl::showHealth() {
    const PvpSceneCtrl* const fight = PvpSceneCtrl::Instance;
    who[0]->setText(ServerMng::GetNickName());
    who[1]->setText(ServerMng::nameOf(PvpSceneCtrl::enemyUserInfo));
    for (std::size_t side = 0; fight && side < health.size(); ++side) {
        const DragonCtrl* const dragon = fight->GetDragonCtrl(side == 0);
        const float share =
            dragon && dragon->maxHp > 0.0f ? std::max(dragon->curHp, 0.0f) / dragon->maxHp : 0.0f;
        health[side]->setValue(share);
        left[side]->setText(LocalLanguage::GetTipsFormat(tips::healthLeft, roundUp(100.0f * share)));
    }
}

void PvpSettleCtrl::leave() {
    GameMng::IsBackFromSucc = true;
    GameMng::IsBackFromFail = false;
    SettlementCtrl::leave();
}
