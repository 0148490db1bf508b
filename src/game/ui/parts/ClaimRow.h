#pragma once
#include <functional>
#include <string>

#include "engine/object/Component.h"

class AwardItemView;
class Button;
class Slider;
class Text;

// Something to do and what it brings: it is going on, and a button may lead there; it waits to be claimed; it
// is done.
class ClaimRow : public Component {
public:
    FIELDS(reward, words, progress, counted, btnTake, btnGo, done)

    enum State { GoingOn, Ready, Done };
    struct Facts {
        std::string words;
        int value = 0, most = 1;
        std::string reward;  // one entry, see player/rewards.h
        State state = GoingOn;
    };
    // `tapped`: claims it, or goes there. None: nothing leads there.
    void show(const Facts& facts, std::function<void()> tapped = {});

private:
    void onCreated() override;

    std::function<void()> tap;
    AwardItemView* reward = nullptr;
    Text* words = nullptr;
    Slider* progress = nullptr;
    Text* counted = nullptr;
    Button* btnTake = nullptr;
    Button* btnGo = nullptr;
    Object* done = nullptr;
};
