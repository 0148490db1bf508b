#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Tour.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/PanelGuideCtrl.h"
#include "game/ui/guide/PanelGuideInsideCtrl.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/guide/newsKinds.h"

// Over whatever scene is there.
namespace {
void pointAt(const char* control, int guide, int step) {
    GameMng::ClearPanels();
    GameMng::ShowPanel<PanelGuideCtrl>(
        panels::guide,
        [=](PanelGuideCtrl& panel) {
            if (Object* const target = findControl(control)) panel.Init(*target, guide, step);
        },
        orders::popUp, false, true);
}
}  // namespace

TOUR_STOP("tutorial-menu", 340, 0.5f) { pointAt("Panel_MainMenu/btnStore", 1, 1); }
TOUR_STOP("tutorial-map", 341, 0.5f) { pointAt("Panel_Combat/lv1", 2, 6); }
TOUR_STOP("tutorial-news-feature", 342) {
    GameMng::ClearPanels();
    GameMng::ShowGuideTipPanel(newsKinds::feature, 6);
}
TOUR_STOP("tutorial-news-tower", 343) {
    GameMng::ClearPanels();
    GameMng::ShowGuideTipPanel(newsKinds::tower, 2);
}
TOUR_STOP("tutorial-news-skill", 344) {
    GameMng::ClearPanels();
    GameMng::ShowGuideTipPanel(newsKinds::skill, 15);
}
TOUR_STOP("tutorial-page", 345) {
    GameMng::ClearPanels();
    GuideMng::Instance().ShowGuideInsideSpec(41, {}, false);
}
TOUR_STOP("tutorial-rule", 346) {
    GameMng::ClearPanels();
    GameMng::ShowPanel<PanelGuideInsideCtrl>(panels::guideInside,
                                             [](PanelGuideInsideCtrl& page) { page.InitMechanism(3, {}); });
}
