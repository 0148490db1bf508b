
/*
 * Shows either friend requests or presents, and answers them singly or all together. RefreshUI
 * asks the server, and showRequests or showPresents then fills the list and the ids in waiting, on
 * which the buttons for all of them act. An action sends one request per entry and gathers the
 * results in an Outcomes; its closing step fires friendRequestsChanged, which leads back to
 * RefreshUI. Init must have chosen the kind before onStarted runs, since the title and the first
 * request depend on it.
 */
#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/events/people.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/people.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/people.h"
#include "game/net/OnceRequests.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/people/Outcomes.h"
#include "game/ui/people/PeopleList.h"

// What has come from others: their requests to be friends, or their presents.
class FriendApplyCtrl : public Component {
public:
    FIELDS(title, list, left, btnAllRefuse, btnAllPass, btnAllReceive)
    void Init(bool presents) { arePresents = presents; }

private:
    void onStarted() override;
    void RefreshUI();
    void showRequests(const std::vector<UserFriend>& all);
    void showPresents(std::vector<SendFriendListData> all);
    void showButtons();

    void act(FriendItemCtrl::Act act, int uid);
    void answer(const std::vector<int>& users, ServerMng::FriendStep step);
    void receive(std::vector<int> friends);

    bool arePresents = false;
    std::vector<int> waiting;  // whose request or present is still to be answered

    Text* title = nullptr;
    PeopleList* list = nullptr;
    Text* left = nullptr;  // presents that can be taken today
    Button* btnAllRefuse = nullptr;
    Button* btnAllPass = nullptr;
    Button* btnAllReceive = nullptr;
};
COMPONENT(FriendApplyCtrl);
PANEL(panels::friendPost, &FriendApplyCtrl::Init);

namespace {
// Those that the server is still being asked for count, too.
int presentsLeft() {
    // Without these, a second press before the answers come could ask for more than the day
    // allows.
    const int onTheirWay = static_cast<int>(OnceRequests::notes("recvfrienditem").size());
    // If the limit were 10, with 7 taken and 2 on their way, 1 would be left. The result does not
    // fall below 0.
    return std::max(ServerMng::MostGifts - SettingMng::Get(settings::friendStamina) - onTheirWay, 0);
}

// The player has each of them as soon as its answer comes, and sees all together. Two from the same friend,
// of yesterday and today, are asked for one after the other: the same request twice is one.
void take(const std::vector<int>& friends, const std::shared_ptr<int>& stamina) {
    // Friends 5, 8, 5 give 5 and 8 now, and 5 later. The first one always goes into now, so later
    // is shorter than the list it came from and the rounds come to an end.
    std::vector<int> now, later;
    for (const int uid : friends) (std::ranges::count(now, uid) > 0 ? later : now).push_back(uid);
    // The sum is shared by all rounds, so the rewards are shown once, after the last of them.
    const Outcomes outcomes(now.size(), [later, stamina](int) {
        if (!later.empty()) return take(later, stamina);
        const std::string all = rewards::text(items::stamina, *stamina);
        // When nothing was received no panel opens, but the events below still go out and the list
        // is read again.
        if (*stamina > 0) open(panels::rewards, {all}, "", {});
        fire(events::friendRequestsChanged);
        for (const int dot : {redDots::friendStamina, UnlockFuncIdx::Friend})
            fire(events::redDotChanged, dot);
    });
    for (const int uid : now) {
        // The sum must grow before outcomes.add, because the last add sets off the closing step,
        // which reads it. The first entry of the gift is the one that counts.
        const auto taken = [outcomes, stamina](const std::string& gift) {
            *stamina += rewards::read(gift)[0].number(1);
            outcomes.add(true);
        };
        // The callbacks use nothing of the panel and name no owner, so the presents are still
        // counted when it has been closed. A failed request has to be reported too, or the round
        // would never be complete.
        ServerMng::Instance().ReqRecvFriendItem(uid, {noOwner, taken},
                                                {noOwner, [outcomes] { outcomes.add(false); }});
    }
}
}  // namespace

void FriendApplyCtrl::onStarted() {
    title->setText(LocalLanguage::GetTips(tips::friendGifts(arePresents)));
    // The parent goes with the text, so that nothing of the daily count shows among requests.
    left->object().parent()->setActive(arePresents);
    list->note().hide();
    list->onAct([this](FriendItemCtrl::Act act, int uid) { this->act(act, uid); });
    btnAllRefuse->onClick([this] { answer(waiting, ServerMng::Refuse); });
    btnAllPass->onClick([this] { answer(waiting, ServerMng::Accept); });
    btnAllReceive->onClick([this] { receive(waiting); });
    listen(events::friendRequestsChanged, [this] { RefreshUI(); });
    // A new day changes how many presents can still be taken.
    listen(events::dayChanged, [this] { RefreshUI(); });
    // Hidden until the first answer, as waiting is empty until then.
    for (Button* button : {btnAllRefuse, btnAllPass, btnAllReceive}) button->object().setActive(false);
    ServerMng::forgetFriends();
    RefreshUI();
}

