/*
 * Opens the page of daily tasks on a press, and shows its button only while the feature Daily is
 * open. That is asked again with the save, so the button can appear during play.
 */
#include "engine/ui/Button.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/panels/tasks.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"

// Beside the map: leads to the tasks of the day.
class TaskDoor : public Component {
public:
    FIELDS(btnDaily)

private:
    void onStarted() override {
        btnDaily->onClick([] { open(panels::signInPage, 1); });
        redrawWithSave(*this,
                       [this] { btnDaily->object().setActive(UnlockFuncMng::isOpen(UnlockFuncIdx::Daily)); });
    }

    Button* btnDaily = nullptr;
};
COMPONENT(TaskDoor);
