/*
 * Draws the card of the player `Uid`, our own included, from his save. request takes the save from
 * UserData if it is there and asks the server otherwise; both ways lead to LoadData, which shows
 * `facts` and fills them. Likes and friendship aren't read from the save but asked for separately,
 * so the count and some buttons follow later. After a like, a block or a change of friendship, the
 * affected part is asked for again rather than worked out here.
 */
#include <algorithm>
#include <array>

#include "engine/base/lists.h"
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/events/people.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/people.h"
#include "game/core/names/tips/towers.h"
#include "game/core/panels/orders.h"
#include "game/core/parts/FigureStand.h"
#include "game/core/tour/marks.h"
#include "game/growth/EquipManager.h"
#include "game/growth/PetMng.h"
#include "game/player/SettingMng.h"
#include "game/player/UserData.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/dailyLikes.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/parts/heroFigure.h"
#include "game/rules/stages.h"
#include "game/ui/hero/HeroSlot.h"
#include "game/ui/parts/PlayerRow.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"
#include "game/ui/people/ListNote.h"
#include "game/ui/towers/DragonSkillItemCtrl.h"
#include "game/ui/towers/TowerScrollCtrl.h"
#include "game/ui/towers/dragonSkills.h"

// A player's card: who he is, what he wears, and who fights beside him. Others can be liked, blocked, asked
// to be friends, and if they are, sent away.
class UserInfoCtrl : public Component {
public:
    FIELDS(nickName, facts, note, who, idText, likes, tabs, panels, stand, slots, attack, health, petArea,
           pet, dragonStand, dragonLevel, dragonAttack, dragonHealth, skills, skill, towers, tower, likeBtn,
           likedText, defriendBtn, deleteBtn, addBtn, faceBtn)
    void Init(int uid) { Uid = uid; }

private:
    void onStarted() override;
    void request();
    void LoadData();
    void ShowUserInfo();
    void showHero();
    void showDragon();
    void ShowBtns();
    void showLiked();
    void RefreshPariseNum();

    void PariseUser();
    void Defriend();
    void Deletefriend();
    void askToBeFriends();

    bool isOurs() const { return Uid == ServerMng::Uid; }
    int read(int setting) const { return SettingMng::Get(setting, Uid); }

    // Must be set through Init before onStarted, which already asks for this player's save.
    int Uid = 0;
    // Set once the request has gone through and not cleared again, so the card doesn't offer to
    // ask twice.
    bool wasAsked = false;  // to be a friend
    Text* nickName = nullptr;
    Object* facts = nullptr;   // all below, once his save has come
    ListNote* note = nullptr;  // until then
    PlayerRow* who = nullptr;
    Text* idText = nullptr;
    Text* likes = nullptr;
    Tabs* tabs = nullptr;
    std::vector<Object*> panels;

    FigureStand* stand = nullptr;
    std::array<HeroSlot*, 6> slots{};
    Text* attack = nullptr;
    Text* health = nullptr;
    Object* petArea = nullptr;
    const Template* pet = nullptr;

    FigureStand* dragonStand = nullptr;
    Text* dragonLevel = nullptr;
    Text* dragonAttack = nullptr;
    Text* dragonHealth = nullptr;
    Object* skills = nullptr;
    const Template* skill = nullptr;
    Object* towers = nullptr;
    const Template* tower = nullptr;

    Button* likeBtn = nullptr;
    Object* likedText = nullptr;
    Button* defriendBtn = nullptr;
    Button* deleteBtn = nullptr;
    Button* addBtn = nullptr;
    Button* faceBtn = nullptr;  // ours can be changed
};
COMPONENT(UserInfoCtrl);
PANEL(panels::player, &UserInfoCtrl::Init);

namespace {
constexpr float heroSize = 68.0f, dragonSize = 84.0f;
}  // namespace

