#pragma once
#include <functional>

#include "engine/object/Component.h"

class Button;
class Text;
class Toggle;

// Offers a ticket instead of an advert. Exactly one of the three calls follows.
class AdsTipCtrl : public Component {
public:
    FIELDS(desText, tog, btnConfirm, btnBack, btnWatchAd, countText)
    void init(std::function<void()> useTicket, std::function<void()> watch, std::function<void()> giveUp);

private:
    void onCreated() override;
    void onDestroyed() override { answer(refusal); }  // without one, when its scene ends
    void close(std::function<void()>& chosen);
    void answer(std::function<void()>& chosen);

    std::function<void()> callback, cancelCallback, refusal;
    Text* desText = nullptr;
    Toggle* tog = nullptr;  // from now on until tomorrow a ticket is used unasked
    Button *btnConfirm = nullptr, *btnBack = nullptr, *btnWatchAd = nullptr;
    Text* countText = nullptr;
};
