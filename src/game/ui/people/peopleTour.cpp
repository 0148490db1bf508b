/*
 * Brings the game, stop by stop, into the states in which the panels about people can be seen. The
 * stops build on each other: those for empty lists need to come before "people-friends", which
 * adds friends and blocks a player. show starts from a cleared screen, while openTab needs the
 * friends panel of an earlier stop.
 */
#include "engine/object/World.h"
#include "game/core/names/events/account.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/tour/Tour.h"
#include "game/net/ServerMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Tabs.h"

namespace {
constexpr int neighbour = 3;  // one of the computer players

// type_identity_t keeps the arguments out of the deduction, so the panel alone decides the types
// and ServerMng::Uid is converted to what it expects.
template <class... Facts>
void show(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
    GameMng::ClearPanels();
    open(panel, std::move(facts)...);
}
void openTab(int tab) {
    if (Object* const panel = GameMng::GetPanel(panels::friends))
        panel->descendant("places")->find<Tabs>()->open(tab);
}
// Both ends are included: 3 to 12 makes ten requests.
void befriend(int first, int last) {
    for (int uid = first; uid <= last; ++uid) GameMng::AddFriend(uid, ServerMng::Ask);
}
}  // namespace

TOUR_STOP("people-doors", 969, 1.0f) {
    SettingMng::Set(settings::playerLevel, 10);
    Tour::press("btnPeople");
}
TOUR_STOP("people-friends-none", 970, 1.5f) { show(panels::friends); }
TOUR_STOP("people-find", 971) { openTab(1); }
TOUR_STOP("people-blocked-none", 972) { openTab(2); }
TOUR_STOP("people-requests-none", 973, 1.5f) { show(panels::friendPost, false); }
TOUR_STOP("people-presents-none", 974, 1.5f) { show(panels::friendPost, true); }
TOUR_STOP("people-friends", 975, 4.0f) {
    befriend(neighbour, neighbour + 9);
    ServerMng::Instance().ReqAddBlackList(40, {});
    // Lets the world run on before the panel opens, so that answers to the requests above can
    // arrive.
    World::current().run(0.5f);
    show(panels::friends);
}
TOUR_STOP("people-blocked", 976, 1.5f) { openTab(2); }
TOUR_STOP("people-presents", 977, 1.5f) { show(panels::friendPost, true); }
TOUR_STOP("people-presents-taken", 978, 2.5f) { Tour::press("btnAllReceive"); }
TOUR_STOP("people-card", 979, 2.0f) { show(panels::player, neighbour); }
TOUR_STOP("people-card-dragon", 980) {
    // Needs the card from the stop before, as the panel isn't checked for null.
    GameMng::GetPanel(panels::player)->descendant("tabs")->find<Tabs>()->open(1);
}
// Opened without clearing, so the card stays below.
TOUR_STOP("people-card-tower", 981) { open(panels::tower, 1, neighbour); }
TOUR_STOP("people-card-own", 982, 1.5f) { show(panels::player, ServerMng::Uid); }
TOUR_STOP("people-faces", 983) {
    show(panels::headIcon);
    // HeadEditCtrl hears headTouched only once its onStarted has run. Face 7 is one that needs
    // clothes, so the text names them.
    World::current().run(0.1f);
    fire(events::headTouched, 7);
}
TOUR_STOP("people-ranking", 984, 2.0f) { show(panels::ranking); }
TOUR_STOP("people-ranking-arena", 986, 2.0f) { show(panels::rankingOf, boards::Arena); }
TOUR_STOP("people-ranking-later", 987, 1.0f) {
    // Set before the panel opens, because SelectChange checks whether the feature is open at the
    // moment a board is selected.
    SettingMng::Set(settings::highestStageOrder, 2);
    show(panels::rankingOf, boards::WorseDays);
}
TOUR_STOP("people-ranking-help", 988) { show(panels::rankingHelp); }
