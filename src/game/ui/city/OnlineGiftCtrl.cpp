/*
 * Shows one present as a text that counts down and then offers the claim, and hands it out on a
 * press. RefreshTime works out the text anew each second and with the save; the state itself lies
 * in OnlineGiftMng, which the press moves on to the next present.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/common.h"
#include "game/net/OnlineGiftMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"

// The next present for those who stay. It counts down beside the map, then it can be taken.
class OnlineGiftCtrl : public Component {
public:
    FIELDS(onlineTimeTips)

private:
    void onStarted() override;
    void RefreshTime();
    void OnClickOnlineGift();

    Text* onlineTimeTips = nullptr;
};
COMPONENT(OnlineGiftCtrl);

void OnlineGiftCtrl::onStarted() {
    find<Button>()->onClick([this] { OnClickOnlineGift(); });
    redrawWithSave(*this, &OnlineGiftCtrl::RefreshTime);
    every(1.0f, [this] { RefreshTime(); });
}

void OnlineGiftCtrl::RefreshTime() {
    // This class only hides the object; nothing in it switches the object on again.
    if (!OnlineGiftMng::isShowBox()) return object().setActive(false);
    const bool isWaiting = OnlineGiftMng::IsShowCountDown();
    const int seconds = OnlineGiftMng::GetCounDown();
    // While the wait is on but no seconds are left, the text is empty rather than zero or
    // negative.
    onlineTimeTips->setText(!isWaiting    ? LocalLanguage::GetTips(tips::claim)
                            : seconds > 0 ? Util::TimeString(seconds, seconds >= TimeMng::hourSeconds)
                                          : "");
}

void OnlineGiftCtrl::OnClickOnlineGift() {
    if (TimeMng::Now() <= 0) return Util::ShowTip(tips::clockUnknown);
    if (OnlineGiftMng::IsShowCountDown()) return open(panels::onlineGift);
    // Read before UpdateMissionIdx, because the reward hangs on Index(). Read afterwards, it could
    // belong to another present than the one that was earned.
    const std::string reward = GameMng::SingleRewardItem(offers::onlineGift(OnlineGiftMng::Index()));
    OnlineGiftMng::UpdateMissionIdx();
    GameMng::ShowRewardPanel(reward, sources::onlineGift);
}