void FriendApplyCtrl::RefreshUI() {
    // The count is known without the server, so it is renewed before the answer comes.
    left->setText(LocalLanguage::GetTipsFormat(tips::leftToday, presentsLeft()));
    // Without an answer, the list's note offers to call RefreshUI again.
    const NetMng::Failure silence{this, [this] { list->note().showSilence([this] { RefreshUI(); }); }};
    ServerMng& server = ServerMng::Instance();
    if (arePresents) {
        server.ReqSendFriendList({this, [this](const auto& all) { showPresents(all); }}, silence);
    } else {
        server.ReqFriendsList({this, [this](const auto& all) { showRequests(all); }}, silence);
    }
}

void FriendApplyCtrl::showButtons() {
    btnAllReceive->object().setActive(arePresents && !waiting.empty());
    // At the day's limit the button turns grey but stays in view as long as presents are waiting.
    btnAllReceive->setGrey(presentsLeft() == 0);
    for (const Button* button : {btnAllRefuse, btnAllPass})
        button->object().setActive(!arePresents && !waiting.empty());
}

void FriendApplyCtrl::showRequests(const std::vector<UserFriend>& all) {
    std::vector<UserInfo> users;
    waiting.clear();
    for (const UserFriend& one : all) {
        // The server's list holds more than open requests; those with Agree 0 are still to be
        // answered. Both lists are filled together, so the rows and the ids in waiting match.
        if (one.Agree != 0) continue;
        users.push_back(one.User);
        waiting.push_back(one.User.Uid);
    }
    // Has to be asked before users is moved away.
    const bool isEmpty = users.empty();
    list->show(std::move(users), [](FriendItemCtrl& row, const UserInfo& user) {
        row.show(user, {FriendItemCtrl::Refuse, FriendItemCtrl::Accept});
    });
    if (isEmpty) list->note().show(tips::noRequests);
    showButtons();
}

void FriendApplyCtrl::showPresents(std::vector<SendFriendListData> all) {
    waiting.clear();
    for (const SendFriendListData& one : all) {
        // Claimed presents keep their row but stay out of waiting, so the list can have entries
        // while the button for all is hidden. A friend with two open presents is in waiting twice,
        // and take sorts that out.
        if (one.status == 0) waiting.push_back(one.user.Uid);
    }
    const bool isEmpty = all.empty();
    list->show(std::move(all), [](FriendItemCtrl& row, const SendFriendListData& one) {
        one.status == 0 ? row.show(one.user, {FriendItemCtrl::Receive})
                        : row.show(one.user, {}, tips::claimed);
    });
    if (isEmpty) list->note().show(tips::noPresents);
    showButtons();
}

void FriendApplyCtrl::act(FriendItemCtrl::Act act, int uid) {
    if (act == FriendItemCtrl::Receive) return receive({uid});
    // Whatever is neither Receive nor Accept counts as a refusal. The rows here offer just these
    // three.
    answer({uid}, act == FriendItemCtrl::Accept ? ServerMng::Accept : ServerMng::Refuse);
}

void FriendApplyCtrl::answer(const std::vector<int>& users, ServerMng::FriendStep step) {
    if (users.empty()) return;
    // One success is enough for the good tip. The request event goes out even if all failed, so
    // that the list shows the server's state again; the friends are read anew after an acceptance.
    const Outcomes outcomes(users.size(), [step](int done) {
        if (step == ServerMng::Accept) fire(events::friendsChanged);
        fire(events::friendRequestsChanged);
        for (const int dot : {redDots::friendRequest, UnlockFuncIdx::Friend})
            fire(events::redDotChanged, dot);
        Util::ShowTip(done > 0 ? tips::friendAnswer(step) : tips::friendAnswerFailed);
    });
    for (const int uid : users) {
        ServerMng::Instance().ReqAddFriend(
            uid, step, {noOwner, [outcomes](const JsonCommonData& reply) { outcomes.add(reply.isFine()); }},
            {noOwner, [outcomes] { outcomes.add(false); }});
    }
}

void FriendApplyCtrl::receive(std::vector<int> friends) {
    if (friends.empty()) return;
    const int left = presentsLeft();
    if (left == 0) return Util::ShowTip(tips::limitReached);
    // With 5 waiting and 3 left, the first three of the list are asked for. The list is taken by
    // value because it is cut here.
    if (static_cast<int>(friends.size()) > left) friends.resize(static_cast<std::size_t>(left));
    take(friends, std::make_shared<int>(0));
}
