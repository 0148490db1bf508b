#pragma once
#include <functional>
#include <string>
#include <vector>

#include "game/ui/parts/growth/AttrRow.h"

class Button;
class UpgradeView;

// The dialog in which one thing is upgraded, as often as the player can pay for it. It follows the save by
// itself.
//     find<UpgradeDialog>()->show([this] { return factsOf(lantern); }, sources::lantern, [this] {
//     raise(lantern); });
class UpgradeDialog : public Component {
public:
    FIELDS(title, frameOfThing, thing, level, words, next, nextWords, upgrade, missing, btnUpgrade,
           upgradeText, btnGood)

    struct Facts {
        std::string title, words;
        const Picture* thing = nullptr;
        int quality = 1;
        std::string level;
        std::vector<AttrRow::Facts> changes{};
        std::string cost{};  // plain items, see player/rewards.h; none when it is as high as it goes
        std::string nextTitle{}, nextWords{};  // what the next level does, if no numbers say it
        std::string missing{};                 // what has to come first; then `buy` leads there
    };
    // `raise` gives the next level, which is paid for by then.
    void show(std::function<Facts()> ask, int source, std::function<void()> raise);
    // `buy` asks for more than a price: it pays and gives by itself, or tells the player why not.
    void show(std::function<Facts()> ask, std::function<bool()> buy);

private:
    void onCreated() override;
    void redraw();
    void giveTimeToLook();
    void raise();

    std::function<Facts()> facts;
    std::function<bool()> buyLevel;

    Text* title = nullptr;
    Image* frameOfThing = nullptr;
    Image* thing = nullptr;
    Text* level = nullptr;
    Text* words = nullptr;
    Text* next = nullptr;
    Text* nextWords = nullptr;
    UpgradeView* upgrade = nullptr;
    Text* missing = nullptr;
    Button* btnUpgrade = nullptr;
    Text* upgradeText = nullptr;
    Button* btnGood = nullptr;  // when it is as high as it goes
};
