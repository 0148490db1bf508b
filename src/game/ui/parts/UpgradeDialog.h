#pragma once
#include <functional>
#include <string>
#include <vector>

#include "game/ui/parts/AttrRow.h"

class Button;
class UpgradeView;

// The dialog in which one thing is upgraded, as often as the player can pay for it. It follows the save by
// itself.
//     find<UpgradeDialog>()->show([this] { return factsOf(lantern); }, sources::lantern, [this] {
//     raise(lantern); });
class UpgradeDialog : public Component {
public:
    FIELDS(title, frameOfThing, thing, level, words, upgrade, btnUpgrade)

    struct Facts {
        std::string title, words;
        const Picture* thing = nullptr;
        int quality = 1;
        std::string level;
        std::vector<AttrRow::Facts> changes;
        std::string cost;  // plain items, see player/rewards.h; none when it is as high as it goes
    };
    // `raise` gives the next level, which is paid for by then.
    void show(std::function<Facts()> ask, int source, std::function<void()> raise);

private:
    void onCreated() override;
    void redraw();
    void pay();

    std::function<Facts()> facts;
    std::function<void()> raiseLevel;
    int paidFor = 0;

    Text* title = nullptr;
    Image* frameOfThing = nullptr;
    Image* thing = nullptr;
    Text* level = nullptr;
    Text* words = nullptr;
    UpgradeView* upgrade = nullptr;
    Button* btnUpgrade = nullptr;
};
