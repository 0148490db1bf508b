/*
 * Opens the places of a treasure board one by one and plays a search before showing what was
 * found. OnDraw lets treasureBoard choose and open the place, then keeps the result in found while
 * lookAround moves a frame over the places still shut. DoDraw ends the search, whether it ran out,
 * was hurried, was skipped or the panel was left; it empties found, redraws and opens the matching
 * panel. Until then isShut reports the found place as shut, so a redraw in between does not give
 * it away.
 */
#include <algorithm>

#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/boxes.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/offers.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureBoard.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/shop/DrawerView.h"

// Lost Property: a cabinet whose drawers open for keys, and a page with more of those.
class PanelMizangCtrl : public Component {
public:
    FIELDS(toggles, showNode, drawers, baoxiang1, baoxiang2, kuangBig, btnBox, wish, awardItem, isMissing,
           btnRefresh, btnDraw, toggleJump, hurry, txtTime, btnHelp)

private:
    void onCreated() override;
    void onStarted() override;
    void onDisabled() override {
        if (found.place != nowhere) DoDraw();  // who leaves early still hears what he has found
    }
    void Refresh();
    void offerNext();
    void showWish();
    void OnBox();
    void OnDraw();
    Routine lookAround(int place);
    void ShowFrameAt(int place);
    void DoDraw();
    // The board already counts the found place as open, so the second test keeps it shut on screen
    // until DoDraw clears found.
    bool isShut(int place) const { return !treasureBoard::isOpen(place) || place == found.place; }

    // Marks that nothing waits to be shown, and as a frame position that nothing is framed.
    static constexpr int nowhere = -1;
    treasureBoard::Find found{nowhere, {}};  // the player has it already, but has not seen it yet
    RoutineTicket looking;

    Tabs* toggles = nullptr;
    std::vector<Object*> showNode;     // a page for each tab
    std::vector<DrawerView*> drawers;  // from the lowest row up
    Object* baoxiang1 = nullptr;       // the chest while it is shut ...
    Object* baoxiang2 = nullptr;       // ... and open
    Object* kuangBig = nullptr;        // the eye rests on it
    Button* btnBox = nullptr;
    Object* wish = nullptr;
    AwardItemView* awardItem = nullptr;
    Object* isMissing = nullptr;  // nothing has been wished for
    Button* btnRefresh = nullptr;
    PriceButton* btnDraw = nullptr;
    Toggle* toggleJump = nullptr;
    Button* hurry = nullptr;  // over everything while the eye wanders: a tap ends that
    Countdown* txtTime = nullptr;
    Button* btnHelp = nullptr;
};
COMPONENT(PanelMizangCtrl);

namespace {
constexpr std::string_view storedJump = "jumpDraw";
constexpr int keysTab = 1;

bool skipsLooking() { return KeyValueStore::instance().number(storedJump) > 0; }

// Boxes of one's choice are opened at once.
void showFound(const std::vector<std::string>& things) {
    // Only the first thing decides which panel opens. An empty list counts as item 0.
    const int item = things.empty() ? 0 : rewards::itemOf(things.front());
    if (item == items::chosenEquipBox) return open(panels::chooseEquip);
    if (item == items::chosenArtifactBox) return open(panels::chooseArtifact);
    open(panels::rewards, things, {}, {});
}
}  // namespace

void PanelMizangCtrl::onCreated() {
    // The stored choice is set before the handler is attached, so showing it does not store it
    // again.
    toggleJump->setOnQuietly(skipsLooking());
    toggleJump->onChange([](bool isOn) { KeyValueStore::instance().set(storedJump, isOn ? 1 : 0); });
    btnHelp->onClick([] { open(panels::treasureHelp); });
    btnBox->onClick([this] { OnBox(); });
    awardItem->onTap([this] { OnBox(); });
    hurry->onClick([this] {
        // The search must be stopped first; otherwise it would run on and call DoDraw a second
        // time, when found is already empty.
        stop(looking);
        DoDraw();
    });
    btnRefresh->onClick([this] {
        treasureBoard::refill();
        Refresh();
    });
    // Whoever has too few keys is shown where there are more.
    btnDraw->onRefused([this] { GameMng::ShowHand(*toggles->object().child(keysTab)->find<UiRect>()); });
}

void PanelMizangCtrl::onStarted() {
    toggles->turnPages(showNode);
    redrawWithSave(*this, &PanelMizangCtrl::Refresh);
    txtTime->until(GameMng::mizangEnd(), [] {
        GameMng::IsMizangActive();  // pays for the keys that are left
        GameMng::GoBack(panels::treasure);
    });
}

void PanelMizangCtrl::Refresh() {
    for (int place = 0; place < static_cast<int>(drawers.size()); ++place)
        drawers[place]->show(treasureBoard::contents(place), !isShut(place));
    baoxiang1->setActive(isShut(treasureBoard::chest));
    baoxiang2->setActive(!isShut(treasureBoard::chest));
    // Offers an early refill once the chest has been opened while drawers are still shut. When no
    // place is left, offerNext puts the refill on the main button instead.
    btnRefresh->object().setActive(!isShut(treasureBoard::chest) && treasureBoard::placesLeft() > 0);
    showWish();
    offerNext();
}

