#include "engine/object/Object.h"
#include "game/core/names/events/loading.h"

// Lies over the screen, unseen, so that nothing can be touched.
class PanelBlockCtrl : public Component {
private:
    void onCreated() override {
        listen(events::blockEnds, [this] { destroy(&object()); });
    }
};
COMPONENT(PanelBlockCtrl);
