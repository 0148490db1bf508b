#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "engine/object/World.h"

// What a phone's maker offers to games, as a stand-in: nothing is shown or paid, and [phone] in the settings
// says how it ends. Each call ends in exactly one callback, in a later frame, unless its owner is gone.
class Phone : public WorldPart {
public:
    enum class Advertisement { Rewarded, ClosedEarly, NotReady };
    enum class Purchase { Accepted, Refused, Cancelled };

    static Phone& current() { return World::current().part<Phone>(); }

    void showRewardedAdvertisement(Component* owner, std::function<void(Advertisement)> done);
    void showInterstitial(Component* owner, std::function<void()> done);
    void buy(Component* owner, std::string_view product, std::function<void(Purchase)> done);
    // The account's id; empty when the player is not signed in after all.
    void signIn(Component* owner, std::string_view service, std::function<void(const std::string&)> done);

    int order() const override { return -50; }
    void beforeFrame(float realSeconds) override;

private:
    struct Waiting {
        float seconds;
        OwnedCall<> answer;
    };
    void answerLater(Component* owner, std::function<void()> answer);

    std::vector<Waiting> waiting;
};
