#pragma once
#include <array>
#include <functional>
#include <initializer_list>

#include "engine/object/Component.h"
#include "game/net/replies.h"

class Button;
class Object;
class Text;

// A row of the lists of people: who it is, and what can be done with him. A tap beside the buttons shows his
// card.
class FriendItemCtrl : public Component {
public:
    FIELDS(btnGive, operateBtns, done, doneText)

    enum Act { Add, Unblock, Receive, Refuse, Accept, Give };
    using Acts = std::initializer_list<Act>;
    // Nothing but `doneTip`, if there is one, when nothing can be done.
    void show(const UserInfo& user, Acts acts, int doneTip = 0);
    void onAct(std::function<void(Act act, int uid)> call) { acted = std::move(call); }

private:
    void onCreated() override;

    int uid = 0;
    std::function<void(Act, int)> acted;
    Button* btnGive = nullptr;
    std::array<Button*, 5> operateBtns{};  // the acts before Give
    Object* done = nullptr;                // in their place
    Text* doneText = nullptr;
};
