/*
 * Fetches the fights in which the player had a part and tells them from the player's side. The
 * panel asks once when it starts; take() then shows either an error box or a cell for each fight,
 * filled by PvpLogCtrl::show(). A record is written from the attacker's view, so show() first
 * finds out which side the player was on and turns the result round for a defender.
 */
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/letters.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/MyScrollView.h"
#include "game/net/ServerMng.h"
#include "game/player/TimeMng.h"
#include "game/ui/arena/PvpUserCtrl.h"
#include "game/ui/parts/PlayerRow.h"
#include "game/ui/parts/rowLooks.h"

// One fight, as the player sees it who has attacked or was attacked.
class PvpLogCtrl : public Component {
public:
    FIELDS(user, outcome, when, side, moved, places)
    void show(const PvpLogData& data);

private:
    PlayerRow* user = nullptr;
    Text* outcome = nullptr;
    Text* when = nullptr;
    Image* side = nullptr;    // who had begun
    Object* moved = nullptr;  // up or down
    Text* places = nullptr;
};
COMPONENT(PvpLogCtrl);

void PvpLogCtrl::show(const PvpLogData& data) {
    const PvpLogDb& log = data.log;
    // isWin speaks for the attacker. Comparing it with hasAttacked turns it round: a defender with
    // isWin 0 gets false == false, which is a victory.
    const bool hasAttacked = log.uid == ServerMng::Uid, hasWon = (log.isWin == 1) == hasAttacked;
    const int other = hasAttacked ? log.toUid : log.uid;
    // With an id of 0 or less on the other side, the head is a fixed one and the power is given as
    // 0, whatever the user data say.
    user->show({.face = AssetMng::LoadHead(other > 0 ? data.user.HeadId : 5),
                .name = nameInClub(data.user, other == 0),
                .level = data.user.Level,
                .power = other > 0 ? data.user.FightPower : 0});
    const int words = hasAttacked ? hasWon ? tips::attackWon : tips::attackLost
                      : hasWon    ? tips::defenceWon
                                  : tips::defenceLost;
    outcome->setText(LocalLanguage::GetTips(words));
    outcome->setStyle(hasWon ? "gain" : "before");
    side->setPicture(Assets::get<Picture>(hasAttacked ? "icons/swords" : "icons/shield"));
    // Only the attacker's victory moves anybody.
    moved->setActive(log.isWin == 1 && log.rank != 0);
    // The sign comes from hasWon, so the number's own is dropped: a rank of -4 reads +4 for the
    // winner and -4 for the loser.
    places->setText((hasWon ? "+" : "-") + std::to_string(std::abs(log.rank)));
    places->setStyle(hasWon ? "gain" : "before");
    // A fight stamped slightly ahead of the clock here counts as 0 seconds ago, not as a negative
    // age.
    when->setText(TimeMng::FormatTimeBefore(std::max(TimeMng::Now() - log.time, 0)));
}

// The last fights of the Debate Club in which the player had a part.
class PanelPvpLogCtrl : public Component {
public:
    FIELDS(fights, nothing)

private:
    void onStarted() override;
    void take(const PvpLogResp& reply);

    MyScrollView* fights = nullptr;
    Object* nothing = nullptr;
};
COMPONENT(PanelPvpLogCtrl);

void PanelPvpLogCtrl::onStarted() {
    // Hidden until the reply is in, so the panel does not say there were no fights while it is
    // still waiting.
    nothing->setActive(false);
    ServerMng::Instance().ReqPvpLog({this, [this](const PvpLogResp& reply) { take(reply); }},
                                    {this, [] { Util::ShowTip(tips::noConnection); }});
}

void PanelPvpLogCtrl::take(const PvpLogResp& reply) {
    // A refused reply ends here, before its logs are read; the list stays unfilled and `nothing`
    // stays hidden.
    if (!reply.isFine())
        return PanelMng::ShowMsgBoxPanel(MsgBoxType::Notice, "pvplog:" + reply.err,
                                         LocalLanguage::GetTips(tips::confirm), {});
    nothing->setActive(reply.logs.empty());
    fights->SetParam(reply.logs,
                     [](Object& cell, const PvpLogData& data) { cell.find<PvpLogCtrl>()->show(data); });
}
