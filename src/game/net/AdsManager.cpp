#include "game/net/AdsManager.h"

#include "engine/platform/Phone.h"
#include "game/core/Util.h"
#include "game/core/names/tips.h"
#include "game/player/StatMng.h"

COMPONENT(AdsManager);

void AdsManager::ShowAd(std::function<void()> callback, std::function<void()> failCallback) {
    Phone::current().showRewardedAdvertisement(this, [=](Phone::Advertisement end) {
        if (end == Phone::Advertisement::NotReady) Util::ShowTip(tips::noAdvertNow);
        const bool isEarned = end == Phone::Advertisement::Rewarded;
        if (isEarned) StatMng::Record(stats::advertRewards, 1);
        const std::function<void()>& call = isEarned ? callback : failCallback;
        if (call) call();
    });
}
