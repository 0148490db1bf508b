#include "engine/ui/Button.h"
#include "game/core/panels/BackKey.h"
#include "game/core/panels/secondsToSee.h"

// All around a window that can be closed: a tap there closes it, as the back key does.
class TapBeside : public Component {
private:
    void onStarted() override {
        Button& around = *find<Button>();
        around.wakeForNewTapsIn(secondsToSee);
        around.alsoOnClick({this, [this] { BackKey::press(*object().parent()); }});
    }
};
COMPONENT(TapBeside);