// It stays until the player sees that the chest has opened.
void PanelMizangCtrl::showWish() {
    if (found.place == treasureBoard::chest) return;
    // The chest holds what the player has wished for; empty contents mean he has yet to choose.
    const std::string wished = treasureBoard::contents(treasureBoard::chest);
    wish->setActive(!treasureBoard::isOpen(treasureBoard::chest));
    awardItem->object().setActive(!wished.empty());
    isMissing->setActive(wished.empty());
    if (!wished.empty()) awardItem->InitWithString(wished);
}

void PanelMizangCtrl::offerNext() {
    const bool isEmpty = treasureBoard::placesLeft() == 0;
    btnDraw->object().child("title")->find<Text>()->setText(
        LocalLanguage::GetTips(isEmpty ? tips::fillAgain : tips::openOne));
    if (isEmpty)
        btnDraw->offer(Price::free(), [] { treasureBoard::refill(); });
    else
        btnDraw->offer(Price::things(items::treasureKey, treasureBoard::price()), [this] { OnDraw(); });
}

void PanelMizangCtrl::OnBox() {
    // Once the chest is open the wish can no longer be changed.
    if (treasureBoard::isOpen(treasureBoard::chest)) return;
    const auto choose = [this](const std::string& one) {
        treasureBoard::wishFor(one);
        showWish();
    };
    // The panel goes along as owner, because the answer draws on it.
    open(panels::chooseReward, treasureBoard::wishes(), {this, choose});
}

void PanelMizangCtrl::OnDraw() {
    // One find at a time: a second draw would overwrite found before it has been shown.
    if (found.place != nowhere) return;
    if (TimeMng::Now() <= 0) return Util::ShowTip(tips::clockUnknown);
    // While the chest is shut it may be the next place to open, so a wish has to be there before
    // the draw.
    if (!treasureBoard::isOpen(treasureBoard::chest) &&
        treasureBoard::contents(treasureBoard::chest).empty()) {
        Util::ShowTip(tips::chooseReward);
        return OnBox();
    }
    // The result is settled here; the search that follows only shows it.
    std::optional<treasureBoard::Find> next = treasureBoard::openNext(ItemMng::chance);
    if (!next) return;
    // Has to be set before lookAround starts, which asks isShut for the places it may visit.
    found = std::move(*next);
    if (skipsLooking()) return DoDraw();
    hurry->object().setActive(true);
    looking = start(lookAround(found.place));
}

// The eye wanders from one to another, faster and faster, and comes to rest.
Routine PanelMizangCtrl::lookAround(int place) {
    constexpr int looks = 19, blinks = 4;
    std::vector<int> shut;
    // The chest is the last place, after the drawers. The found place still counts as shut, so the
    // list holds at least that one.
    for (int any = 0; any <= treasureBoard::chest; ++any) {
        if (isShut(any)) shut.push_back(any);
    }
    const int count = static_cast<int>(shut.size());
    int at = ItemMng::chance.below(count);
    // With one place left there is nowhere to wander, and the step below would ask for a number
    // below 0, so only the blinking remains.
    for (int look = count > 1 ? looks : 0; look > 0; --look) {
        // The step is from 1 to count - 1. With 5 places, standing at 3 and drawing 2, it goes to
        // (3 + 1 + 2) % 5 = 1.
        at = (at + 1 + ItemMng::chance.below(count - 1)) % count;  // never the same twice
        ShowFrameAt(shut[at]);
        // The waits shrink from 0.145 to 0.055 seconds, about 1.9 in all; the blinking adds 0.8.
        co_await waitSeconds(0.005 * look + 0.05);
    }
    for (int blink = 0; blink < blinks; ++blink) {
        ShowFrameAt(place);
        co_await waitSeconds(0.1);
        ShowFrameAt(nowhere);
        co_await waitSeconds(0.1);
    }
    DoDraw();
}

void PanelMizangCtrl::ShowFrameAt(int place) {
    if (place != nowhere) SoundManager::Instance().PlaySound(sounds::treasureDraw);
    // Every drawer is set each time, so the frame leaves the previous one, and nowhere clears them
    // all.
    for (int i = 0; i < static_cast<int>(drawers.size()); ++i) drawers[i]->choose(i == place);
    kuangBig->setActive(place == treasureBoard::chest);
}

void PanelMizangCtrl::DoDraw() {
    hurry->object().setActive(false);
    ShowFrameAt(nowhere);
    // found is emptied before Refresh, which then draws the place as open; the things live on in
    // seen for the panel that follows.
    const treasureBoard::Find seen = std::exchange(found, {nowhere, {}});
    Refresh();
    showFound(seen.things);
}
