/*
 * Shows one community step with a button that leads to it, and swaps the button for a mark once
 * the step is done. Whether the step is offered is asked once, at the start; whether it is done is
 * asked at each redraw.
 */
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/events/community.h"

// One thing to do on the game's page in an outside shop.
class CommunityStepCtrl : public Component {
public:
    FIELDS(step, btnGo, done)

private:
    void onStarted() override;
    void RefreshTap();
    // The field is a plain number, so what is set there must be one of the values of
    // community::Step.
    community::Step shown() const { return static_cast<community::Step>(step); }

    int step = community::CheckIn;
    Button* btnGo = nullptr;
    Object* done = nullptr;
};
COMPONENT(CommunityStepCtrl);

void CommunityStepCtrl::onStarted() {
    object().setActive(community::isOffered(shown()));
    btnGo->onClick([this] { community::go(shown()); });
    redrawWithSave(*this, &CommunityStepCtrl::RefreshTap);
}

void CommunityStepCtrl::RefreshTap() {
    const bool isDone = community::isDone(shown());
    btnGo->object().setActive(!isDone);
    done->setActive(isDone);
}
