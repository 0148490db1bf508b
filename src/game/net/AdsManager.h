#pragma once
#include "engine/object/OwnedCall.h"
#include "game/core/MonoSingleton.h"

// Advertisements that bring a reward. GameMng::WatchAds is the way there: it knows tickets and limits.
class AdsManager : public MonoSingleton<AdsManager> {
public:
    // `callback` when it was watched to its end, else `failCallback`: at once while another one is shown.
    void ShowAd(OwnedCall<> callback, OwnedCall<> failCallback);

private:
    Routine awaitNext();

    bool isShowing = false;
    bool noAdsWarn = false;  // there was none when the player asked, and he hears of the next one
};
