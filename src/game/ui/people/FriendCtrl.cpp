/*
 * Runs three pages: friends, players who are suggested or searched for, and blocked ones. Answers
 * are kept in friendList, searchList and blackList, and the show methods draw from these.
 * Strangers are compared with the other two lists, so new friends or a new block list redraw them
 * as well. Giving, asking and unblocking do not touch the lists themselves: they send a request,
 * and afterwards the list is asked for again. An optional without a value means that no answer has
 * come yet, which is not the same as an empty list.
 */
#include <algorithm>
#include <array>
#include <charconv>
#include <limits>
#include <optional>
#include <set>

#include "engine/base/lists.h"
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/people.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/tips/letters.h"
#include "game/core/names/tips/people.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/people/Outcomes.h"
#include "game/ui/people/PeopleList.h"

// Whom the player knows, whom he may like to know, and whom he does not want to hear. All of it is the
// server's: the panel shows the last answers.
class FriendCtrl : public Component {
public:
    FIELDS(title, sign, count, places, pages, lists, btnReceive, btnAllGive, btnApply, btnChang, fade, input,
           btnSearch)

private:
    // The values are also the page numbers of the tabs and the indexes into lists, so the order
    // has to match the layout.
    enum Page { Known, New, Blocked };
    using People = std::vector<UserInfo>;

    void onStarted() override;
    void ActivePanel(int page);
    void showCount();

    void RefreshFriendPanel();
    void takeFriends(const std::vector<UserFriend>& all);
    void lookAgain();
    void ChangeRecommend();
    void SearchUser();
    void BlackListPanel();

    void showFriends();
    void showStrangers();
    void showBlocked();
    template <class List>
    NetMng::Failure silence(Page page, const std::optional<List>& known, void (FriendCtrl::*ask)());

    void act(FriendItemCtrl::Act act, int uid);
    void ask(int uid);
    void give(const std::vector<int>& friends);
    void AllGiveItem();

    std::optional<std::vector<UserFriend>> friendList;
    std::optional<People> searchList, blackList;
    // Whoever is in here gets the word for "added" in place of the Add button.
    std::set<int> asked;  // since the panel has opened

    Text* title = nullptr;
    Image* sign = nullptr;
    Text* count = nullptr;  // of friends, or of those who are blocked
    Tabs* places = nullptr;
    std::vector<Object*> pages;
    std::array<PeopleList*, 3> lists{};
    Button* btnReceive = nullptr;
    Button* btnAllGive = nullptr;
    Button* btnApply = nullptr;
    Button* btnChang = nullptr;
    Object* fade = nullptr;  // of a list below such buttons
    InputField* input = nullptr;
    Button* btnSearch = nullptr;
};
COMPONENT(FriendCtrl);

namespace {
constexpr float secondsBetweenLooks = 10.0f;

std::optional<int> numberIn(const std::string& typed) {
    const std::string_view text = trimmed(typed);
    int number = 0;
    const char* const end = text.data() + text.size();
    const auto [stop, problem] = std::from_chars(text.data(), end, number);
    // Something left over, as in "12a" or "12 34", is no number. Empty text needs the second test,
    // because there stop and end are the same. A number too long for an int passes both and
    // becomes the largest int below.
    if (stop != end || problem == std::errc::invalid_argument) return std::nullopt;
    return problem == std::errc() ? number : std::numeric_limits<int>::max();  // so long that nobody has it
}

std::vector<UserFriend> friendsAmong(std::vector<UserFriend> all) {
    // Agree 1 marks a friend. Other entries of the same answer are requests or the like and do not
    // belong here.
    std::erase_if(all, [](const UserFriend& one) { return one.Agree != 1; });
    return all;
}
}  // namespace

void FriendCtrl::onStarted() {
    btnReceive->onClick([] { open(panels::friendPost, true); });
    btnApply->onClick([] { open(panels::friendPost, false); });
    btnAllGive->onClick([this] { AllGiveItem(); });
    btnChang->onClick([this] { ChangeRecommend(); });
    btnSearch->onClick([this] { SearchUser(); });
    // Other panels fire these events too, as when a request is accepted, so this one follows
    // without being told directly.
    listen(events::friendsChanged, [this] { RefreshFriendPanel(); });
    listen(events::blackListChanged, [this] { BlackListPanel(); });
    // The notes are hidden until an answer or its absence gives them something to say.
    for (PeopleList* list : lists) {
        list->note().hide();
        list->onAct([this](FriendItemCtrl::Act act, int uid) { this->act(act, uid); });
    }
    places->turnPages(pages, [this](int page) { ActivePanel(page); });
    every(secondsBetweenLooks, [this] { lookAgain(); });
    ServerMng::forgetFriends();
    // The three answers may come in any order: showStrangers waits for its own list and is called
    // again when one of the others arrives.
    RefreshFriendPanel();
    BlackListPanel();
    ChangeRecommend();
}

