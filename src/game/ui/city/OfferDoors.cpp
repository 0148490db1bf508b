#include <algorithm>
#include <ranges>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/runningOffers.h"
#include "game/rules/welcomeGifts.h"
#include "game/ui/parts/Countdown.h"

// Leads to the offers that there are just now.
class OfferDoors : public Component {
public:
    FIELDS(btnOffers, shelf, welcome, running, tea, table, btnWelcome, btnRunning, btnTea, btnTable,
           runningEnds)

private:
    void onCreated() override;
    void onStarted() override;
    void Refresh();
    static bool hasRunning() { return GameMng::isReady(panels::runningOffers) && GameMng::CheckHasGift(); }

    Button* btnOffers = nullptr;
    Object* shelf = nullptr;  // unfolds beside the button, with a place for each offer
    Object* welcome = nullptr;
    Object* running = nullptr;
    Object* tea = nullptr;
    Object* table = nullptr;
    Button* btnWelcome = nullptr;
    Button* btnRunning = nullptr;
    Button* btnTea = nullptr;
    Button* btnTable = nullptr;
    Countdown* runningEnds = nullptr;
};
COMPONENT(OfferDoors);

void OfferDoors::onCreated() {
    btnOffers->onClick([this] { shelf->setActive(!shelf->isSelfActive()); });
    const auto lead = [this](Button& door, const Panel<>& panel) {
        door.onClick([this, panel] {
            shelf->setActive(false);
            open(panel);
        });
    };
    lead(*btnWelcome, panels::firstRecharge);
    lead(*btnRunning, panels::runningOffers);
    lead(*btnTea, panels::dailyGifts);
    lead(*btnTable, panels::discounts);
}

void OfferDoors::onStarted() {
    redrawWithSave(*this, &OfferDoors::Refresh);
    every(1.0f, [this] {
        if (running->isSelfActive() != hasRunning()) Refresh();
    });
}

void OfferDoors::Refresh() {
    welcome->setActive(UnlockFuncMng::isOpen(features::firstRecharge) && !welcomeGifts::areAllTaken());
    running->setActive(hasRunning());
    tea->setActive(UnlockFuncMng::isOpen(features::dailyGifts));
    table->setActive(UnlockFuncMng::isOpen(features::discounts));
    if (hasRunning())
        runningEnds->until(
            std::ranges::max(GameMng::GetGiftList() | std::views::transform(runningOffers::endOf)));
    const bool isAny = !Config::HideIap && std::ranges::any_of(shelf->children(), &Object::isSelfActive);
    btnOffers->object().setActive(isAny);
    if (!isAny) shelf->setActive(false);
}
