#pragma once
#include <string_view>

#include "engine/object/Component.h"

class Button;
class Image;
class Object;
class RewardRow;
class Text;
struct MailItemData;

// One mail in the mail box; a tap opens it.
class MailItemCtrl : public Component {
public:
    FIELDS(btn, sign, title, date, expiry, expiryText, dot, rewards, more)
    void Init(const MailItemData& mail);

private:
    void showTimes(const MailItemData& mail);
    void showRewards(std::string_view all, bool areTaken);

    Button* btn = nullptr;
    Image* sign = nullptr;  // the envelope
    Text* title = nullptr;
    Text* date = nullptr;
    Object* expiry = nullptr;
    Text* expiryText = nullptr;
    Object* dot = nullptr;  // there are words that nobody has read
    RewardRow* rewards = nullptr;
    Text* more = nullptr;  // than there is room for
};
