#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "game/core/LoadScene.h"
#include "game/core/Tour.h"

// The first thing that is seen. One tap, and the game begins.
class InitScene : public Component {
public:
    FIELDS(btn)

private:
    void onStarted() override {
        btn->onClick([] { LoadScene::Load("StartScene"); });
    }

    Button* btn = nullptr;
};
COMPONENT(InitScene);

TOUR_STOP("init", 1) { Scenes::load("InitScene"); }
