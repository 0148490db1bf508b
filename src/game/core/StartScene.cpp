/*
 * Calls ShowVersionTxt once the scene has started, and registers a tour stop that opens nothing
 * itself.
 */
#include "engine/object/ComponentType.h"
#include "game/core/SceneBase.h"
#include "game/core/Tour.h"

// Where the game begins.
class StartScene : public SceneBase {
private:
    void onStarted() override { ShowVersionTxt(); }
};
COMPONENT(StartScene);

TOUR_STOP("start", 3) {}
