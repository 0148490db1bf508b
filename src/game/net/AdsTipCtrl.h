#pragma once
#include <functional>

#include "engine/object/Component.h"

class Button;
class Text;
class Toggle;

// Offers a ticket instead of an advert.
class AdsTipCtrl : public Component {
public:
    FIELDS(desText, tog, btnConfirm, btnBack, btnWatchAd, countText)
    void init(std::function<void()> useTicket, std::function<void()> watch);

private:
    void onCreated() override;
    void close(std::function<void()>& answer);

    std::function<void()> callback, cancelCallback;
    Text* desText = nullptr;
    Toggle* tog = nullptr;  // from now on until tomorrow a ticket is used unasked
    Button *btnConfirm = nullptr, *btnBack = nullptr, *btnWatchAd = nullptr;
    Text* countText = nullptr;
};
