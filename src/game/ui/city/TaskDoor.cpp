#include "engine/ui/Button.h"
#include "game/core/names/panels.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"

// Beside the map: leads to the tasks of the day. Before there are any, one can sign in there.
class TaskDoor : public Component {
public:
    FIELDS(btnDaily)

private:
    void onStarted() override {
        btnDaily->onClick(
            [] { open(panels::signInPage, UnlockFuncMng::isOpen(features::dailyTasks) ? 1 : 0); });
        redrawWithSave(*this,
                       [this] { btnDaily->object().setActive(UnlockFuncMng::isOpen(features::signIn)); });
    }

    Button* btnDaily = nullptr;
};
COMPONENT(TaskDoor);
