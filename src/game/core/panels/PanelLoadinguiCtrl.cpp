#include "engine/net/Http.h"
#include "engine/storage/Files.h"
#include "game/core/names/events/loading.h"
#include "game/core/names/panels/questions.h"
#include "game/core/panels/PanelMng.h"

// Covers the screen while the player waits for an answer, and tells him for what if it takes long.
class PanelLoadinguiCtrl : public Component {
public:
    FIELDS(why, noRoom)

private:
    void onCreated() override { listen(events::loadingEnds, close); }
    void onStarted() override {
        if (!PanelMng::IsShowingLoading()) return close();  // the answer was faster
        start(explain());
    }
    Routine explain() {
        co_await waitRealSeconds(patience);
        co_await waitUntil(isServerAsked);
        (Files::hasRoom() ? why : noRoom)->setActive(true);
    }
    // Else he may be reading what he pays for.
    static bool isServerAsked() {
        return Http::current().isBusy() && !PanelMng::GetPanel(panels::messageBox);
    }
    static void close() { PanelMng::GoBack(panels::loading); }

    static constexpr double patience = 8.0;
    Object* why = nullptr;
    Object* noRoom = nullptr;  // a server on this device can't store anything, and the player can help it
};
COMPONENT(PanelLoadinguiCtrl);