void UserInfoCtrl::onStarted() {
    likeBtn->onClick([this] { PariseUser(); });
    defriendBtn->onClick([this] { Defriend(); });
    deleteBtn->onClick([this] { Deletefriend(); });
    addBtn->onClick([this] { askToBeFriends(); });
    faceBtn->onClick([] { open(panels::headIcon); });
    // Fired when a new face is chosen, among others. It concerns our own card only, which is then
    // built again from the start.
    listen(events::userInfoChanged, [this] {
        if (isOurs()) request();
    });
    tabs->turnPages(panels);
    faceBtn->object().setActive(isOurs());
    defriendBtn->object().setActive(!isOurs());
    // Whether he is a friend is known only when ShowBtns has its answer, so neither button shows
    // before. Our own card never calls ShowBtns, and there they stay hidden.
    for (const Button* button : {deleteBtn, addBtn}) button->object().setActive(false);
    // The like button depends on dailyLikes and not on his save, so it is drawn apart from
    // LoadData.
    redrawWithSave(*this, &UserInfoCtrl::showLiked);
    request();
}

void UserInfoCtrl::request() {
    // Hidden first, so that a repeated request doesn't leave old facts or the note of a failed try
    // on view.
    facts->setActive(false);
    note->hide();
    // Our own data is stored anew before the lookup below, so the card shows the present state and
    // not that of an earlier visit.
    if (isOurs() && Uid > 0) UserData::SaveOwnData(Uid, ServerMng::NickName);
    if (UserData::GetUserData(Uid)) return LoadData();
    // The button of the note runs the whole request again, which also hides the note.
    const NetMng::Failure silence{this, [this] { note->showSilence([this] { request(); }); }};
    ServerMng::Instance().ReqUserData(Uid, {this, [this] { LoadData(); }}, silence);
}

// The server may have sent somebody else's.
void UserInfoCtrl::LoadData() {
    // ShowUserInfo uses the result of this lookup without checking it, so nothing below may run
    // while there is no save under Uid.
    if (!UserData::GetUserData(Uid)) return;
    facts->setActive(true);
    ShowUserInfo();
    showHero();
    showDragon();
    if (!isOurs()) ShowBtns();
}

void UserInfoCtrl::ShowUserInfo() {
    UserInfo user;
    user.Uid = Uid;
    user.NickName.take(UserData::GetUserData(Uid)->nickName);
    nickName->setText(ServerMng::nameOf(user));
    // The name line of the row carries the progress through the stages, as the name itself stands
    // in nickName.
    who->show({.face = heroFigure::faceOf(Uid),
               .name = stages::progress(read(settings::highestStageOrder)),
               .level = read(settings::playerLevel),
               .power = isOurs() ? GameMng::GetTotalPower() : read(settings::fightPower)});
    idText->setText(LocalLanguage::GetTipsFormat(tips::userId, Uid));
    RefreshPariseNum();
}

void UserInfoCtrl::showHero() {
    Object* const figure = stand->show(heroFigure::nameOf(Uid), heroSize);
    // Without a figure there is nothing to dress, but the slots and numbers below are still drawn.
    if (figure) heroFigure::dress(*figure, Uid);
    for (HeroSlot* const slot : slots) {
        slot->redraw(Uid);
        // A slot in which this player wears nothing can't be tapped.
        slot->button().setInteractable(slot->isUsed(Uid));
        slot->button().onClick([this, slot] {
            // Looked up at the tap and not while drawing, so no pointer into his save is kept. If
            // nothing is worn there by then, -1 stands for the item.
            const SaveEquipTable* const worn = EquipManager::wornIn(slot->number(), Uid);
            open(panels::equip, worn ? worn->Id : -1, Uid, slot->number());
        });
    }
    attack->setText(Util::FormatNum(read(settings::shownHeroAttack)));
    health->setText(Util::FormatNum(read(settings::shownHeroHealth)));
    const std::vector<int> pets = PetMng::GetPetList(Uid, PetMng::BestFirst);
    // The parent is hidden, not just the area, so whatever else it holds goes too when he has no
    // pets.
    petArea->parent()->setActive(!pets.empty());
    showCopies<AwardItemView>(*petArea, *pet, pets, [this](AwardItemView& cell, int id) {
        cell.InitPetItem(id);
        // InitPetItem gets only the id of the pet, so the stars are set afterwards from this
        // player's save.
        showStars(cell.object(), read(settings::petStar(id)));
    });
}

