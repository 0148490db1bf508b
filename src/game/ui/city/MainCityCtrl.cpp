#include "game/ui/city/MainCityCtrl.h"

#include <utility>

#include "engine/object/World.h"
#include "engine/render/Pictures.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/Config.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/panels/arena.h"
#include "game/core/names/panels/city.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/sounds/music.h"
#include "game/core/panels/BackKey.h"
#include "game/growth/PlayerAttr.h"
#include "game/net/MailMng.h"
#include "game/net/SdkMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/RecvLockState.h"
#include "game/ui/city/CityPopUps.h"
#include "game/ui/city/CombatPanelCtrl.h"

COMPONENT(MainCityCtrl);

namespace {
// What nobody sees yet, nobody uses either.
void reveal(Object& page, bool isSeen) {
    CanvasGroup& group = page.findOrAdd<CanvasGroup>();
    group.setAlpha(isSeen ? 1.0f : 0.0f);
    group.setInteractable(isSeen);
}

// Also while another one is still on its way.
bool isSeen(const Object& page) {
    const CanvasGroup* const group = page.find<CanvasGroup>();
    return page.isSelfActive() && group && group->alpha() > 0.0f;
}
}  // namespace

void MainCityCtrl::onCreated() {
    tabs = {{{btnPerform, ::panels::buildings},
             {btnMainCity, ::panels::mainCity},
             {btnCombat, ::panels::stageMap},
             {btnRole, ::panels::role},
             {btnStore, ::panels::store}}};
    for (int page = 0; page < pageCount; ++page) {
        tabs[page].button->onClick([this, page] { choose(static_cast<Page>(page)); });
    }
}

void MainCityCtrl::onStarted() {
    Config::isCanBackPanel = true;  // however the last battle was left
    SoundManager::Instance().PlayMusic(sounds::cityMusic);
    MailMng::Instance().ReqNoticelist();
    openFirstPage();
    TimeMng::Instance().StartLoop();
    listenToEvents();
    // Also what costs nothing must outlive a crash, such as what he puts on.
    SdkMng::uploadWithSave(*this);
    GameMng::ReqRefCode();
    PlayerAttr::Instance().RefreshAttr();  // victories make stronger, too
    CityPopUps::begin();
}

void MainCityCtrl::listenToEvents() {
    listen(events::showBuildings, [this] { choose(Buildings); });
    listen(events::showChallenges, [this] { choose(City); });
    listen(events::guideToMap, [this] { choose(Map); });
    listen(events::showRole, [this] { choose(Role); });
    listen(events::showStore, [this] { choose(Store); });
    listen(events::panelsClosed, [] { CityPopUps::CheckPopUp(); });
    listen(events::dayChanged, [] {
        Config::hasCheckPop = false;  // it pays, too
        GameMng::GiveKeptRewards();
    });
}

// Where the last battle was set out for.
void MainCityCtrl::openFirstPage() {
    const Fight::Kind from = BaseGameCtrl::LastFightEntry;
    if (from == Fight::Road) return choose(Map);
    choose(City);
    if (from == Fight::Debate) return open(::panels::arena);
    open(::panels::challenges);
}

void MainCityCtrl::choose(Page page) {
    if (RecvLockState::isLocked(tabs[page].button->object())) return;
    const bool isNew = ShowPanel(page);
    if (isNew && page != Map) fire(events::removeMapPointer);
    // Whoever has strolled along the road finds back.
    if (!isNew && page == Map && panels[Map]) panels[Map]->find<CombatPanelCtrl>()->RefreshStages();
}

bool MainCityCtrl::ShowPanel(int index) {
    if (index == showingIndex) return false;
    const int last = std::exchange(showingIndex, index);
    if (last >= 0) markTab(last, false);
    markTab(index, true);
    btnCombat->find<BackKey>()->setEnabled(index != Map);  // from there the key leads out of the game
    if (panels[index] && isSeen(*panels[index])) {
        hideOthers();  // he has turned back at once
    } else if (panels[index]) {
        start(bringIn(index));
    } else {
        GameMng::ShowPanelNoAdd(tabs[index].panel, {this, [this, index](Object& page) {
                                                        panels[index] = &page;
                                                        start(bringIn(index));
                                                    }});
    }
    fire(events::pageChanged, index);
    return true;
}

// The page before stays until this one has its pictures: nobody looks into the dark.
Routine MainCityCtrl::bringIn(int index) {
    constexpr double patience = 2.0;  // seconds
    constexpr float restSeconds = 3.0f;
    const double latest = World::current().realSeconds() + patience;
    panels[index]->setActive(index == showingIndex);  // the player may have gone on
    reveal(*panels[index], false);
    co_await nextFrame();  // it says what it wants to draw
    co_await nextFrame();
    while (Pictures::current().isLoading() && World::current().realSeconds() < latest) co_await nextFrame();
    reveal(*panels[index], true);
    if (index != showingIndex) co_return;
    hideOthers();
    co_await waitRealSeconds(restSeconds);  // who leafs through them finds the last ones as they were
    if (index == showingIndex) Pictures::current().releaseUnseen(restSeconds);
}

void MainCityCtrl::hideOthers() {
    for (int page = 0; page < pageCount; ++page) {
        if (panels[page] && page != showingIndex) panels[page]->setActive(false);
    }
}

void MainCityCtrl::markTab(int index, bool isOpen) {
    tabs[index].button->object().child("open")->setActive(isOpen);
}
