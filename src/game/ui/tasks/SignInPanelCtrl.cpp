#include "engine/object/Object.h"
#include "game/core/names/panels/tasks.h"
#include "game/rules/events/community.h"
#include "game/ui/parts/Tabs.h"

// What waits for those who come back, a page each: signing in, the tasks of the day and of the week,
// achievements, and the game's page elsewhere.
class SignInPanelCtrl : public Component {
public:
    FIELDS(togs, pages)
    void Init(int id) { first = id; }

private:
    void onStarted() override;

    Tabs* togs = nullptr;
    std::vector<Object*> pages;
    int first = 0;
};
COMPONENT(SignInPanelCtrl);
PANEL(panels::signInPage, &SignInPanelCtrl::Init);

// The thumb bar has room for four. The fifth tab is seldom there, and then all stand closer.
void SignInPanelCtrl::onStarted() {
    constexpr float closer = 0.8f;
    if (community::isThere())
        togs->object().setScale(closer);
    else
        togs->object().child(static_cast<int>(pages.size()) - 1)->setActive(false);
    togs->open(first);
    togs->turnPages(pages);
}
