#include "game/core/PanelMng.h"
#include "game/core/names/events.h"

// Covers the screen while the player waits for an answer.
class PanelLoadinguiCtrl : public Component {
private:
    void onCreated() override { listen(events::loadingEnds, close); }
    void onStarted() override {
        if (!PanelMng::IsShowingLoading()) close();  // the answer was faster
    }
    static void close() { PanelMng::GoBack(panels::loading); }
};
COMPONENT(PanelLoadinguiCtrl);
