#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/panels.h"
#include "game/core/names/tips.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/UnlockFuncMng.h"

// Beside the map: leads to the tasks of the day. Before there are any, one can only sign in there.
class TaskDoor : public Component {
public:
    FIELDS(btnDaily, label)

private:
    void onStarted() override {
        btnDaily->onClick(
            [] { open(panels::signInPage, UnlockFuncMng::isOpen(features::dailyTasks) ? 1 : 0); });
        redrawWithSave(*this, [this] {
            btnDaily->object().setActive(UnlockFuncMng::isOpen(features::signIn));
            const bool hasTasks = UnlockFuncMng::isOpen(features::dailyTasks);
            label->setText(LocalLanguage::GetTips(hasTasks ? tips::today : tips::signIn));
        });
    }

    Button* btnDaily = nullptr;
    Text* label = nullptr;
};
COMPONENT(TaskDoor);
