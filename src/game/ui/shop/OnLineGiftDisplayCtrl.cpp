#include "engine/object/Object.h"
#include "game/core/names/offers/presents.h"
#include "game/net/OnlineGiftMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/RewardRow.h"

// What the next present for those who stay holds, and when it can be taken.
class OnLineGiftDisplayCtrl : public Component {
public:
    FIELDS(ends, rewards)

private:
    void onStarted() override;

    Countdown* ends = nullptr;
    RewardRow* rewards = nullptr;
};
COMPONENT(OnLineGiftDisplayCtrl);

void OnLineGiftDisplayCtrl::onStarted() {
    rewards->show(GameMng::SingleRewardItem(offers::onlineGift(OnlineGiftMng::Index())));
    ends->until(TimeMng::Now() + OnlineGiftMng::GetCounDown());
}