void UserInfoCtrl::showDragon() {
    // The same figure for everyone; the level and the numbers below are his.
    dragonStand->show("Kettle", dragonSize);
    dragonLevel->setText(LocalLanguage::GetTipsFormat(tips::levelNow, read(settings::dragonLevel)));
    dragonAttack->setText(Util::FormatNum(read(settings::shownDragonAttack)));
    dragonHealth->setText(Util::FormatNum(read(settings::shownDragonHealth)));
    showCopies<DragonSkillItemCtrl>(
        *skills, *skill, skillsByLevel(),
        [this](DragonSkillItemCtrl& cell, const DragonSkillInfoTable* row) { cell.init(row->Id, Uid); });
    // The cells are made from the whole tower table, not from a list of what he has. Uid tells
    // each cell whose towers it is about.
    showCopies<TowerScrollCtrl>(
        *towers, *tower, ExcelDB::Instance().TowerInfoTable(),
        [this](TowerScrollCtrl& cell, const TowerInfoTable& row) { cell.Init(row.Id, false, Uid); });
}

void UserInfoCtrl::ShowBtns() {
    const auto take = [this](const std::vector<UserFriend>& all) {
        // An entry in the list isn't enough: only one with Agree at 1 counts as a friend.
        const bool isFriend = std::ranges::any_of(
            all, [this](const UserFriend& one) { return one.Agree == 1 && one.User.Uid == Uid; });
        deleteBtn->object().setActive(isFriend);
        // A hidden block button means that he has been blocked from this card, and then he can't
        // be asked either. A stranger who is neither asked nor blocked gets addBtn; once asked, he
        // gets no button until the list names him as a friend, and then deleteBtn.
        addBtn->object().setActive(!isFriend && !wasAsked && defriendBtn->object().isActive());
    };
    ServerMng::Instance().ReqFriendsList({this, take});
}

// ---- likes ----

void UserInfoCtrl::RefreshPariseNum() {
    // The old text stays until the count arrives.
    ServerMng::Instance().ReqUserLikeCount(
        Uid, {this, [this](int count) { likes->setText(std::to_string(count)); }});
}

void UserInfoCtrl::showLiked() {
    const bool isLiked = dailyLikes::isGivenTo(Uid);
    // At most one of the two is shown, and on our own card neither.
    likeBtn->object().setActive(!isOurs() && !isLiked);
    likedText->setActive(!isOurs() && isLiked);
}

void UserInfoCtrl::PariseUser() {
    // Checked before the other rule, so with no likes left this is the answer even for somebody
    // liked today.
    if (!dailyLikes::isAnyLeft()) return Util::ShowTip(tips::noLikesLeft);
    if (dailyLikes::isGivenTo(Uid)) return Util::ShowTip(tips::likedToday);
    ServerMng::Instance().ReqLikeOtherUser(Uid, {this, [this] {
                                                     // All of this waits for the server's success. The
                                                     // count is asked for again instead of raised by one,
                                                     // and likesChanged makes an open RankingCtrl drop
                                                     // its kept Likes list.
                                                     RefreshPariseNum();
                                                     Util::ShowTip(tips::liked);
                                                     fire(events::likesChanged);
                                                 }});
}

// ---- more of him, or no more ----

// Computer players agree at once, and others are asked once.
void UserInfoCtrl::askToBeFriends() {
    const auto asked = [this] {
        // Must be set before ShowBtns, whose answer reads it.
        wasAsked = true;
        fire(events::friendsChanged);
        ShowBtns();
    };
    GameMng::AddFriend(Uid, ServerMng::Ask, {this, asked});
}

void UserInfoCtrl::Defriend() {
    const auto block = [this] {
        ServerMng::Instance().ReqAddBlackList(Uid, {this, [this] {
                                                        fire(events::friendsChanged);
                                                        fire(events::blackListChanged);
                                                        // Hidden before ShowBtns is called, because its
                                                        // answer takes this button as the sign for whether
                                                        // to offer friendship.
                                                        defriendBtn->object().setActive(false);
                                                        ShowBtns();
                                                    }});
    };
    // `block` is only handed over here; no request is sent before the message box calls it.
    GameMng::ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::blockPlayer),
                             LocalLanguage::GetTips(tips::confirm), {this, block}, orders::messageBox,
                             LocalLanguage::GetTips(tips::cancel));
}

void UserInfoCtrl::Deletefriend() {
    // The buttons change only after the server has answered and a new friends list has come.
    const auto part = [this] { GameMng::AddFriend(Uid, ServerMng::Part, {this, [this] { ShowBtns(); }}); };
    GameMng::ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::removeFriend),
                             LocalLanguage::GetTips(tips::confirm), {this, part}, orders::messageBox,
                             LocalLanguage::GetTips(tips::cancel));
}
