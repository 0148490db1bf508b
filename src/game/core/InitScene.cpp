#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "game/core/LoadScene.h"
#include "game/core/tour/Tour.h"

namespace {
constexpr float glance = 0.8f;  // seconds
}

// The first thing that is seen. The book opens by itself, and at once for whoever taps it.
class InitScene : public Component {
public:
    FIELDS(btn)

private:
    void onStarted() override {
        btn->onClick([] { LoadScene::Load("StartScene"); });
        after(glance, [this] { btn->click(); });
    }

    Button* btn = nullptr;
};
COMPONENT(InitScene);

TOUR_STOP("init", 1, 0.3f) { Scenes::load("InitScene"); }
