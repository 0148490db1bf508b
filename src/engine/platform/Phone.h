#pragma once
#include <functional>
#include <memory>
#include <optional>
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
    enum class Update { None, Available, Unknown };

    static Phone& current() { return World::current().part<Phone>(); }

    void showRewardedAdvertisement(OwnedCall<Advertisement> done);
    static bool hasAdvertisement();  // the next one is ready
    struct Impression {
        std::string platform, network, unit, format;  // who has shown which advertisement
        int revenue;                                  // in ten-thousandths of a dollar
    };
    static Impression lastImpression();
    struct Goods {
        std::string product, title, price;
    };
    void buy(const Goods& goods, std::string_view note, OwnedCall<Purchase> done);
    // The sheet on which a phone asks before anything is paid. Whoever lets go of it without a word has
    // cancelled. Where nobody can show one, the settings answer alone.
    struct Sheet {
        Goods goods;
        std::optional<bool> isAgreed;
    };
    static void setSheet(std::function<void(std::shared_ptr<Sheet>)> show);
    // What has been paid stays here, over restarts too, until somebody says that the player has it. `note` is
    // what the buyer wrote on the order.
    struct Paid {
        int order;  // no two have the same
        std::string note;
    };
    static std::vector<Paid> paid();
    static void finish(int order);
    // A newer version of the game in the store, and then its download in the background.
    void askForUpdate(OwnedCall<Update> answer);
    void loadUpdate(OwnedCall<> done);
    struct Account {
        std::string id;     // empty when the player is not signed in after all
        std::string token;  // which proves to our server that it is his
    };
    void signIn(std::string_view service, OwnedCall<const Account&> done);

    int order() const override { return -50; }
    void beforeFrame(float realSeconds) override;

private:
    struct Waiting {
        float seconds;
        std::function<void()> answer;
    };
    void answerLater(std::function<void()> answer);
    struct Asked {
        std::shared_ptr<Sheet> sheet;
        std::function<void(bool isAgreed)> answer;
    };
    void hearBuyers();

    std::vector<Waiting> waiting;
    std::vector<Asked> asked;
};
