/*
 * Shows the servers on two pages: those that servers::recommended() names, and the whole list cut
 * into ranges of ten. A tap on a line goes through chooseIfOpen() to servers::choose(), which
 * stores the id and fires serverChosen; this panel hears that and draws both lists again. Lines
 * carry ids rather than pointers, and look the server up when they are filled or tapped.
 */
#include <algorithm>

#include "engine/storage/KeyValueStore.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/tips/account.h"
#include "game/core/parts/MyScrollView.h"
#include "game/net/ServerMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/start/servers.h"

namespace {
constexpr int limitCount = 10;  // servers on a page
constexpr std::string_view lastPage = "curSelectServerPanel";

// Looks again at the moment of the tap, since the server may be gone or its state another than
// when the line was drawn. Who may not enter is told why.
void chooseIfOpen(int id) {
    const ServerData* const server = servers::find(id);
    if (!server) return;
    servers::mayEnter(*server) ? servers::choose(id) : Util::ShowTip(servers::stateTip(*server));
}
}  // namespace

// A server to play on: one where the player has been, or any, ten at a time. A tap chooses it at once.
class SelectServerCtrl : public Component {
public:
    FIELDS(toggles, pages, ranges, range, recommended, all)

private:
    void onCreated() override;
    void onStarted() override;
    void addRange(int index);
    void showRange(int index);
    void showPage(int index);
    void redraw();
    void showServers(int firstInView);
    static void fill(Object& line, int id);

    std::array<Toggle*, 2> toggles{};  // where the player has been, all
    std::array<Object*, 2> pages{};
    Object* ranges = nullptr;
    const Template* range = nullptr;
    MyScrollView* recommended = nullptr;
    MyScrollView* all = nullptr;
    int shownRange = 0;
};
COMPONENT(SelectServerCtrl);

void SelectServerCtrl::onCreated() {
    // 23 servers get three tabs, for 1, 11 and 21 onwards; an empty list still gets the first.
    for (int index = 0; index * limitCount <= static_cast<int>(ServerMng::ServerList.size()); ++index)
        addRange(index);
    // The stored number becomes an index into two arrays of two, so it must be 0 or 1.
    const int page = std::clamp(KeyValueStore::instance().number(lastPage), 0, 1);
    // Set before the handlers are there, so it shows no page by itself; the call at the end does
    // that.
    toggles[page]->setOn(true);
    for (int i = 0; i < 2; ++i) {
        toggles[i]->onChange([this, i](bool isOn) {
            if (isOn) showPage(i);
        });
    }
    showPage(page);
}

void SelectServerCtrl::onStarted() {
    redraw();
    listen(events::serverChosen, [this] { redraw(); });
}

// Index 2 is labelled 21 to 30, even if fewer servers are left. The first tab is switched on
// before it has a handler, which fits shownRange starting at 0.
void SelectServerCtrl::addRange(int index) {
    Toggle& tab = *range->create(ranges).find<Toggle>();
    const int first = index * limitCount + 1;
    tab.object().findInChildren<Text>()->setText(
        LocalLanguage::GetTipsFormat(tips::serverRange, first, first + limitCount - 1));
    tab.setOn(index == 0);
    tab.onChange([this, index](bool isOn) {
        if (isOn) showRange(index);
    });
}

// Another range begins at its top, whereas redraw() keeps the place where the player was.
void SelectServerCtrl::showRange(int index) {
    shownRange = index;
    showServers(0);
}

void SelectServerCtrl::showPage(int index) {
    for (int i = 0; i < 2; ++i) pages[i]->setActive(i == index);
    KeyValueStore::instance().set(lastPage, index);
}

// The one that he has touched stays in view.
void SelectServerCtrl::redraw() {
    recommended->SetParam(servers::recommended(), fill, 1, recommended->GetStartIndex());
    showServers(all->GetStartIndex());
}

// Ranges count places in the list, not ids. With 23 servers and range 2, first is at 20 and last
// at 23, so three lines are shown. Both steps are bounded, so a range beyond the end gives an
// empty list.
void SelectServerCtrl::showServers(int firstInView) {
    std::vector<int> ids;
    for (const ServerData& server : ServerMng::ServerList) ids.push_back(server.serverId);
    const auto first = ids.begin() + std::min<std::ptrdiff_t>(shownRange * limitCount, std::ssize(ids));
    const auto last = first + std::min<std::ptrdiff_t>(limitCount, ids.end() - first);
    all->SetParam(std::vector<int>(first, last), fill, 1, firstInView);
}

void SelectServerCtrl::fill(Object& line, int id) {
    const ServerData* const server = servers::find(id);
    if (!server) return;
    line.child("name")->find<Text>()->setText(
        LocalLanguage::GetTipsFormat(tips::serverName, server->serverId, server->serverName));
    const int state = servers::stateTip(*server);
    Object& note = *line.child("state");
    // An ordinary open server needs no note; new, full and closed ones get theirs.
    note.setActive(state != tips::busyServer);
    note.findInChildren<Text>(true)->setText(LocalLanguage::GetTips(state));
    line.child("mark")->setActive(id == ServerMng::serverId);
    Button& button = *line.find<Button>();
    button.setGrey(!servers::mayEnter(*server));
    // Grey lines get the handler as well, because it holds the tip that explains them.
    button.onClick([id] { chooseIfOpen(id); });
}