void FriendCtrl::ActivePanel(int page) {
    // Each button belongs to one page, and the blocked page has none of them.
    for (const Button* button : {btnReceive, btnAllGive}) button->object().setActive(page == Known);
    for (const Button* button : {btnApply, btnChang}) button->object().setActive(page == New);
    fade->setActive(page != Blocked);
    title->setText(LocalLanguage::GetTips(page == Blocked ? tips::blockedPlayers : tips::friends));
    showCount();
}

void FriendCtrl::showCount() {
    // The page is read from places, so places must already have turned when ActivePanel is called.
    // It also keeps the count right when an answer arrives for a page that is not in front.
    const bool ofBlocked = places->current() == Blocked;
    sign->setPicture(Assets::get<Picture>(ofBlocked ? "icons/blocked" : "icons/friends"));
    // A list that has not come yet counts as 0.
    const std::size_t known = friendList ? friendList->size() : 0,
                      blocked = blackList ? blackList->size() : 0;
    count->setText(ofBlocked ? std::to_string(blocked)
                             : std::to_string(known) + "/" + std::to_string(ServerMng::MostFriends));
}

// ---- what the server says ----

// Without an answer a list stays as it was. If there has never been one, its note offers to ask again.
template <class List>
NetMng::Failure FriendCtrl::silence(Page page, const std::optional<List>& known, void (FriendCtrl::*ask)()) {
    // known is held by reference and looked at when the failure comes, not when the request goes
    // out. It therefore has to be a member of the panel, not a local variable.
    return {this, [this, page, &known, ask] {
                if (known) return Util::ShowTip(tips::noConnection);
                lists[page]->note().showSilence([this, ask] { (this->*ask)(); });
            }};
}

void FriendCtrl::RefreshFriendPanel() {
    ServerMng::Instance().ReqFriendsList(
        {this, [this](const std::vector<UserFriend>& all) { takeFriends(all); }},
        silence(Known, friendList, &FriendCtrl::RefreshFriendPanel));
}

void FriendCtrl::takeFriends(const std::vector<UserFriend>& all) {
    // The answer also holds requests, which must not be counted or shown as friends.
    friendList = friendsAmong(all);
    showFriends();
    showStrangers();  // one of them may be a friend now
}

// Somebody may have said yes, or no longer be a friend; and with the day all can have a gift again.
void FriendCtrl::lookAgain() {
    const auto take = [this](const std::vector<UserFriend>& all) {
        // Id and CanSend are compared, in the order of the list. A friend who merely has a new
        // name does not cause a redraw.
        const auto shown = [](const UserFriend& one) { return std::pair(one.User.Uid, one.CanSend); };
        // Before the first full answer there is nothing to compare with, so the look changes
        // nothing; that answer is left to RefreshFriendPanel.
        if (friendList && !std::ranges::equal(friendsAmong(all), *friendList, {}, shown, shown))
            takeFriends(all);
    };
    ServerMng::Instance().lookForFriends({this, take});
}

void FriendCtrl::ChangeRecommend() {
    constexpr int wanted = 5;
    const auto take = [this](const People& found) {
        searchList = found;
        // The player may be among those found and is taken out, so five wanted can become four
        // shown.
        std::erase_if(*searchList, [](const UserInfo& user) { return user.Uid == ServerMng::Uid; });
        showStrangers();
    };
    ServerMng::Instance().ReqActiveUserList(wanted, {this, take},
                                            silence(New, searchList, &FriendCtrl::ChangeRecommend));
}

void FriendCtrl::SearchUser() {
    const std::optional<int> uid = numberIn(input->text());
    if (!uid) return Util::ShowTip(tips::typeUserId);
    searchList.emplace();  // whoever stands there is not the answer
    showStrangers();
    // If no answer comes, the page keeps the empty list and its note from the line before. The
    // player's own id is not taken out here; showStrangers gives that row no button.
    ServerMng::Instance().ReqUserInfo(*uid, {this, [this](const UserInfo& found) {
                                                 searchList = People{found};
                                                 showStrangers();
                                             }});
}

void FriendCtrl::BlackListPanel() {
    const auto take = [this](const People& all) {
        blackList = all;
        showBlocked();
        // Somebody newly blocked has to leave the strangers, and somebody unblocked may come back
        // among them.
        showStrangers();
    };
    ServerMng::Instance().ReqBlackList({this, take},
                                       silence(Blocked, blackList, &FriendCtrl::BlackListPanel));
}

