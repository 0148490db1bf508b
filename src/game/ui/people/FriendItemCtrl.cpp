/*
 * Fills one row with a person's face, name, level and power, and hands taps on its buttons to the
 * handler set through onAct, along with the uid of the person shown last.
 */
#include "game/ui/people/FriendItemCtrl.h"
#include "game/core/AssetMng.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/people.h"
#include "game/net/ServerMng.h"
#include "game/ui/parts/PlayerRow.h"

COMPONENT(FriendItemCtrl);

void FriendItemCtrl::onCreated() {
    find<Button>()->onClick([this] { open(panels::player, uid); });
    btnGive->onClick([this] { acted(Give, uid); });
    // The index in operateBtns is the number of the act, so the buttons must stand in the order of
    // the enum: button 2 reports Receive.
    for (std::size_t i = 0; i < operateBtns.size(); ++i)
        operateBtns[i]->onClick([this, i] { acted(static_cast<Act>(i), uid); });
}

void FriendItemCtrl::show(const UserInfo& user, Acts acts, int doneTip) {
    uid = user.Uid;
    find<PlayerRow>()->show({.face = AssetMng::LoadHead(user.HeadId),
                             .name = ServerMng::nameOf(user),
                             .level = user.Level,
                             .power = user.FightPower});
    const auto isOpen = [&acts](int act) { return std::ranges::find(acts, act) != acts.end(); };
    btnGive->object().setActive(isOpen(Give));
    // Give is 5, so this covers indexes 0 to 4, which are all of operateBtns.
    for (int i = 0; i < Give; ++i) operateBtns[i]->object().setActive(isOpen(i));
    done->setActive(doneTip != 0);
    if (doneTip) doneText->setText(LocalLanguage::GetTips(doneTip));
}
