#pragma once
#include "engine/object/OwnedCall.h"
#include "game/core/names/settings/adverts.h"

class Button;
class Text;
class Toggle;

// Offers a ticket instead of an advert. Exactly one of the three calls follows.
class AdsTipCtrl : public Component {
public:
    FIELDS(desText, tog, btnConfirm, btnBack, btnWatchAd, countText)
    void init(OwnedCall<> useTicket, OwnedCall<> watch, OwnedCall<> giveUp);

private:
    void onCreated() override;
    void onDestroyed() override { answer(refusal); }  // without one, when its scene ends
    void choose(settings::Unasked choice, OwnedCall<>& chosen);
    void close(OwnedCall<>& chosen);
    void answer(OwnedCall<>& chosen);

    OwnedCall<> callback, cancelCallback, refusal;
    Text* desText = nullptr;
    Toggle* tog = nullptr;  // the same until tomorrow, unasked
    Button *btnConfirm = nullptr, *btnBack = nullptr, *btnWatchAd = nullptr;
    Text* countText = nullptr;
};