// ---- what is seen of it ----

void FriendCtrl::showFriends() {
    // This method reads friendList without a test, so it may be called only after the list has
    // been set, as takeFriends does.
    showCount();
    // With no friends at all none_of is true, so the button is grey then, too.
    btnAllGive->setGrey(
        std::ranges::none_of(*friendList, [](const UserFriend& one) { return one.CanSend == 1; }));
    lists[Known]->show(*friendList, [](FriendItemCtrl& row, const UserFriend& one) {
        one.CanSend == 1 ? row.show(one.User, {FriendItemCtrl::Give}) : row.show(one.User, {}, tips::given);
    });
    if (friendList->empty())
        lists[Known]->note().show(tips::noFriends, tips::findFriends, [this] { places->open(New); });
}

void FriendCtrl::showStrangers() {
    // The friends or the block list may arrive before any suggestions.
    if (!searchList) return;
    // A list that has not come contains nobody. number tells how to get the id from an entry,
    // since the two lists hold different types.
    const auto isIn = [](const auto& list, int uid, auto number) {
        return list && std::ranges::find(*list, uid, number) != list->end();
    };
    // Blocked players are taken from a copy. searchList keeps them, so they can reappear after
    // being unblocked without a new request.
    People shown = *searchList;
    std::erase_if(shown, [&](const UserInfo& user) { return isIn(blackList, user.Uid, &UserInfo::Uid); });
    const bool isEmpty = shown.empty();
    lists[New]->show(std::move(shown), [this, isIn](FriendItemCtrl& row, const UserInfo& user) {
        const bool isFriend = isIn(friendList, user.Uid, [](const UserFriend& one) { return one.User.Uid; });
        // Friendship is tested before asked, because somebody who agreed at once is in both and
        // should be shown as a friend.
        if (isFriend || user.Uid == ServerMng::Uid) return row.show(user, {}, isFriend ? tips::friends : 0);
        asked.contains(user.Uid) ? row.show(user, {}, tips::added) : row.show(user, {FriendItemCtrl::Add});
    });
    if (isEmpty) lists[New]->note().show(tips::noStrangers, tips::lookAgain, [this] { ChangeRecommend(); });
}

void FriendCtrl::showBlocked() {
    // Like showFriends, this needs its list to be set; BlackListPanel does that just before.
    showCount();
    lists[Blocked]->show(*blackList, [](FriendItemCtrl& row, const UserInfo& user) {
        row.show(user, {FriendItemCtrl::Unblock});
    });
    if (blackList->empty()) lists[Blocked]->note().show(tips::nobodyBlocked);
}

// ---- what the player does ----

void FriendCtrl::act(FriendItemCtrl::Act act, int uid) {
    if (act == FriendItemCtrl::Give) return give({uid});
    if (act == FriendItemCtrl::Add) return ask(uid);
    // What is left is Unblock, the one act that the rows of the blocked page offer. The event then
    // has the list read again.
    ServerMng::Instance().ReqRemoveBlackList(uid, {this, [] { fire(events::blackListChanged); }});
}

// Computer players agree at once.
void FriendCtrl::ask(int uid) {
    GameMng::AddFriend(uid, ServerMng::Ask, {this, [this, uid] {
                                                 // Noted first, because the refresh ends in
                                                 // showStrangers, which looks into asked. It then
                                                 // shows the row as added, or as a friend if the
                                                 // answer was yes at once.
                                                 asked.insert(uid);
                                                 RefreshFriendPanel();
                                             }});
}

void FriendCtrl::AllGiveItem() {
    std::vector<int> waiting;
    // Before the first answer this runs over an empty list and ends in the tip below.
    for (const UserFriend& one : friendList.value_or(std::vector<UserFriend>())) {
        if (one.CanSend == 1) waiting.push_back(one.User.Uid);
    }
    waiting.empty() ? Util::ShowTip(tips::allHaveGifts) : give(waiting);
}

void FriendCtrl::give(const std::vector<int>& friends) {
    // Runs when all requests have their result. The event has the friends read again, which brings
    // the new CanSend values, and one gift sent is enough for the good tip.
    const Outcomes outcomes(friends.size(), [](int sent) {
        fire(events::friendsChanged);
        Util::ShowTip(sent > 0 ? tips::giftsSent : tips::giftFailed);
    });
    for (const int uid : friends) {
        // No owner is named, so the gifts are counted and announced even when the panel has been
        // closed meanwhile.
        ServerMng::Instance().ReqSendFriendItem(uid, std::string(ServerMng::FriendGift),
                                                {noOwner, [outcomes] { outcomes.add(true); }},
                                                {noOwner, [outcomes] { outcomes.add(false); }});
    }
}
