#pragma once
#include <functional>

#include "engine/object/Component.h"
#include "game/ui/parts/Price.h"

class Button;
class Countdown;
class Image;
class Text;
struct Picture;

// A button that says what its thing is to be had for. In prefabs/parts/PriceButton the price stands alone, in
// Deal below what the button does.
//     buy->offer(Price::things(items::diamonds, 80), [this] { open(1); });
class PriceButton : public Component {
public:
    FIELDS(isMain, tellsOwned, pill, icon, words, sold, done, over)
    // `take` pays and grants in one go. It runs when enough things are there, else the player is told what is
    // missing. The shop takes money and delivers by itself: `take` is only for orders beyond the offer.
    void offer(const Price& price, std::function<void()> take = {});
    // After a tap in vain: nothing is to be had yet, or things are missing.
    void onRefused(std::function<void()> call) { refused = std::move(call); }
    // How many are left today: none sells it out. Those with an advert say it.
    void limit(int left);
    // Nothing to be had before that time.
    void closeUntil(int time);

private:
    void onCreated() override;
    void onEnabled() override { giveTimeToLook(); }
    void onStarted() override;
    void giveTimeToLook();
    void redraw();
    int soldText() const;
    void showPrice();
    void write(std::string_view text, const Picture* picture = nullptr);
    void tapped();

    static constexpr int unlimited = -1;
    Price price;
    std::function<void()> take, refused;
    int left = unlimited;
    int opensAt = 0;

    bool isMain = false;      // what the panel is for
    bool tellsOwned = false;  // also of what most panels count above
    Image* pill = nullptr;    // below the price; without one it stands on the button
    Image* icon = nullptr;
    Text* words = nullptr;
    Object* sold = nullptr;  // in the button's place
    int done = 0;            // what that says after a purchase, one of names/tips/; 0: as usual
    int over = 0;            // what it says where nothing is bought or claimed
};
