/*
 * Walks the start scene and the account panels by tour stops, pressing buttons by their names and
 * opening panels directly. The stops lean on one another: the servers that start-consent adds are
 * what the server panel has to show, and start-servers-all needs the panel that start-servers
 * opened. Stops that open a panel of their own clear the others first.
 */
#include "engine/ui/Toggle.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/serverStates.h"
#include "game/core/names/tips/serverLetters.h"
#include "game/core/tour/Tour.h"
#include "game/net/ServerMng.h"
#include "game/rules/GameMng.h"

// From the first picture into the game, by the buttons that a player taps; then the panels of an account.
namespace {
// Fills the list out with eleven copies of its first server, which differ in id and name only.
// With no server there is nothing to copy, and front() on an empty list would be undefined.
void addServers() {
    if (ServerMng::ServerList.empty()) return;
    const ServerData first = ServerMng::ServerList.front();
    for (const char* name :
         {"Owl Hollow", "Old Mill", "Reed Ford", "Amber Gate", "Lower Blotting", "Dry Corner", "Tea Bridge",
          "Long Queue", "Lost Sock", "Plover's End", "New Windowsill"}) {
        ServerData next = first;
        // Ids go on from the last one in the list: after a last id of 3, the new ones get 4 to 14.
        next.serverId = ServerMng::ServerList.back().serverId + 1;
        next.serverName = name;
        ServerMng::ServerList.push_back(next);
    }
    // Both places exist, as the list holds at least twelve by now. If it began with one server,
    // these are Old Mill and Amber Gate.
    ServerMng::ServerList[2].status = serverStates::full;
    ServerMng::ServerList[4].status = serverStates::closed;
    sceneRoot().descendant("selectServerBtn")->setActive(true);
    // The list was changed directly, so the event is fired by hand for those who listen to it.
    fire(events::serverChosen);
}

void openAccountPanel(bool isBind) {
    GameMng::ClearPanels();
    open(panels::switchAccount, isBind);
}
}  // namespace

TOUR_STOP("start", 3) { LoadScene::Load("StartScene"); }
TOUR_STOP("start-consent", 4, 0.4f) {
    addServers();
    Tour::press("btnStart");
}
TOUR_STOP("start-servers", 5) { Tour::press("selectServerBtn"); }
TOUR_STOP("start-servers-all", 6) {
    // The second toggle in the panel, so the panel must be open and have at least two.
    GameMng::GetPanel(panels::servers)->findAllInChildren<Toggle>()[1]->setOn(true);
}
TOUR_STOP("start-notice", 7) {
    GameMng::ClearPanels();
    open(panels::notice,
         {"1", LocalLanguage::GetTips(tips::noticeTitle), LocalLanguage::GetTips(tips::notice(2))});
}
TOUR_STOP("start-sign-in", 8) {
    GameMng::ClearPanels();
    // The same button as in start-consent, this time with the first toggle of the scene on.
    sceneRoot().findInChildren<Toggle>()->setOn(true);
    Tour::press("btnStart");
}
TOUR_STOP("first-entry", 9, 2.0f) { Tour::press("btnAnonymous"); }
TOUR_STOP("city-news", 54) { LoadScene::Load("MainCityScene"); }
TOUR_STOP("bind-account", 55) { openAccountPanel(true); }
TOUR_STOP("switch-account", 56) { openAccountPanel(false); }
TOUR_STOP("report", 57) {
    GameMng::ClearPanels();
    open(panels::report);
}
